using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Hears the stage's frames for the fight. It comes after those who hear the fingers, as they were there before any fight.</summary>
sealed class FightSteps : Component
{
    protected override void OnFrame() => Fight.Current.Advance();
}
