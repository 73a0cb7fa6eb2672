using System.Globalization;
using System.Text.RegularExpressions;
using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>Privilege cards, and what goods for money would cost without their discount.</summary>
public sealed partial class TownDataManger
{
    public PrivilegeCardGetInfo privilege_card_obj_list = new();

    readonly Dictionary<int, double> cardEnds = [];
    int cardTimer;

    void AddCards()
    {
        On<PrivilegeCardGetInfo>(Protocol.PrivilegeCard.GetPrivilegeCardInfo(), GetPrivilegeCardInfo);
        On<PrivilegeCardResponse>(Protocol.PrivilegeCard.GetPrivilegeCardObjUpdate(), info =>
            GetPrivilegeCardObjUpdate(info.privilege_card_obj));
        On(Protocol.PrivilegeCard.GetPrivilegeCardDailyReward(), () =>
        {
            privilege_card_obj_list.daily_reward_collected = true;
            CardsChanged();
        });
        To<PrivilegeCardCollectID>(Protocol.PrivilegeCard.GetPrivilegeCardCardDailyReward(), asked =>
        {
            if (Card(asked.privilege_card_id) is { } card) card.daily_reward_collected = true;
            CardsChanged();
        });
    }

    /// <summary>A card, if it is active.</summary>
    public PrivilegeCardObj? Card(int id) =>
        privilege_card_obj_list.privilege_card_obj_list.Find(card => card.id == id && PrivilegeCards.IsActive(card));

    public int CardSecondsLeft(int id) => (int)Math.Max(0, cardEnds.GetValueOrDefault(id) - GameHelp.GetCurrentTimeStamp());

    void GetPrivilegeCardInfo(PrivilegeCardGetInfo info)
    {
        privilege_card_obj_list = info;
        cardEnds.Clear();
        foreach (var card in info.privilege_card_obj_list) NoteEnd(card);
        SignInCourse.Answered(LoginRequestInfo.privilegeCard);
        CardsChanged();
    }

    void GetPrivilegeCardObjUpdate(PrivilegeCardObj card)
    {
        NoteEnd(card);
        if (privilege_card_obj_list.privilege_card_obj_list.Find(known => known.id == card.id) is { } held) held.left_time = card.left_time;
        else privilege_card_obj_list.privilege_card_obj_list.Add(card);
        CardsChanged();
    }

    void CardsChanged()
    {
        CalRedPrivilegePanel();
        EventName.ReshPrivilegePanel.Raise();
        // When a card runs out, asks the server what is left.
        GameTimerManager.instance.Remove(cardTimer);
        if (cardEnds.Count > 0) cardTimer = GameTimerManager.instance.DoTimer(Math.Max(1, cardEnds.Keys.Min(CardSecondsLeft)), AskForCards);
    }

    static void AskForCards(float _) => Net.SendGetPrivilegeCardInfo();

    void NoteEnd(PrivilegeCardObj card) => cardEnds[card.id] = GameHelp.GetCurrentTimeStamp() + card.left_time;

    public void CalRedPrivilegePanel() => RedDotManager.instance.Set(RedConfig.PrivilegePanelRedPath,
        (privilege_card_obj_list.daily_reward_collected ? 0 : 1)
            + privilege_card_obj_list.privilege_card_obj_list.Count(card => !card.daily_reward_collected));

    /// <summary>The price before a discount, with the currency sign where the store writes it.</summary>
    public static string ProcessPrice(string price, float rate)
    {
        var number = Regex.Replace(price, @"[^\d.,\s]", "");
        int comma = number.LastIndexOf(','), point = number.LastIndexOf('.');
        // In a price with commas and points, the last of them begins the decimals.
        if (comma >= 0 && point >= 0) number = comma > point ? number.Replace(".", "").Replace(',', '.') : number.Replace(",", "");
        else if (comma >= 0 && comma == number.Length - 3) number = number.Replace(',', '.');
        if (!float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out float value)) return price;
        var before = Math.Round(value / (double)rate, 2).ToString("0.00", CultureInfo.InvariantCulture);
        var sign = Regex.Match(price, @"^[^\d.,\s]+").Value;
        return sign + before + Regex.Match(price, @"[^\d.,\s]+$").Value;
    }
}
