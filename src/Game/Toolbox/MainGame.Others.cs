namespace Starstack.Game;

/// <summary>An end that the game itself doesn't use: it goes home instead.</summary>
public sealed partial class MainGame
{
    /// <summary>Resets the states of the world and of the round.</summary>
    public static void GameOver()
    {
        State.SetWorldState(WorldState.None);
        State.SetRoundState(RoundState.None);
    }
}
