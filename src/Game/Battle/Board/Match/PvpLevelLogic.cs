using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A match: two line-ups of equal stars fight by themselves until one is beaten. The player loses if time runs out.</summary>
public sealed class PvpLevelLogic : OneFightReferee
{
    // Rows of sundry
    const int StarsOfAll = 381, TimeLimit = 385;

    readonly RivalHeroes rivals;

    /// <summary>Called once with the result.</summary>
    readonly Action<levelResult> decided;

    float ownHealth, rivalHealth;

    public PvpLevelLogic(HeroFightQueueObj rivals, Action<levelResult> decided) =>
        (this.rivals, this.decided) = (new(TableSet.Current, rivals), decided);

    /// <summary>How many stars each cat has.</summary>
    public static int Stars => sundry.Number(StarsOfAll, 1);

    static int Seconds => sundry.Number(TimeLimit, 100);

    /// <summary>Seconds left, counted from when the player starts the match.</summary>
    public int SecondsLeft { get; private set; } = Seconds;

    public override HeroAttributes StrengthOf(int hero) => new(rivals, hero);

    /// <summary>Puts both line-ups on the board: each hero with its place, from 0.</summary>
    public void Place(IReadOnlyDictionary<int, int> own, IReadOnlyDictionary<int, int> others)
    {
        foreach (var (hero, place) in others) PutOnBoard(hero, AreaManager.instance.GetEnemyLandId(place), CampType.Enemy);
        foreach (var (hero, place) in own) PutOnBoard(hero, PvpReadyArea.GetMapTile(place), CampType.Player);
        (ownHealth, rivalHealth) = (Health(CampType.Player), Health(CampType.Enemy));

        void PutOnBoard(int hero, int landId, CampType camp)
        {
            if (cat.Get(hero) is { } row && landId != -1) GameCatManager.instance.Place(row, Stars, landId, camp);
        }
    }

    /// <summary>Starts the match, unless the player has already given up and the server hasn't answered yet.</summary>
    public void Start()
    {
        if (isRoundEnd) return;
        Fight.Current.SetOut();
        GameTimerManager.instance.DoTimer(1, Count);
    }

    /// <summary>Counts real time, pauses included. It stops only while the player reads that the connection is lost.</summary>
    void Count(float _)
    {
        if (isRoundEnd || PvpLevelManager.Match != this) return;
        if (!GameUIManager.isVisible(UIModule.NetworkErrorPanel)) SecondsLeft--;
        if (SecondsLeft > 0) GameTimerManager.instance.DoTimer(1, Count);
        else Decide(levelResult.EnemyWin);
    }

    /// <summary>How much of a side's health is left, from 0 to 1.</summary>
    public float HealthShare(CampType camp) => Health(camp) / Math.Max(1, camp == CampType.Player ? ownHealth : rivalHealth);

    static float Health(CampType camp) =>
        GameCatManager.instance.GetCampEntitys(camp, isSame: true).Sum(cat => Math.Max(0, cat.entityInfo.baseAtrribute.hp));

    public override void GiveUp() => Decide(levelResult.EnemyWin);

    protected override void OnDecided(levelResult result)
    {
        EventName.PvpLvlRoundEnd.Raise(result);
        EventName.PvpTimeOut.Raise();
        GameCatManager.instance.OnPvpTimeOut();
        decided(result);
    }
}
