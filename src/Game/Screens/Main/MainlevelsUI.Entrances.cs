using Starstack.Engine;
using static Starstack.Tables.Openings;

namespace Starstack.Game;

/// <summary>The home screen's buttons to other screens, and the badges on them.</summary>
public sealed partial class MainlevelsUI
{
    const int LeftArea = 2, RightArea = 3;

    /// <summary>
    /// The buttons of the columns, by feature, and what they open. The table says in which column each is, and where. Some
    /// lead nowhere yet: their features never open, so they don't show.
    /// </summary>
    static readonly Dictionary<int, (string Path, Action? Open)> ColumnButtons = new()
    {
        [Shop] = ("right/parent8/groceryStore", () => GameUIManager.Open(UIModule.ShopPanel)),
        [Bag] = ("right/parent5/bag", () => GameUIManager.Open(UIModule.AddBagsUI)),
        [Tasks] = ("right/parent4/task", () => GameUIManager.Open(UIModule.AllTaskPanelUI)),
        [ShortTasks] = ("right/parent6/limitTimeTask", null),
        [SignIn] = ("left/parent5/QianDaoBtn", GiftDaysPanel.Open),
        [OnlineRewards] = ("left/parent4/OnlineRewardBtn", () => GameUIManager.Open(UIModule.OnlineRewardsPanel)),
        [ThousandDraws] = ("left/parent6/throundDrawBtn", () => GameUIManager.Open(UIModule.ThousandDrawslPanel)),
        [Cards] = ("left/parent1/card", () => GameHelp.JumpOpenPanel(Cards, UILayerConfig.UITaskLayer)),
        [Activities] = ("left/parent2/activity", null),
        [StarterPack] = ("left/parent3/StarterPack", () => GameUIManager.Open(UIModule.StarterPackPanel)),
    };

    /// <summary>The node to show for each feature that the player can see; for a button in a column, the node around it.</summary>
    readonly Dictionary<int, SceneObject> entrances = [];
    HomeColumn leftColumn = null!, rightColumn = null!;

    void BuildEntrances()
    {
        foreach (var (feature, (path, open)) in ColumnButtons)
        {
            entrances[feature] = FindGo(path).Parent!;
            Bind(path, feature, open);
        }
        foreach (var (feature, path) in ((int, string)[])[(Summons, "call"), (Campaign, "down/startBtn"), (PremiumPass, "topMid/bg"),
            (IdleChest, "OfflineReward")])
            entrances[feature] = FindGo(path);

        Bind("call", Summons, () => GameUIManager.Open(UIModule.CallMainPanel));
        Bind("OfflineReward", IdleChest, () => GameUIManager.Open(UIModule.OfflineRewardPanel));
        Bind("topMid/bg", PremiumPass, null);
        Press("mid/allBtnGo/allBtn", () => GameUIManager.Open(UIModule.MainLeftTip));

        foreach (var entrance in FindGo("left").Children.Concat(FindGo("right").Children)) entrance.Active = false;
        leftColumn = Column("mid/leftParentGo", "leftParent", "mid/leftUpBtn", "mid/leftDownBtn");
        rightColumn = Column("mid/rightParentGo", "rightParent", "mid/righUpBtn", "mid/rightDownBtn");
    }

    HomeColumn Column(string column, string entries, string fold, string unfold) =>
        new(FindGo(column), FindGo($"{column}/Viewport"), FindGo($"{column}/Viewport/{entries}"), FindGo(fold), FindGo(unfold));

    void Bind(string path, int feature, Action? open) => Press(path, () => GameHelp.OpenFunctionPanelConfig(feature, open));

    /// <summary>Puts the entrances into their columns, in the table's order.</summary>
    void PlaceEntrances()
    {
        foreach (var row in State.SortFunctionEntrances)
            if (row.area is LeftArea or RightArea && ColumnButtons.ContainsKey(row.function_id))
            {
                var entrance = entrances[row.function_id];
                entrance.SetParent((row.area == LeftArea ? leftColumn : rightColumn).Entrances);
                entrance.Active = true;
            }
    }

    /// <summary>Shows the entrances of features that the player has reached.</summary>
    void ShowFunction()
    {
        foreach (var (feature, entrance) in entrances)
            entrance.Active = feature switch
            {
                OnlineRewards => !Player.onlineRewardInfo.AllTaken,
                StarterPack => GameHelp.ShowFunctionPanelConfig(feature) && !GameHelp.CanReceiveAllStarterPack(),
                ThousandDraws => GameHelp.ShowFunctionPanelConfig(feature) && TownDataManger.Instance.CanSeeThrousndDraw(),
                _ => GameHelp.ShowFunctionPanelConfig(feature),
            };
        leftColumn.Fit();
        rightColumn.Fit();
    }

    static void OnFunctionOpen(int feature)
    {
        if (feature == StarterPack) GameHelp.OpenStarterPack(false);
    }

    void UpdateRedPoint()
    {
        var dots = RedDotManager.instance;
        GiftDaysPanel.ShowBadge();
        dots.Set(RedConfig.StarterPackRedPath, GameHelp.CanClaimStarterPackReward());
        dots.Set(RedConfig.ShopRedPath, !Player.shopBaseData.daily_reward_collected);
        DoorPage.ShowBadges();
    }
}
