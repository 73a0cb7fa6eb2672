namespace Starstack.Tables;

/// <summary>The starter pack's daily rewards.</summary>
public sealed class new_gift : Table<new_gift>
{
    [Items] public int[][] reward = []; // day's rewards
}
