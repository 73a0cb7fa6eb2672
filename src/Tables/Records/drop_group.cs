namespace Starstack.Tables;

/// <summary>Drops that come together.</summary>
public sealed class drop_group : Table<drop_group>
{
    [Refers(typeof(drop_content)), Needed] public int[] drop_id = [];
}
