namespace Starstack.Game;

/// <summary>How the arena works.</summary>
public sealed class ArenaHelpPanel : BasePannel
{
    protected override void OnCreated()
    {
        Press(["bgBlack", "dialog/btnClose"], OnClose);
    }
}
