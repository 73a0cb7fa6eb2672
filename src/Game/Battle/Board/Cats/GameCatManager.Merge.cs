namespace Starstack.Game;

/// <summary>Which cats could merge, and what one sees of it.</summary>
public sealed partial class GameCatManager
{
    /// <summary>Looks anew for cats that could merge.</summary>
    /// <param name="show">Lights their tiles.</param>
    public void FindMatchEntity(bool show) { }

    public void ShowStar(Entity cat, bool isStep) { }
}
