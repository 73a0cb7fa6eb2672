using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Asks whether to open a locked box for a price. Closes only with an answer.</summary>
public sealed class LevelExpeditionOpenBoxTipPannel : CommonTipBoxCostPanel
{
    const int Title = 7114, Leave = 7115, Rattles = 7116;

    itemInfo price = new(0, 0);

    protected override void OnCreated()
    {
        base.OnCreated();
        Hear([EventName.DiamondChange, EventName.ExpeditionUpdateCatfood], ShowPrice);
    }

    public override void OnEnable()
    {
        SetActive("closeBtn", false);
        SwitchLanguages();
        ShowPrice();
    }

    public override void SwitchLanguages() =>
        (titleText.Text, explainText.Text, leftBtnText.Text) = (Text(Title), Text(Rattles), Text(Leave));

    /// <summary>Shows the price: diamonds for players who lack what the box asks for.</summary>
    void ShowPrice()
    {
        if (expedition_event_content.Get(Walk.event_id) is not { consumption_item_1.Length: > 0 } row) return;
        price = Expeditions.Price(row, GameHelp.GetPropNum)[0];
        UIUtils.SetIcon(costImage, price.id);
        rightBtnText.Text = $"{price.num}";
        rightBtnText.Color = PriceTag.ColourOf(GameHelp.CanAfford(price));
    }

    public override void OnLeft() => Answer(Expeditions.No);

    public override void OnRight()
    {
        if (GameHelp.CanAfford(price)) Answer(Expeditions.Yes);
        else GameHelp.ShowPropLanguageTip(price.id);
    }

    void Answer(int answer)
    {
        OnClose();
        LevelExpeditionManage.instance.Answer(answer);
    }
}
