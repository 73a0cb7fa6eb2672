using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What screens and answers share about the player's heroes, and groups of table rows.</summary>
public sealed partial class GameGlobalVar
{
    // Line-ups: five queues of five places, 0 where nobody stands
    public List<List<int>> fireIDs = [];
    public Dictionary<int, bool> isOpenDeque = [];

    /// <summary>The heroes who fight, by place, and the number of their queue, from 1.</summary>
    public List<int> fightCatIds = [];
    public int currentHeroQueueId = 1;

    /// <summary>The queue in use, from 0: the player has chosen it, and finds it wherever he signs in.</summary>
    public int inFireHeroQueueId
    {
        get => PlayerPrefsDataManger.Instance.UserPlayerPrefsData.LineUp;
        set => PlayerPrefsDataManger.Instance.SetLineUp(value);
    }

    // Heroes
    /// <summary>The hero looked at last on his screen, and whether that is open: then it shows his level ahead of the server.</summary>
    public int heroIdLvAndQuality;
    public bool isHeroLevelUp;

    /// <summary>The tries that are left of each kind of daily copy.</summary>
    public ILookup<int, DailyCopyType> addChallenge => Player.dailyCopyInfo.copy_type_list.ToLookup(copy => copy.type);

    // Groups of table rows, made when first asked for
    public Dictionary<int, List<level>> levelGroup => field ??= ExcelManger.GetLevelTableGroup();
    public Dictionary<int, List<temple_catgod_lvup>> templeCatLvUpGroup => field ??= ExcelManger.GetTempleCatGodLvUPTableGroup();
    public Dictionary<int, List<daily_copy>> EverydailyCopyDatas => field ??= ExcelManger.GetDaily_copyTableGroup();

    /// <summary>The sciences by tree and layer.</summary>
    public Dictionary<int, Dictionary<int, List<town_institute_science>>> TownInstituteTableDictionary => field ??=
        ExcelManger.Group(town_institute_science.All, row => row.group).ToDictionary(tree => tree.Key, tree => ExcelManger.Group(tree.Value, row => row.layer));

    public Dictionary<int, List<sound>> soundDictionary => field ??= ExcelManger.Group(sound.All, row => row.type);

    /// <summary>Features that have opened, and are still to be announced.</summary>
    public List<function_open> openFunctionIdList = [];
}

public enum EquipmentType { None = 0, Weapon = 1, Gloves = 2, Armor = 3, Boots = 4 }
