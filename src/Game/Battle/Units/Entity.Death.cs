using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How a unit dies: it falls, smoke rises from it, and it leaves the board.</summary>
public abstract partial class Entity
{
    /// <summary>Seconds after which a dying unit leaves at the latest: a hidden figure never ends its fall.</summary>
    const double LongestFall = 1.5;

    int fallTimer = -1;

    /// <summary>Called when its health has changed.</summary>
    public void OnUpdateHp()
    {
        OnUpdateShieldAndHp();
        if (entityInfo.baseAtrribute.hp <= 0 && entityInfo is { isInit: true, dieInfo.isDie: false }) Fall();
        if (entityInfo.IsBoss && (Fight.Current.Referee.CheckEndRound() || State.currentMapType == MapType.horizontal))
            EventName.ChangeBossHp.Raise(entityInfo.baseAtrribute);
    }

    /// <summary>Kills it, however healthy it is.</summary>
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
        Fight.Current.Picture.PlayOnce(entityInfo.charResource.die_res, entityInfo.dieNode?.Position ?? At, GameGlobalVar.DieSort,
            entityInfo.charResource.die_scale);
    }

    /// <summary>Sets off what its death triggers, and takes it off the board, once it has fallen.</summary>
    public void OnDieResult()
    {
        if (entityInfo.doing != Doing.Falls || State.IsBloodLocked) return;
        entityInfo.Do(Doing.Lies);
        charSkillSystem.CheckBuffCondition(charSkillManager.curSkillData, BuffCondition.Dead);
        Leave();
    }

    /// <summary>Has the manager of its kind take it off the board, and tell the referee how many are left.</summary>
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
