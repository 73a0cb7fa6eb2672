namespace Starstack.Game;

/// <summary>A skill that gives mana.</summary>
public sealed class HealingMPImpact(SkillData data) : HealingHPImpact(data)
{
    protected override int Style => Info.GetAtkRangeId(Skill.baseSkillInfo.damage_range);

    protected override void Give(Entity friend, int amount) => friend.GainMana(amount);
}
