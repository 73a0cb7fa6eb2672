using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Lists of the best players, one per tab. Fetched when it opens, and regularly while it is open.</summary>
public sealed class RankPanel : BasePannel
{
    readonly List<rank_total> _rankList = [.. rank_total.All.Where(row => row is { area: 1, show: 1 }).OrderBy(row => row.rank_according)];
    UICircularScrollView list = null!;
    List<RankTabItem> tabs = [];
    rank_total board = null!;

    List<SendRankRoleInfo> Places => Player.rankDataDictionary.GetValueOrDefault(board.id, []);

    protected override void OnCreated()
    {
        list = FindUICircularScrollView("heroInfoScrollView");
        list.Init<RankInfoItem>((cell, i) => cell.Show(Places[i], board.id));
        tabs = FindGo("tabList").ShowCells<RankTabItem, rank_total>(_rankList, (tab, row) =>
        {
            tab.Chosen = Choose;
            tab.Show(row);
        });
        Press("closeBtn", OnClose);
        Press("box", () => GameUIManager.Open(UIModule.RankingRewardPanel, board.id));
        Hear(EventName.UpdateRankData, told => { if (told == board.id) Refresh(); });
        Hear(EventName.RankRewardDataChange, ShowGoals);
        Hear(EventName.UpdateRankRewardData, ShowGoals);
        foreach (var row in _rankList) Every(row.refresh_rate, () => Net.SendGetRankInfo(row.id, 1, row.show_number));
    }

    public override void OnEnable() => Choose(_rankList[0]);

    public override void SwitchLanguages()
    {
        foreach (var tab in tabs) tab.Show(tab.Board);
        Refresh();
    }

    void Choose(rank_total row)
    {
        board = row;
        list.ResetContentRect();
        Refresh();
    }

    void Refresh()
    {
        Say("txtTitle", board.rank_nameId);
        Say("txtCombatPower", board.according_nameId);
        SetSprite("bgBanner", ConstConfig.RankImgRoot + board.bgIcon);
        list.ShowListKeepPosition(Places.Count);
        bool known = Player.myRankDataDictionary.TryGetValue(board.id, out var own);
        SetActive("myRankInfoItem", known);
        if (known) Find<RankInfoItem>("myRankInfoItem").ShowOwn(own!, board.id, Places.Count);
        ShowGoals();
    }

    void ShowGoals()
    {
        foreach (var tab in tabs) tab.Mark(tab.Board == board, IsClaimable(tab.Board));
        SetActive("box/light", IsClaimable(board));
        SetActive("box/RedDot", IsClaimable(board));
    }

    /// <summary>Whether the reward for a reached goal is still to be taken.</summary>
    static bool IsClaimable(rank_total row) =>
        Player.rankRewardDataDictionary.GetValueOrDefault(row.id, []).Exists(goal => !goal.is_collected);
}
