namespace Starstack.Game;

/// <summary>What nobody has a use for yet.</summary>
public sealed partial class playerModel
{
    public int callHeroCount { get; private set; }

    public void AddCallHeroCount(int n) => callHeroCount += n;
}
