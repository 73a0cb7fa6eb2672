using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Moves the fight on with each frame of the stage. It is made anew with each fight, and so comes after those who hear the fingers.</summary>
sealed class FightSteps : Component
{
    protected override void OnFrame()
    {
        Fight.Current.Advance();
        GameCatManager.instance.ShowMatches();
    }
}
