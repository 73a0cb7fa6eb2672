namespace Starstack.Game;

/// <summary>The player's settings.</summary>
public sealed partial class SetUpManger : Singleton<SetUpManger>
{
    /// <summary>Volumes from 0 to 1.</summary>
    public float BgMusicValue = 0.45f, soundValue = 1;

    /// <summary>Fewer effects, for those who want calm.</summary>
    public bool isLessEffect;

    public override void Dispose() { }
}
