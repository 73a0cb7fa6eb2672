namespace Starstack.Game;

/// <summary>Stuns its owner: it stands and does nothing. A long skill goes on afterwards, if there is time left.</summary>
public sealed class VertigoBuff : IceBuff
{
    protected override void Set()
    {
        base.Set();
        ownerEntity.SetModelAnimationState(ModelState.Idle);
    }

    protected override void Unset()
    {
        base.Unset();
        var info = ownerEntity.entityInfo;
        if (info.isDurationAnimation && !info.IsInterruptAll() && ownerEntity.charSkillSystem.currentUseSkillData is { } skill)
            ownerEntity.SetModelAnimationState(skill.animationName, isSkipAll: true);
    }
}
