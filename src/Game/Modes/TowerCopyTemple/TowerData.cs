using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The tower's state, the task lists, and the tries that are left in side modes.</summary>
public sealed partial class TowerData : MonoSingleton<TowerData>
{
    public TowerGetInfo TowerMainData = new();

    /// <summary>The floor whose rewards <see cref="TowerRewardPanel"/> shows.</summary>
    public tower? isSelectRewardTower;

    /// <summary>Whether the home screen is in view, so that offers may pop up.</summary>
    public bool isSevenInLevel => MainTabBarPanel.Position == MainTabBarPanel.HomePosition;

    /// <summary>Whether developers have made their cats unbeatable.</summary>
    public bool isActiveAddDamage;

    public ref bool isCanClickStart => ref Fight.Current.Notes.isCanClickStart;

    /// <summary>The heroes that can be played.</summary>
    public List<cat> catTableList => field ??= [.. cat.All.Where(row => row.IsOwnable)];

    /// <summary>The badges of side modes.</summary>
    public static readonly Dictionary<int, string> CampaignBadges = new()
    {
        [Openings.CoinCopy] = RedConfig.CoinCampaignRedPath, [Openings.ExperienceCopy] = RedConfig.ExpCampaignRedPath,
        [Openings.Tower] = RedConfig.TowerCampaignRedPath,
        [Openings.Expedition] = RedConfig.ExpeditionCampaignRedPath, [Openings.Trials] = RedConfig.TempleCampaignRedPath,
        [Openings.Arena] = RedConfig.ArenaCampaignRedPath,
    };

    /// <summary>
    /// Updates the badges of the side modes, and that of their tab, which counts the tries left in all of them but the arena.
    /// </summary>
    public void CalRedPointCamp()
    {
        bool boxWaits = GameHelp.IsOpenFunctionPanelConfig(Openings.Tower)
            && tower.All.Any(floor => BoxState(floor) == Collection.IsCanCollection);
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
        int Copies(int place) => Player.dailyCopyInfo.copy_type_list.ElementAtOrDefault(place)?.left_challenge_times ?? 0;
        return mode switch
        {
            Openings.CoinCopy => Copies(0),
            Openings.ExperienceCopy => Copies(1),
            Openings.Tower => TowerMainData.left_tickets,
            Openings.Expedition => Walk.catfood,
            Openings.Trials => Player.templeTrialsInfo.tickets,
            Openings.Arena => Arena.NetArenaInfo.tickets,
            _ => 0,
        };
    }
}
