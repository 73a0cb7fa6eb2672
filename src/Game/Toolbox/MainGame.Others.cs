namespace Starstack.Game;

/// <summary>Unused by the game itself; for code that extends it.</summary>
public sealed partial class MainGame
{
    /// <summary>Resets the states of the world and of the round.</summary>
    public static void GameOver()
    {
        State.SetWorldState(WorldState.None);
        State.SetRoundState(RoundState.None);
    }
}
