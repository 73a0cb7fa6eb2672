using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The grid under a board: which tile lies in a cell, what stands there, and who has reserved it. Tiles are known by their
/// numbers, -1 being none; cells by row, from the enemy's side, and column.
/// </summary>
public sealed class MapData
{
    /// <summary>What stands in a cell. An obstacle stays until the grid is cleared.</summary>
    public const int Free = 0, Monster = 1, Cat = 2, Obstacle = 3;

    /// <summary>The cell of no tile.</summary>
    public static readonly Cell Nowhere = new(-100, -100);

    readonly int[] values, lands;
    readonly Dictionary<int, Cell> cells = [];
    readonly Dictionary<int, int> locks = [];
    int count;

    /// <param name="extraRows">Rows of tiles below the grid, on which nobody walks.</param>
    public MapData(int columns, int rows, int extraRows = 0)
    {
        (Columns, Rows) = (columns, rows);
        values = new int[rows * columns];
        lands = new int[(rows + extraRows) * columns];
    }

    public int Columns { get; }
    public int Rows { get; }

    /// <summary>All tiles of the grid, row by row.</summary>
    public int[] All => field ??= lands[..(Rows * Columns)];

    /// <summary>Enters a tile in the next cell: row by row, from the upper left.</summary>
    public void AddTilePoint(int landId)
    {
        lands[count] = landId;
        cells[landId] = new Cell(count / Columns, count % Columns);
        count++;
    }

    /// <summary>The tile in a cell, or -1.</summary>
    /// <param name="isExt">Counts the rows below the grid, too.</param>
    public int GetTileLandId(int row, int column, bool isExt = false) =>
        Has(row, column) || isExt && row >= Rows && column >= 0 && column < Columns && row * Columns < lands.Length ? lands[row * Columns + column] : -1;

    public Cell GetMapTile(int landId) => cells.TryGetValue(landId, out var cell) ? cell : Nowhere;

    public bool Has(int row, int column) => row >= 0 && row < Rows && column >= 0 && column < Columns;

    /// <summary>What stands in a cell; -1 outside the grid.</summary>
    public int GetTileValue(int row, int column) => Has(row, column) ? values[row * Columns + column] : -1;

    public void UpdateTileValue(int landId, int value)
    {
        var (row, column) = GetMapTile(landId);
        if (Has(row, column) && values[row * Columns + column] != Obstacle) values[row * Columns + column] = value;
    }

    /// <summary>Whether a unit may enter a cell: nobody stands there, and no other one has reserved it. Cells outside the grid are open to all.</summary>
    public bool IsReachable(int row, int column, int unitId) => GetTileValue(row, column) <= Free && !isLockTile(GetTileLandId(row, column), unitId);

    public bool CheckReachable(int landId, int unitId)
    {
        var (row, column) = GetMapTile(landId);
        return IsReachable(row, column, unitId);
    }

    /// <summary>Reserves a tile; false when it is reserved already, by whomever.</summary>
    public bool LockMapTile(int landId, int unitId) => locks.TryAdd(landId, unitId);

    /// <summary>Gives a tile free, if it was that unit's.</summary>
    public bool UnLockMapTile(int landId, int unitId) => locks.TryGetValue(landId, out int owner) && owner == unitId && locks.Remove(landId);

    /// <summary>Whether somebody else has reserved a tile.</summary>
    public bool isLockTile(int landId, int unitId) => locks.TryGetValue(landId, out int owner) && owner != unitId;

    public void ClearAllLock() => locks.Clear();

    /// <summary>Clears away all that stands on the grid, obstacles too. Tiles and reservations stay.</summary>
    public void OnReset() => Array.Clear(values);
}
