namespace Starstack.Tables;

/// <summary>Letters that the server sends by number, with arguments for their texts.</summary>
public sealed class mail : Table<mail>
{
    [Text, Needed] public int name_langId;
    [Entries(2)] public int[] var_parameter = []; // [6010, n]: the nth argument is a privilege card and shown by name
    [Text, Needed] public int des_langId;
}
