namespace Starstack.Content;

/// <summary>
/// Where monsters stand: in lines from the front, which meets the heroes, to the back, each with so many places beside each other.
/// </summary>
sealed record Field(int Front, int Back, int Places, Func<int, int, string> Tile)
{
    /// <summary>The board, on which monsters come from above.</summary>
    public static readonly Field Board = new(6, 3, 7, (line, place) => $"{line}_{place}");

    /// <summary>The side-scrolling map, on which they come from the right.</summary>
    public static readonly Field Path = new(5, 8, 5, (line, place) => $"{place + 1}_{line}");

    public int Middle => Places / 2;
    public int Lines => Math.Abs(Front - Back) + 1;

    /// <summary>Lines count from 0 at the front.</summary>
    public string this[int line, int place] => Tile(Front + line * Math.Sign(Back - Front), place);
}
