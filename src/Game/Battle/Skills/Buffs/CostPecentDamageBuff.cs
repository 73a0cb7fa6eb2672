using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Hurts units in its area by a part of its initiator's attributes. From the second time on, if its row says so, it hurts those
/// on the tiles that the skill struck.
/// </summary>
public sealed class CostPecentDamageBuff : PeriodicBuff
{
    readonly List<Entity> near = [];
    int[] struckLands = [];

    /// <summary>
    /// The damage: the flat addition counts twice. On the struck tiles it stays as large as it was for the first targets.
    /// </summary>
    int damage;

    /// <summary>Which units it hurts. Kept from the skill that made it, since its initiator may be using another one by now.</summary>
    skillTargetType whom;

    protected override void OnStart()
    {
        whom = BuffManager.TargetOf(buffInfo, initiator);
        if (buffInfo.target_condition == (int)BuffTargetCondition.InArea && initiator.charSkillSystem.currentUseSkillData is { } skill)
            struckLands = GameHelp.GetUsedLands(skill);
        base.OnStart();
        if (buffInfo.duration.At(0) == 0) Remove();
    }

    protected override void OnRun()
    {
        near.Clear();
        bool onTiles = buffInfo.target_condition == (int)BuffTargetCondition.InArea && counter > 1;
        if (onTiles) GameHelp.GetLandRangeEntity(struckLands, initiator, foes: true, near);
        else if (whom == skillTargetType.Self) near.Add(ownerEntity);
        else if (whom != default) BuffManager.GetAttackTargets(buffInfo, initiator, whom == skillTargetType.Enemy, near);
        if (!onTiles) damage = (int)(ShareOf(initiator) + Flat) + Flat;
        foreach (var unit in near)
            if (unit != initiator || whom != skillTargetType.Friend) Hurt(unit, damage, BuffNumbers.GetDamageType(buffInfo));
    }
}
