using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The stray merchant has three items for cat coins, and stays until the player sends it on or has bought them all.</summary>
public sealed class RandomEvent_4 : RandomEventPanel
{
    const int Cards = 3, Coins = 2064;

    /// <summary>How long the window makes room to show something on the board.</summary>
    const double Showing = 0.75;

    LevelItemNode2[] cards = [];

    static int Money => Player.levelInfo.inLevelCatMoney;

    protected override void OnCreated()
    {
        base.OnCreated();
        cards = [.. Enumerable.Range(1, Cards).Select(i => Find<LevelItemNode2>($"rootNode/ItemNode{i}"))];
        foreach (var card in cards) card.Object.Get<Button>()!.Clicked.Add(() => SelectItem(card));
        Press("rootNode/closeDealBtn", Answer);
        Hear(EventName.lvlPropertyChange, ShowMoney);
        Hear(EventName.DecreaseFirePanel, ShowBoard);
    }

    protected override void Offer()
    {
        SetText("rootNode/titleTxt", Title());
        var goods = EventOffer.FromMerchant(Data.paramValue, LevelOffsiteBuff.GetItemdiscountValue(), [.. Data.Sold]);
        for (int i = 0; i < Cards; i++)
        {
            cards[i].Object.Active = i < goods.Count;
            if (i < goods.Count) cards[i].Show(goods[i], Data.Sold.Contains(goods[i].Item.id));
        }
        ShowMoney();
    }

    void ShowMoney()
    {
        SetText("rootNode/moneny/txt", $"{Text(Coins)}{Money}");
        foreach (var card in cards) card.UpdateUI(Money);
    }

    void SelectItem(LevelItemNode2 card)
    {
        if (card.Goods is not { } goods) return;
        if (Money < goods.Price)
        {
            GameHelp.ShowPropLanguageTip(LevelLogic.CatCoin);
            return;
        }
        card.SetGreyValue();
        Data.Sold.Add(goods.Item.id);
        Player.UpdateCatMoney(-goods.Price);
        GameEquipManager.instance.AddEquip(goods.Item.id, goods.EquipSkillIds);
        if (cards.All(other => other.Goods == null)) Answer();
    }

    /// <summary>Shows something on the board. Until the window is back, nothing else can be pressed.</summary>
    void ShowBoard()
    {
        StepAside(true);
        Object.Get<Group>()!.Interactable = TowerData.Instance.isCanClickStart = false;
        Object.Stage.Tweens.Delay(Showing, () => StepAside(false), Object).RealTime();
        Object.Stage.Tweens.Delay(Showing + Aside, () =>
            Object.Get<Group>()!.Interactable = TowerData.Instance.isCanClickStart = true, Object).RealTime();
    }
}
