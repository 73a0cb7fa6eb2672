using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The tier of a score in the arena.</summary>
public static partial class GameHelp
{
    public static arena_tier? GetArenaTierPhase(int integral) => GetArenaTierPhases(integral).Tier;

    public static arena_tier? CalArenaStep(int score) => GetArenaTierPhase(score);

    /// <summary>The tier and the next one, which the highest tier lacks.</summary>
    public static (arena_tier? Tier, arena_tier? Next) GetArenaTierPhases(int integral) => ArenaTiers.Of(arena_tier.All, integral);
}
