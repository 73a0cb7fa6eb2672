namespace Starstack.Server;

/// <summary>What a building has made since it was emptied.</summary>
sealed class BuildingStore
{
    /// <summary>Fractions count, too.</summary>
    public double made;

    /// <summary>Output is counted up to this time.</summary>
    public long until;
}
