namespace Starstack.Game;

/// <summary>What a unit does by itself.</summary>
public enum Doing
{
    /// <summary>It stands, looks around or walks, and can begin anything.</summary>
    Free,

    /// <summary>It makes a normal attack, uses its big skill, or leaps as part of that.</summary>
    Attacks, Casts, Leaps,

    /// <summary>It explodes with its own skill, falls, or has fallen. Only the next round brings it back.</summary>
    Bursts, Falls, Lies,
}

/// <summary>What holds a unit, besides stuns. Several may do so at once, and each lets go separately.</summary>
[Flags]
public enum HeldBy
{
    Nothing = 0,

    /// <summary>Its own attack or skill: it can't begin another one until that is over.</summary>
    Skill = 1,

    /// <summary>Its dash to its target.</summary>
    Dash = 2,

    /// <summary>It is still entering the board.</summary>
    Entry = 4,

    /// <summary>It is merging with another cat.</summary>
    Merge = 8,

    /// <summary>It flies, pushed or pulled by another unit.</summary>
    Push = 16,

    /// <summary>Another unit has it in its mouth.</summary>
    Mouth = 32,

    /// <summary>A buff that keeps it from starting anything.</summary>
    Silence = 64,
}

/// <summary>
/// What the unit does, and what holds it: <see cref="Doing"/>, <see cref="HeldBy"/>, and for a lasting skill its end.
/// Everything else here follows from these.
/// </summary>
public sealed partial class EntityInfo
{
    public Doing doing { get; private set; }

    /// <summary>Changed by <see cref="Entity.Hold"/> and <see cref="Entity.LetGo"/>.</summary>
    public HeldBy heldBy;

    /// <summary>When its lasting skill is over; until then its figure repeats one movement.</summary>
    public double lastsUntil;

    /// <summary>Goes on to something else. A unit isn't free before its skill is over, and a dying one can't go back.</summary>
    public void Do(Doing next)
    {
        if (dieInfo.isDie ? next > doing : next != Doing.Free || !isAttacking) doing = next;
    }

    bool Is(HeldBy any) => (heldBy & any) != 0;

    public CharState charState => doing switch
    {
        Doing.Free => CharState.None,
        Doing.Attacks => CharState.Attack,
        <= Doing.Bursts => CharState.Skill,
        _ => CharState.Hit,
    };

    public bool isAttacking => Is(HeldBy.Skill);

    /// <summary>Whether its figure continues its movement, and doesn't fall back to idling.</summary>
    public bool isLockState => isAttacking || isDurationAnimation;
    public bool isDurationAnimation => Fight.Current.Time < lastsUntil;

    /// <summary>Whether anything but its own skill holds it: then it neither acts nor looks for targets.</summary>
    public bool isBeControl => Is(~HeldBy.Skill);

    /// <summary>Whether it is on a path from which it can't be pushed.</summary>
    public bool isSkillMoveControl => doing == Doing.Leaps || Is(HeldBy.Entry | HeldBy.Push | HeldBy.Mouth);
    public bool isMoveing => Is(HeldBy.Dash);

    /// <summary>Whether another unit has swallowed it, so that others can't find it.</summary>
    public bool isSwallowed => Is(HeldBy.Mouth);
    public bool isExplosion => doing == Doing.Bursts;

    /// <summary>Whether it is dying, and whether its death is over.</summary>
    public (bool isDie, bool isPlayHitFinish) dieInfo => (doing >= Doing.Bursts, doing == Doing.Lies);
}
