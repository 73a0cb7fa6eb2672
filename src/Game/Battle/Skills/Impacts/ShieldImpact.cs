namespace Starstack.Game;

/// <summary>A skill that gives its owner a shield, which replaces the old one.</summary>
public sealed class ShieldImpact(SkillData data) : Impact(data)
{
    public override IEnumerable<Until> Run()
    {
        Aim();
        if (Skill.BringsHelp)
        {
            int size = SkillHelp.CalculateSkillAp(Skill);
            Info.baseAtrribute.shieldValue = size;
            EventName.UpdateShield.Raise(Info.id);
            yield return new Until(0, EventName.SpineHitEvent, Or: EventName.SpineCastEvent);
            Owner.ShowShieldValue(size);
        }
        yield return Until.MovementEnds;
    }
}
