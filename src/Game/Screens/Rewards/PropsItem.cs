namespace Starstack.Game;

/// <summary>A short tip about one item: what it is and how much of it the player has.</summary>
public sealed class PropsItem : BasePannel<int>
{
    protected override void OnCreated() => Press("closeBtn", OnClose);

    public override void OnEnable() => SwitchLanguages();

    public override void OnDisable() => TownDataManger.Instance.isShowGetWays = false;

    public override void SwitchLanguages()
    {
        Find<ItemNotes>("Middle/about").Show(Data, TownDataManger.Instance.isShowGetWays);
        SetText("Middle/about/name", GameHelp.GetItemName(Data));
    }
}
