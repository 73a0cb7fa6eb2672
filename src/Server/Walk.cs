using Starstack.Tables;

namespace Starstack.Server;

/// <summary>How far a run of the expedition is; the game uses the same numbers.</summary>
enum WalkState { AtHome = 0, Ready = 1, Resting = 2, Meeting = 3, Over = 4 }

/// <summary>One run of the expedition.</summary>
sealed class Walk
{
    public WalkState state;
    public int round, lineUp, starsLeft;
    public List<HeroPositionsInfo> heroes = [];

    /// <summary>All events so far; the last may still wait for an answer.</summary>
    public List<event_handle_log_obj> diary = [];

    /// <summary>The soups that witches have cooked. Their effects last until the run ends.</summary>
    public List<int> soups = [];
}
