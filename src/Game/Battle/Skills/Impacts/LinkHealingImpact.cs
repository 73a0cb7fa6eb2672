namespace Starstack.Game;

/// <summary>
/// A skill that heals over a link at each key frame. Its movement repeats for the skill's duration, or plays once if that is 0.
/// </summary>
public sealed class LinkHealingImpact(SkillData data) : Impact(data)
{
    public override IEnumerable<Until> Run()
    {
        Info.lastsUntil = Fight.Current.Time + Skill.Duration;
        Play(Skill.animationName = ModelState.Skill);
        if (!Info.isDurationAnimation)
        {
            yield return Until.KeyFrame(EventName.SpineHitEvent);
            Heal();
            yield return Until.MovementEnds;
        }
        else
        {
            while (Left > 0)
            {
                yield return Until.KeyFrame(EventName.SpineHitEvent, atMost: Left);
                if (Left > Fight.Step) Heal();
            }
            EventName.UnsustainAnimation.Raise(Info.id);
        }
        if (Info.charResource.skill_fragments < 2) yield break;
        Play(ModelState.SkillEnd);
        yield return Until.MovementEnds;
    }

    double Left => Info.lastsUntil - Fight.Current.Time;

    void Heal()
    {
        int amount = SkillProperty.GetSkillHealing(Skill);
        var whom = (skillTargetType)Skill.baseSkillInfo.target_type;
        if (whom != skillTargetType.Self && GameHelp.GetTargetEntity(Info.buffProInfo.linkTargetId) is { } partner)
            partner.Heal(amount, Owner);
        if (whom != skillTargetType.Friend) Owner.Heal(amount, Owner);
    }
}
