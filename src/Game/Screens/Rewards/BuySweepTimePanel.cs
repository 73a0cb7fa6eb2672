using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Sells more quick visits for today, as many as the day allows.</summary>
public sealed class BuySweepTimePanel : BasePannel
{
    const int Bought = 4021;

    CountChoice choice = null!;

    static itemInfo Price => LevelRewards.QuickPassPrice(TableSet.Current);
    int Total => Price.num * choice.Count;
    bool Affordable => GameHelp.GetPropNum(Price.id) >= Total;

    protected override void OnCreated()
    {
        choice = Find<CountChoice>("Mid/choice");
        choice.Chosen = _ => ShowCost();
        Press("btnClose", OnClose);
        Press("Mid/closeBtn", OnClose);
        Press("Mid/costDiamondBtn", Buy);
    }

    public override void OnEnable() => choice.Offer(Levels.daily_buy_quick_pass_times);

    void ShowCost()
    {
        FindButton("Mid/costDiamondBtn").Interactable = choice.Count > 0;
        var text = FindTextMeshPro("Mid/costDiamondBtn/pay/text");
        text.Text = $"{Total}";
        text.Color = Affordable ? Color.White : Inks.Red;
        SetIcon("Mid/costDiamondBtn/pay/icon", Price.id);
    }

    /// <summary>Each one is a request of its own.</summary>
    void Buy()
    {
        if (!Affordable)
        {
            GameHelp.ShowPropLanguageTip(Price.id);
            return;
        }
        for (int i = 0; i < choice.Count; i++) Net.SendBuySweetQuickTime();
        GameHelp.ShowTip(Bought);
        OnClose();
    }
}
