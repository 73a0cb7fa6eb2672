namespace Starstack.Game;

/// <summary>Three gifts, of which the player takes one. Sometimes the player can watch an advert to swap them for three others.</summary>
public abstract class PickPanel : RandomEventPanel
{
    protected const int Cards = 3;

    /// <param name="Show">Puts it on a card.</param>
    /// <param name="Take">Gives it to the player.</param>
    protected sealed record Gift(Action<LevelItemNode> Show, Action Take);

    LevelItemNode[] cards = [];
    Gift[] gifts = [];
    bool isChosen;

    /// <summary>How often the player may still swap them.</summary>
    protected int limitCount { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        string[] nodes = [.. Enumerable.Range(1, Cards).Select(i => $"rootNode/ItemNode{i}")];
        cards = [.. nodes.Select(Find<LevelItemNode>)];
        foreach (var (card, node) in nodes.Index()) Press(node, () => SelectItem(card));
        Press("rootNode/changeBtn", OnChange);
    }

    public override void OnEnable()
    {
        isChosen = false;
        limitCount = Swaps;
        base.OnEnable();
    }

    /// <summary>How often the player may swap them at first, and the text about it.</summary>
    protected abstract int Swaps { get; }
    protected abstract string AboutSwaps { get; }

    protected abstract IEnumerable<Gift> Draw();

    protected override void Offer()
    {
        gifts = [.. Draw()];
        if (gifts.Length == 0) Answer();
        for (int i = 0; i < Cards; i++)
        {
            cards[i].Object.Active = i < gifts.Length;
            if (i < gifts.Length) gifts[i].Show(cards[i]);
        }
        SetActive("rootNode/changeBtn", limitCount > 0);
        SetActive("rootNode/descTxt2", limitCount > 0);
        SetText("rootNode/descTxt2", AboutSwaps);
    }

    void SelectItem(int card)
    {
        if (isChosen) return;
        isChosen = true;
        cards[card].Choose(() =>
        {
            // The level may have been left meanwhile.
            if (!isEnable) return;
            Answer();
            gifts[card].Take();
        });
    }

    void OnChange()
    {
        if (limitCount > 0 && !isChosen) SDKManager.Instance.WatchAd(ADPalcementType.BattleReinforcements, () =>
        {
            limitCount--;
            Offer();
        });
    }
}
