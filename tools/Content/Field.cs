namespace Starstack.Content;

/// <summary>
/// Where monsters stand: in lines from the front, which meets the heroes, to the back, each with this many places side by side.
/// </summary>
/// <param name="Covered">Places a figure covers, seen from the side. Figures in a line stay this far apart if possible.</param>
sealed record Field(int Front, int Back, int Places, int Covered, Func<int, int, string> Tile)
{
    /// <summary>The board, on which monsters come from above.</summary>
    public static readonly Field Board = new(6, 3, 7, 1, (line, place) => $"{line}_{place}");

    /// <summary>The side-scrolling map, on which they come from the right. A line stays free between them and the heroes.</summary>
    public static readonly Field Path = new(6, 8, 5, 3, (line, place) => $"{place + 1}_{line}");

    public int Middle => Places / 2;

    /// <summary>Where figures hide each other, a boss stands behind all others.</summary>
    public int BossPlace => Covered > 1 ? 1 : Middle;

    public int Lines => Math.Abs(Front - Back) + 1;

    /// <summary>Lines count from 0 at the front.</summary>
    public string this[int line, int place] => Tile(Front + line * Math.Sign(Back - Front), place);
}
