namespace Starstack.Tables;

/// <summary>
/// Sounds by their rows in <see cref="sound"/>. Those of attacks aren't listed: their ids begin with that of the attacker's
/// figure.
/// </summary>
public static class SoundIds
{
    // Touches
    public const string PutDown = "1001", Back = "1002", Enter = "1003", Denied = "1004", Knock = "1006", Coin = "1007",
        Grown = "1008", MergedByHand = "1009",
        NothingToMerge = "1010", Sorted = "1011", Tap = "1012", LookUp = "1013", Mew = "1014", AnyPress = "4002";

    // Windows
    public const string WindowOpens = "4001", WindowCloses = "1005", Reward = "4007";

    // How a level goes
    public const string RoundWon = "2001", RoundLost = "2002", RoundStarts = "2003", Victory = "2004", LastChance = "2005", Defeat = "2006";

    // On the board
    public const string LineUpCard = "4003", Whoosh = "4004", UnitComes = "3004", BossComes = "3005",
        UnitFalls = "nor_die", BossFalls = "boss_die",
        GearPutOn = "3003", CatSentHome = "4005", DoorCloses = "4006";

    // At the doors where cats and boxes are drawn
    public const string CardDealt = "card_deal", CardTurned = "card_turn", FineCard = "card_fine",
        GreatCard = "card_great", NewCat = "new_cat";
}
