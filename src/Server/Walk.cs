using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Where a run of the expedition stands; the game knows the numbers.</summary>
enum WalkState { AtHome = 0, Ready = 1, Resting = 2, Meeting = 3, Over = 4 }

/// <summary>One run of the expedition.</summary>
sealed class Walk
{
    public WalkState state;
    public int round, lineUp, starsLeft;
    public List<HeroPositionsInfo> heroes = [];

    /// <summary>All that was met, the last perhaps without an answer yet.</summary>
    public List<event_handle_log_obj> diary = [];

    /// <summary>What witches have cooked; it works until the end.</summary>
    public List<int> soups = [];
}
