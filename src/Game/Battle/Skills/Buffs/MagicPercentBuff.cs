using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Gives its owner a part of its maximum mana.</summary>
public sealed class MagicPercentBuff : OnceBuff
{
    protected override void OnRun() => ownerEntity.GainMana(ownerEntity.entityInfo.GetEntityInitAttribute(AttributesType.maxMp) * Part);
}
