namespace Starstack.Tables;

/// <summary>Shops: 1 Groceries, 2 Night Market, 3 Temple Stall, 4 diamonds for money, 5 Ring Shop.</summary>
public sealed class shop_type : Table<shop_type>
{
    [Text, Needed] public int name_langId;
    [Between(0, 1)] public int hide;
    public int module; // 2: a tab of the shop
    public int sort;
    public int show_type; // unused
    public int show_number; // goods on offer at a time; 0 is all
    public int cat_exp; // unused
    public int auto_refresh; // above 0 the goods change by themselves
    public int auto_refresh_parameter; // hours between changes
    public int free_times; // changes a day for free
    public int advertise_times; // for an advert
    public int paid_times; // for the cost
    [Price] public int[] cost = [];
}
