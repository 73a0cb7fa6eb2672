namespace Starstack.Tables;

/// <summary>Kinds of events and what the diary says: 1 box, 2 locked box, 3 lost kitten, 4 monsters, 5 gambler, 6 witch.</summary>
public sealed class expedition_event_type : Table<expedition_event_type>
{
    [Text, Needed] public int des_before_id;
    [Text] public int des_after_1_id; // after a yes or a victory
    [Text] public int des_after_2_id; // after a no or a defeat; for 5 and 6 after a yes that went wrong
    [Text] public int des_after_3_id; // for 5 and 6 after a no
}
