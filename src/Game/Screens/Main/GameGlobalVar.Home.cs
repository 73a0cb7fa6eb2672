namespace Starstack.Game;

/// <summary>Notes for the home screen: how the last main level ended, and who else was busy.</summary>
public sealed partial class GameGlobalVar
{
    public bool isMainlevelWin, isMainlevelFall;

    /// <summary>The player was on another tab; a level that was interrupted has been gone on with.</summary>
    public bool isNoInlevel, isHaveResumeLevel;

    /// <summary>Where the last jump led.</summary>
    public PanelType JumpPanelType;
}
