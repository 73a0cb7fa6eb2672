using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The arena as the server last told it.</summary>
public sealed class PvpParam
{
    /// <summary>Where the heroes stand, by their cells: the player's own, and those of the opponent looked at last.</summary>
    public Dictionary<int, int> HeroCellPosDictionary = [], EnemyCellPosDictionary = [];

    public NetArenaInfo NetArenaInfo = new();
    public NetArenaRankInfo NetArenaRankInfo = new();
    public NetArenaFightListInfo NetArenaFightListInfo = new();
    public NetArenaPassFightInfo NetArenaChallengeInfo = new();
    public NetArenaFightRoleInfo NetArenaFightRoleInfo = new();

    /// <summary>When the info came: the season's time counts down from there.</summary>
    public float ArenaStartRealtimeSinceStartup;

    /// <summary>Who is being fought.</summary>
    public long defRoleId;

    /// <summary>Rewards that a pop-up still has to show.</summary>
    public readonly List<int> ServerArenaCollectChallengeShowRewardList = [], ServerArenaCollectTierShowRewardList = [];
}
