using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Lets the units of a fight act one after the other: in the order in which they set out, and once all are there, from the
/// top of the board down. It also handles the events of their movements.
/// </summary>
public sealed partial class GameEntityManager : Singleton<GameEntityManager>
{
    readonly List<Entity> updateList = [];

    /// <summary>Finds ways for all of them.</summary>
    public AStar Ways { get; } = new();

    public override void Init()
    {
        On(EventName.UpdateAtkSpeed, OnUpdateAtkSpeed);
        On(EventName.UpdateModelDir, unit => unit.UpdateModelDir());
        On(EventName.UpdateHp, unit => unit.OnUpdateHp());
        On(EventName.UpdateMp, unit => unit.OnUpdateMp());
        On(EventName.UpdateShield, unit => unit.OnUpdateShieldAndHp());
        On(EventName.UpdateEntityInfo, unit =>
        {
            unit.UpateEntityInfo();
            EventName.UpdateEntityUIInfo.Raise();
        });
        EventName.EntityAnimationFinish.Hear(OnAnimationFinish);
        foreach (var keyFrame in SpineState.Moments)
            EventManager.AddListener(keyFrame, moment =>
                GameHelp.GetTargetEntity(((SpineStateEvent)moment!).id)?.charSkillSystem.OnMoment(keyFrame));
        ListenToFingers();

        static void On(Event<int> what, Action<Entity> call) => what.Hear(id =>
        {
            if (GameHelp.GetTargetEntity(id) is { } unit) call(unit);
        });
    }

    /// <summary>Subscribes to presses on the board.</summary>
    partial void ListenToFingers();

    /// <summary>Whether a unit fights, so that the player can't move it.</summary>
    public static bool IsWaring(Entity unit) =>
        State is { currentMapType: MapType.main, worldState: WorldState.War } && !unit.entityInfo.IsOnShelf;

    /// <summary>Runs one step of all units.</summary>
    public void OnUpdate()
    {
        for (int i = 0; i < updateList.Count; i++)
            if (updateList[i].entityInfo.entityCtrlState == EntityCtrlState.War) updateList[i].OnUpdate();
            else updateList.RemoveAt(i--);
    }

    /// <summary>Lets a unit begin to act.</summary>
    public void OnAddUpdate(Entity unit)
    {
        EventName.OnAddUpdate.Raise(unit);
        if (!updateList.Contains(unit)) updateList.Add(unit);
        if (updateList.Count >= Fight.Current.Cats.GetWarAreaLiveCatEntitys().Count + GameEnemyManager.instance.GetEnemyList().Count)
            SortByHeight();
    }

    public void OnRemoveUpdate(Entity unit)
    {
        EventName.OnRemoveUpdate.Raise(unit);
        updateList.Remove(unit);
    }

    /// <summary>Stops all units when a round is over or the level is left.</summary>
    public void OnClearEntity() => updateList.Clear();

    /// <summary>Sorts units by height, the highest first; equals keep their order.</summary>
    void SortByHeight()
    {
        for (int i = 1; i < updateList.Count; i++)
            for (int at = i; at > 0 && updateList[at - 1].entityInfo.position.Y < updateList[at].entityInfo.position.Y; at--)
                (updateList[at - 1], updateList[at]) = (updateList[at], updateList[at - 1]);
    }

    /// <summary>Gives the new speed to an attack that has already begun.</summary>
    static void OnUpdateAtkSpeed(Entity unit)
    {
        if (unit.entityInfo.charState is CharState.Attack or CharState.Skill) unit.SetTimeScale(unit.entityInfo.aniAtkSpeed);
    }

    static void OnAnimationFinish(SpineStateEvent done)
    {
        if (GameHelp.GetTargetEntity(done.id) is not { } unit) return;
        if (done.stateName == SpineState.Hit) unit.OnDieResult();
        else OnAttackFinish(unit, done.stateName == SpineState.Skill);
        unit.charSkillSystem.OnMoment(EventName.EntityAnimationFinish);
    }

    static void OnAttackFinish(Entity unit, bool isSkill)
    {
        var info = unit.entityInfo;
        if (info.currentAtkWaitTime > 0) info.atkWaitStartTime = Fight.Current.Time;
        info.Do(Doing.Free);
        // Some skills kill their own caster.
        if (isSkill && unit.charSkillSystem.currentUseSkillData?.baseSkillInfo.explosion > 0) unit.Leave();
    }

    /// <summary>Lights up units that come or gain stars, and merging gear. With fewer effects only its sound is left.</summary>
    public void ShowEntityCallEffect(Vector3 at, string light = ConstConfig.anime_call, int order = GameGlobalVar.effectSortMax)
    {
        Fight.Current.Picture.PlaySound(SoundIds.UnitComes, Fight.Current.Picture.isMaxTen ? 0.4f : 1);
        if (!SetUpManger.instance.isLessEffect) Fight.Current.Picture.PlayOnce(light, at, order);
    }

    public override void Dispose() { }
}
