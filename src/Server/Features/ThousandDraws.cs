using Starstack.Tables;
using Route = Starstack.Tables.Protocol.ThousandDrawGetInfo;

namespace Starstack.Server;

/// <summary>Tickets for progress in the campaign.</summary>
sealed class ThousandDraws : Feature
{
    /// <summary>The step of the ladder that comes next.</summary>
    public int next;

    IReadOnlyList<thousand_draw> Ladder => Tables.All<thousand_draw>();

    protected override void Begin() => next = Ladder.FirstOrDefault()?.id ?? 0;

    [Handles(Route.proto_mod, Route.proto_c2s_thousand_draw_get_info)]
    ThousandDrawInfo Info() => new() { next_reward_id = next };

    /// <summary>Pays all steps that are due, at once.</summary>
    [Handles(Route.proto_mod, Route.proto_c2s_thousand_draw_collect_reward)]
    void Collect()
    {
        var due = CampaignGifts.Due(Ladder, next, Player.Get<Campaign>().highest);
        Refuse.Unless(due.Count > 0, Refusal.Locked);
        next = CampaignGifts.Next(Ladder, due);
        Player.Give([CampaignGifts.Sum(due)], SourceType.ThousandDraws);
    }
}
