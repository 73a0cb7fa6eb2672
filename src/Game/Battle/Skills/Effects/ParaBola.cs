using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A shot. It follows its target, or flies straight on for a time and hits everything that it passes.</summary>
public sealed class ParaBola(SkillData data, AttackLook look, Entity target) : AttackEffect(data, look)
{
    readonly float speed = look.Speed * State.LevelEntitySpeed();
    readonly bool passes = look.MoveTime > 0;
    readonly List<(Entity Unit, double Time)> struck = [];
    Vector3 start, goal, at;

    /// <summary>Where it starts on the ground. That decides which foes it passes: a bow is held far from its owner's feet.</summary>
    readonly Vector3 ground = data.owner.At;
    double startTime;
    ParabolaPath arc;
    float duration;
    bool flies;
    PlayedArt? shown;

    protected override void Begin()
    {
        start = at = From + Look.Offset;
        // Aims from tile to tile: the height of the two units doesn't count.
        goal = passes
            ? start + DefinedPaths.GetPathTargetNodeDir(ground, target.entityInfo.position) * SkillHelp.GetDistance(speed, Look.MoveTime)
            : target.HitPoint;
        Aim();
        (startTime, flies) = (Fight.Current.Time, true);
        shown =
            Fight.Current.Picture.Show(Look.Art, start, OrderOf(Look.Order), Size(Look.IsTurned), Look.IsTurned ? Angle(start, goal) : 0);
        Report(SkillUseState.begin, target, isGroup: false);
        if (Look.Dashes.Length > 0) new EntityMovingImpact(Data, Look, target.entityInfo.position, hits: false).Play();
    }

    /// <summary>Where it lands, which may be short of its goal.</summary>
    Vector3 End => Look.Short > 0 ? goal - DefinedPaths.GetPathTargetNodeDir(start with { Z = 0 }, goal with { Z = 0 }) * Look.Short : goal;

    void Aim()
    {
        if (Look.Height > 0) arc = new ParabolaPath(start, End, Look.Height, speed);
        duration = Look.Height > 0 ? arc.TotalTime : Vector3.Distance(start, End) * 100 / speed;
    }

    /// <summary>Moves the shot's goal to where its target is now, or only halfway there if that is far.</summary>
    void Follow()
    {
        if (passes || target.IsDie) return;
        var now = target.HitPoint;
        float moved = Vector3.Distance(now, goal);
        if (moved <= 0.1f || moved <= Look.Short) return;
        goal = moved > 0.5f ? (now + goal) / 2 : now;
        Aim();
    }

    protected override void Step()
    {
        if (!flies) return;
        Follow();
        var before = at;
        float passed = (float)(Fight.Current.Time - startTime), part = duration > 0 ? passed / duration : 1;
        var covered = (End - start) * Math.Min(part, 1);
        at = Look.Height > 0 ? arc.At(Math.Min(passed, duration))
            : passes ? ground + covered + Above(covered.Length())
            : start + covered;
        if (shown != null)
        {
            shown.Object.Position = at;
            if (Look.IsTurned && (Look.Height <= 0 || Look.IsTurnedAlongArc) && at != before) shown.Object.LocalAngle = Angle(before, at);
        }
        if (passes) HitOnWay(ground + covered);
        if (part > 0.99f && flies) Arrive();
    }

    /// <summary>The shot's offset from the ground: at first that of its owner's hand, in the end that of its target's middle.</summary>
    Vector3 Above(float covered) =>
        Vector3.Lerp(start - ground, target.HitPoint - target.entityInfo.position,
            Math.Min(1, covered / Vector3.Distance(ground, target.entityInfo.position)));

    void Arrive()
    {
        Stop();
        if (passes) OnClearAll();
        else Land(target, isLast: true);
    }

    void Stop()
    {
        flies = false;
        shown?.End();
        shown = null;
    }

    /// <summary>Hits the unit that it has reached, unless it has just done so.</summary>
    void HitOnWay(Vector3 place)
    {
        if (SkillHelp.GetAtkEntity(Data, place) is not { } unit) return;
        double now = Fight.Current.Time;
        int known = struck.FindIndex(hit => hit.Unit == unit);
        if (known >= 0 && now - struck[known].Time < Look.HitAgainAfter) return;
        if (known >= 0) struck[known] = (unit, now);
        else struck.Add((unit, now));
        int most = State.isSkillEditor ? Look.EditorPenetrateCount : Data.GetPenetrateCount();
        bool isLast = most == 0 || Look.EndsAtLimit && struck.Count >= most || Look.IsHitOnce;
        if (isLast) Stop();
        Land(unit, isLast);
    }

    void Land(Entity unit, bool isLast)
    {
        var place = unit.IsDie ? End : unit.HitPoint;
        Hit(unit, Look.HitRepeats);
        Report(SkillUseState.damage, unit, isGroup: false);
        ShowHit(place);
        if (isLast) Later(HitLength, () =>
        {
            Report(SkillUseState.end, target, isGroup: false);
            OnClearAll();
        });
    }

    public override void OnClearAll()
    {
        Stop();
        base.OnClearAll();
    }
}
