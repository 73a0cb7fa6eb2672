namespace Starstack.Game;

/// <summary>Holds its owner for a time after a push: it can't start anything. Rows without a duration only push.</summary>
public class KnockbackBuff : SetBuff
{
    protected override void Set() => ownerEntity.Hold(HeldBy.Silence);

    protected override void Unset()
    {
        if (!ownerEntity.charSkillSystem.Buffs.Any(other => other is KnockbackBuff)) ownerEntity.LetGo(HeldBy.Silence);
    }
}
