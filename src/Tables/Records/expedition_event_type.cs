namespace Starstack.Tables;

/// <summary>The log texts of each event kind.</summary>
public sealed class expedition_event_type : Table<expedition_event_type>
{
    [Text] public int des_before_id; // log line before the event is answered
    public int des_after_1_id; // log line after answer 1 (the first element of the answer sent for the event is 1)
    // log line after answer 2; also after answer 1 when a kind 6 event granted nothing or when a kind 5
    public int des_after_2_id;
    public int des_after_3_id; // for kinds 5 and 6: the log line after answer 2, in place of des_after_2_id
}
