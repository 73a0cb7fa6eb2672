namespace Starstack.Tables;

/// <summary>What makes a player's heroes strong outside fights. Game and server each tell what they know of it.</summary>
public interface IHeroOwner
{
    TableSet Tables { get; }

    /// <summary>One of the player's heroes; null for one they don't have.</summary>
    NetHeroBaseInfo? Hero(int id);

    /// <summary>Heroes that fight together and help each other; 0 for an empty place.</summary>
    IReadOnlyList<int> LineUp { get; }

    /// <summary>The equipment that a hero wears.</summary>
    IEnumerable<EquipmentObj> Worn(int heroId);

    /// <summary>The artifacts in their slots, and the active bonds between them.</summary>
    IEnumerable<ArtifactObj> Artifacts { get; }
    IReadOnlyList<int> Bonds { get; }

    /// <summary>What the town's research adds.</summary>
    AttributeMap Research { get; }

    /// <summary>The values of a kind of blessing, for calculations.</summary>
    IReadOnlyList<float> Blessing(int kind);
}
