using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The temple's trials.</summary>
public sealed class TempleTrialsInfo
{
    const int FirstLevel = 101;

    public int tickets, left_diamond_buy_times, left_ad_buy_times, pass_highest_level_id;

    /// <summary>The rewards of the last pass: item and count, followed by a 1 for the first pass.</summary>
    public List<int[]> item_list = [];

    // How the current trial ended, and the number of the line-up that fights in it
    public levelResult cache_levelResult;
    public int cache_hero_queue_id;

    bool HasNext => temple_trials.Get(pass_highest_level_id + 1) != null;

    public int GetCurLevelId() =>
        pass_highest_level_id < 1 ? FirstLevel
        : HasNext ? pass_highest_level_id + 1
        : pass_highest_level_id;

    public bool CanShowFirstTime(int levelId) => pass_highest_level_id == 0 || (HasNext && levelId == pass_highest_level_id + 1);

    /// <summary>What a level gives: item, count, and 1 for what only the first pass brings.</summary>
    public List<int[]> GetRewardsShowData(int levelId)
    {
        if (temple_trials.Get(levelId) is not { } row) return [];
        int[][] first = CanShowFirstTime(levelId) ? row.first_reward : [];
        return [.. first.Items().Select(item => new[] { item.id, item.num, 1 }),
            .. row.base_reward.Items().Select(item => new[] { item.id, item.num, 0 }),
            .. row.random_reward_show.Select(shown => new[] { shown.At(0), 1, 0 })];
    }
}

/// <summary>Temple, its trials, tower and daily copies.</summary>
public sealed partial class playerModel
{
    /// <summary>Cat gods and their levels.</summary>
    public readonly Dictionary<int, int> templeCatDatas = [];

    /// <summary>Blessing points in hand, and those given to <see cref="AddBlessUseCount"/> since the last reset.</summary>
    public int blessAllCount { get; private set; }
    public int blessUseCount { get; private set; }
    public readonly TempleTrialsInfo templeTrialsInfo = new();
    public DailyCopyGetInfo dailyCopyInfo { get; private set; } = new();

    // Temple
    public void UpdateTempleInfo(TempleGetInfo info)
    {
        blessAllCount = info.bless_point;
        templeCatDatas.Clear();
        AttributeManager.ClearData();
        foreach (var god in temple_catgod.All) templeCatDatas[god.id] = 0;
        foreach (var god in info.catgod_lv_list) AddTempleCatData(god.key, god.value);
        Bless();
    }

    /// <summary>Applies what the gods give at their levels.</summary>
    void Bless()
    {
        foreach (var (kind, values) in Blessings.Of(TableSet.Current, templeCatDatas))
            AttributeManager.AddBless(Blessings.KindOf(kind), values);
    }

    public void AddTempleCatData(int catGodId, int level) => templeCatDatas[catGodId] = level;

    public void AddTempleCatLv(int catGodId, int levels)
    {
        if (templeCatDatas.ContainsKey(catGodId)) templeCatDatas[catGodId] += levels;
        Bless();
        ShowBlessings();
    }

    static void ShowBlessings()
    {
        EventName.TempleBlessChange.Raise();
        Town.OpenHeroUpFireText(FireTextPanel.OnPurse);
    }

    public int GetTempleCatLv(int catGodId) => templeCatDatas.GetValueOrDefault(catGodId);

    public void ClearAllTempleCatLv()
    {
        foreach (int god in templeCatDatas.Keys.ToArray()) templeCatDatas[god] = 0;
        AttributeManager.ClearBless();
        blessUseCount = 0;
        ShowBlessings();
    }

    public void AddBlessUseCount(int n) => blessUseCount += n;

    public void AddBlessCount(int n)
    {
        blessAllCount += n;
        EventName.TempleBlessChange.Raise();
    }

    // Trials
    public void SetTempleRrialsGetInfo(s2c_temple_trials_get_info info)
    {
        (templeTrialsInfo.tickets, templeTrialsInfo.left_diamond_buy_times, templeTrialsInfo.left_ad_buy_times,
            templeTrialsInfo.pass_highest_level_id) =
            (info.tickets, info.left_diamond_buy_times, info.left_ad_buy_times, info.pass_highest_level_id);
        EventName.SetAddTicks.Raise();
    }

