namespace Starstack.Tables;

/// <summary>Groups of doors; not in use yet.</summary>
public sealed class recruit_type_group : Table<recruit_type_group>
{
    public string type_group_id = "";
    public int system_id;
}
