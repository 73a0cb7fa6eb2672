using System.Text.Json.Serialization;

namespace Starstack.Tables;

/// <summary>What a merchant may offer: goods, each with its weight.</summary>
public sealed class fight_businessman : Table<fight_businessman>
{
    [Refers(typeof(fight_businessman_goods))] public int goods_1;
    public int weight_1;
    [Refers(typeof(fight_businessman_goods))] public int goods_2;
    public int weight_2;
    [Refers(typeof(fight_businessman_goods))] public int goods_3;
    public int weight_3;
    [Refers(typeof(fight_businessman_goods))] public int goods_4;
    public int weight_4;
    [Refers(typeof(fight_businessman_goods))] public int goods_5;
    public int weight_5;
    [Refers(typeof(fight_businessman_goods))] public int goods_6;
    public int weight_6;
    [Refers(typeof(fight_businessman_goods))] public int goods_7;
    public int weight_7;
    [Refers(typeof(fight_businessman_goods))] public int goods_8;
    public int weight_8;
    [Refers(typeof(fight_businessman_goods))] public int goods_9;
    public int weight_9;
    [Refers(typeof(fight_businessman_goods))] public int goods_10;
    public int weight_10;
    [Refers(typeof(fight_businessman_goods))] public int goods_11;
    public int weight_11;
    [Refers(typeof(fight_businessman_goods))] public int goods_12;
    public int weight_12;
    [Refers(typeof(fight_businessman_goods))] public int goods_13;
    public int weight_13;
    [Refers(typeof(fight_businessman_goods))] public int goods_14;
    public int weight_14;

    /// <summary>Goods to draw from, with their weights.</summary>
    [JsonIgnore]
    public (int Goods, int Weight)[] Offers => NumberedColumns.Offers(this, "goods_");
}
