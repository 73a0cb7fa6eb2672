using Starstack.Tables;

namespace Starstack.Server;

/// <summary>The temple with its cat gods.</summary>
sealed class Temple : Feature
{
    public int points;

    /// <summary>Levels of the gods.</summary>
    public Dictionary<int, int> gods = [];

    [Handles(Protocol.Temple.proto_mod, Protocol.Temple.proto_temple_get_info)]
    TempleGetInfo Info() => new() { bless_point = points, catgod_lv_list = [.. gods.Select(god => new iikv(god.Value, god.Key))] };

    public override bool Keeps(item goods) => goods.id == Goods.BlessingPoints;

    public override int Owned(int id) => points;

    /// <summary>The game counts points by itself when it hears of the goods.</summary>
    public override void Change(List<itemInfo> goods, int source) => points = Goods.Capped((long)points + goods[0].num);
}
