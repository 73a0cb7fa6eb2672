using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Advances the fight each frame. Created with each fight, so it runs after the components that handle touches.</summary>
sealed class FightSteps : Component
{
    protected override void OnFrame()
    {
        Fight.Current.Advance();
        GameCatManager.instance.ShowMatches();
    }
}
