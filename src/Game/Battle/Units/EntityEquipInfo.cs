using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The pieces that a unit wears in a fight. Nobody wears any yet.</summary>
public sealed class EntityEquipInfo(EntityInfo owner)
{
    /// <summary>What all pieces add up to.</summary>
    public readonly BaseAttribute baseAtrribute = new();

    /// <summary>The buffs that the pieces' lines have for a moment.</summary>
    public IReadOnlyList<int> GetBuffs(BuffCondition condition) => [];

    /// <summary>Has the wearer's strength worked out anew.</summary>
    public void RefreshProperty() => EventManager.Dispatch(EventName.UpdateEntityInfo, owner.id);
}
