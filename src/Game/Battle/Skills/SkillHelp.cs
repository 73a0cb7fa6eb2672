using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Finds the targets of a skill in use, and describes skills.</summary>
public static partial class SkillHelp
{
    /// <summary>The value of a list by star step; 0 for an empty one.</summary>
    public static int GetStarStepsValue(int steps, int[] targetNumbers) => targetNumbers.AtStep(steps);

    /// <summary>Updates the targets of a skill in use; skills that strike around their target then look there.</summary>
    public static void CheckDamageRange(SkillData data)
    {
        if (!data.IsDamageTargetRange || data.attackTargets.Count == 0) Search(SearchFor.Trigger);
        if (data.IsDamageTargetRange) Search(SearchFor.Damage);
        if (data.owner.entityInfo.attackDir == AttackDir.None) data.owner.OnTrackTarget();

        void Search(SearchFor purpose)
        {
            SectorAttackSelector.SelectTarget(data, purpose, found);
            data.attackTargets.Clear();
            data.attackTargets.AddRange(found);
        }
    }

    static readonly List<Entity> found = [];

    // How much a skill does by its owner's attack alone, or by its magic alone. Buffs of the moment don't count
    public static int CalculateSkillAtk(SkillData data) =>
        AmountOf(data).From(data.owner.entityInfo.baseAtrribute.GetAttribute(AttributesType.atk), ap: 0);
    public static int CalculateSkillAp(SkillData data) =>
        AmountOf(data).From(atk: 0, data.owner.entityInfo.baseAtrribute.GetAttribute(AttributesType.ap));
    static SkillAmount AmountOf(SkillData data) => SkillAmount.Healing(data.baseSkillInfo, data.owner.entityInfo.StarSteps);

    /// <summary>Whether a skill that finishes off the weak would do so now.</summary>
    public static bool CheckSeckillTarget(SkillData skill) => skill.attackTargets is [{ IsDie: false } target, ..]
        && skill.baseSkillInfo.buff.Any(id =>
            buff.Get(id) is { } row && target.entityInfo.baseAtrribute.IsWeak(row.condition_supplement_parameter.At(1)));

    /// <summary>A skill's description with the numbers of a unit that has this attack, magic and star step.</summary>
    public static string ToSkillDescAttribue(int skillId, int atk, int ap, int starSteps = 1) => skill.Get(skillId) is { } row
        ? SkillTexts.Fill(Text(row.des_lang_id), row, starSteps, atk, ap, value => $"<color=#5cb100>{value}</color>") : "";
}
