using System.Numerics;

namespace Starstack.Game;

/// <summary>What is on a line over the board: foes that a sweep hits, and tiles where a dash or a push ends.</summary>
public static partial class SkillHelp
{
    /// <summary>The farthest that anything flies.</summary>
    const float Longest = 17;

    /// <summary>How far something gets in some seconds. Speed is in hundredths of a unit a second.</summary>
    public static float GetDistance(float speed, float duration) => Math.Min(speed * duration * 0.01f, Longest);

    /// <summary>Finds the foes in the way of something that moves from one place to another; null when there are none.</summary>
    /// <param name="duration">Seconds that it takes.</param>
    /// <param name="offset">Where no foe is on the line, one this far above it is hit.</param>
    public static AttackDamageInfo? FindDirDistanceEntity(SkillData data, Vector3 startVec, Vector3 endVec,
        float duration, float offset = 0)
    {
        // Closer than half a tile, so that no tile on the way is left out.
        const float Apart = 0.25f;
        float length = Vector3.Distance(startVec, endVec);
        var way = DefinedPaths.GetPathTargetNodeDir(startVec, endVec);
        AttackDamageInfo? found = null;
        int last = -1;
        for (float at = 0; at <= length; at += Apart)
        {
            int land = GameHelp.GetFindLandId(startVec + way * at);
            if (land != -1 && land == last) continue;
            last = land;
            var foe = FoeOn(data.owner, land);
            if (foe == null && offset > 0) foe = FoeOn(data.owner, GameHelp.GetFindLandId(startVec + way * at + Vector3.UnitY * offset));
            if (foe != null)
                (found ??= new AttackDamageInfo(data, duration)).Add(foe, Vector3.Dot(foe.entityInfo.position - startVec, way) / length);
        }
        return found;
    }

    static Entity? FoeOn(Entity owner, int landId) =>
        GameHelp.GetGridEntity(landId) is { IsDie: false } unit && !owner.IsFriend(unit) ? unit : null;

    /// <summary>The foe that a shot meets at a place.</summary>
    public static Entity? GetAtkEntity(SkillData data, Vector3 at) => FoeOn(data.owner, GameHelp.GetFindLandId(at));

    /// <summary>The last tile before one that stops the unit; -1 if none stops it, or if the first one does.</summary>
    public static int FindDirDistanceImpenetrableLandId(Vector3 startVec, Vector3 endVec, Entity unit)
    {
        int last = -1;
        foreach (int land in LandsBetween(startVec, endVec))
        {
            if (!CanStand(unit, land)) return last;
            last = land;
        }
        return -1;
    }

    /// <summary>The farthest tile on the way where the unit could stand, or -1.</summary>
    public static int FindDirDistanceMaxLandId(Vector3 startVec, Vector3 endVec, Entity unit) =>
        LandsBetween(startVec, endVec).LastOrDefault(land => CanStand(unit, land), -1);

    /// <summary>The tiles from one place almost to another; -1 off the board.</summary>
    static IEnumerable<int> LandsBetween(Vector3 startVec, Vector3 endVec)
    {
        const float Apart = 0.45f;
        var way = DefinedPaths.GetPathTargetNodeDir(startVec, endVec);
        int count = (int)(Vector3.Distance(startVec, endVec) / Apart);
        for (int i = 0; i < count; i++) yield return GameHelp.GetFindLandId(startVec + way * (i * Apart));
    }

    /// <summary>
    /// Gives a unit the tile on which it comes to rest when it is pushed or pulled along a line, and returns where that is;
    /// null when there is none. The unit's own tile counts, too.
    /// </summary>
    /// <param name="type">Where it searches: 0, for a push, from the start on; 1, for a pull, from the end back to the start;
    /// others only at the end.</param>
    public static Vector3? GetKnockDirPoint(Vector3 dir, int type, float distance, Vector3 startVec, Entity unit)
    {
        const float Apart = 0.3f;
        int count = (int)(distance / Apart), last = -1, rest = -1;
        for (int i = 1; i <= count; i++)
        {
            int at = type == 0 ? i : count + 1 - i, land = GameHelp.GetFindLandId(startVec + dir * (at * Apart));
            if (land != -1 && land != last && !AreaManager.instance.IsCombineAreaLand(land))
            {
                if (!CanStand(unit, land)) break;
                rest = land;
            }
            last = land;
            if (type is not (0 or 1)) break;
        }
        if (rest == -1) return null;
        unit.SetLandId(rest);
        return AreaManager.instance.GetLandWorldPosition(rest);
    }

    static bool CanStand(Entity unit, int land) =>
        land != -1 && !AreaManager.instance.IsCombineAreaLand(land)
            && (land == unit.entityInfo.landId || MapManager.Map.CheckReachable(land, unit.entityInfo.id));
}
