namespace Starstack.Server;

/// <summary>What a building has made since it was emptied.</summary>
sealed class BuildingStore
{
    /// <summary>Parts of a piece count too.</summary>
    public double made;

    /// <summary>Until when the output is counted.</summary>
    public long until;
}
