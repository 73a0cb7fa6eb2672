using System.Numerics;

namespace Starstack.Tables;

/// <summary>How an attack reaches its targets.</summary>
public enum AttackKind { Blow = 0, Shot = 1, Throw = 2, Chain = 3, Sweep = 4 }

/// <summary>
/// One of the two attacks of a <see cref="FightTemplate"/>, whose fields explain each value. Times are in seconds
/// here, but in milliseconds inside objects such as <see cref="Repeats"/>.
/// </summary>
public sealed record AttackLook
{
    public AttackKind Kind { get; private init; }

    // What swings or flies
    public string Art { get; private init; } = "";
    public float Delay { get; private init; }
    public Vector3 Scale { get; private init; }
    public Vector3 Offset { get; private init; }
    public int Order { get; private init; }
    public bool IsAtTarget { get; private init; }
    public bool IsTurned { get; private init; }

    /// <summary>What its scale is multiplied by when the attacker faces left.</summary>
    public Vector3 Mirror { get; private init; }
    public bool IsFollowing { get; private init; }
    public MovingImpact[] Dashes { get; private init; } = [];

    /// <summary>Whether the picture begins before the blow lands, at a key frame of its own.</summary>
    public bool HasSwing { get; private init; }
    public MultipleDamageInfo? Repeats { get; private init; }

    // What is seen where it lands
    public string HitArt { get; private init; } = "";
    public float HitDelay { get; private init; }
    public Vector3 HitScale { get; private init; }
    public Vector3 HitOffset { get; private init; }
    public int HitOrder { get; private init; }
    public bool IsHitAtAttacker { get; private init; }
    public Vector3 HitMirror { get; private init; }
    public bool IsHitFollowing { get; private init; }

    /// <summary>Whether a blow's hit is seen on the first target only, and a shot ends at its first hit.</summary>
    public bool IsHitOnce { get; private init; }
    public MultipleDamageInfo? HitRepeats { get; private init; }
    public HitInfo? Flash { get; private init; }

    // Hits that come one by one, along a dash or a sweep
    public bool IsStageFollowing { get; private init; }
    public MultipleDamageInfo? StageRepeats { get; private init; }

    // Shots
    public int Speed { get; private init; }
    public float Height { get; private init; }
    public bool IsTurnedAlongArc { get; private init; }
    public float Short { get; private init; }
    public float MoveTime { get; private init; }
    public bool EndsAtLimit { get; private init; }

    /// <summary>How many targets a shot goes through in the skill editor; otherwise the skill's row says so.</summary>
    public int EditorPenetrateCount { get; private init; }
    public float HitAgainAfter { get; private init; }
    public bool IsSingleShot { get; private init; }

    public float LinkDistance { get; private init; }
    public FullScreenAtk? Pattern { get; private init; }
    public int EmptyHits { get; private init; }
    public SummonInfo? Summons { get; private init; }
    public LockIndicator? Marker { get; private init; }

