namespace Starstack.Game;

/// <summary>A count that the game itself doesn't keep: tasks of the temple can be about it.</summary>
public sealed partial class playerModel
{
    public int callHeroCount { get; private set; }

    public void AddCallHeroCount(int n) => callHeroCount += n;
}
