namespace Starstack.Game;

/// <summary>The orders that a player can put a tab in.</summary>
public sealed partial class BagManger
{
    /// <summary>Puts the cells in view in one of the tab's orders: by quality, by kind, or by type.</summary>
    public void Sort(int order) => Arrange(cell => Rank(cell, order));

    /// <summary>By number, the highest first or last.</summary>
    public void SortById(bool highestFirst) => Arrange(cell => (highestFirst ? cell.item.id : -cell.item.id, cell.count, 0));

    /// <summary>Cells of equal rank stay as they were.</summary>
    void Arrange(Func<BagData, (int, int, int)> rank)
    {
        var cells = Bag.OrderByDescending(rank).ToList();
        Bag.Clear();
        Bag.AddRange(cells);
    }

    (int, int, int) Rank(BagData cell, int order) => (order, currentBagTypes, cell.item) switch
    {
        (0, BagType.shenQiBagType, var row) => (row.quality, row.subclass, LevelOf(cell)),
        (0, BagType.equitBagType, var row) => (row.quality, -row.subclass, LevelOf(cell)),
        (0, _, var row) => (row.quality, row.id, cell.count),
        (1, BagType.shenQiBagType, var row) => (-row.subclass, row.quality, LevelOf(cell)),
        (1, BagType.equitBagType, var row) => (-row.subclass, -row.quality, LevelOf(cell)),
        (1, BagType.suiPianType, var row) => (-row.subclass, -row.quality, 0),
        (1, _, var row) => (row.type, row.id, cell.count),
        (_, _, var row) => (row.type, row.quality, 0),
    };

    static int LevelOf(BagData cell) => Player.Artifact(cell.uid)?.lv ?? Player.Piece(cell.uid)?.lv ?? 0;
}
