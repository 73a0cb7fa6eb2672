namespace Starstack.Tables;

/// <summary>Texts that the game keeps on the server and that the server has to know by name.</summary>
public static class KeptTexts
{
    /// <summary>The level under way, in case of a power cut.</summary>
    public const string LevelCache = "levelCache";

    /// <summary>What the game writes where it has nothing to keep.</summary>
    public const string Nothing = "null";
}
