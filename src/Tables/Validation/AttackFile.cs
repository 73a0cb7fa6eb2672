namespace Starstack.Tables;

/// <summary>What the rules want to know of a file in "config/atkData": how a figure's attacks look and when they hit.</summary>
/// <param name="atkType">0 a blow, 1 and 2 a shot, 3 a chain, 4 a sweep over the board.</param>
/// <param name="skillOnly">1: a single shot, whoever else is aimed at.</param>
/// <param name="skillMoveDuration">A shot that flies on for so many milliseconds hits all in its way.</param>
sealed record AttackFile(
    int atkType = 0, string? atk_1 = null, string? atk_hit_1 = null, int atk_speed = 0,
    int skillType = 0, string? skill_1 = null, string? skill_hit_1 = null, int skill_speed = 0,
    int skillMoveDuration = 0, float skillDamageInterval = 0, int skillOnly = 1, int skillHitOnly = 1,
    AttackFile.Repeats? skillMultipleDamageInfo = null, AttackFile.Summons? skillSummonInfo = null,
    AttackFile.Look[]? buffEffectList = null, AttackFile.Look[]? atkbuffEffectList = null)
{
    public sealed record Repeats(int castsNum = 0);

    public sealed record Summons(string? summonName = null);

    public sealed record Look(int buffId = 0, string? buffName = null);

    public IEnumerable<string> Art => new[] { atk_1, atk_hit_1, skill_1, skill_hit_1, skillSummonInfo?.summonName }
        .Concat((buffEffectList ?? []).Concat(atkbuffEffectList ?? []).Select(look => look.buffName)).OfType<string>();
}
