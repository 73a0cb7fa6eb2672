using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A card that can be bought. While it is active, it pays something every day.</summary>
public sealed class PrivilegeCommomCard : ScreenPart
{
    const int Days = 6325, FullShare = 10000;

    /// <summary>The id of its row in <see cref="privilege_card"/>, and of its goods in <see cref="recharge_goods"/>.</summary>
    public int card;

    protected override void OnCreated()
    {
        Press("buyBtn", () => MoneyGoods.Buy(card));
        Press("takeBtn", () =>
        {
            FindButton("takeBtn").Interactable = false;
            Net.SendPrivilegeCardGetReward(card);
        });
        Hear(EventName.ReshPrivilegePanel, Refresh);
        HearRefused<PrivilegeCardCollectID>(_ => Refresh());
        Every(1, ShowTime);
    }

    protected override void OnShown() => Refresh();

    void Refresh()
    {
        if (privilege_card.Get(card) is not { } row) return;
        var held = Town.Card(card);
        bool active = held != null, paid = held is { daily_reward_collected: true };
        Say("nameText", row.des_id);
        SetActive("active", active);
        SetActive("inactive", !active);
        FindGo("lines").ShowCells<RowLayout, int>(row.effect_des_id.FirstOrDefault([]), (line, text) =>
            line.Object.Find("text")!.Get<Label>()!.Text = Text(text));
        foreach (var cell in FindGo("once/items").ShowItems(row.once_reward.Items())) cell.Received = active;
        foreach (var cell in FindGo("daily/items").ShowItems(row.daily_reward.Items())) cell.Received = paid;
        SetActive("buyBtn", !active);
        SetActive("takeBtn", active && !paid);
        SetActive("taken", paid);
        FindButton("takeBtn").Interactable = true;
        SetText("buyBtn/text", MoneyGoods.PriceText(card));
        int share = recharge_goods.Get(card)?.discount ?? FullShare;
        SetActive("buyBtn/discount", share < FullShare);
        SetActive("fullPrice", !active && share < FullShare);
        SetText("fullPrice", MoneyGoods.FullPriceText(card));
        SetText("buyBtn/discount/text", $"{share / 100}%");
        ShowTime();
    }

    /// <summary>Shows the time left, or how long the card would last. The card against adverts never expires, as its lines say.</summary>
    void ShowTime() => SetText("timeText", card == PrivilegeCards.NoAdverts ? ""
        : Town.Card(card) != null ? GameHelp.FormatTimeLeft(Town.CardSecondsLeft(card))
        : Text(Days, privilege_card.Get(card)?.duration[1] ?? 0));
}
