using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// What one use of a skill does, from its first moment to its last. The blows themselves come with key frames: an impact
/// chooses their targets, how often they come, and when its owner is free again.
/// </summary>
public abstract class Impact(SkillData data)
{
    bool holds;

    protected SkillData Skill => data;
    protected Entity Owner => data.owner;
    protected EntityInfo Info => data.owner.entityInfo;

    /// <summary>How often the figure strikes again in one use, and after which pause.</summary>
    protected int MoreCasts => Repeats?.castsNum ?? 0;
    protected Until Pause => new((Repeats?.castsInterval ?? 0) * ConstConfig.oneThousandth);

    /// <summary>How often the same blow comes again, and after which time.</summary>
    protected int MoreBlows => Repeats?.damageNum ?? 0;
    protected Until Between => new((Repeats?.damageInterval ?? 0) * ConstConfig.oneThousandth);

    MultipleDamageInfo? Repeats => Info.GetFightConfig()?.Look(data.IsSkill).Repeats;

    /// <summary>Whether the skill's movement has several parts, the last of them for its end.</summary>
    protected bool HasEnding => data.IsSkill && Info.charResource.skill_fragments > 1;

    public abstract IEnumerable<Until> Run();

    /// <summary>Whether its owner moves about, so that it can't be pushed or pulled meanwhile.</summary>
    protected virtual bool MovesOwner => false;

    /// <summary>Keeps the owner busy until <see cref="Free"/>, which runs at the end of the use at the latest.</summary>
    public void Hold()
    {
        holds = true;
        Info.Do(!data.IsSkill ? Doing.Attacks : MovesOwner ? Doing.Leaps : Doing.Casts);
        Owner.Hold(HeldBy.Skill);
    }

    public void Free()
    {
        if (!holds) return;
        holds = false;
        Owner.LetGo(HeldBy.Skill);
        // The end of a movement frees the owner. Without one, the owner has to be freed here.
        if (!Owner.IsStill) return;
        Info.Do(Doing.Free);
        Owner.SetModelAnimationState(ModelState.Idle);
    }

    /// <summary>Updates the skill's targets.</summary>
    protected virtual void Aim() => SkillHelp.CheckDamageRange(data);

    /// <summary>Starts a movement from its beginning, whatever is playing.</summary>
    protected void Play(ModelState movement) => Owner.SetModelAnimationState(movement, isSkipAll: true);

    /// <summary>Strikes again, at the units that it reaches now.</summary>
    protected void StrikeAgain()
    {
        Play(data.animationName);
        Aim();
    }

    /// <summary>Makes one unit the only target.</summary>
    protected void AimAt(Entity target)
    {
        data.attackTargets.Clear();
        data.attackTargets.Add(target);
        data.skillTargetId = target.entityInfo.id;
        Info.SetAttackTargetId(target.entityInfo.id, data.IsSkill ? TargetKind.Skill : TargetKind.Attack);
        Owner.CountDir(target.entityInfo.landId);
        Owner.OnTrackTarget();
    }
}
