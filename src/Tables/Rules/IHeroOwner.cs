namespace Starstack.Tables;

/// <summary>A player as far as he makes his heroes strong outside fights. Game and server each tell what they know of him.</summary>
public interface IHeroOwner
{
    TableSet Tables { get; }

    /// <summary>One of his heroes; nothing for one that he doesn't have.</summary>
    NetHeroBaseInfo? Hero(int id);

    /// <summary>Heroes who fight together and help each other; 0 where nobody stands.</summary>
    IReadOnlyList<int> LineUp { get; }

    /// <summary>The equipment that a hero wears.</summary>
    IEnumerable<EquipmentObj> Worn(int heroId);

    /// <summary>The artifacts that stand in their slots, and the bonds between them that are active.</summary>
    IEnumerable<ArtifactObj> Artifacts { get; }
    IReadOnlyList<int> Bonds { get; }

    /// <summary>What the town's research adds.</summary>
    AttributeMap Research { get; }

    /// <summary>The values of a kind of blessing, as they count.</summary>
    IReadOnlyList<float> Blessing(int kind);
}
