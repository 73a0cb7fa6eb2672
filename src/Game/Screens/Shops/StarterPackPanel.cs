using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A pack for new players. Once it is bought, each of their first days brings a part of it.</summary>
public sealed class StarterPackPanel : BasePannel
{
    /// <summary>The heroes in the pack, which is named after the last one.</summary>
    static List<cat> Heroes => [.. new_gift.All.SelectMany(day => day.reward.Items()).Select(reward => cat.Get(reward.id)).OfType<cat>()];

    static NewbieGiftGetInfo Pack => Player.newbieGiftGetInfo;

    static IEnumerable<int> Ready =>
        new_gift.All.Select(row => row.id).Where(day => day <= Pack.logined_days && !Pack.collected_id_list.Contains(day));

    protected override void OnCreated()
    {
        Press(["blackBg", "btnClose"], OnClose);
        Press("Root/btnViewInfo", () =>
        {
            if (Heroes is [var first, ..] all)
                GameUIManager.Open(UIModule.HeroUpGradeUI, new HeroUpGradeUI.OpenData(first.id, all, IsPreview: true), layerName);
        });
        Press("Root/btnBuy", Buy);
        Press("Root/btnTake", () =>
        {
            FindButton("Root/btnTake").Interactable = false;
            foreach (int day in Ready.ToList()) Take(day);
        });
        Hear([EventName.ReceiveStartPack, EventName.BuyStarterPack], Refresh);
        HearRefused<SendNewbieGiftCollect>(_ => Refresh());
    }

    public override void OnEnable()
    {
        SDKManager.Instance.GetShopInfoAll();
        Refresh();
    }

    public override void SwitchLanguages() => Refresh();

    void Refresh()
    {
        SetText("Root/txtHeroName", GameHelp.GetItemName(Heroes.LastOrDefault()?.id ?? 0));
        FindGo("Root/days").ShowCells<StarterPackRewardItem, new_gift>(new_gift.All, (cell, row) =>
        {
            cell.Wanted = () => Take(row.id);
            cell.Show(row, Pack);
        });
        SetActive("Root/btnBuy", !Pack.is_buyed);
        SetText("Root/btnBuy/text", MoneyGoods.PriceText(MoneyGoods.StarterPack));
        SetActive("Root/btnTake", Pack.is_buyed);
        SetActive("Root/btnTake/dot", Ready.Any());
        FindButton("Root/btnTake").Interactable = Ready.Any();
    }

    static void Buy() => MoneyGoods.Buy(MoneyGoods.StarterPack);

    static void Take(int day) => Net.SendNewbieGiftCollect(day);
}
