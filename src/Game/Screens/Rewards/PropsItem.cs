using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A short tip about one item: what it is and how much of it the player has.</summary>
public sealed class PropsItem : BasePannel
{
    const int Where = 3208, Tip = 1514, Owned = 1003;

    int _openData;

    public override void OnInitData(object? datas)
    {
        if (datas is int itemId) _openData = itemId;
    }

    protected override void OnCreated()
    {
        Press("closeBtn", OnClose);
        Press("Middle/whereBtn", () => GameHelp.OpenPropWherePanel(_openData));
    }

    public override void OnEnable()
    {
        UpdateUI();
    }

    public override void OnDisable()
    {
        TownDataManger.Instance.isShowGetWays = false;
    }

    public override void SwitchLanguages() => UpdateUI();

    void UpdateUI()
    {
        SetText("tipText", LangageContent.GetLangage(Tip));
        SetText("Middle/whereBtn/text", LangageContent.GetLangage(Where));
        if (item.Get(_openData) is not { } row) return;
        Find<ItemCell>("Middle/item").Show(_openData);
        SetText("Middle/nameText", LangageContent.GetLangage(row.name_langId));
        SetText("Middle/labelText", int.TryParse(row.label_langId, out int label) ? LangageContent.GetLangage(label) : " ");
        SetText("Middle/countText", $"{LangageContent.GetLangage(Owned)}: {GameHelp.GetPropNum(_openData).ToFormattedString()}");
        SetText("Middle/desText", LangageContent.GetLangage(row.des_langId));
        if (FindGo("Middle/whereBtn") is { } where) where.Active = TownDataManger.Instance.isShowGetWays && row.get_ways.Length > 0;
    }
}
