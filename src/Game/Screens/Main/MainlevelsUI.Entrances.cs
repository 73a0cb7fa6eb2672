using Starstack.Engine;
using Starstack.Tables;
using static Starstack.Tables.Openings;

namespace Starstack.Game;

/// <summary>The home screen's ways to other screens, and the badges on them.</summary>
public sealed partial class MainlevelsUI
{
    const int LeftArea = 2, RightArea = 3;

    /// <summary>Buttons that stand in the columns, by feature. The table says in which one, and where.</summary>
    static readonly Dictionary<int, string> ColumnButtons = new()
    {
        [Shop] = "right/parent8/groceryStore", [Bag] = "right/parent5/bag", [Tasks] = "right/parent4/task", [ShortTasks] = "right/parent6/limitTimeTask",
        [SignIn] = "left/parent5/QianDaoBtn", [OnlineRewards] = "left/parent4/OnlineRewardBtn", [ThousandDraws] = "left/parent6/throundDrawBtn",
        [Cards] = "left/parent1/card", [Activities] = "left/parent2/activity", [StarterPack] = "left/parent3/StarterPack",
    };

    /// <summary>What shows while its feature does. A button in a column goes with the node that holds it.</summary>
    readonly Dictionary<int, SceneObject> entrances = [];
    HomeColumn leftColumn = null!, rightColumn = null!;

    void BuildEntrances()
    {
        foreach (var (feature, path) in ColumnButtons) entrances[feature] = FindGo(path).Parent!;
        foreach (var (feature, path) in ((int, string)[])[(Summons, "call"), (Campaign, "down/startBtn"), (PremiumPass, "topMid/bg"), (IdleChest, "OfflineReward")])
            entrances[feature] = FindGo(path);

        Bind(ColumnButtons[Shop], Shop, () => GameUIManager.Open(UIModule.ShopPanel));
        Bind(ColumnButtons[Bag], Bag, () => GameUIManager.Open(UIModule.AddBagsUI));
        Bind(ColumnButtons[Tasks], Tasks, () => GameUIManager.Open(UIModule.AllTaskPanelUI));
        Bind(ColumnButtons[SignIn], SignIn, GiftDaysPanel.Open);
        Bind(ColumnButtons[Cards], Cards, () => GameHelp.JumpOpenPanel(Cards, UILayerConfig.UITaskLayer));
        Bind(ColumnButtons[StarterPack], StarterPack, () => GameUIManager.Open(UIModule.StarterPackPanel));
        Bind(ColumnButtons[OnlineRewards], OnlineRewards, () => GameUIManager.Open(UIModule.OnlineRewardsPanel));
        Bind("call", Summons, () => GameUIManager.Open(UIModule.CallMainPanel));
        Bind("OfflineReward", IdleChest, () => GameUIManager.Open(UIModule.OfflineRewardPanel));
        // Nothing lies behind these yet: their features are closed and say so.
        Bind(ColumnButtons[Activities], Activities, null);
        Bind(ColumnButtons[ShortTasks], ShortTasks, null);
        Bind("topMid/bg", PremiumPass, null);

        Press(ColumnButtons[ThousandDraws], () => GameUIManager.Open(UIModule.ThousandDrawslPanel));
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

    /// <summary>Shows the entrances of features that the player has come to.</summary>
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
