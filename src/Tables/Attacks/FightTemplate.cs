using System.Numerics;
using System.Text.Json.Serialization;

namespace Starstack.Tables;

/// <summary>
/// How a figure's attacks look and when they hit: a file in "config/atkData" for the first star step, and one with "_2" to
/// "_4" after its name for each further step that looks different. Times are in milliseconds, lengths in world units.
/// Art is given by the name of its figure. An attack's art is drawn over all units if its layerOrder is above 0, otherwise
/// below them.
/// </summary>
public sealed partial class FightTemplate
{
    public int Id; // unused

    // The normal attack: first what flies or swings, then what is seen where it lands.
    public int atkType; // 0 a blow, 1 and 2 a shot, 3 a chain, 4 a sweep over the board, which takes its looks from the big skill
    public atkActionEffectInfo? atkActionEffectInfo; // blows
    public string? atk_1;
    public float atk_delayTime;
    public Vector3 atkScale; // 0 means the single number below it
    public float atk_scale = 1;
    public Vector3 atk_offset; // mirrored if the attacker faces left, except for shots
    public int atk_layerOrder;
    public bool isAtkTargetPos; // blows: at the target, not at the attacker
    public bool isAtkAngleChange = true; // points at the target
    public bool isAtkInverted; // mirrored by atkInvertScale if the attacker faces left
    public Vector3 atkInvertScale = Vector3.One;
    public int isAtkFollow; // unused
    public MovingImpact[] atk_movingImpactList = []; // the attacker's own dashes, one after the other
    public MultipleDamageInfo? atkMultipleDamageInfo;
    public SummonInfo? atkSummonInfo;
    public LockIndicator? lockIndicator;
    public string? atk_hit_1;
    public float atk_hit_delayTime;
    public Vector3 atkHitScale;
    public float atk_hit_scale = 1;
    public Vector3 atk_hit_offset;
    public int atk_hit_layerOrder;
    public bool isAtkHitPosFromSelf; // at the attacker
    public bool isAtkHitInverted;
    public Vector3 atkHitInvertScale = Vector3.One;
    public int isAtkHitFollow; // unused
    public MultipleDamageInfo? hitMultipleDamageInfo;
    public HitInfo? atkHitInfo;

    // Its shots
    public int atk_speed; // hundredths of a unit a second
    public float atk_parabola_height; // how high it rises over both ends; 0 flies straight
    public bool isAtkLookAtTarget; // turns along its arc
    public float atk_hit_distance_offset; // ends this far before its target
    public int AtkMoveDuration; // above 0 it flies on for this long, through all in its way
    public int atkPenetrateCount; // skill editor only; otherwise the skill's row has it
    public bool isEndAtkEffect = true; // ends at the last target it may go through
    public float atkDamageInterval; // how long it can't hit the same target again

    // Its chains and sweeps
    public float atkLinkDistance = 1;
    public FullScreenAtk? fullScreenAtk;

    // The big skill, in the same order
    public int skillType;
    public atkActionEffectInfo? skillActionEffectInfo; // unused
    public string? skill_1;
    public float skill_delayTime;
    public Vector3 skillScale;
    public float skill_scale = 1;
    public Vector3 skill_offset;
    public int skill_layerOrder;
    public bool isSkillTargetPos;
    public bool isSkillAngleChange = true;
    public bool isSkillInverted;
    public Vector3 SkillInvertScale = Vector3.One;
    public int isSkillFollow; // 1: stays on its target, and so do hits along its dashes and sweeps
    public MovingImpact[] skill_movingImpactList = [];
    public MultipleDamageInfo? skillMultipleDamageInfo;
    public SummonInfo? skillSummonInfo;
    public LockIndicator? skillLockIndicator;
    public SpecialBehavior? specialBehaviorInfo;
    public int MaxSkillEmptyHitCount; // blows shown on empty tiles
    public string? skill_hit_1;
    public float skill_hit_delayTime;
    public Vector3 skillHitScale;
    public float skill_hit_scale = 1;
    public Vector3 skill_hit_offset;
    public int skill_hit_layerOrder;
    public bool isSkillHitPosFromSelf;
    public bool isSkillHitInverted;
    public Vector3 SkillHitInvertScale = Vector3.One;
    public int isSkillHitFollow; // 1: stays on its target, and so do hits along normal dashes
    public int skillHitOnly = 1; // 1: a blow is seen on the first target only, a shot ends at its first hit
    public MultipleDamageInfo? skillHitMultipleDamageInfo; // also for hits along normal dashes and sweeps
    public HitInfo? skillHitInfo;

    public int skill_speed;
    public float skill_parabola_height;
    public bool isSkillLookAtTarget;
    public float skill_hit_distance_offset;
    public int skillMoveDuration;
    public int skillPenetrateCount; // skill editor only
    public bool isEndSkillEffect = true;
    public float skillDamageInterval;
    public int skillOnly = 1; // 1: a single shot, however many are aimed at; also for normal attacks

    public float skillLinkDistance = 1;
    public FullScreenAtk? fullScreenSkill;

    // When the figure itself is hit, and when it falls
    public float damage_delayTime; // how much later it feels a blow
    public Vector3 damage_offset; // of the damage number
    public string? dieName; // unused, like the rest: fights show die_res of character_resoure
    public Vector3 dieScale;
    public float die_scale = 1;
    public Vector3 die_offset;
    public float die_delayTime;

    // What is seen of the buffs that it puts on others
    public buffEffectData[] buffEffectList = [];
    public buffEffectData[] atkbuffEffectList = []; // skill editor only
    public BuffFormatInfo[] atkbuffs = []; // unused
    public BuffFormatInfo[] buffs = []; // unused

    /// <summary>The name of a model's files. Monsters of all chapters attack like the first of their kind.</summary>
    public static string FileOf(int model, bool isHero)
    {
        var name = $"{model}";
        return isHero || name.Length < 4 ? name : $"{name[..4]}1";
    }

    /// <summary>The look of a buff that its attacks put on a unit.</summary>
    public buffEffectData? GetBuffEffect(int buffId) => buffEffectList.FirstOrDefault(shown => shown.buffId == buffId);

    /// <summary>Milliseconds that a buff lasts in the skill editor; null if it isn't listed: then the buff's row says how long.</summary>
    public int? GetEditorDuration(int buffId) =>
        (buffEffectList.Length > 0 ? buffEffectList : atkbuffEffectList).LastOrDefault(shown => shown.buffId == buffId)?.duration;

    /// <summary>All that it shows.</summary>
    [JsonIgnore]
    public IEnumerable<string> Art =>
        new[] { atk_1, atk_hit_1, skill_1, skill_hit_1, atkSummonInfo?.summonName, skillSummonInfo?.summonName, dieName }
            .Concat(buffEffectList.Concat(atkbuffEffectList).Select(shown => shown.buffName))
                .Where(name => name?.Length > 0).OfType<string>();

    AttackLook? attack, skill;

    /// <summary>What its normal attack looks like, or its big skill.</summary>
    public AttackLook Look(bool isSkill) => isSkill ? skill ??= AttackLook.OfSkill(this) : attack ??= AttackLook.OfAttack(this);
}
