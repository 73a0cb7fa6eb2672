using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A piece to improve, and what it is fed with: other pieces, and scrolls.</summary>
public sealed class GearMeal(EquipmentObj target)
{
    /// <summary>The kind of scroll that the piece can be fed with.</summary>
    public int Scroll { get; } = EquipmentPieces.Scroll(TableSet.Current, target.id).Id;

    public EquipmentObj Target => target;

    /// <summary>The pieces fed to it, in the order in which they were chosen.</summary>
    public List<EquipmentObj> Pieces { get; } = [];

    public int Scrolls { get; private set; }

    /// <summary>What the piece turns into; 0 for the very best.</summary>
    public int Result => equipment_synthesis.Get(target.id)?.equip_finish ?? 0;

    public int Need => equipment.Get(target.id)?.level_need_exp ?? 0;

    public int Experience => EquipmentPieces.Experience(TableSet.Current, Pieces.Select(piece => piece.id), [new(Scroll, Scrolls)]);

    public bool IsEnough => Experience >= Need;

    /// <summary>What is returned: unneeded experience and what was spent on the food, all as scrolls of one kind.</summary>
    public itemInfo? Back => EquipmentPieces.Refund(TableSet.Current, target.id, Experience, Pieces).FirstOrDefault();

    public Obstacle? Obstacle => EquipmentPieces.ObstacleToMerging(TableSet.Current, target.id, Experience, GameHelp.GetPropNum);

    public bool Has(EquipmentObj food) => food.uid == 0 ? Scrolls > 0 : Pieces.Contains(food);

    /// <summary>Takes the proposal. If there is none, takes all allowed food, which won't be enough.</summary>
    /// <returns>Whether it is enough.</returns>
    public bool Fill(EquipmentMaterial? proposal, IEnumerable<EquipmentObj> all)
    {
        Pieces.Clear();
        Pieces.AddRange(proposal?.SupplementaryEquipmentObjList
            ?? all.Where(food => food.uid != 0 && EquipmentHelp.IsFoodFor(food, target)));
        Scrolls = proposal?.Scrolls ?? GameHelp.GetPropNum(Scroll);
        return proposal != null;
    }

    public void Add(EquipmentObj food)
    {
        if (food.uid != 0) Pieces.Add(food);
        // As many scrolls as are still missing.
        else while (!IsEnough && Scrolls < GameHelp.GetPropNum(Scroll)) Scrolls++;
    }

    public void Remove(EquipmentObj food)
    {
        if (food.uid != 0) Pieces.Remove(food);
        else Scrolls = 0;
    }
}
