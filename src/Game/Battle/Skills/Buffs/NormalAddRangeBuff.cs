namespace Starstack.Game;

/// <summary>Gives normal attacks another area, while another buff makes them harder.</summary>
public sealed class NormalAddRangeBuff : SetBuff
{
    protected override bool IsOver => CountTime() > durationTime || ownerEntity.entityInfo.buffProInfo.normalDamageCount == 0;
    protected override bool EndsAtOnce => IsTimeless;
    protected override bool TakesBack => durationTime >= 0;

    protected override void Set() => ownerEntity.entityInfo.buffProInfo.normalStyleId = Amount;
    protected override void Unset() => ownerEntity.entityInfo.buffProInfo.normalStyleId = 0;
}
