using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What screens and answers share about the player's heroes, and groups of table rows.</summary>
public sealed partial class GameGlobalVar
{
    // The five line-ups, with five places each; 0 for an empty place
    public List<List<int>> fireIDs = [];
    public Dictionary<int, bool> isOpenDeque = [];

    /// <summary>The fighting heroes by place, and the number of their line-up, from 1.</summary>
    public List<int> fightCatIds = [];
    public int currentHeroQueueId = 1;

    /// <summary>The line-up in use, from 0. The player's choice follows them to every device.</summary>
    public int inFireHeroQueueId
    {
        get => PlayerPrefsDataManger.Instance.UserPlayerPrefsData.LineUp;
        set => PlayerPrefsDataManger.Instance.SetLineUp(value);
    }

    // Heroes
    /// <summary>
    /// The hero last shown on the hero screen, and whether that screen is open: it raises levels without waiting for the server.
    /// </summary>
    public int heroIdLvAndQuality;
    public bool isHeroLevelUp;

    /// <summary>The player's tries and progress in each kind of daily copy.</summary>
    public ILookup<int, DailyCopyType> addChallenge => Player.dailyCopyInfo.copy_type_list.ToLookup(copy => copy.type);

    // Groups of table rows, made when first asked for
    public Dictionary<int, List<level>> levelGroup => field ??= ExcelManger.GetLevelTableGroup();
    public Dictionary<int, List<temple_catgod_lvup>> templeCatLvUpGroup => field ??= ExcelManger.GetTempleCatGodLvUPTableGroup();
    public Dictionary<int, List<daily_copy>> EverydailyCopyDatas => field ??= ExcelManger.GetDaily_copyTableGroup();

    /// <summary>The sciences by tree and layer.</summary>
    public Dictionary<int, Dictionary<int, List<town_institute_science>>> TownInstituteTableDictionary => field ??=
        ExcelManger.Group(town_institute_science.All, row => row.group)
        .ToDictionary(tree => tree.Key, tree => ExcelManger.Group(tree.Value, row => row.layer));

    public Dictionary<int, List<sound>> soundDictionary => field ??= ExcelManger.Group(sound.All, row => row.type);

    /// <summary>Opened features that are still to be announced.</summary>
    public List<function_open> openFunctionIdList = [];
}

public enum EquipmentType { None = 0, Weapon = 1, Gloves = 2, Armor = 3, Boots = 4 }
