using System.Numerics;

namespace Starstack.Tables;

/// <summary>For tools that try out attacks and write their files; fights only read them.</summary>
public sealed partial class FightTemplate
{
    /// <summary>Fields that nothing here changes, those for the skill editor only, unread ones, and marks on targets.</summary>
    static readonly string[] Fixed = [nameof(isAtkFollow), nameof(isAtkHitFollow), nameof(atkLinkDistance)],
        EditorOnly = [nameof(atkPenetrateCount), nameof(skillPenetrateCount)], Unread = [nameof(atkbuffs), nameof(buffs)],
        Marks = [nameof(lockIndicator), nameof(skillLockIndicator)];

    /// <summary>Makes this a working copy of another template, to be tried out.</summary>
    /// <param name="isKnown">Whether art of this name exists; if not, nothing is shown.</param>
    public void Reset(FightTemplate source, Func<string, bool> isKnown)
    {
        Take(source, [.. Fixed, .. EditorOnly, .. Marks, nameof(atk_hit_scale), nameof(skill_scale)]);
        if (lockIndicator != null) lockIndicator.styleId = source.lockIndicator?.styleId ?? 0;
        if (skillLockIndicator != null) skillLockIndicator.styleId = source.skillLockIndicator?.styleId ?? 0;
        (atkScale, atkHitScale, dieScale) = (Size(source.atkScale, source.atk_scale), Size(source.atkHitScale, source.atk_hit_scale),
            Size(source.dieScale, source.die_scale));
        (skillScale, skillHitScale) = (Size(source.skillScale, source.skill_scale), Size(source.skillHitScale, source.skill_hit_scale));
        (atk_1, atk_hit_1, skill_1, skill_hit_1, dieName) =
            (Known(source.atk_1), Known(source.atk_hit_1), Known(source.skill_1), Known(source.skill_hit_1), Known(source.dieName));
        (atk_movingImpactList, skill_movingImpactList) = (First(source.atk_movingImpactList), First(source.skill_movingImpactList));
        (atkSummonInfo, skillSummonInfo) = (Summons(source.atkSummonInfo), Summons(source.skillSummonInfo));
        (atkbuffEffectList, buffEffectList) = (source.GetAtkBuffList(isKnown), source.GetBuffList(isKnown));

        string? Known(string? name) => name?.Length > 0 && isKnown(name) ? name : null;
        SummonInfo? Summons(SummonInfo? from) =>
            from == null ? null
            : Known(from.summonName) == null ? new SummonInfo { layerOrder = 1 }
            : Copy(from);
    }

    /// <summary>Working copies of how its buffs look, with buffCondition and duration from their rows.</summary>
    public buffEffectData[] GetAtkBuffList(Func<string, bool> isKnown) => Try(atkbuffEffectList, isKnown);

    /// <inheritdoc cref="GetAtkBuffList"/>
    public buffEffectData[] GetBuffList(Func<string, bool> isKnown) => Try(buffEffectList, isKnown);

    static buffEffectData[] Try(buffEffectData[] list, Func<string, bool> isKnown) => Array.ConvertAll(list, from =>
    {
        var (shown, row) = (Copy(from), buff.Get(from.buffId));
        (shown.buffCondition, shown.duration, shown.knockDownInfoList) = (row?.buff_condition ?? 0, row?.duration.At(0) ?? 0, []);
        if (!isKnown(from.buffName)) shown.buffName = "";
        return shown;
    });

    /// <summary>Makes a copy with only what belongs in a file.</summary>
    /// <param name="isSave">For the game; otherwise also with what only tools read.</param>
    public FightTemplate ToJson(bool isSave)
    {
        var file = new FightTemplate();
        file.Take(this, [.. Fixed, .. Unread]);
        (file.atkHitScale, file.skillScale, file.skillHitScale) =
            (Size(atkHitScale, atk_hit_scale), Size(skillScale, skill_scale), Size(skillHitScale, skill_hit_scale));
        (file.atk_movingImpactList, file.skill_movingImpactList) = (First(atk_movingImpactList), First(skill_movingImpactList));
        (file.atkSummonInfo, file.skillSummonInfo) = (Written(atkSummonInfo), Written(skillSummonInfo));
        (file.lockIndicator, file.skillLockIndicator) = (Marked(lockIndicator), Marked(skillLockIndicator));
        (file.atkHitInfo, file.skillHitInfo) = (Copy(atkHitInfo ?? new()), Copy(skillHitInfo ?? new()));
        (file.atkbuffEffectList, file.buffEffectList) = (ToAtkBuffEffectList(isSave), ToBuffEffectList(isSave));
        return file;

        static SummonInfo? Written(SummonInfo? from) => from?.summonName.Length > 0 ? Copy(from) : null;
        static LockIndicator? Marked(LockIndicator? from) => from?.styleId > 0 ? Copy(from) : null;
    }

    /// <summary>How buffs look, as written to a file.</summary>
    public buffEffectData[] ToAtkBuffEffectList(bool isSave) => Write(atkbuffEffectList, isSave);

    /// <inheritdoc cref="ToAtkBuffEffectList"/>
    public buffEffectData[] ToBuffEffectList(bool isSave) => Write(buffEffectList, isSave);

    static buffEffectData[] Write(buffEffectData[] list, bool isSave) => Array.ConvertAll(list, from =>
    {
        var shown = Copy(from);
        shown.knockDownInfoList = isSave ? [] : First(from.knockDownInfoList);
        if (isSave) shown.buffCondition = shown.duration = 0;
        return shown;
    });

    /// <summary>Clears the template, to begin a new one.</summary>
    public void OnClear()
    {
        Take(new FightTemplate(), [.. Fixed, .. EditorOnly, .. Unread, nameof(Id), nameof(skillScale), nameof(skillHitScale), .. Marks]);
        atk_delayTime = atk_hit_delayTime = skill_delayTime = skill_hit_delayTime = 400;
        atk_speed = skill_speed = 300;
        atkScale = atkHitScale = dieScale = Vector3.One;
        atkInvertScale = atkHitInvertScale = SkillInvertScale = SkillHitInvertScale = default;
        atk_layerOrder = atk_hit_layerOrder = skill_layerOrder = skill_hit_layerOrder = 1;
        (atkHitInfo, skillHitInfo) = (new(), new());
    }

    /// <summary>Copies all fields of another template but some.</summary>
    void Take(FightTemplate from, string[] except)
    {
        foreach (var field in typeof(FightTemplate).GetFields())
            if (!except.Contains(field.Name)) field.SetValue(this, field.GetValue(from));
        attack = skill = null;
    }

    /// <summary>The scale along each axis. If there is none, the single number counts for all axes.</summary>
    internal static Vector3 Size(Vector3 own, float all) => own == default ? new Vector3(all) : own;
    static MovingImpact[] First(MovingImpact[] list) => list.Length > 0 ? [Copy(list[0])] : [];
    static KnockDownInfo[] First(KnockDownInfo[] list) => list.Length > 0 ? [Copy(list[0])] : [];
    static T Copy<T>(T from) where T : class => Json.Read<T>(Json.Write(from));
}
