using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>Two places that pay well a few times a day.</summary>
sealed class DailyCopies : Feature
{
    /// <summary>A ticket's id is this number plus the id of its kind.</summary>
    const int BeforeTickets = 22122;

    public List<DailyCopyType> kinds = [];

    protected override void NewDay()
    {
        foreach (var row in Tables.All<daily_copy_type>())
        {
            var kind = kinds.Find(kind => kind.type == row.id);
            if (kind == null) kinds.Add(kind = new() { type = row.id });
            kind.left_challenge_times = Math.Max(kind.left_challenge_times, row.challenge_times);
            (kind.left_diamond_buy_times, kind.left_ad_buy_times) = (row.daily_buy_times, row.daily_advertisement_times);
        }
    }

    public override void PushState() => Player.Push(DailyCopy.proto_mod, DailyCopy.proto_daily_copy_get_info, Info());

    [Handles(DailyCopy.proto_mod, DailyCopy.proto_daily_copy_get_info)]
    DailyCopyGetInfo Info() => new() { copy_type_list = kinds };

    [Handles(DailyCopy.proto_mod, DailyCopy.proto_daily_copy_buy_times)]
    void BuyTry(DailyCopyBuyTime ask)
    {
        var (kind, row) = (kinds.Find(kind => kind.type == ask.type).OrUnknown(), Tables.Get<daily_copy_type>(ask.type).OrUnknown());
        RefuseUnlessOpen(CopySteps.Mode(kind.type));
        PayForMore(ask.buy_type, ref kind.left_diamond_buy_times, ref kind.left_ad_buy_times,
            new(Goods.Diamonds, row.purchase_cost[1]), SourceType.CopyTicket);
        Player.Give([new(BeforeTickets + kind.type, 1)], SourceType.CopyTicket);
    }

    /// <summary>Pays a run by how well it went. Winning it opens the next step.</summary>
    [Handles(DailyCopy.proto_mod, DailyCopy.proto_daily_copy_pass_copy)]
    DailyCopyPassed Pass(DailyCopyPassCopy ask) => Player.Get<BattleReports>().Once(ask, () => ApplyResult(ask));

    DailyCopyPassed ApplyResult(DailyCopyPassCopy ask)
    {
        var step = Tables.Get<daily_copy>(ask.copy_id).OrUnknown();
        var kind = kinds.Find(kind => kind.type == step.type).OrUnknown();
        RefuseUnlessOpen(CopySteps.Mode(kind.type));
        Refuse.Unless(CopySteps.IsOpen(step, kind.pass_highest_copy_id, Player.Get<Role>().lv), Refusal.Locked);
        Player.Pay([new(BeforeTickets + kind.type, 1)], SourceType.DailyCopy);
        if (ask.round > 0) kind.pass_highest_copy_id = Math.Max(kind.pass_highest_copy_id, step.id);
        Player.Get<Tasks>().Count(TaskEvent.CopiesVisited);
        var reward = Goods.Merged([.. Goods.Of(step.base_reward), .. CopySteps.Bonus(step, ask.score)]);
        Player.Give(reward, SourceType.DailyCopy);
        return new() { item_list = reward };
    }

    public override bool Keeps(item goods) => Kind(goods.id) != null;

    public override int Owned(int id) => Kind(id)!.left_challenge_times;

    public override void Change(List<itemInfo> goods, int source)
    {
        foreach (var entry in goods)
        {
            var kind = Kind(entry.id)!;
            kind.left_challenge_times = Goods.Capped((long)kind.left_challenge_times + entry.num);
            Player.Push(DailyCopy.proto_mod, DailyCopy.proto_daily_copy_obj_update, new DailyCopyGetInfoTicks { type_obj = kind });
        }
    }

    DailyCopyType? Kind(int ticket) => kinds.Find(kind => kind.type == ticket - BeforeTickets);
}
