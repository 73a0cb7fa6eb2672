namespace Starstack.Tables;

/// <summary>An older form of the temple's tasks; not in use.</summary>
public sealed class temple_test : Table<temple_test>
{
    public int event_type;
    public int[] subevent_type = [];
    public int condition;
    public int[] gain_item = [];
    public int group;
    public int group_sort;
    public int jump;
    public int des_langId;
    public string des = "";
}
