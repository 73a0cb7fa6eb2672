using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A short tip about one item: what it is and how much of it the player has.</summary>
public sealed class PropsItem : BasePannel<int>
{
    const int Where = 3208, Tip = 1514, Owned = 1003;

    protected override void OnCreated()
    {
        Press("closeBtn", OnClose);
        Press("Middle/whereBtn", () => GameHelp.OpenPropWherePanel(Data));
    }

    public override void OnEnable() => UpdateUI();

    public override void OnDisable() => TownDataManger.Instance.isShowGetWays = false;

    public override void SwitchLanguages() => UpdateUI();

    void UpdateUI()
    {
        SetText("tipText", LangageContent.GetLangage(Tip));
        SetText("Middle/whereBtn/text", LangageContent.GetLangage(Where));
        if (item.Get(Data) is not { } row) return;
        Find<ItemCell>("Middle/item").Show(Data);
        SetText("Middle/nameText", LangageContent.GetLangage(row.name_langId));
        SetText("Middle/labelText", int.TryParse(row.label_langId, out int label) ? LangageContent.GetLangage(label) : " ");
        SetText("Middle/countText", $"{LangageContent.GetLangage(Owned)}: {GameHelp.GetPropNum(Data).ToFormattedString()}");
        SetText("Middle/desText", LangageContent.GetLangage(row.des_langId));
        SetActive("Middle/whereBtn", TownDataManger.Instance.isShowGetWays && row.get_ways.Length > 0);
    }
}
