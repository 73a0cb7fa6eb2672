namespace Starstack.Tables;

/// <summary>One row per privilege card.</summary>
public sealed class privilege_card : Table<privilege_card>
{
    public int card_type; // unused
    [Text] public int des_id; // card's name; also used where a mail text argument is a card id
    public int[][] equity_effect_id = []; // unused
    public int[][] effect_des_id = []; // the first inner list holds the language ids of the card's benefit lines in order
    [Items] public int[][] once_reward = []; // one-time rewards of the card
    [Items] public int[][] daily_reward = []; // rewards claimable once a day while the card runs
    public int[] duration = []; // element 1 = the number shown in the card's duration text (language 6325 formatted with it)
    public string resources = ""; // unused
    public int sorting; // unused
}
