using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How a unit dies: it falls, smoke rises from it, and when it lies there it leaves the board.</summary>
public abstract partial class Entity
{
    /// <summary>A unit leaves the board when its figure has fallen. One that is hidden or held never gets so far: it leaves after this time.</summary>
    const double LongestFall = 1.5;

    int fallTimer = -1;

    /// <summary>Hears that its health has changed.</summary>
    public void OnUpdateHp()
    {
        OnUpdateShieldAndHp();
        if (entityInfo.baseAtrribute.hp <= 0 && entityInfo is { isInit: true, dieInfo.isDie: false }) Fall();
        if (entityInfo.IsBoss && (Fight.Current.Referee.CheckEndRound() || State.currentMapType == MapType.horizontal))
            EventName.ChangeBossHp.Raise(entityInfo.baseAtrribute);
    }

    /// <summary>It dies, however healthy it is.</summary>
    public void ReadyDie() => entityInfo.SetHp(0);

    void Fall()
    {
        entityInfo.Do(Doing.Falls);
        moveState.OnResetAll();
        SetModelAnimationState(ModelState.Hit);
        if (charSkillManager.curNormalAtkData is { } own) HitEffect(own);
        Fight.Current.After(GameGlobalVar.levelDieAnimationDelayTime, OnShowDieEffect);
        fallTimer = Fight.Current.After(LongestFall, OnDieResult);
    }

    void OnShowDieEffect()
    {
        if (entityInfo is not { isDestroy: false, dieInfo.isDie: true }) return;
        Fight.Current.Picture.PlaySound(entityInfo.monsterInfo?.type > monster.Normal ? SoundIds.BossFalls : SoundIds.UnitFalls);
        Fight.Current.Picture.PlayOnce(entityInfo.charResource.die_res, entityInfo.dieNode?.Position ?? At, GameGlobalVar.DieSort, entityInfo.charResource.die_scale);
    }

    /// <summary>It lies there: what happens at its death happens, and it leaves the board.</summary>
    public void OnDieResult()
    {
        if (entityInfo.doing != Doing.Falls || State.IsBloodLocked) return;
        entityInfo.Do(Doing.Lies);
        charSkillSystem.CheckBuffCondition(charSkillManager.curSkillData, BuffCondition.Dead);
        Leave();
    }

    /// <summary>Whoever keeps its kind takes it off the board, and tells the referee how many are left.</summary>
    public void Leave()
    {
        if (entityInfo.type == ObjectType.enemy)
        {
            EventName.RemoveEnemy.Raise(entityInfo.id);
            GameEnemyManager.instance.OnRemoveEnemy(entityInfo.id);
        }
        else
        {
            EventName.RemoveCat.Raise(entityInfo.id);
            Fight.Current.Cats.OnRemoveCat(entityInfo.id);
        }
    }
}
