using System.Numerics;

namespace Starstack.Game;

/// <summary>Why a skill's range is searched: to see whether it can be used, what it aims at, or what it hurts.</summary>
public enum SearchFor { Readiness = 0, Trigger = 1, Damage = 2 }

/// <summary>Finds a skill's targets: as many of the units in its area as its row allows.</summary>
public static class SectorAttackSelector
{
    // Shared by all searches: they never overlap, and none keeps these lists.
    static readonly List<float> apart = [];
    static readonly List<Entity> picked = [];

    /// <param name="found">Cleared, then filled with the units found.</param>
    public static void SelectTarget(SkillData data, SearchFor purpose, List<Entity> found)
    {
        found.Clear();
        var (row, owner) = (data.baseSkillInfo, data.owner);
        switch ((skillTargetType)row.target_type)
        {
            case skillTargetType.Self: found.Add(owner); break;
            case skillTargetType.Friend or skillTargetType.MyCamp:
                foreach (var friend in owner.Friends)
                    if (!friend.IsDie && (friend != owner || row.target_type == (int)skillTargetType.MyCamp)) found.Add(friend);
                break;
            default:
                if (data.condition == SkillTargetCondition.MinBloodPercentFriend) found.Add(WeakestFriend(owner));
                else Search(data, purpose, found);
                break;
        }
        if (purpose != SearchFor.Readiness && data.IsSkill)
            data.skillTargetId = data.attackTargets.Count > 0 ? data.attackTargets[0].entityInfo.id : owner.entityInfo.id;
    }

    /// <summary>Finds foes.</summary>
    static void Search(SkillData data, SearchFor purpose, List<Entity> found)
    {
        var (info, condition) = (data.owner.entityInfo, data.condition);
        int styleId = data.StyleFor(purpose), centre = data.CentreOf(styleId);
        // Skills for the farthest foe start when any foe is in reach, but then choose from the whole board.
        bool isCheckRange = purpose != SearchFor.Trigger
            || condition is not (SkillTargetCondition.Farthest or SkillTargetCondition.FarthestArea);
        GameHelp.GetRangeStyle(data, centre, styleId, data.owner.Foes, purpose, isCheckRange, found);
        int count = purpose == SearchFor.Damage ? data.GetDamageTargetNumber() : data.GetTriggerTargetNumber();
        if (count == 0 || found.Count == 0) return;
        switch (condition)
        {
            case SkillTargetCondition.Nearest: TakeNearest(info, centre, count, found); break;
            case SkillTargetCondition.Farthest or SkillTargetCondition.FarthestArea: TakeFarthest(info, centre, count, found); break;
            case SkillTargetCondition.Random: TakeFresh(data, found); break;
            case SkillTargetCondition.MinBlood: TakeLeast(found, unit => (int)unit.entityInfo.baseAtrribute.hp); break;
            case SkillTargetCondition.MinBloodPercent: TakeLeast(found, HealthLeft); break;
        }
        if (found.Count > count) found.RemoveRange(count, found.Count - count);
    }

    static float HealthLeft(Entity unit) => unit.entityInfo.baseAtrribute.hp / unit.entityInfo.baseAtrribute.maxHp;

    /// <summary>The friend that a helper jumps to, or itself when it is alone.</summary>
    static Entity WeakestFriend(Entity owner)
    {
        Entity? weakest = null;
        foreach (var friend in owner.Friends)
            if (friend != owner && !friend.IsDie && !friend.entityInfo.IsOnShelf
                && (weakest == null || HealthLeft(friend) < HealthLeft(weakest))) weakest = friend;
        return weakest ?? owner;
    }

    /// <summary>Keeps only the unit with the lowest value; the first of equals.</summary>
    static void TakeLeast(List<Entity> found, Func<Entity, float> of)
    {
        var least = found[0];
        foreach (var unit in found)
            if (of(unit) < of(least)) least = unit;
        found.Clear();
        found.Add(least);
    }

    /// <summary>Chooses targets for a repeated attack: units that it hasn't struck yet, and after them any but the last one.</summary>
    static void TakeFresh(SkillData data, List<Entity> found)
    {
        var info = data.owner.entityInfo;
        int before = data.IsSkill ? info.skillTargetId : info.attackEnemyId;
        picked.Clear();
        foreach (var unit in found)
            if (!info.roundAttackIds.Contains(unit.entityInfo.id)) picked.Add(unit);
        if (picked.Count == 0)
            foreach (var unit in found)
                if (unit.entityInfo.id != before) picked.Add(unit);
        if (picked.Count > 0) Take(found);
    }

    static void Take(List<Entity> found)
    {
        found.Clear();
        found.AddRange(picked);
    }

    /// <summary>
    /// Takes the nearest units. The one that the owner follows is passed over at first; if it was among the nearest, it then replaces
    /// the first one taken. If two are equally far, the last place goes to the one that the owner faces.
    /// </summary>
    static void TakeNearest(EntityInfo owner, int centre, int count, List<Entity> found)
    {
        var from = SortByDistance(centre, found);
        found.Reverse();
        apart.Reverse();
        if (found.Count <= count) return;
        picked.Clear();
        Entity? followed = null;
        for (int i = 0; i < found.Count && picked.Count < count; i++)
        {
            if (found[i].entityInfo.id == owner.trackEnemyId) followed = found[i];
            else if (i == found.Count - 1) break;
            else if (picked.Count < count - 1 || apart[i] != apart[i + 1]) picked.Add(found[i]);
            else
            {
                bool isFaced = owner.modelDir == ModelDir.left ? found[i].At.X < from.X : found[i].At.X > from.X;
                picked.Add(found[isFaced ? i : i + 1]);
            }
        }
        if (followed != null && picked.Count > 0) picked[0] = followed;
        else if (followed != null) picked.Add(followed);
        Take(found);
    }

    /// <summary>Takes the farthest units. For the last place, one to the right comes before others that are equally far.</summary>
    static void TakeFarthest(EntityInfo owner, int centre, int count, List<Entity> found)
    {
        var from = SortByDistance(centre, found);
        int last = count - 1;
        for (int next = count; next < found.Count && apart[next] == apart[last]; next++)
            if (found[last].At.X < from.X || found[last].At.X == from.X && owner.modelDir == ModelDir.right)
                (found[last], found[next]) = (found[next], found[last]);
    }

    /// <summary>Sorts units by their distance from a tile, farthest first; equals keep their order. Returns where the tile is.</summary>
    static Vector3 SortByDistance(int landId, List<Entity> units)
    {
        var from = AreaManager.instance.GetLandWorldPosition(landId);
        apart.Clear();
        for (int i = 0; i < units.Count; i++)
        {
            var unit = units[i];
            // Rounded, so that places on both sides are equally far.
            float distance = MathF.Round(Vector3.Distance(from, unit.At), 3);
            int at = i;
            while (at > 0 && apart[at - 1] < distance) at--;
            units.RemoveAt(i);
            units.Insert(at, unit);
            apart.Insert(at, distance);
        }
        return from;
    }
}
