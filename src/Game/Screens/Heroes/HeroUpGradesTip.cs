namespace Starstack.Game;

/// <summary>A hero has reached a higher quality.</summary>
public sealed class HeroUpGradesTip : HeroRiseTip
{
    const int HigherQuality = 3036;

    protected override string Title => Text(HigherQuality);
}
