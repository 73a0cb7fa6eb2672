using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Sells more quick passes for today, as many as the day allows. It closes when they have come.</summary>
public sealed class BuySweepTimePanel : BasePannel
{
    const int ToppedUp = 4021;

    CountChoice choice = null!;

    /// <summary>How many passes can still be bought today once those on order have come; null while none are on order.</summary>
    int? awaited;

    static int Left => Levels.daily_buy_quick_pass_times;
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
        Hear(EventName.ReshSweepMainLevelUI, OnBought);
        HearRefused(Protocol.level.ToLevelUpdateSweetBuyTimes(), Offer);
    }

    public override void OnEnable() => Offer();

    void Offer()
    {
        awaited = null;
        choice.Offer(Left);
    }

    void ShowCost()
    {
        FindButton("Mid/costDiamondBtn").Interactable = awaited == null && choice.Count > 0;
        var text = FindTextMeshPro("Mid/costDiamondBtn/pay/text");
        text.Text = $"{Total}";
        text.Color = Affordable ? Color.White : Inks.Red;
        SetIcon("Mid/costDiamondBtn/pay/icon", Price.id);
    }

    /// <summary>Buys the chosen number of passes, with a request for each.</summary>
    void Buy()
    {
        if (!Affordable)
        {
            GameHelp.ShowPropLanguageTip(Price.id);
            return;
        }
        awaited = Left - choice.Count;
        ShowCost();
        for (int i = 0; i < choice.Count; i++) Net.SendBuySweetQuickTime();
    }

    void OnBought()
    {
        if (Left != awaited) return;
        awaited = null;
        GameHelp.ShowTip(ToppedUp);
        OnClose();
    }
}
