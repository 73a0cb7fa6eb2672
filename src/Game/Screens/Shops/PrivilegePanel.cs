using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The pages of what is sold for money, with the ids of their features.</summary>
public enum OpenPaneType { Privilege = 6010, Shop = 6060 }

/// <summary>What is sold for money: cards that help for a while, and diamonds. It opens with the page to show.</summary>
public sealed class PrivilegePanel : BasePannel
{
    static readonly (OpenPaneType Page, string Tab, string Node)[] Pages =
        [(OpenPaneType.Privilege, "pages/cards", "cardPage"), (OpenPaneType.Shop, "pages/diamonds", "diamondPage")];

    OpenPaneType shown = OpenPaneType.Privilege;

    protected override void OnCreated()
    {
        foreach (var (page, tab, _) in Pages)
            Tab(tab, () => GameHelp.OpenFunctionPanelConfig((int)page, () => Choose(page), () => Show(shown)));
    }

    public override void OnInitData(object? datas) => shown = datas as OpenPaneType? ?? OpenPaneType.Privilege;

    public override void OnEnable()
    {
        SDKManager.Instance.GetShopInfoAll();
        Find<PlayerInfoItem>("heroTopEdit").UpdateUI();
        Show(shown);
    }

    public override void SwitchLanguages() => Show(shown);

    void Choose(OpenPaneType page)
    {
        Show(page);
        (page == OpenPaneType.Shop ? EventName.SelectDiamondPanel : EventName.SelectPrivilegePanel).Raise();
    }

    void Show(OpenPaneType chosen)
    {
        shown = chosen;
        foreach (var (page, tab, node) in Pages)
        {
            FindToggle(tab).SetSilently(page == chosen);
            SetActive(node, page == chosen);
        }
        Say("title", function_open.Get((int)chosen)?.name_langId ?? 0);
    }
}
