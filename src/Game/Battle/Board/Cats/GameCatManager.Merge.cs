namespace Starstack.Game;

/// <summary>Which cats could merge, and what one sees of it.</summary>
public sealed partial class GameCatManager
{
    /// <summary>Looks anew for cats that could merge.</summary>
    /// <param name="show">Lights their tiles.</param>
    public void FindMatchEntity(bool show) { }

    public void ShowStar(Entity cat, bool isStep) { }

    /// <summary>How many of the next called cats come with two stars.</summary>
    public int Get2StarNum() => 0;

    /// <summary>Whether a cat on the shelf could be merged.</summary>
    public bool IsCombineInCombineArea() => false;
}
