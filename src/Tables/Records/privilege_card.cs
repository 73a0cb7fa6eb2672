namespace Starstack.Tables;

/// <summary>Privilege cards: 103001 no adverts, 103002 the month, 103003 the town. The id is that of its row in recharge_goods.</summary>
public sealed class privilege_card : Table<privilege_card>
{
    public int card_type; // unused
    [Text, Needed] public int des_id;
    [Refers(typeof(privilege_card_effect))] public int[][] equity_effect_id = []; // unused
    [Text, Needed] public int[][] effect_des_id = []; // [[a text for each benefit]]
    [Items] public int[][] once_reward = [];
    [Items] public int[][] daily_reward = [];
    [Needed, Entries(2)] public int[] duration = []; // [-, days]
    public string resources = ""; // unused
    public int sorting; // unused
}
