using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Counted items, and what can be done with them.</summary>
sealed class Bag : Feature
{
    const int DriedFish = 22101;

    public Dictionary<int, int> items = [];

    [Handles(Protocol.Bag.proto_mod, Protocol.Bag.proto_bagBaseInfo)]
    NetBagBaseInfo Info() => new() { item_list = [.. items.Select(held => new iikv(held.Value, held.Key))] };

    /// <summary>
    /// Uses up items, even before the bag opens: the first letter brings dried fish, which can be eaten where stamina is bought.
    /// </summary>
    [Handles(Protocol.Bag.proto_mod, Protocol.Bag.proto_useItem, Part = Openings.Always)]
    backpack_use_item_Return Use(backpack_use_item ask)
    {
        var row = Tables.Get<item>(ask.item_id).OrUnknown();
        Refuse.Unless(ask.num >= 1, Refusal.NotPossible);
        var gain = Effect(row, ask.num);
        Refuse.Unless(gain.Count > 0, Refusal.NotPossible);
        Player.Pay([new(row.id, ask.num)], SourceType.ItemUseAcquired);
        Player.Give(gain, SourceType.ItemUseAcquired);
        return new() { item_list = gain };
    }

    [Handles(Protocol.Bag.proto_mod, Protocol.Bag.proto_decomposition_Item)]
    BackpackDecomposition_item TakeApart(Backpack_decomposition_item ask)
    {
        Refuse.Unless(ask.item_list is { Count: > 0 } && ask.item_list.All(entry => entry is { num: > 0 }), Refusal.NotPossible);
        var gain = new List<itemInfo>();
        foreach (var entry in ask.item_list)
        {
            var row = Tables.Get<item>(entry.id).OrUnknown();
            Refuse.Unless(row.decomposition_type > 0 && row.decomposition_obtain.Length > 0, Refusal.NotPossible);
            gain.AddRange(Goods.Of(row.decomposition_obtain[..1], entry.num));
        }
        Player.Pay(ask.item_list, SourceType.TakenApart);
        gain = Goods.Merged(gain);
        Player.Give(gain, SourceType.TakenApart);
        return new() { item_list = gain };
    }

    [Handles(Protocol.Bag.proto_mod, Protocol.Bag.proto_backpack_synthetize_item)]
    BackpackDecomposition_item PutTogether(backpack_use_item ask)
    {
        var row = Tables.Get<item>(ask.item_id).OrUnknown();
        Refuse.Unless(ask.num >= 1 && row.synthetize_type > 0 && row.synthetize_num > 0, Refusal.NotPossible);
        Player.Pay([new(row.id, Goods.Capped((long)row.synthetize_num * ask.num))], SourceType.ComposeItemAcquired);
        var gain = Goods.Merged(Goods.Of(row.synthetize_get, ask.num));
        Player.Give(gain, SourceType.ComposeItemAcquired);
        return new() { item_list = gain };
    }

    /// <summary>Compares the game's counts of some items with the server's. The answer is what the game has to add.</summary>
    [Handles(Protocol.Bag.proto_mod, Protocol.Bag.proto_change_item)]
    ChangeNetBagBaseInfo Correct(decomposition_item ask)
    {
        var told = ask.item_map ?? [];
        Refuse.Unless(told.Keys.All(id =>
            Player.World.KeeperOf(Tables.Get<item>(id).OrUnknown(), Player) == typeof(Bag)), Refusal.NotPossible);
        return new()
        {
            change_item_list = [.. told.Select(count => new iikv(Goods.Capped((long)Owned(count.Key) - count.Value), count.Key))
                .Where(change => change.value != 0)],
        };
    }

    public override void PushMissed() => Player.Push(Protocol.Bag.proto_mod, Protocol.Bag.proto_bagBaseInfo, Info());

    public override int Owned(int id) => items.GetValueOrDefault(id);

    public override void Change(List<itemInfo> goods, int source)
    {
        foreach (var entry in goods)
        {
            int left = Goods.Capped((long)Owned(entry.id) + entry.num);
            if (left > 0) items[entry.id] = left;
            else items.Remove(entry.id);
        }
        Player.Push(Protocol.Bag.proto_mod, Protocol.Bag.proto_change_item, new ChangeNetBagBaseInfo
        {
            change_item_list = [.. goods.Select(entry => new iikv(entry.num, entry.id))], source = source,
        });
    }

    /// <summary>What using this many of an item brings; nothing for goods that aren't used here.</summary>
    List<itemInfo> Effect(item goods, int times) => goods switch
    {
        { id: DriedFish } => [new(Goods.Stamina, Goods.Capped((long)Allowances.StaminaOfFish * times))],
        { use_effect: IdleRewards.Effect, effect_parameter: [[var earned, var minutes], ..] } =>
            [.. Player.Get<IdleChest>().EarningsIn(minutes * 60L * times).Where(entry => entry.id == earned)],
        _ => [],
    };
}
