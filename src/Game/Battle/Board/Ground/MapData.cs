using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The grid under a board: which tile is in a cell, what is on it, and which unit has reserved it. Tiles are given by id,
/// -1 being none; cells by row, from the top, and column.
/// </summary>
public sealed class MapData
{
    /// <summary>What is in a cell. An obstacle stays until the grid is cleared.</summary>
    public const int Free = 0, Monster = 1, Cat = 2, Obstacle = 3;

    /// <summary>The cell of tiles that this board doesn't have.</summary>
    public static readonly Cell Nowhere = new(-100, -100);

    readonly int[] values, lands;
    readonly Dictionary<int, Cell> cells = [];
    readonly Dictionary<int, int> locks = [];
    int count;

    /// <param name="extraRows">Rows below the grid, where no unit walks. They hold the shelf's tiles in order of creation.</param>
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

    /// <summary>Puts a tile into the next cell: row by row, from the upper left.</summary>
    public void AddTilePoint(int landId)
    {
        lands[count] = landId;
        cells[landId] = new Cell(count / Columns, count % Columns);
        count++;
    }

    /// <summary>The tile in a cell, or -1.</summary>
    /// <param name="isExt">Includes the rows below the grid.</param>
    public int GetTileLandId(Cell cell, bool isExt = false) => Has(cell) || isExt && IsBelow(cell) ? lands[At(cell)] : -1;

    /// <inheritdoc cref="GetTileLandId(Cell, bool)"/>
    public int GetTileLandId(int row, int column, bool isExt = false) => GetTileLandId(new Cell(row, column), isExt);

    public Cell GetMapTile(int landId) => cells.TryGetValue(landId, out var cell) ? cell : Nowhere;

    public bool Has(Cell cell) => cell.Row >= 0 && cell.Row < Rows && cell.Column >= 0 && cell.Column < Columns;

    bool IsBelow(Cell cell) => cell.Row >= Rows && cell.Column >= 0 && cell.Column < Columns && At(cell) < lands.Length;

    int At(Cell cell) => cell.Row * Columns + cell.Column;

    /// <summary>What is in a cell; -1 outside the grid.</summary>
    public int GetTileValue(Cell cell) => Has(cell) ? values[At(cell)] : -1;

    public void UpdateTileValue(int landId, int value)
    {
        var cell = GetMapTile(landId);
        if (Has(cell) && values[At(cell)] != Obstacle) values[At(cell)] = value;
    }

    /// <summary>Whether a unit may enter a cell: it is free and not reserved by another. Cells off the grid are open.</summary>
    public bool IsReachable(Cell cell, int unitId) => GetTileValue(cell) <= Free && !isLockTile(GetTileLandId(cell), unitId);

    public bool CheckReachable(int landId, int unitId) => IsReachable(GetMapTile(landId), unitId);

    /// <summary>Reserves a tile; false if any unit has already reserved it.</summary>
    public bool LockMapTile(int landId, int unitId) => locks.TryAdd(landId, unitId);

    /// <summary>Frees a tile if this unit had reserved it.</summary>
    public bool UnLockMapTile(int landId, int unitId) =>
        locks.TryGetValue(landId, out int owner) && owner == unitId && locks.Remove(landId);

    /// <summary>Whether another unit has reserved a tile.</summary>
    public bool isLockTile(int landId, int unitId) => locks.TryGetValue(landId, out int owner) && owner != unitId;

    public void ClearAllLock() => locks.Clear();

    /// <summary>Clears everything off the grid, obstacles too. Tiles and reservations stay.</summary>
    public void OnReset() => Array.Clear(values);
}