    internal static AttackLook OfAttack(FightTemplate from) => from.atkType == (int)AttackKind.Sweep
        ? OfSkill(from) with
        {
            Kind = AttackKind.Sweep,
            Pattern = from.fullScreenAtk,
            Repeats = from.atkMultipleDamageInfo,
            HitRepeats = from.hitMultipleDamageInfo,
            Flash = from.atkHitInfo,
            Marker = from.lockIndicator,
            Summons = from.atkSummonInfo,
        }
        : new()
        {
            Kind = (AttackKind)from.atkType, Art = from.atk_1 ?? "", Delay = Seconds(from.atk_delayTime),
            Scale = FightTemplate.Size(from.atkScale, from.atk_scale), Offset = from.atk_offset,
            Order = from.atk_layerOrder, IsAtTarget = from.isAtkTargetPos, IsTurned = from.isAtkAngleChange,
            Mirror = Factor(from.isAtkInverted, from.atkInvertScale),
            Dashes = from.atk_movingImpactList, HasSwing = from.atkActionEffectInfo?.atkActionEffect == 1,
            Repeats = from.atkMultipleDamageInfo,
            HitArt = from.atk_hit_1 ?? "", HitDelay = Seconds(from.atk_hit_delayTime),
            HitScale = FightTemplate.Size(from.atkHitScale, from.atk_hit_scale), HitOffset = from.atk_hit_offset,
            HitOrder = from.atk_hit_layerOrder, IsHitAtAttacker = from.isAtkHitPosFromSelf,
            HitMirror = Factor(from.isAtkHitInverted, from.atkHitInvertScale),
            HitRepeats = from.hitMultipleDamageInfo, Flash = from.atkHitInfo, IsStageFollowing = from.isSkillHitFollow == 1,
            StageRepeats = from.skillHitMultipleDamageInfo,
            Speed = from.atk_speed, Height = from.atk_parabola_height, IsTurnedAlongArc = from.isAtkLookAtTarget,
            Short = from.atk_hit_distance_offset,
            MoveTime = Seconds(from.AtkMoveDuration), EndsAtLimit = from.isEndAtkEffect, EditorPenetrateCount = from.atkPenetrateCount,
            HitAgainAfter = Seconds(from.atkDamageInterval), IsSingleShot = from.skillOnly == 1,
            LinkDistance = from.atkLinkDistance, Summons = from.atkSummonInfo, Marker = from.lockIndicator,
        };

    internal static AttackLook OfSkill(FightTemplate from) => new()
    {
        Kind = (AttackKind)from.skillType, Art = from.skill_1 ?? "", Delay = Seconds(from.skill_delayTime),
        Scale = FightTemplate.Size(from.skillScale, from.skill_scale), Offset = from.skill_offset,
        Order = from.skill_layerOrder, IsAtTarget = from.isSkillTargetPos, IsTurned = from.isSkillAngleChange,
        Mirror = Factor(from.isSkillInverted, from.SkillInvertScale),
        IsFollowing = from.isSkillFollow == 1, Dashes = from.skill_movingImpactList, HasSwing = true,
        Repeats = from.skillMultipleDamageInfo,
        HitArt = from.skill_hit_1 ?? "", HitDelay = Seconds(from.skill_hit_delayTime),
        HitScale = FightTemplate.Size(from.skillHitScale, from.skill_hit_scale), HitOffset = from.skill_hit_offset,
        HitOrder = from.skill_hit_layerOrder, IsHitAtAttacker = from.isSkillHitPosFromSelf,
        HitMirror = Factor(from.isSkillHitInverted, from.SkillHitInvertScale),
        IsHitFollowing = from.isSkillHitFollow == 1, IsHitOnce = from.skillHitOnly == 1, HitRepeats = from.skillHitMultipleDamageInfo,
        Flash = from.skillHitInfo,
        IsStageFollowing = from.isSkillFollow == 1, StageRepeats = from.skillHitMultipleDamageInfo,
        Speed = from.skill_speed, Height = from.skill_parabola_height, IsTurnedAlongArc = from.isSkillLookAtTarget,
        Short = from.skill_hit_distance_offset,
        MoveTime = Seconds(from.skillMoveDuration), EndsAtLimit = from.isEndSkillEffect, EditorPenetrateCount = from.skillPenetrateCount,
        HitAgainAfter = Seconds(from.skillDamageInterval), IsSingleShot = from.skillOnly == 1,
        LinkDistance = from.skillLinkDistance, Pattern = from.fullScreenSkill, EmptyHits = from.MaxSkillEmptyHitCount,
        Summons = from.skillSummonInfo, Marker = from.skillLockIndicator,
    };

    static float Seconds(float milliseconds) => milliseconds * 0.001f;

    static Vector3 Factor(bool isInverted, Vector3 scale) => isInverted ? scale : Vector3.One;
}
