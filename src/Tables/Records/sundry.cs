namespace Starstack.Tables;

/// <summary>Single numbers of the rules, by topic.</summary>
public sealed class sundry : Table<sundry>
{
    public int[] parameter = []; // the row's numbers
    public string parameter_2 = ""; // the row's text
    public int[][] parameter_3 = []; // the row's pairs or triples
}
