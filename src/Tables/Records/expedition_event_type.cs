namespace Starstack.Tables;

/// <summary>Kinds of events and what the log says: 1 box, 2 locked box, 3 lost kitten, 4 monsters, 5 gambler, 6 witch.</summary>
public sealed class expedition_event_type : Table<expedition_event_type>
{
    [Text, Needed] public int des_before_id;
    [Text] public int des_after_1_id; // after a yes, a no, and for 5 and 6 another no
    [Text] public int des_after_2_id;
    [Text] public int des_after_3_id;
}
