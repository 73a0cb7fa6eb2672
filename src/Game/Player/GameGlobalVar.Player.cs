using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What screens and answers share about the player: line-ups, groups of rows, and notes that one screen leaves for another.</summary>
public sealed partial class GameGlobalVar
{
    // Line-ups: five queues of five places, 0 where nobody stands
    public List<List<int>> fireIDs = [];
    public Dictionary<int, bool> isOpenDeque = [];

    /// <summary>The heroes of the first queue, by place.</summary>
    public List<int> fightCatIds = [];
    public int currentHeroQueueId = 1, inFireHeroQueueId;

    // Heroes
    /// <summary>The hero looked at last on his screen, and whether that is open: then it shows his level ahead of the server.</summary>
    public int heroIdLvAndQuality;
    public bool isHeroLevelUp;

    // Groups of table rows, made when first asked for
    public Dictionary<int, List<level>> levelGroup => field ??= ExcelManger.GetLevelTableGroup();
    public Dictionary<int, List<temple_catgod_lvup>> templeCatLvUpGroup => field ??= ExcelManger.GetTempleCatGodLvUPTableGroup();
    public Dictionary<int, List<daily_copy>> EverydailyCopyDatas => field ??= ExcelManger.GetDaily_copyTableGroup();

    /// <summary>The sciences by tree and layer.</summary>
    public Dictionary<int, Dictionary<int, List<town_institute_science>>> TownInstituteTableDictionary => field ??=
        ExcelManger.Group(town_institute_science.All, row => row.group).ToDictionary(tree => tree.Key, tree => ExcelManger.Group(tree.Value, row => row.layer));

    public Dictionary<int, List<sound>> soundDictionary => field ??= ExcelManger.Group(sound.All, row => row.type);

    // Equipment by slot, the best first
    public Dictionary<EquipmentType, List<EquipmentObj>> allPropsInfoDic = [];
    public EquipmentObj? lastEquipmentObj, nextEquipmentObj;

    // Side modes
    public Dictionary<int, LimitChalleng> addChallenge = [];
    public bool isReshdailyTaskDate = true;

    // Town research
    public int techInProgressId;
    public float techResearchTime;

    /// <summary>The stars of the campaign level that was reported last.</summary>
    public int currentStarLevel;

    // Story and unlocked features
    public Dictionary<int, PlotGroupObj> completePlotGroup = [];
    public List<function_open> openFunctionIdList = [];

    /// <summary>The home picture is changing to another chapter.</summary>
    public bool isInMainBgFade;

    /// <summary>Another player has signed in: what no answer replaces as a whole must go.</summary>
    public void ForgetPlayer()
    {
        completePlotGroup.Clear();
        addChallenge.Clear();
        techInProgressId = 0;
        isFirstLogin = false;
    }
}

/// <summary>How often a daily copy may still be tried and bought today.</summary>
public sealed class LimitChalleng
{
    public int challenge_times, daily_advertisement_times, daily_buy_times;
}

public enum EquipmentType { None = 0, Weapon = 1, Gloves = 2, Armor = 3, Boots = 4 }
