namespace Starstack.Game;

/// <summary>
/// A skill that heals once or several times from its key frame on. If it has only one movement, it lets go of its owner as it
/// starts: the end of that movement frees the unit.
/// </summary>
public class HealingHPImpact(SkillData data) : Impact(data)
{
    public override IEnumerable<Until> Run()
    {
        Aim();
        if (MoreCasts == 0 && !HasEnding) Free();
        for (int left = MoreCasts; ; left--)
        {
            yield return Until.KeyFrame(EventName.SpineHitEvent);
            for (int more = MoreBlows; ; more--)
            {
                Help();
                if (more == 0 || Owner.IsDie) break;
                yield return Between;
            }
            if (left == 0) break;
            yield return Until.MovementEnds;
            yield return Pause;
            StrikeAgain();
        }
        if (!HasEnding) yield break;
        Play(ModelState.SkillEnd);
        yield return Until.MovementEnds;
    }

    /// <summary>Targets only units that are in its area now, not all friends.</summary>
    protected override void Aim()
    {
        var (helped, whom) = (Skill.attackTargets, (skillTargetType)Skill.baseSkillInfo.target_type);
        helped.Clear();
        if (whom != skillTargetType.Self)
            GameHelp.GetLandRangeEntity(GameHelp.GetLandRangeIds(Owner, Style, Info.landId), Owner, foes: false, helped);
        if (whom != skillTargetType.Friend && !helped.Contains(Owner) && !Owner.IsDie) helped.Add(Owner);
    }

    void Help()
    {
        Aim();
        int amount = SkillProperty.GetSkillHealing(Skill);
        foreach (var friend in Skill.attackTargets) Give(friend, amount);
    }

    protected virtual int Style => Info.GetAtkRangeId(Skill.baseSkillInfo.atk_range);

    protected virtual void Give(Entity friend, int amount) => friend.Heal(amount, Owner);
}
