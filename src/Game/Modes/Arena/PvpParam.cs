using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The arena as the server last reported it.</summary>
public sealed class PvpParam
{
    /// <summary>The cells of the heroes: the player's own, and those of the opponent last looked at.</summary>
    public Dictionary<int, int> HeroCellPosDictionary = [], EnemyCellPosDictionary = [];

    public NetArenaInfo NetArenaInfo = new();
    public NetArenaRankInfo NetArenaRankInfo = new();
    public NetArenaFightListInfo NetArenaFightListInfo = new();
    public NetArenaFightRoleInfo NetArenaFightRoleInfo = new();

    /// <summary>When the info arrived: the season's time counts down from then.</summary>
    public long receivedAt;

    /// <summary>The opponent being fought.</summary>
    public long defRoleId;

    /// <summary>Seconds until the season ends.</summary>
    public int SeasonLeft => Math.Max(0, NetArenaInfo.season_left_time - (int)(GameHelp.GetCurrentTimeStamp() - receivedAt));

    /// <summary>Whether a box or the reward of a tier can be taken now.</summary>
    public bool IsClaimable(arena_attend_reward box) =>
        NetArenaInfo.challenged_times >= box.number && !NetArenaInfo.collected_challenge_reward_id_list.Contains(box.id);

    /// <inheritdoc cref="IsClaimable(arena_attend_reward)"/>
    public bool IsClaimable(arena_tier tier) =>
        NetArenaInfo.points >= tier.integral && !NetArenaInfo.collected_tie_reward_id_list.Contains(tier.id);

    /// <summary>Whether a tier is still to be reached.</summary>
    public bool IsAhead(arena_tier tier) =>
        NetArenaInfo.points < tier.integral && !NetArenaInfo.collected_tie_reward_id_list.Contains(tier.id);

    /// <summary>
    /// Sends the first line-up into the arena, as that is the one other players meet. Heroes without a place on the board
    /// get one.
    /// </summary>
    public void TakeLineUp()
    {
        HeroQueues.Send(0);
        HeroCellPosDictionary = HeroPositionRule.Place(TableSet.Current, State.fightCatIds, HeroCellPosDictionary, count =>
            Stage.Current.LooksRandom.Range(0, count));
    }
}
