namespace Starstack.Game;

/// <summary>Holds its owner for a time after a push: it plans nothing of its own. Rows without a time only push.</summary>
public class KnockbackBuff : SetBuff
{
    protected override void Set() => ownerEntity.Hold(HeldBy.Silence);

    protected override void Unset()
    {
        if (!ownerEntity.charSkillSystem.Buffs.Any(other => other is KnockbackBuff)) ownerEntity.LetGo(HeldBy.Silence);
    }
}
