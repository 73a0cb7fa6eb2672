using System.Globalization;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

public enum FunctionShowConditionType { None = 0, TeamLevel = 1, LevelCompletion = 2 }

/// <summary>Shortcuts for the player's counts, dates, rewards and features.</summary>
public static partial class GameHelp
{
    /// <summary>The player's clock, in seconds since 1970.</summary>
    public static long GetCurrentTimeStamp() => Stage.Current.Clock.UnixSeconds;

    public static int GetTeamLevel() => Player.playerExp.Lv;

    /// <summary>Whether the player can afford a price.</summary>
    public static bool CanAfford(itemInfo price) => GetPropNum(price.id) >= price.num;

    /// <summary>How much of an item the player has, wherever it is kept.</summary>
    public static int GetPropNum(int itemId) => itemId switch
    {
        Goods.Diamonds => Player.roleInfo.diamond,
        Goods.Gold => Player.roleInfo.gold,
        Goods.Wood => Player.roleInfo.wood,
        Goods.Iron => Player.roleInfo.iron,
        Goods.Stamina => Player.roleInfo.stamina,
        Goods.TeamExperience => (int)Player.playerExp.TeamExperience,
        Goods.BlessingPoints => Player.blessAllCount,
        _ => GamePropsManager.instance.GetProps(itemId)?.count ?? TicketsLeft(itemId) + PiecesOf(itemId),
    };

    /// <summary>How many pieces of a kind of gear or treasure there are: each is kept by itself.</summary>
    static int PiecesOf(int kind) => Pieces.Count(piece => piece.id == kind)
        + Player.artifactInfo.artifact_obj_list.Values.Count(artifact => artifact.id == kind);

    static int TicketsLeft(int itemId) =>
        gameplay_manage.All.FirstOrDefault(mode => mode.ticket == itemId) is { } mode ? TowerData.Instance.Tries(mode.id) : 0;

    /// <summary>Whether goods of a shop are for this player.</summary>
    public static bool GetShopBuyCondition(int buyCondition, int value) => ShopOffers.IsOpen(buyCondition, value, GetTeamLevel());

    public static List<PropsInfo> GetAllTypeProps(PropsType type, PropsSubclass subclass) =>
        GamePropsManager.instance.GetAllProps(type, subclass);

    /// <summary>Today's date by the server's clock, on the player's calendar.</summary>
    public static string Today => DayOf(Player.ServerTime);

    /// <summary>A timestamp's day in the player's calendar, as "2026-12-24".</summary>
    public static string DayOf(long timestamp) =>
        TimestampToLocalMachineTime(timestamp).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// <summary>At the first sign-in of a day, lets the starter pack open by itself again.</summary>
    public static void CheckPlayerLoginDate()
    {
        var data = PlayerPrefsDataManger.Instance;
        var today = Today;
        if (data.UserPlayerPrefsData.LastLoginDate == today) return;
        data.SetUserLastLoginDate(today);
        data.SetUserStarterPackOpenState(0);
    }

    public static DateTimeOffset TimestampToLocalMachineTime(long seconds) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(seconds), Stage.Current.Device.TimeZone);

    // Rewards
    /// <summary>Adds up equal items, in order of first appearance.</summary>
    public static List<itemInfo> MergeRewards(List<itemInfo> items) =>
        [.. items.GroupBy(item => item.id).Select(group => new itemInfo(group.Key, group.Sum(item => item.num)))];

    /// <summary>Adds up equal items, sorted by id.</summary>
    public static List<itemInfo> GetServerRewardItemInfos(List<itemInfo>? items) => [.. MergeRewards(items ?? []).OrderBy(item => item.id)];

    public static void OpenRewardPanel(List<itemInfo> items) => GameUIManager.Open(UIModule.GetRewardPanel, items);

    /// <summary>Presents heroes just received.</summary>
    /// <param name="gifts">Everything received with them, if it is to be listed at the end.</param>
    public static void OpenCallCatShow(string layer, List<itemInfo> heroes, bool isShowRewardPanel, List<itemInfo>? gifts = null) =>
        GameUIManager.Open(UIModule.CallCatShowPanel, new CallCatShowPanel.OpenData(heroes, isShowRewardPanel, gifts), layer);

    /// <summary>Presents a new artifact.</summary>
    public static void OpenArtifactInfo(ArtifactObj artifact)
    {
        GameUIManager.Open(UIModule.ArtifactInfoPanel, new ArtifactInfoPanel.OpenData([artifact.uid], IsReward: true),
            UILayerConfig.UIGeneralNoticeLayer);
        GameSound.PlaySound(SoundIds.Grown);
    }

    // Features
    public static bool IsOpenFunctionPanelConfig(int functionId) =>
        function_open.Get(functionId) != null && Player.openFunctionList.Contains(functionId);

    static bool IsMet(int[] condition) => Openings.Met(condition, GetTeamLevel(), Levels.finishLevelId);

    /// <summary>Whether a feature's entrance shows at all.</summary>
    public static bool ShowFunctionPanelConfig(int functionId) => function_open.Get(functionId) is { } row && IsMet(row.show_condition);

    /// <summary>Runs the action if a feature is open; if not, says what the feature still needs.</summary>
    public static void OpenFunctionPanelConfig(int functionId, Action? openAction, Action? failAction = null)
    {
        if (function_open.Get(functionId) is not { } row)
        {
            openAction?.Invoke();
            return;
        }
        if (Player.openFunctionList.Count == 0)
            foreach (var first in function_open.All.Where(first => first.IsOpenFromTheStart)) Player.AddOpenFunctionList(first.id, true);
        if (IsOpenFunctionPanelConfig(functionId))
        {
            openAction?.Invoke();
            return;
        }
        if (row.prompt_langId != 0) ShowTip(RequirementText(row));
        failAction?.Invoke();
    }

    /// <summary>What a feature still needs, in words.</summary>
    public static string RequirementText(function_open row) => Text(row.prompt_langId, [.. row.des_variable.Cast<object>()]);

    /// <summary>Opens features whose condition of this kind now holds. Those to announce wait for the home screen.</summary>
    public static void OpenFunctionPanelConfig(FunctionShowConditionType openType, bool isShowFunctionPanel)
    {
        foreach (var row in function_open.All)
        {
            if (row.open_condition.At(0) != (int)openType || Player.openFunctionList.Contains(row.id) || !IsMet(row.open_condition))
                continue;
            Player.AddOpenFunctionList(row.id, true);
            if (row.play_video == 1 && isShowFunctionPanel && !State.openFunctionIdList.Contains(row)) State.openFunctionIdList.Add(row);
            EventName.FunctionOpen.Raise(row.id);
        }
    }

    public static void OpenFunctionPanel()
    {
        if (State.openFunctionIdList.Count > 0)
            GameUIManager.Open(UIModule.FunctionOpenPanel, State.openFunctionIdList);
    }
}
