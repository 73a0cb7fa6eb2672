using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The rank of a score in the arena.</summary>
public static partial class GameHelp
{
    public static arena_tier? GetArenaTierPhase(int integral) => GetArenaTierPhases(integral).Rank;

    public static arena_tier? CalArenaStep(int score) => GetArenaTierPhase(score);

    /// <summary>The rank and the one above it; the highest has none.</summary>
    public static (arena_tier? Rank, arena_tier? Next) GetArenaTierPhases(int integral) => ArenaRanks.Of(arena_tier.All, integral);
}
