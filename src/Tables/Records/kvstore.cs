namespace Starstack.Tables;

/// <summary>Limits of what the server keeps for a player; not in use yet.</summary>
public sealed class kvstore : TextTable<kvstore>
{
    public int max_value_byte_size;
}
