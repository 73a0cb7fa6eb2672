namespace Starstack.Tables;

/// <summary>Floors of the tower, numbered from 1. The last one can be repeated.</summary>
public static class TowerFloors
{
    /// <summary>The floor to play next.</summary>
    public static int Next(int passed, int floors) => Math.Min(passed + 1, floors);

    /// <summary>The floor that says how many stars cats begin with: the highest one passed, at first the lowest.</summary>
    public static tower? Start(IReadOnlyList<tower> floors, int passed) =>
        floors.ElementAtOrDefault(Math.Clamp(passed, 1, Math.Max(1, floors.Count)) - 1);

    /// <summary>The part of a pass's reward that grows with the rounds.</summary>
    public static List<itemInfo> Extra(tower floor) => Goods.AtRate(floor.base_reward, (long)floor.extra_reward * floor.round_number);

    /// <summary>The part by which cats of a camp deal more damage on a floor, or less.</summary>
    public static float Damage(tower floor, int camp) => (floor.damage_buff.LastOrDefault(buff => buff.At(0) == camp)?.At(1) ?? 0) / 10000f;

    /// <summary>Whether a floor's box waits to be taken.</summary>
    public static bool BoxWaits(tower floor, int passed, IReadOnlyCollection<int> taken) =>
        floor.progress_reward.Length > 0 && floor.id <= passed && !taken.Contains(floor.id);
}
