namespace Starstack.Game;

/// <summary>What the game itself doesn't ask, for whoever adds to it.</summary>
public sealed partial class GameGlobalVar
{
    int m_damageId;

    /// <summary>A number for a blow, which no other one has.</summary>
    public int GetDamageId() => ++m_damageId;

    /// <summary>The folder of that name among the templates of screens.</summary>
    public string UIResPath(string nodeName) => $"{ConstConfig.UIResRoot}{nodeName}/";

    public string levelResPath(string nodeName) => UIResPath(nodeName);

    /// <summary>The program lies in the background.</summary>
    public bool ApplicationPause { get; internal set; }

    /// <summary>The tables are there, and the player is signed in.</summary>
    public bool isLoadedGameRes { get; internal set; }

    /// <summary>An advert is shown.</summary>
    public bool IsAd => SDKManager.Instance.IsAd;

    /// <summary>By how much <see cref="SpriteSizeAdapter"/> has last stretched a picture.</summary>
    public float LevelBgScaleFactor { get; internal set; } = 1;
}
