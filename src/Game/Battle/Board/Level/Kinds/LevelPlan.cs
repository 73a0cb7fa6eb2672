using Starstack.Tables;

namespace Starstack.Game;

/// <summary>An offer before a round.</summary>
/// <param name="eventId">Which offer: 1 to 4.</param>
/// <param name="paramValue">The row of what is offered.</param>
public sealed record levelRandomEvent(int roundIndex, int eventId, int paramValue)
{
    /// <summary>Draws the items, so that a player who comes back to the offer finds the same.</summary>
    public int Seed { get; init; }

    /// <summary>Items that the player has already bought.</summary>
    public List<int> Sold { get; init; } = [];
}

/// <summary>
/// One level, and all that is special to its kind: each kind is a class that overrides what differs. Ask the plan what a level
/// is called, what it costs, how it is reported and what follows it. Rounds count from 0.
/// </summary>
public abstract class LevelPlan(LevelType kind, int id)
{
    const int Enter = 2046, Leave = 2089, Wave = 2022, NextLevel = 7004;

    /// <summary>The kind of offer that is free gear and help.</summary>
    public const int Quartermaster = 1;

    public static LevelPlan Of(LevelType kind, int id) => kind switch
    {
        LevelType.dailyCopy => new CopyPlan(id),
        LevelType.tower => new FloorPlan(id),
        LevelType.temple => new TrialPlan(id),
        LevelType.expedition => new WalkPlan(id),
        LevelType.pvp => new MatchPlan(id),
        LevelType.level => new CampaignPlan(id),
        _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, "no such kind of level"),
    };

    public LevelType Kind => kind;
    public int Id => id;

    // What it consists of
    /// <summary>The row of its board.</summary>
    public int Map { get; protected init; }

    /// <summary>How many rounds may be lost; the last one ends it.</summary>
    public int Hearts { get; protected init; }

    /// <summary>How often the player can be revived after that.</summary>
    public int Revivals { get; protected init; }

    /// <summary>How long a round may take; 0 for no limit.</summary>
    public int Seconds { get; protected init; }

    /// <summary>The layout of each round.</summary>
    public int[] Rounds { get; protected init; } = [];

    /// <summary>[round, coins]: what each brings.</summary>
    public int[][] Coins { get; protected init; } = [];

    /// <summary>[round, kind, its row]: offers before rounds.</summary>
    public int[][] Events { get; protected init; } = [];

    protected static int[] Layouts(int[][] rounds) => [.. rounds.Select(round => round.At(1))];

    public int CoinsOf(int round) => Coins.FirstOrDefault(coins => coins.At(0) == round).At(1);

    public levelRandomEvent? EventOf(int round) =>
        Events.FirstOrDefault(row => row.At(0) == round) is { } found ? new(round, found.At(1), found.At(2)) : null;

    /// <summary>The level of a quartermaster's supplies here.</summary>
    public virtual int Supplies => 1;

    /// <summary>The boss of the last round, if there is one.</summary>
    public monster? Boss => LevelInfo.Get(Rounds.LastOrDefault())?.levelGridList
        .Where(entry => entry.type == (int)LevelObjectType.Enemy).Select(entry => monster.Get(entry.id))
        .FirstOrDefault(row => row?.type == monster.Boss);

    // How it is played
    /// <summary>Whether it has lessons and stories, a card that introduces it, and an entrance of its own for its boss.</summary>
    public virtual bool TellsStory => false;

    /// <summary>Whether the temple's blessings add gear and a cat at its beginning, and coins on the way.</summary>
    public virtual bool HasBlessings => false;

    /// <summary>Whether monsters drop the coins for the next round; otherwise each round brings its own.</summary>
    public virtual bool MonstersPay => false;

    /// <summary>
    /// Whether there is a shelf, and cats are called and merged; otherwise the whole line-up falls from the sky, and the
    /// view stays on the fight.
    /// </summary>
    public virtual bool HasShelf => true;

    /// <summary>Whether its rounds are waves of one long fight, and the server says who has won.</summary>
    public virtual bool IsOneFight => false;

    /// <summary>Whether it is won by holding out until time is up.</summary>
    public virtual bool HoldsOut => false;

    /// <summary>Extra stars of its monsters.</summary>
    public virtual int AddedStars => 0;

    /// <summary>The extra damage of a camp's cats here, as a fraction.</summary>
    public virtual float AddedDamage(int camp) => 0;

    // What players read
    /// <summary>What it is called on the screens around it.</summary>
    public abstract string Title { get; }

    /// <summary>The same where there is room for all of it.</summary>
    public virtual string LongTitle => Title;

    /// <summary>The same above the board.</summary>
    public virtual string ShortTitle => Title;

    /// <summary>Whether the bar above the board shows its rounds side by side, and whether a card tells about each.</summary>
    public virtual bool ShowsRounds => true;
    public virtual bool DescribesRounds => true;

    /// <summary>The round in play from 1, and how many there are; 0 where they don't count.</summary>
    public virtual (int Round, int All) Progress => (Levels.finishRoundId + 1, Rounds.Length);

    /// <summary>The text that names a round by its number.</summary>
    public virtual int RoundName => Wave;

    /// <summary>The label of the button that leads out of it.</summary>
    public virtual string WayOut => Text(Leave);

    // What it costs and brings
    /// <summary>What another fight costs.</summary>
    public virtual LevelFare Fare => new(0, 0);

    /// <summary>The experience that each hero of the line-up gains.</summary>
    public virtual int HeroExperience => 0;

    /// <summary>What there is to win. This is only shown: the server pays it.</summary>
    public abstract IEnumerable<itemInfo> Prizes { get; }

    /// <summary>What the server has given for it: for the first victory, and for each.</summary>
    public virtual (List<itemInfo> First, List<itemInfo> Always) Won =>
        (Levels.firstPassLevelRewards, GameHelp.MergeRewards(Levels.levelRewards));

    // What comes after it
    /// <summary>Notes what the player has reached when it is won, before that is reported.</summary>
    public virtual void OnWon() { }

    /// <summary>Tells the server how it went, unless it already knows.</summary>
    public virtual void Report() { }

    /// <summary>Prepares what comes next, once it is won and reported.</summary>
    public virtual void LookAhead() { }

    /// <summary>Its name in the operator's statistics.</summary>
    public virtual string Tag => $"{kind}_{id}";

    /// <summary>The level after it; itself if there is none.</summary>
    public virtual int Next => id;

    /// <summary>The label of the button that leads to the level after it.</summary>
    public virtual string NextWord => Text(Next == id ? Enter : NextLevel);

    /// <summary>Leads to the level after it.</summary>
    public virtual void EnterNext() => LevelManager.Instance.EnterLevel(kind, Next);

    /// <summary>Whether the player may fight on at once; else they come home first.</summary>
    public virtual bool FightsOn => true;

    /// <summary>Whether the player enters it from the page of side modes, and returns there; otherwise from home.</summary>
    public virtual bool IsSideMode => true;

    /// <summary>The screens of its own that the player returns to, one above the other.</summary>
    public virtual ScreenName[] From => [];
}
