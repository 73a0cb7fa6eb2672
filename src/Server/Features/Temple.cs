using Starstack.Tables;

namespace Starstack.Server;

/// <summary>The temple with its cat gods.</summary>
sealed class Temple : Feature
{
    public int points;

    /// <summary>Levels of the gods.</summary>
    public Dictionary<int, int> gods = [];

    public override void PushMissed() => Player.Push(Protocol.Temple.proto_mod, Protocol.Temple.proto_temple_get_info, Info());

    [Handles(Protocol.Temple.proto_mod, Protocol.Temple.proto_temple_get_info)]
    TempleGetInfo Info() => new() { bless_point = points, catgod_lv_list = [.. gods.Select(god => new iikv(god.Value, god.Key))] };

    [Handles(Protocol.Temple.proto_mod, Protocol.Temple.proto_temple_lvup_catgod)]
    void Raise(TempleLvUpInfo ask)
    {
        Refuse.Unless(Tables.Get<temple_catgod>(ask.catgod_id) != null && ask.lv > 0, Refusal.Unknown);
        int level = gods.GetValueOrDefault(ask.catgod_id);
        Refuse.Unless(Blessings.Rise([.. Blessings.Levels(Tables, ask.catgod_id)], level, ask.lv, ask.lv) == ask.lv, Refusal.Locked);
        Player.Pay([new(Goods.BlessingPoints, ask.lv)], SourceType.Blessing);
        gods[ask.catgod_id] = level + ask.lv;
    }

    /// <summary>Resets all gods and returns their points.</summary>
    [Handles(Protocol.Temple.proto_mod, Protocol.Temple.proto_temple_reset_catgod)]
    void StartOver()
    {
        Player.Give([new(Goods.BlessingPoints, gods.Values.Sum())], SourceType.Blessing);
        gods.Clear();
    }

    public override bool Keeps(item goods) => goods.id == Goods.BlessingPoints;

    public override int Owned(int id) => points;

    /// <summary>Changes the points without a push: the game counts them by itself when it gets the goods.</summary>
    public override void Change(List<itemInfo> goods, int source) => points = Goods.Capped((long)points + goods[0].num);
}
