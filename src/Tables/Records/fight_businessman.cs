namespace Starstack.Tables;

/// <summary>What the stray merchant may offer.</summary>
public sealed class fight_businessman : Table<fight_businessman>
{
    public int goods_1; // goods that may be offered
    public int weight_1;
    public int goods_2;
    public int weight_2;
    public int goods_3;
    public int weight_3;
    public int goods_4;
    public int weight_4;
    public int goods_5;
    public int weight_5;
    public int goods_6;
    public int weight_6;
    public int goods_7;
    public int weight_7;
    public int goods_8;
    public int weight_8;
    public int goods_9;
    public int weight_9;
    public int goods_10;
    public int weight_10;
    public int goods_11;
    public int weight_11;
    public int goods_12;
    public int weight_12;
    public int goods_13;
    public int weight_13;
    public int goods_14;
    public int weight_14;
}
