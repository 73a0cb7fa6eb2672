namespace Starstack.Game;

/// <summary>An end that the game itself doesn't know: it goes home instead.</summary>
public sealed partial class MainGame
{
    /// <summary>Neither the world nor a round is anywhere any more.</summary>
    public static void GameOver()
    {
        State.SetWorldState(WorldState.None);
        State.SetRoundState(RoundState.None);
    }
}
