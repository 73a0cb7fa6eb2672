using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Which moment a unit's movement has reached: the end of an animation, or a key frame.</summary>
public sealed record SpineStateEvent(int id, string stateName);

/// <summary>
/// What a unit's figure does. It refuses what would cut an attack short, goes back to idling by itself, and raises events when
/// a movement has ended and at its key frames. It lives as long as the figure.
/// </summary>
public sealed class SpineState
{
    public const string Idle = "idle", Run = "run", Attack = "attack", Hit = "hit", Skill = "skill",
        SkillReady = "skillReady", SkillEnd = "skillEnd", Skill1 = "skill_1", Skill2 = "skill_2",
        JumpStart = "jumpStart", JumpEnd = "jumpEnd";

    /// <summary>Key frames of the same name count once if they are fewer than this many seconds apart.</summary>
    const double Together = 0.03;

    /// <summary>The key frames that raise events.</summary>
    public static readonly string[] Moments =
        [EventName.SpineHitEvent, EventName.SpineHit2Event, EventName.SpineCastEvent, EventName.SpineStopEvent];

    readonly Entity unit;
    readonly WorldSkeleton figure;
    readonly double[] raisedAt = [double.NegativeInfinity, double.NegativeInfinity, double.NegativeInfinity, double.NegativeInfinity];
    string state = "", resume = "";
    AnimationEntry? entry;
    float speed = 1;

    public SpineState(Entity unit, WorldSkeleton figure)
    {
        (this.unit, this.figure) = (unit, figure);
        figure.Skeleton.Completed.Add(OnCompleted);
        figure.Skeleton.KeyFrames.Add(OnKeyFrame);
    }

    EntityInfo Info => unit.entityInfo;

    /// <summary>Whether it makes no movement that ends by itself.</summary>
    public bool IsStill => !EndsByItself(state);

    public bool Has(string animation) => figure.Skeleton.Data.Has(animation);

    /// <summary>Requests a movement.</summary>
    /// <param name="isInvalid">Lets idling and running interrupt another movement.</param>
    /// <param name="skipAll">Interrupts any movement.</param>
    public void Play(string next, bool isInvalid = false, bool isLoop = false, bool skipAll = false)
    {
        if (next == state && !skipAll)
        {
            // It goes on, but the player may have changed the speed of fights.
            SetTimeScale(speed);
            return;
        }
        if (!skipAll && (state == Hit || EndsByItself(state) && !EndsByItself(next) && !isInvalid)) return;
        (state, resume) = (next, Idle);
        if (next == Idle) Info.modelState = ModelState.Idle;
        // The unit sets the speed of its attacks; all else plays at that of the fight.
        SetTimeScale(next is Attack or Skill or Skill1 or Skill2 or SkillReady or SkillEnd ? speed : 1);
        bool endless = !EndsByItself(next) || next is not (Hit or JumpStart or JumpEnd) && (isLoop || Info.isDurationAnimation);
        entry = figure.Skeleton.Play(next, endless);
    }

    /// <summary>Whether a movement ends by itself.</summary>
    static bool EndsByItself(string movement) => movement is not ("" or Idle or Run);

    public void SetTimeScale(float factor)
    {
        speed = factor;
        figure.Skeleton.TimeScale = State.LevelEntitySpeed() * factor;
    }

    void OnCompleted(AnimationEntry ended)
    {
        // Idling and running repeat by themselves.
        if (ended != entry || !EndsByItself(state) || !Info.isAutoPathFinding) return;
        var done = state;
        state = "";
        EventName.EntityAnimationFinish.Raise(new SpineStateEvent(Info.id, done));
        // What holds the unit decides what comes next, or a listener has just started something else.
        if (Info.isLockState || ended != entry || state.Length > 0) return;
        Play(resume);
    }

    void OnKeyFrame(KeyFrame moment)
    {
        int kind = Array.IndexOf(Moments, moment.Name);
        if (kind < 0 || moment.Entry.Name == Hit || !Info.isAutoPathFinding || Fight.Current.Time - raisedAt[kind] < Together) return;
        raisedAt[kind] = Fight.Current.Time;
        if (moment.Name is EventName.SpineCastEvent or EventName.SpineStopEvent
            && ConstConfig.skillSpineStateFilter.Contains(Info.charResource.id)) return;
        EventManager.Dispatch(moment.Name, new SpineStateEvent(Info.id, moment.Name));
    }

    /// <summary>Points the figure at a place in the world, if it can aim.</summary>
    public void SetTargetBone(Vector3 at)
    {
        if (figure.Skeleton.Target is not { } target) return;
        var local = figure.Object.ToLocal(at) * ConstConfig.spineMultiple;
        if (target.X == local.X && target.Y == local.Y) return;
        (target.X, target.Y) = (local.X, local.Y);
        figure.Skeleton.ApplyPose();
    }

    /// <summary>Makes the figure point where it does by default.</summary>
    public void OnResetGunBone()
    {
        if (figure.Skeleton.Target is not { } target) return;
        target.Reset();
        figure.Skeleton.ApplyPose();
    }
}
