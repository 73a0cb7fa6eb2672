namespace Starstack.Game;

/// <summary>Notes for the home screen: how the last main level ended, and who else was busy.</summary>
public sealed partial class GameGlobalVar
{
    public bool isMainlevelWin, isMainlevelFall;

    /// <summary>Where the last jump led.</summary>
    public PanelType JumpPanelType;

    /// <summary>The shop takes this when it opens: who sends players there says to which page.</summary>
    public ShopOpenData? shopPanelOpenData;
}
