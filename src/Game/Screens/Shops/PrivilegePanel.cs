using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What is sold for money: cards that help for a while, and diamonds. Opens with the page, by its feature.</summary>
public sealed class PrivilegePanel : BasePannel
{
    static readonly (int Feature, string Tab, string Page)[] Pages =
        [(GameHelp.PrivilegePage, "pages/cards", "cardPage"), (GameHelp.ShopPage, "pages/diamonds", "diamondPage")];

    int shown = GameHelp.PrivilegePage;

    protected override void OnCreated()
    {
        foreach (var (feature, tab, _) in Pages)
            FindToggle(tab).Changed.Add(on =>
            {
                if (on) GameHelp.OpenFunctionPanelConfig(feature, () => Choose(feature), () => Show(shown));
            });
    }

    public override void OnInitData(object? datas) => shown = datas is GameHelp.ShopPage ? GameHelp.ShopPage : GameHelp.PrivilegePage;

    public override void OnEnable()
    {
        SDKManager.Instance.GetShopInfoAll();
        Find<PlayerInfoItem>("heroTopEdit").UpdateUI();
        Show(shown);
    }

    public override void SwitchLanguages() => Show(shown);

    void Choose(int feature)
    {
        Show(feature);
        (feature == GameHelp.ShopPage ? EventName.SelectDiamondPanel : EventName.SelectPrivilegePanel).Raise();
    }

    void Show(int feature)
    {
        shown = feature;
        foreach (var (page, tab, node) in Pages)
        {
            FindToggle(tab).SetSilently(page == feature);
            SetActive(node, page == feature);
            if (page == feature) Say("title", function_open.Get(page)?.name_langId ?? 0);
        }
    }
}
