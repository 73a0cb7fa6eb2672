namespace Starstack.Game;

/// <summary>A hero has reached a higher quality.</summary>
public sealed class HeroUpGradesTip : HeroRiseTip
{
    protected override string Title => LangageContent.GetLangage(3036);
}
