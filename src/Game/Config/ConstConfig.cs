using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Fixed measures, orders, ids and names that the whole game uses.</summary>
public static partial class ConstConfig
{
    // The board: areas of seven tiles a row
    public const int WarAreaCount = 63, WarReadyAreaCount = 28, WarCompoundCount = 14, RowCount = 7;
    public const int defaultHeight = 1920;

    // A plain grid of tiles, in units. Nothing in the game reads it: the boards have measures of their own (AreaManager).
    public const float gridOffsetX = 1, gridSpacing = 0.175f;

    /// <summary>How far such a grid's first column lies left of the middle.</summary>
    public const float WarOffset = (gridOffsetX * RowCount + gridSpacing * (RowCount - 1)) / 2 - gridOffsetX / 2;

    /// <summary>The order in which cats fill the shelf; gear fills it from the other end.</summary>
    public static readonly int[] combineAreaSort = [1, 8, 2, 9, 3, 10, 4, 11, 5, 12, 6, 13, 7, 14];

    /// <summary>Grid positions of the shelf's tiles in the order in which they are made.</summary>
    public static readonly int[] SortPosList = [0, 7, 8, 1, 2, 9, 10, 3, 4, 11, 12, 5, 6, 13];

    // Units of table values
    public const float oneTenThousandth = 0.0001f, oneThousandth = 0.001f;

    // Times in seconds
    public const float oneFrameTime = 0.03f, doublePressTime = 0.3f, rangeStyleIntervalTime = 2.5f;

    /// <summary>Tilt of a cat or a piece of gear while it is dragged.</summary>
    public const float selectCatAngle = 36;

    /// <summary>Nothing in the game reads it: units fall from <see cref="GameGlobalVar.levelModelFallHeight"/>.</summary>
    public const float charOffsetY = 100;

    /// <summary>The point that a figure aims at is measured in sixths of a unit (<see cref="TargetBone"/>).</summary>
    public const int spineMultiple = 6;

    // Tags
    public const string TagsProps = "props", TagsBox = "box", TagsHero = "hero", TagsMonster = "monster", TagsNone = "Untagged",
        guideTag = "guideBtn", guideNextTag = "guideNextBtn", guideHeroTag = "HeroCardClick", lowKeyGuideTag = "lowKeyGuideTag";

    // Names for code that plans what units do; nothing in the game reads them
    public const string IsHurt = "IsHurt", IsDie = "IsDie";

    public static readonly int[] defaultCats = [1101, 1201, 1401, 1501, 1601];
    public static readonly int[] equipList = [91101, 91201, 91301, 91401];
    public static readonly int[] ExpCommonPropList = [Goods.HeroExperience], AwakenPropList = [Goods.UniversalSoul],
        UpQuailtyPropList = [Goods.UniversalSoul];
    public static readonly int[] skillSpineStateFilter = [1204];

    // Pictures that light up tiles: when one more cat may fight, and where attacks and skills reach
    public static readonly string[] combineSprites = ["combine"], attackSprites = ["normalRange"], skillSprites = ["skillRange"];
    public static readonly string[] imgNumColors = ["BlueNum", "GreenNum", "PurpleNum", "WhiteNum", "YellowNum"];

    /// <summary>Attributes on the screens where heroes grow, in their order.</summary>
    public static readonly AttributesType[] HeroUpAttributeConfig = [AttributesType.maxHp, AttributesType.atk, AttributesType.ap];

    /// <summary>Placeholders in skill texts.</summary>
    public static readonly string[] ConstSkillType = SkillTexts.Places;

    // Keys of local preferences
    public const string playerperfsAccount = "playerAccount", BgMusicValue = "playerBgMusicValue", soundValue = "playerSoundValue",
        IsShowDeledeCat = "IsShowDeledeCat", LoginDateKey = "LastLoginDate", IsShowNoticeKey = "IsShowNotice",
        isFirstLogin = "isFirstLogin";

    /// <summary>Screens that the table of jumps names.</summary>
    public static readonly Dictionary<string, ScreenName> PanelJumpConfig = new()
    {
        ["heroListPanel"] = UIModule.HeroListUI, ["shenDIanPanel"] = UIModule.TempleMainPanel, ["mainCityLevel"] = UIModule.MainCityLevel,
        ["callMainPanel"] = UIModule.CallMainPanel, ["heroLevelUpPanel"] = UIModule.HeroUpGradeUI, ["TowerPanel"] = UIModule.TowerPanel,
    };

    // What developers switch while the game runs
    static readonly PerRun<bool> jumpsGuide = new(() => false), testsMonster = new(() => false);
    static readonly PerRun<int> testedMonster = new(() => 20151);

    /// <summary>Whether the tutorial is over, or left out.</summary>
    public static bool isJumpGuide { get => jumpsGuide.Value; set => jumpsGuide.Value = value; }

    /// <summary>Whether all monsters are <see cref="testMonsterId"/>.</summary>
    public static bool testMonster { get => testsMonster.Value; set => testsMonster.Value = value; }
    public static int testMonsterId { get => testedMonster.Value; set => testedMonster.Value = value; }
}
