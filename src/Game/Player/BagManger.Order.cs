namespace Starstack.Game;

/// <summary>The ways a player can sort a tab.</summary>
public sealed partial class BagManger
{
    /// <summary>Sorts the cells in view: order 0 by quality, 1 by subclass or type, 2 by type.</summary>
    public void Sort(int order) => Arrange(cell => Rank(cell, order));

    /// <summary>Sorts by id, the highest first or last.</summary>
    public void SortById(bool highestFirst) => Arrange(cell => (highestFirst ? cell.item.id : -cell.item.id, cell.count, 0));

    /// <summary>Sorts the cells by rank, the highest first. Equal ones keep their order.</summary>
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
