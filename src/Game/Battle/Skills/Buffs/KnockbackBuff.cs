namespace Starstack.Game;

/// <summary>After a push, keeps its owner from starting anything for a while. Pushes without a duration come without this buff.</summary>
public class KnockbackBuff : SetBuff
{
    protected override void Set() => ownerEntity.Hold(HeldBy.Silence);

    protected override void Unset()
    {
        if (!ownerEntity.charSkillSystem.Buffs.Any(other => other is KnockbackBuff)) ownerEntity.LetGo(HeldBy.Silence);
    }
}
