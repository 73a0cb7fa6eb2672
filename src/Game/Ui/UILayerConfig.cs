namespace Starstack.Game;

/// <summary>The screen layers by name, and their order.</summary>
public static class UILayerConfig
{
    public const string
        BackgroundLayer = "BackgroundLayer", UIMainTabContentLayer = "UIMainTabContentLayer", UIMainTabLayer = "UIMainTabLayer",
        UIMainLayer = "UIMainLayer", UIHeroUpGradeLayer = "UIHeroUpGradeLayer", UIHeroEquipLayer = "UIHeroEquipLayer",
        UICallHeroLayer = "UICallHeroLayer", UIArtifactLayer = "UIArtifactLayer", UITaskLayer = "UITaskLayer",
        UIMainCityTech = "UIMainCityTech", UIPlayerInfoLayer = "UIPlayerInfoLayer", UIAlertLayer = "UIAlertLayer",
        UIMsgLayer = "UIMsgLayer", UICommonLayer = "UICommonLayer", UITipsLayer = "UITipsLayer",
        UIGeneralNoticeLayer = "UIGeneralNoticeLayer", UIGuideLayer = "UIGuideLayer", UIDamageMeterLayer = "UIDamageMeterLayer",
        UICombatTextLayer = "UICombatTextLayer", UITextLayer = "UITextLayer", UITransitionLayer = "UITransitionLayer",
        UINoticeLayer = "UINoticeLayer";

    /// <summary>All layers, the lowest first.</summary>
    public static IReadOnlyList<string> getAllLayer { get; } =
    [
        BackgroundLayer, UIMainTabContentLayer, UIMainTabLayer, UIMainLayer, UIHeroUpGradeLayer, UIHeroEquipLayer,
        UICallHeroLayer, UIArtifactLayer, UITaskLayer, UIMainCityTech, UIPlayerInfoLayer, UIAlertLayer, UIMsgLayer,
        UICommonLayer, UITipsLayer, UIGeneralNoticeLayer, UIGuideLayer, UIDamageMeterLayer, UICombatTextLayer, UITextLayer,
        UITransitionLayer, UINoticeLayer,
    ];

    /// <summary>The layers of windows: over the pages of the tabs, and below lessons and passing messages.</summary>
    public static IReadOnlyList<string> Windows { get; } =
        [.. getAllLayer.SkipWhile(layer => layer != UIMainLayer).TakeWhile(layer => layer != UIGuideLayer)];
}
