using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A walk of the expedition. Who leaves it goes on later from where he was.</summary>
public sealed class WalkPlan(int id) : LevelPlan(LevelType.expedition, id)
{
    const int Walk = 7101, Trail = 7103, Break = 7119;

    static LevelExpeditionParam Run => LevelExpeditionManage.instance.param;
    static expedition? Row => expedition.Get(Run.lv);

    public override string Title => $"{Text(Walk)} {Text(Trail)}{Run.lv}";
    public override (int Round, int All) Progress => (Run.round_id, Row?.round_number ?? 0);
    public override string WayOut => Text(Break);
    public override IEnumerable<itemInfo> Prizes => Row?.reward_content.Select(id => new itemInfo(id, 0)) ?? [];
}
