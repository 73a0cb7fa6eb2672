using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The tower's state, the task lists, and a few notes that screens leave for each other. This file: tower and notes.
/// </summary>
public sealed partial class TowerData : MonoSingleton<TowerData>
{
    // The tower
    public TowerGetInfo TowerMainData = new();

    /// <summary>Rewards of the last pass, those of the first pass in front.</summary>
    public List<itemInfo> item_list = [];
    public int FirstCount;

    /// <summary>The star with which the cat at each of the five places starts.</summary>
    public List<int> startLevelList = [];

    /// <summary>The layer to challenge next.</summary>
    public int currentIndexTower;

    /// <summary>A layer was won in full: the screen climbs when it opens.</summary>
    public bool isFinshTower = true;

    /// <summary>The floor whose rewards the next list shows.</summary>
    public tower? isSelectRewardTower;

    // Notes between screens
    /// <summary>The levels are in front: offers may pop up.</summary>
    public bool isSevenInLevel;

    /// <summary>Another tab than home was chosen.</summary>
    public bool isNoInlevel;

    /// <summary>The side mode last entered, or bought tries for, from the campaign screen.</summary>
    public campaign_ui? selectCampaignUI;

    /// <summary>A level that was gone on with has to be shown.</summary>
    public bool isHaveResumeLevel;

    /// <summary>Developers have their cats win.</summary>
    public bool isActiveAddDamage;
    public bool isOpenArtifacPanel;

    public ref bool isCanClickStart => ref Fight.Current.Notes.isCanClickStart;

    /// <summary>Owned heroes that can be new, in the order in which they came.</summary>
    public readonly Dictionary<int, int> isHaveRedNewCatData = [];

    /// <summary>Rewards that a summon show holds back until it ends.</summary>
    public List<itemInfo> sevenItemInfos = [];

    /// <summary>The heroes that can be played.</summary>
    public List<cat> catTableList => field ??= [.. cat.All.Where(row => row.no_ontology != 1)];

    /// <summary>Sets where the line-up starts: by the highest layer won, plus the stars raised there.</summary>
    public void ResetStartLevels(bool withStarUps)
    {
        const int Places = 5;
        int first = TowerFloors.Start(tower.All, TowerMainData.pass_highest_layer_id)?.start_cat ?? 1;
        startLevelList = [.. Enumerable.Range(1, Places).Select(place => first
            + (withStarUps ? TowerMainData.queue_starlv_list.Where(star => star.key == place).Sum(star => star.value) : 0))];
    }

    /// <summary>The badges of side modes.</summary>
    public static readonly Dictionary<int, string> CampaignBadges = new()
    {
        [Openings.CoinCopy] = RedConfig.CoinCampaignRedPath, [Openings.ExperienceCopy] = RedConfig.ExpCampaignRedPath, [Openings.Tower] = RedConfig.TowerCampaignRedPath,
        [Openings.Expedition] = RedConfig.ExpeditionCampaignRedPath, [Openings.Trials] = RedConfig.TempleCampaignRedPath,
        [Openings.Arena] = RedConfig.ArenaCampaignRedPath,
    };

    /// <summary>The badge of the campaign: the tries that are left in all modes but the arena.</summary>
    public void CalRedPointCamp()
    {
        bool boxWaits = GameHelp.IsOpenFunctionPanelConfig(Openings.Tower) && tower.All.Any(floor => BoxState(floor) == Collection.IsCanCollection);
        RedDotManager.instance.Set(RedConfig.TowerBox, boxWaits ? 1 : 0);
        int all = 0;
        foreach (var (mode, badge) in CampaignBadges)
        {
            int tries = GameHelp.IsOpenFunctionPanelConfig(mode) ? Tries(mode) : 0;
            RedDotManager.instance.Set(badge, mode == Openings.Tower && boxWaits ? tries + 1 : tries);
            if (mode != Openings.Arena) all += tries;
        }
        RedDotManager.instance.Set(RedConfig.MainCampaignRedPath, all);
    }

    /// <summary>The tries that are left in a side mode (<see cref="gameplay_manage"/>), which are its tickets.</summary>
    public int Tries(int mode)
    {
        var player = PlayerManager.instance.SelfPlayer;
        int Copies(int place) => player.dailyCopyInfo.copy_type_list.ElementAtOrDefault(place)?.left_challenge_times ?? 0;
        return mode switch
        {
            Openings.CoinCopy => Copies(0),
            Openings.ExperienceCopy => Copies(1),
            Openings.Tower => TowerMainData.left_tickets,
            Openings.Expedition => LevelExpeditionManage.instance.param.catfood,
            Openings.Trials => player.templeTrialsInfo.tickets,
            Openings.Arena => PvpManager.instance.param.NetArenaInfo.tickets,
            _ => 0,
        };
    }
}
