namespace Starstack.Game;

/// <summary>How many heroes were summoned. Unused by the game itself; for code that extends it.</summary>
public sealed partial class playerModel
{
    public int callHeroCount { get; private set; }

    public void AddCallHeroCount(int n) => callHeroCount += n;
}
