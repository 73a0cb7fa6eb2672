namespace Starstack.Tables;

/// <summary>Not used by the game yet.</summary>
public sealed class kvstore : TextTable<kvstore>
{
    public int max_value_byte_size;
}
