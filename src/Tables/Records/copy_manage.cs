namespace Starstack.Tables;

/// <summary>Entrances of side modes; not in use yet.</summary>
public sealed class copy_manage : Table<copy_manage>
{
    public int function_id;
    public string entrance_banner = "";
}
