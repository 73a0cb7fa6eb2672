using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Lists of the best players. No target counts as reached yet.</summary>
sealed class Ranking : Feature
{
    [Handles(Protocol.RankInfo.proto_mod, Protocol.RankInfo.proto_get_target_reward_info)]
    NetRankRewardInfo Targets(SendGetRankRewardInfo ask)
    {
        Tables.Get<rank_total>(ask.rank_id).OrUnknown();
        return new();
    }
}