    public void SetTempleTrialsBuyTicket(int buyType)
    {
        if (buyType == BuyWith.Diamonds) templeTrialsInfo.left_diamond_buy_times--;
        else templeTrialsInfo.left_ad_buy_times--;
        EventName.TempleRefreshTickets.Raise();
        EventName.TempleTrialsBuyTicket.Raise();
        ShowMoreTries(Openings.Trials);
    }

    /// <summary>Shows that the player has bought more tries of a side mode.</summary>
    public static void ShowMoreTries(int mode)
    {
        const int ToppedUp = 4021;
        EventName.ReshCampaignPanel.Raise();
        GameHelp.ShowTip(ToppedUp);
        if (gameplay_manage.Get(mode) is { } rules) GameHelp.OpenRewardPanel([new itemInfo(rules.ticket, rules.buy_number)]);
    }

    public void SetTempleTrialsPassLevel(s2c_temple_trials_pass_level info)
    {
        templeTrialsInfo.pass_highest_level_id = info.pass_highest_level_id;
        templeTrialsInfo.item_list =
            [.. GameHelp.GetServerRewardItemInfos(info.first_pass_item_list).Select(item => new[] { item.id, item.num, 1 }),
            .. GameHelp.GetServerRewardItemInfos(info.item_list).Select(item => new[] { item.id, item.num })];
        EventName.TempleTrialsPassLevel.Raise();
    }

    public void SetTempleTrialsUpdateTickets(s2c_temple_trials_update_tickets info)
    {
        templeTrialsInfo.tickets = info.tickets;
        EventName.TempleRefreshTickets.Raise();
        EventName.SetAddTicks.Raise();
    }

    // Tower: its state is kept where its screens are
    public void TowerGetInfo(TowerGetInfo info)
    {
        TowerData.Instance.TowerMainData = info;
        EventName.isTimeFinshResh.Raise();
        EventName.SetAddTicks.Raise();
    }

    public static void TowerTicketBought(int buyType)
    {
        var tower = TowerData.Instance.TowerMainData;
        if (buyType == BuyWith.Diamonds) tower.left_diamond_buy_times--;
        else tower.left_ad_buy_times--;
        EventName.isTimeFinshResh.Raise();
        ShowMoreTries(Openings.Tower);
    }

    public void TowerUpdateTickets(TowerUpdateTickets info)
    {
        TowerData.Instance.TowerMainData.left_tickets = info.left_tickets;
        EventName.SetAddTicks.Raise();
    }

    public void GetTowerPassDatas(TowerPasslayerData info)
    {
        TowerData.Instance.TowerMainData.pass_highest_layer_id = info.pass_highest_layer_id;
        (Levels.levelRewards, Levels.firstPassLevelRewards) = (info.item_list, info.first_pass_item_list);
        EventName.UpdateLevelReward.Raise();
        EventName.isTimeFinshResh.Raise();
    }

    // Daily copies
    public void SetDailyCopyInfo(DailyCopyGetInfo info)
    {
        info.copy_type_list.Sort((one, other) => one.type.CompareTo(other.type));
        dailyCopyInfo = info;
        EventName.ReshCopyData.Raise();
        EventName.SetAddTicks.Raise();
    }

    public void SetDailyCopyObj(DailyCopyGetInfoTicks info)
    {
        var pushed = info.type_obj;
        var copies = dailyCopyInfo.copy_type_list;
        int at = copies.FindIndex(copy => copy.type == pushed.type);
        if (at >= 0)
        {
            // A step that was won counts at once, before the server knows of it.
            pushed.pass_highest_copy_id = Math.Max(pushed.pass_highest_copy_id, copies[at].pass_highest_copy_id);
            copies[at] = pushed;
        }
        EventName.SetAddTicks.Raise();
    }

    /// <summary>The step of a kind of daily copy that awaits the player.</summary>
    public daily_copy? NextCopy(int kind) =>
        CopySteps.Next(State.EverydailyCopyDatas.GetValueOrDefault(kind) ?? [], PassedCopy(kind), playerExp.Lv);

    /// <summary>The highest step won in a kind of daily copy; 0 at first.</summary>
    public int PassedCopy(int kind) => State.addChallenge[kind].FirstOrDefault()?.pass_highest_copy_id ?? 0;
}
