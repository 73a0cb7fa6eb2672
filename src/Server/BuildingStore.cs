namespace Starstack.Server;

/// <summary>What a building has made since it was emptied.</summary>
sealed class BuildingStore
{
    /// <summary>The output so far, including fractions.</summary>
    public double made;

    /// <summary>Output is counted up to this time.</summary>
    public long until;
}
