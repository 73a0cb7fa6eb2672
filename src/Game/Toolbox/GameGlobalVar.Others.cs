namespace Starstack.Game;

/// <summary>Unused by the game itself; for code that extends it.</summary>
public sealed partial class GameGlobalVar
{
    int m_damageId;

    /// <summary>A unique number for a blow.</summary>
    public int GetDamageId() => ++m_damageId;

    /// <summary>The folder of this name among the screen templates.</summary>
    public string UIResPath(string nodeName) => $"{ConstConfig.UIResRoot}{nodeName}/";

    public string levelResPath(string nodeName) => UIResPath(nodeName);

    /// <summary>Whether the program is in the background.</summary>
    public bool ApplicationPause { get; internal set; }

    /// <summary>Whether the tables are loaded and the player is signed in.</summary>
    public bool isLoadedGameRes { get; internal set; }

    /// <summary>Whether an advert is shown.</summary>
    public bool IsAd => SDKManager.Instance.IsAd;

    /// <summary>By how much <see cref="SpriteSizeAdapter"/> last stretched a picture.</summary>
    public float LevelBgScaleFactor { get; internal set; } = 1;
}
