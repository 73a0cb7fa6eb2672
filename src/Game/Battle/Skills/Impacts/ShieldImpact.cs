namespace Starstack.Game;

/// <summary>A skill that gives its owner a shield, in place of the one before.</summary>
public sealed class ShieldImpact(SkillData data) : Impact(data)
{
    public override IEnumerable<Until> Run()
    {
        int size = SkillHelp.CalculateSkillAp(Skill);
        Aim();
        Info.baseAtrribute.shieldValue = size;
        EventName.UpdateShield.Raise(Info.id);
        yield return Until.KeyFrame(EventName.SpineHitEvent);
        Owner.ShowShieldValue(size);
        yield return Until.MovementEnds;
    }
}
