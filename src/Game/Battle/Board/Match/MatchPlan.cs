using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A match in the arena's ring.</summary>
public sealed class MatchPlan(int id) : LevelPlan(LevelType.pvp, id)
{
    const int Ring = 7701;

    public override string Title => Text(Ring);
    public override (int Round, int All) Progress => default;
    public override IEnumerable<itemInfo> Prizes => [ArenaMatches.Pay(won: true)];
    public override ScreenName[] From => [UIModule.MainArenaPanel];
}
