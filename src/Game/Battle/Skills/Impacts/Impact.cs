namespace Starstack.Game;

/// <summary>
/// What one use of a skill does, from its first moment to its last. The blows themselves are told by key frames: an impact
/// chooses whom they are for, how often they come, and when its owner is free again.
/// </summary>
public abstract class Impact(SkillData data)
{
    protected SkillData Skill => data;
    protected Entity Owner => data.owner;
    protected EntityInfo Info => data.owner.entityInfo;

    public abstract IEnumerable<Until> Run();

    /// <summary>The owner is busy with nothing else until <see cref="Free"/>, which comes at the latest when the use is over.</summary>
    public void Hold()
    {
        Owner.SetAttacking(true);
        Owner.SetLockState(true);
    }

    public virtual void Free() => Owner.Release(CharState.None);

    /// <summary>Looks anew for those whom the skill reaches.</summary>
    protected void Aim() => SkillHelp.CheckDamageRange(data);

    /// <summary>Begins a movement from its beginning, whatever goes on.</summary>
    protected void Play(ModelState movement) => Owner.SetModelAnimationState(movement, isSkipAll: true);
}
