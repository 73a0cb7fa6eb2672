using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// One attack on its way: how it looks, what it hits and when. Times come from the art's data, never from what is on the screen,
/// so that an attack takes the same course when it isn't shown.
/// </summary>
public abstract class AttackEffect(SkillData data, AttackLook look)
{
    public Entity Owner => data.owner;
    protected SkillData Data => data;
    protected AttackLook Look => look;

    /// <summary>Whether its owner looked left when it struck.</summary>
    protected bool LooksLeft { get; } = data.owner.entityInfo.modelDir == ModelDir.left;

    /// <summary>Where it comes from.</summary>
    protected Vector3 From { get; } = data.owner.AttackPoint(data.IsSkill);

    public bool IsOver { get; private set; }

    Action? next;
    double due;

    public void Play()
    {
        EffectManager.instance.Add(this);
        if (Delay > 0) Later(Delay, Begin);
        else Begin();
    }

    protected virtual float Delay => look.Delay;

    protected abstract void Begin();

    /// <summary>Moves it on by a step of the fight, if it moves.</summary>
    protected virtual void Step() { }

    internal void Advance()
    {
        if (next is { } call && Fight.Current.Time >= due)
        {
            next = null;
            call();
        }
        if (!IsOver) Step();
    }

    /// <summary>Ends it at once.</summary>
    public virtual void OnClearAll() => IsOver = true;

    /// <summary>Goes on after some game time, at the next step at the earliest. Only one call can wait at a time.</summary>
    protected void Later(float seconds, Action call) => (next, due) = (call, Fight.Current.Time + seconds - 1e-6);

    /// <summary>
    /// Reports to both sides that the skill has begun on a target, has hurt it, or is over. Damage is reported after it was
    /// done: buffs from a blow count from the next one on.
    /// </summary>
    /// <param name="injurer">The target.</param>
    protected void Report(SkillUseState state, Entity? injurer, bool isGroup = true) =>
        GameHelp.DispathSkill(data, state, injurer, isGroup);

    /// <summary>Hits a unit now, and again as often as the blow repeats.</summary>
    protected void Hit(Entity? unit, MultipleDamageInfo? repeats)
    {
        if (unit == null) return;
        Strike(data, unit, isRepeat: false);
        if (repeats?.damageNum > 0) Repeat(unit, repeats);
    }

    // Separate, so that only repeated blows allocate a delegate.
    void Repeat(Entity unit, MultipleDamageInfo repeats) => EffectManager.RunMulTipleCasts(repeats, () =>
    {
        if (unit.IsDie) return;
        Strike(data, unit, isRepeat: true);
        ShowRepeat(unit);
    });

    protected virtual void ShowRepeat(Entity unit) => ShowHit(unit.HitPoint);

    /// <summary>Makes a blow reach a unit: damage, its number and the flash come in one step. Friends take no harm.</summary>
    public static void Strike(SkillData data, Entity unit, bool isRepeat)
    {
        if (unit.IsDie || data.owner.IsFriend(unit)) return;
        if (State.isSkillEditor && !unit.entityInfo.isAttacking) unit.SetModelAnimationState(ModelState.Hit);
        unit.HitEffect(data);
        SkillHelp.OnUseSkillDamage(data, unit, isRepeat);
        if (data.IsSkill) unit.OnTriggerSkillDamage();
        else unit.OnTriggerNormalDamage();
    }

    /// <summary>Shows that it lands somewhere, with the sound.</summary>
    /// <param name="carrier">The unit that the picture moves with.</param>
    protected void ShowHit(Vector3 at, Entity? carrier = null)
    {
        Fight.Current.Picture.PlaySound(data.GetHitSoundId());
        DrawHit(at, carrier);
    }

    protected void DrawHit(Vector3 at, Entity? carrier = null)
    {
        var mirror = LooksLeft ? look.HitMirror : Vector3.One;
        var place = look.IsHitAtAttacker ? From + look.HitOffset * mirror : at + look.HitOffset;
        Fight.Current.Picture.PlayOnce(look.HitArt, place, OrderOf(look.HitOrder), look.HitScale * WithoutZeros(mirror), 0,
            carrier?.entityInfo.spineGoHitNode);
    }

    /// <summary>How long the picture of its landing lasts.</summary>
    protected float HitLength => LengthOf(look.HitArt);

    protected static float LengthOf(string art) => (float)(ArtOf(art)?.Length("play") ?? 0);
    protected static SkeletonData? ArtOf(string art) => art.Length > 0 ? Stage.Current.Resources.Skeleton(art) : null;

    /// <summary>The size of what swings or flies, mirrored if its owner looks left. What turns to its target needs no mirror.</summary>
    protected Vector3 Size(bool isTurned) => LooksLeft && !isTurned ? look.Scale * WithoutZeros(look.Mirror) : look.Scale;

    /// <summary>Where its picture begins: beside a place, by an offset that is mirrored for units looking left.</summary>
    protected Vector3 Beside(Vector3 place) => place + (LooksLeft ? look.Offset with { X = -look.Offset.X } : look.Offset);

    static Vector3 WithoutZeros(Vector3 factor) =>
        new(factor.X == 0 ? 1 : factor.X, factor.Y == 0 ? 1 : factor.Y, factor.Z == 0 ? 1 : factor.Z);

    protected static int OrderOf(int layer) => layer < 1 ? GameGlobalVar.effectSortMin : GameGlobalVar.effectSortMax + layer;

    /// <summary>The angle of a line from one place to another, in degrees.</summary>
    protected static float Angle(Vector3 from, Vector3 to) => MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI;
}
