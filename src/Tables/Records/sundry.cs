namespace Starstack.Tables;

/// <summary>Single values of the rules, by topic. Code that reads a row knows which of the three columns it uses.</summary>
public sealed class sundry : Table<sundry>
{
    public int[] parameter = [];
    public string parameter_2 = "";
    public int[][] parameter_3 = [];

    /// <summary>The number of a row that has one.</summary>
    /// <param name="otherwise">When there is no such row.</param>
    public static int Number(int id, int otherwise = 0) => TableSet.Current.Number(id, otherwise);

    /// <inheritdoc cref="TableSet.Goods"/>
    public static List<itemInfo> Goods(int id) => TableSet.Current.Goods(id);
}
