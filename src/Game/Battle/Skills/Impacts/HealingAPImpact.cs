using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A skill that spends its owner's stored magic, on which later shields depend.</summary>
public sealed class HealingAPImpact(SkillData data) : Impact(data)
{
    public override IEnumerable<Until> Run()
    {
        Aim();
        Info.SetAp(Math.Max(0, Info.baseAtrribute.GetAttribute(AttributesType.ap) - SkillProperty.GetSkillHealing(Skill)));
        yield return Until.MovementEnds;
    }
}
