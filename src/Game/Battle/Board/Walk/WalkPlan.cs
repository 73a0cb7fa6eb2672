using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A walk of the expedition. Players who leave it go on later from where they were.</summary>
public sealed class WalkPlan(int id) : LevelPlan(LevelType.expedition, id)
{
    const int Expedition = 7101, Trail = 7103, Break = 7119, Stop = 7122;

    public override string Title => $"{Text(Expedition)} {Text(Trail)}{Walk.Trail}";
    public override (int Round, int All) Progress => (Walk.round_id, Walk.Rounds);
    public override int RoundName => Stop;
    public override string WayOut => Text(Break);
    public override IEnumerable<itemInfo> Prizes => expedition.Get(Walk.Trail)?.reward_content.Select(id => new itemInfo(id, 0)) ?? [];
}
