namespace Starstack.Game;

/// <summary>What a unit does by itself.</summary>
public enum Doing
{
    /// <summary>It stands, looks around or walks, and can begin anything.</summary>
    Free,

    /// <summary>It makes a normal attack, or uses its big skill, which may have it leap about.</summary>
    Attacks, Casts, Leaps,

    /// <summary>It goes off with its own skill; it falls; it has fallen. Only the next round brings it back.</summary>
    Bursts, Falls, Lies,
}

/// <summary>What holds a unit, besides the stuns that it wears. Several may at once, and each lets it go by itself.</summary>
[Flags]
public enum HeldBy
{
    Nobody = 0,

    /// <summary>Its own attack or skill, until that is over: it begins no other.</summary>
    Skill = 1,

    /// <summary>Its dash to whom it strikes.</summary>
    Dash = 2,

    /// <summary>It is only just coming.</summary>
    Entry = 4,

    /// <summary>It runs into another cat, to be one with it.</summary>
    Merge = 8,

    /// <summary>Somebody has pushed or pulled it, and it flies.</summary>
    Push = 16,

    /// <summary>Somebody has it in his mouth.</summary>
    Mouth = 32,

    /// <summary>A buff that has it begin nothing of its own.</summary>
    Silence = 64,
}

/// <summary>
/// What the unit does, and what holds it: <see cref="Doing"/>, <see cref="HeldBy"/>, and for a lasting skill its end. All else
/// that others ask is read off them.
/// </summary>
public sealed partial class EntityInfo
{
    public Doing doing { get; private set; }

    /// <summary>Changed by <see cref="Entity.Hold"/> and <see cref="Entity.LetGo"/>.</summary>
    public HeldBy heldBy;

    /// <summary>When its lasting skill is over; until then its figure makes one movement again and again.</summary>
    public double lastsUntil;

    /// <summary>It goes on to something else. Nobody is free before his skill is over, and for the dying there is no way back.</summary>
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

    /// <summary>Its figure goes on with what it does, and doesn't fall back to idling.</summary>
    public bool isLockState => isAttacking || isDurationAnimation;
    public bool isDurationAnimation => Fight.Current.Time < lastsUntil;

    /// <summary>It neither acts nor looks for targets, whatever it has begun before.</summary>
    public bool isBeControl => Is(~HeldBy.Skill);

    /// <summary>It is on a way that nobody may push it from.</summary>
    public bool isSkillMoveControl => doing == Doing.Leaps || Is(HeldBy.Entry | HeldBy.Push | HeldBy.Mouth);
    public bool isMoveing => Is(HeldBy.Dash);

    /// <summary>Nobody else finds it.</summary>
    public bool isSwallowed => Is(HeldBy.Mouth);
    public bool isExplosion => doing == Doing.Bursts;

    /// <summary>Whether it is dying, and whether its death is over.</summary>
    public (bool isDie, bool isPlayHitFinish) dieInfo => (doing >= Doing.Bursts, doing == Doing.Lies);
}
