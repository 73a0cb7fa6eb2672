namespace Starstack.Tables;

/// <summary>One row per in-game shop.</summary>
public sealed class shop_type : Table<shop_type>
{
    [Text] public int name_langId; // shop's tab title
    public int hide; // 1 = the shop's tab is hidden
    public int module; // 2 = the shop is a tab of the shop screen; rows with any other value are not shown there
    public int sort; // tab order, ascending; equal values keep file order
    public int show_type; // not used by the client
    public int show_number; // not used by the client
    public int cat_exp; // unused
    public int auto_refresh; // unused
    public int auto_refresh_parameter; // unused
    public int free_times; // free refreshes per day; the server's count left is shown clamped to 0..free_times as "{0}/{1}"
    public int advertise_times; // refreshes per day paid by watching an advertisement, shown the same way
    public int paid_times; // refreshes per day paid with cost, shown the same way; 0 = the shop has no refresh controls
    [Items] public int[] cost = []; // price of one paid refresh
}
