namespace Starstack.Game;

/// <summary>A count that the game itself doesn't keep, for tasks of the temple.</summary>
public sealed partial class playerModel
{
    public int callHeroCount { get; private set; }

    public void AddCallHeroCount(int n) => callHeroCount += n;
}
