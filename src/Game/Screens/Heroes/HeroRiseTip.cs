using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Good news about a hero: it cheers at the top, and below are its quality and the values that have risen. Both tips after a rise
/// are made of the word "hero-rise" of the templates. They also show what the rise means for the line-up.
/// </summary>
public abstract class HeroRiseTip : BasePannel<HeroRiseTip.OpenData>
{
    /// <summary>What the tips after a rise are opened with: which hero has risen, and whether by level or by quality.</summary>
    public sealed record OpenData(int heroId, HeroUpGradePanelType heroUpGradePanelType = HeroUpGradePanelType.None, bool ByLevel = false);

    const float Middle = 540, RightOfMiddle = 704;

    protected cat Hero { get; private set; } = null!;

    /// <summary>The hero as it is now.</summary>
    protected NetHeroBaseInfo Now { get; private set; } = null!;

    protected override void OnCreated() => Press("closeBtn", OnClose);

    public override void OnEnable()
    {
        Hero = cat.Get(Data.heroId)!;
        Now = Player.Hero(Data.heroId)!;
        HeroFigures.Show(Find<ScreenSkeleton>("heroRoot/hero"), Data.heroId, "run");
        UpdateUI();
        Town.OpenFireText(FireTextPanel.Foot);
    }

    /// <summary>Ends messages about gains, which would cover the buttons of the hero's screen.</summary>
    public override void OnDisable() => GameHelp.HideChangeTips();

    protected virtual void UpdateUI()
    {
        SetText("bg/title", Title);
        var (level, quality) = Data.ByLevel ? (Now.lv - 1, Now.quality) : (Now.lv, Now.quality - 1);
        var strength = AttributeManager.Of(Hero.id);
        FindGo("attributeUpBg").ShowCells<HeroUpAttributeItem, AttributesType>(ConstConfig.HeroUpAttributeConfig,
            (row, attribute) =>
                row.UpdateUI(attribute, strength.At(level, quality, attribute), strength.At(Now.lv, Now.quality, attribute)));
        ShowQuality("heroUpQuailty1", quality);
        ShowQuality("heroUpQuailty2", Now.quality);
        // A level doesn't change the quality, so one frame is enough.
        SetActive("heroUpQuailty1", !Data.ByLevel);
        SetActive("Arrow", !Data.ByLevel);
        var frame = FindRectTransform("heroUpQuailty2");
        frame.Anchored = frame.Anchored with { X = Data.ByLevel ? Middle : RightOfMiddle };
    }

    protected abstract string Title { get; }

    void ShowQuality(string frame, int quality)
    {
        if (cat_qualup.Get(quality) is { } step) Find<HeroQualityItem>(frame).UpdateUI(Hero.id, step);
    }
}
