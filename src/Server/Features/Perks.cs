using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>
/// Privilege cards: each helps for a time and brings something every day. Players without one get a small daily gift, too.
/// </summary>
sealed class Perks : Feature
{
    public bool giftTaken;

    /// <summary>When each card ends.</summary>
    public Dictionary<int, long> cards = [];

    /// <summary>Cards that have paid today.</summary>
    public List<int> paid = [];

    protected override void NewDay()
    {
        giftTaken = false;
        paid.Clear();
    }

    public override void PushState() => Player.Push(PrivilegeCard.proto_mod, PrivilegeCard.proto_privilege_card_get_info, Info());

    [Handles(PrivilegeCard.proto_mod, PrivilegeCard.proto_privilege_card_get_info)]
    PrivilegeCardGetInfo Info() =>
        new() { daily_reward_collected = giftTaken, privilege_card_obj_list = [.. cards.Keys.Where(Has).Select(InfoOf)] };

    [Handles(PrivilegeCard.proto_mod, PrivilegeCard.proto_privilege_card_collect_daily_reward)]
    void TakeGift()
    {
        Refuse.Unless(!giftTaken, Refusal.AlreadyTaken);
        giftTaken = true;
        Player.Give(Tables.Goods(SundryRows.DailyGift), SourceType.PrivilegeDailyReward);
    }

    /// <summary>Pays a card's daily reward. The card was bought, so no part of the game has to be open for it.</summary>
    [Handles(PrivilegeCard.proto_mod, PrivilegeCard.proto_privilege_card_collect_card_daily_reward, Part = Openings.Always)]
    void Collect(PrivilegeCardCollectID ask)
    {
        var card = Tables.Get<privilege_card>(ask.privilege_card_id).OrUnknown();
        TakeOnce(paid, card.id, Has(card.id), card.daily_reward, SourceType.PrivilegeDailyReward1);
    }

    public bool Has(int card) => EndOf(card) > Now;

    /// <summary>When a card ends, or has ended; 0 if there never was one.</summary>
    public long EndOf(int card) => cards.GetValueOrDefault(card);

    /// <summary>What a card adds while it helps, or nothing.</summary>
    public float Value(int card, int effect) => Has(card) ? Value(effect) : 0;

    /// <summary>What an effect adds while its card helps.</summary>
    public float Value(int effect) => PrivilegeCards.Value(Tables.Get<privilege_card_effect>(effect)!);

    /// <summary>Starts a card that was bought, or extends it if it is still active.</summary>
    public void Begin(privilege_card row)
    {
        Player.Get<Town>().CountOutput(); // the new card doesn't help with earlier output
        cards[row.id] = Math.Max(Now, cards.GetValueOrDefault(row.id)) + (long)row.duration[1] * Calendar.Day;
        PushCard(row.id);
        Player.Give(Goods.Of(row.once_reward), SourceType.PrivilegeReward);
    }

    /// <summary>For developers: ends a card this many seconds earlier.</summary>
    public void Shorten(int card, int seconds)
    {
        Refuse.Unless(Has(card), Refusal.Unknown);
        cards[card] -= seconds;
        PushCard(card);
    }

    void PushCard(int card) =>
        Player.Push(PrivilegeCard.proto_mod, PrivilegeCard.proto_privilege_card_obj_update,
            new PrivilegeCardResponse { privilege_card_obj = InfoOf(card) });

    PrivilegeCardObj InfoOf(int card) =>
        new() { id = card, left_time = (int)Math.Clamp(cards[card] - Now, 0, int.MaxValue), daily_reward_collected = paid.Contains(card) };
}
