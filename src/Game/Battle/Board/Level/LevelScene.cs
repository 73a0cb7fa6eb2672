using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Puts a round's monsters and obstacles on the board, and the cats back in their places.</summary>
public sealed class LevelScene
{
    /// <summary>The extra time for a boss: its warning, then the player's look at it.</summary>
    const double BossPause = 1, BossLook = 0.6;

    /// <summary>With more monsters than this, their arrival sounds softer.</summary>
    const int Crowd = 7;

    readonly List<LevelGridInfo> monsters = [], obstacles = [];
    readonly List<int> waiting = [];
    bool isHaveBoss;

    /// <summary>Whether the round's offers are still to be made: no fight may begin before.</summary>
    public bool HasPendingOffers { get; private set; }

    static LevelLogic Logic => LevelManager.Instance.lvlLogic;

    public void AddEvent() => EventName.CutscenePanelClassClose.Hear(OnInitBoss);

    public void OnInitLvlSceneInfo(LevelInfo layout)
    {
        if (Levels.isGameOver) return;
        HasPendingOffers = true;
        GameEnemyManager.instance.OnClearEntity();
        MapManager.Map.OnReset();
        SetLayout(layout);
        if (State.isResumeLevel && LevelCacheManager.instance.Resume() is { } kept)
        {
            State.SetWorldState(WorldState.Combine);
            kept.RestoreBoard();
        }
        isHaveBoss = Levels.plan.TellsStory && Logic.CheckEndRound() && Levels.plan.Boss != null;
        if (!isHaveBoss) OnInitMonster(isBoss: false);
        // A boss waits until the screen wipe is over.
        else if (!GameUIManager.isVisible(UIModule.CutscenePanel)) OnInitBoss();
        EventName.OnInitLevel.Raise();
    }

    public void SetLayout(LevelInfo? layout)
    {
        monsters.Clear();
        obstacles.Clear();
        foreach (var entry in layout?.levelGridList ?? [])
            if (entry.type == (int)LevelObjectType.Enemy) monsters.Add(entry);
            else obstacles.Add(entry);
    }

    void OnInitBoss()
    {
        if (!isHaveBoss || Levels.isGameOver) return;
        isHaveBoss = false;
        EventName.ShowBossTip.Raise();
        OnInitMonster(isBoss: true);
    }

    /// <summary>
    /// Brings the monsters first; then the cats go back to their places, and the player may arrange them. Only after a
    /// revival are the cats back first.
    /// </summary>
    void OnInitMonster(bool isBoss)
    {
        double more = isBoss ? BossPause : 0;
        OnClearTime();
        Later(GameGlobalVar.levelMonsterDisplayDelay + more, PlaceMonsters);
        Later(GameGlobalVar.levelCatDisplayDelay + more, () =>
        {
            if (State.isRelive) GameCatManager.instance.OnResetCats();
            Later(GameGlobalVar.levelSwitchCameraDelayTime + (isBoss ? BossLook : 0), () =>
            {
                GameCatManager.instance.OnResetCats();
                OnStartCombine();
                Later(GameGlobalVar.levelCameraMoveTime + 0.1, OnTriggerRandomEvent);
            });
        });
    }

    /// <summary>
    /// Begins the player's turn: they see the whole board with its shelf, and arrange cats until they begin the fight.
    /// </summary>
    public static void OnStartCombine()
    {
        State.SetWorldState(WorldState.Combine);
        // Waiting cats take places that were bought meanwhile.
        AreaManager.instance.CheckCombineEmpty();
        EventName.UIStartCombine.Raise();
    }

    void PlaceMonsters()
    {
        AreaManager.instance.ClearObstacles();
        foreach (var entry in obstacles) AreaManager.instance.AddObstacle(entry.id, entry.Tile);
        Fight.Current.Picture.isMaxTen = monsters.Count > Crowd;
        var made = CreateMonsters(Levels.plan.AddedStars);
        if (!Levels.plan.MonstersPay) return;
        Levels.dropMoney = Logic.Rounds.GetNextLvlReward();
        var coins = DropMoneyCount(Levels.dropMoney, [.. made.Select(unit => unit.entityInfo.monsterInfo!.type)]);
        for (int i = 0; i < made.Count; i++) made[i].entityInfo.dropMoneyCount = coins[i];
    }

    /// <summary>Makes the monsters of the layout.</summary>
    public List<Entity> CreateMonsters(int addStar) =>
        [.. monsters.Select(entry => GameEnemyManager.instance.OnCreateMonster(entry, addStar)).OfType<Entity>()];

    /// <summary>
    /// How many coins each monster drops: one from each elite, or from all if there are neither elites nor bosses. The last
    /// drops the rest, or all coins if they are too few for that.
    /// </summary>
    /// <param name="kinds">Each monster's kind, in order of arrival.</param>
    public static int[] DropMoneyCount(int coins, int[] kinds)
    {
        bool hasElites = kinds.Any(kind => kind >= monster.Elite);
        int payers = hasElites ? kinds.Count(kind => kind >= monster.Elite) : kinds.Length;
        var shares = kinds.Select(kind => payers <= coins && (kind == monster.Elite || !hasElites) ? 1 : 0).ToArray();
        if (shares.Length > 0) shares[^1] = Math.Max(0, coins - shares[..^1].Sum());
        return shares;
    }

    /// <summary>Makes the offers before a round. A resumed level first shows those still unanswered, or ends if it was lost.</summary>
    void OnTriggerRandomEvent()
    {
        HasPendingOffers = false;
        EventName.lvlPropertyChange.Raise();
        if (State.isResumeLevel)
        {
            State.SetIsResumeLevel(false);
            if (Logic.OnCheckLevelEnd())
            {
                Logic.OnLevelFail();
                return;
            }
            LevelManager.Instance.randomEventLogic.ShowNext();
        }
        else if (!State.firstShowHero) ShowReinforcementLevel();
        Logic.Rounds.OnTriggerRandomEvent();
    }

    /// <summary>
    /// Called when the line-up has been shown, and the board is in view: the tower's cats drop onto it, or in the campaign,
    /// a blessing may offer a cat.
    /// </summary>
    public void OnLineUpShown()
    {
        State.firstShowHero = false;
        TowerData.Instance.StartSpwanHeroCoroutines();
        ShowReinforcementLevel();
    }

    /// <summary>Before the first fight of a level, lets the player choose a cat if a blessing brings one.</summary>
    void ShowReinforcementLevel()
    {
        if (!Levels.plan.HasBlessings || Levels.finishRoundId > 0 || !Logic.isNotDamageWall()) return;
        if (LevelOffsiteBuff.GetReinforcementLevel() is > 0 and var stars)
            LevelManager.Instance.randomEventLogic.OnShowPannel(new(0, 2, stars));
    }

    /// <summary>Calls a moment later, unless the round is set up again first.</summary>
    void Later(double seconds, Action call) => waiting.Add(Fight.Current.After(seconds, call));

    void OnClearTime()
    {
        waiting.ForEach(Fight.Current.Cancel);
        waiting.Clear();
    }

    /// <summary>Clears the scene when the level begins or is left.</summary>
    public void OnReset()
    {
        OnClearTime();
        SetLayout(null);
        AreaManager.instance.ClearObstacles();
        isHaveBoss = HasPendingOffers = false;
    }
}
