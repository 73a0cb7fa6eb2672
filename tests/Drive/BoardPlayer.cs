using Starstack.Engine;
using Starstack.Game;
using Starstack.Tables;

namespace Starstack.Drive;

/// <summary>
/// Plays the current level to its end by touch, like a person. The careful one merges all it can, sends its best cats with
/// all gear, each to where it likes to stand, and buys what is cheap; the careless one calls cats, merges three pairs
/// (more if it needs room for cats that it can pay for), and fights.
/// </summary>
sealed class BoardPlayer(Driver driver, bool careful)
{
    /// <summary>Seconds after which any round is over.</summary>
    const double Patience = 400;

    const string FightButton = "levelUI/FightBtn", CallButton = "drawer/callBtn", PlaceButton = "drawer/extendBtn";
    const int Merges = 3, AllMerges = 100, FrontRow = 9, Columns = 7;

    /// <summary>The merchant's goods may cost at most the coins divided by this.</summary>
    const int Cheap = 3;

    /// <summary>Seconds that the fight of this round has taken so far.</summary>
    double fought;

    static LevelLogic Logic => LevelManager.Instance.lvlLogic;
    static GameCatManager Cats => GameCatManager.instance;

    static List<Entity> ReadyCats => [.. Cats.GetReadyAreaCats()];
    static List<Entity> Idle => [.. Cats.GetAllEntities().Where(cat => cat.entityInfo.IsOnShelf)];
    static int Stars(Entity cat) => cat.entityInfo.baseAtrribute.starLv;

    /// <summary>Plays until the level is won or lost; says which.</summary>
    public string Play()
    {
        List<double> fights = [];
        List<int> lost = [];
        double start = driver.Time;
        // A fight may have begun before.
        if (State.worldState == WorldState.War) Watch();
        else Await();
        while (!Levels.isGameOver)
        {
            Begin();
            driver.Run(1);
            Watch();
        }
        double seconds = driver.Time - start;
        // A story may come before the victory.
        Until(() => GameUIManager.isVisible(UIModule.WinEndUI) || GameUIManager.isVisible(UIModule.FailEndUI));
        bool isWon = GameUIManager.isVisible(UIModule.WinEndUI);
        driver.Run(2);
        var lengths = fights.Count > 0 ? $"fights of {fights.Min():0} to {fights.Max():0} s" : "no fights";
        return $"{(isWon ? "won" : "lost")} {Levels.curLevelId} in {fights.Count} rounds and {seconds:0} s, hearts {Levels.liveWallCount}, {lengths}, lost rounds: {string.Join(' ', lost)}";

        void Watch()
        {
            int round = Logic.Rounds.Index + 1, hearts = Levels.liveWallCount;
            fought = 0;
            Await();
            fights.Add(fought);
            if (Levels.liveWallCount < hearts) lost.Add(round);
        }
    }

    /// <summary>Prepares the next fight and begins it, to be watched.</summary>
    public void Begin()
    {
        Await();
        Arrange();
        Press(FightButton);
    }

    /// <summary>Waits until something can be arranged, or the level is over.</summary>
    void Await() => Until(() => Levels.isGameOver || driver.CanTouch(FightButton));

    /// <summary>Presses a button of the bar once it is there and nothing covers it.</summary>
    void Press(string button)
    {
        Until(() => driver.CanTouch(button));
        driver.Touch(button);
    }

    /// <summary>Lets time pass, and answers whatever comes up.</summary>
    void Until(Func<bool> done)
    {
        for (double waited = 0; !done(); waited += 0.5)
        {
            if (waited > Patience)
                throw new DriveException($"round {Logic.Rounds.Index + 1} of level {Levels.curLevelId} isn't over after {Patience} s");
            Answer();
            driver.Run(0.5);
            if (State.worldState == WorldState.War) fought += 0.5;
        }
    }

    const string MerchantsDoor = "closeDealBtn";

    /// <summary>
    /// What to press as soon as it is there: the line-up's cards, stories, lessons, the merchant's door, the first card of an
    /// offer.
    /// </summary>
    static readonly string[] Answers =
        ["FireHeroShowPanel/bg/cover", "plot/plotParent/btnExecuteGuide", "guide/imgTutorial/btnGuideTutorial", MerchantsDoor, "ItemNode1"];

    /// <summary>
    /// Answers whatever came up. Some lessons want something to be moved or merged, or what is in their ring to be pressed.
    /// </summary>
    void Answer()
    {
        if (careful && driver.CanTouch(MerchantsDoor)) Buy();
        if (Answers.Any(driver.Touch) || !GameUIManager.isVisible(UIModule.GuidePanel)) return;
        var gear = GameEquipManager.instance;
        switch (GuideManger.RequiredAct)
        {
            case LessonAct.MergeCats when Cats.FindPair() is var (cat, like): Move(cat, like); break;
            case LessonAct.GetReady when Idle.FirstOrDefault() is { } idle: Move(idle, FreeTile(idle)); break;
            case LessonAct.WearGear: Dress(); break;
            case LessonAct.MergeGear when gear.GetCombineEquips().FirstOrDefault(gear.HasMatch) is { } piece:
                for (int press = 0; press < 2; press++) driver.Press(Finger.Middle(piece.Object));
                break;
            default:
                if (driver.Shown("guide/circle/imgCircle") is { } ring) driver.Press(Finger.Middle(ring));
                break;
        }
    }

    void Buy()
    {
        foreach (var card in Enumerable.Range(1, 3).Select(i => $"ItemNode{i}"))
            if (driver.Shown(card)?.Get<LevelItemNode2>()?.Goods?.Price * Cheap <= Player.levelInfo.inLevelCatMoney) driver.Touch(card);
    }

    void Arrange()
    {
        // A place for a good waiting cat comes before new cats.
        if (careful) SendBest();
        Call();
        for (int merged = 0; merged < (careful || CanPay ? AllMerges : Merges) && Cats.FindPair() is var (cat, like); merged++)
        {
            // A ready cat stays where it is: the other one comes to it.
            Move(cat.entityInfo.areaType == CombineAreaType.Ready ? like : cat,
                cat.entityInfo.areaType == CombineAreaType.Ready ? cat : like);
            driver.Run(0.8);
            Call();
        }
        if (!careful) return;
        SendBest();
        MoveToLikedRows();
        Dress();
    }

    /// <summary>Whether there are coins for one more cat.</summary>
    static bool CanPay => Player.levelInfo.inLevelCatMoney >= Player.levelInfo.callCostCatMoney;

    /// <summary>Calls cats while there are coins and room for them.</summary>
    void Call()
    {
        for (int before = -1; CanPay && before < Cats.GetAllEntities().Count;)
        {
            before = Cats.GetAllEntities().Count;
            Press(CallButton);
            driver.Run(0.2);
        }
    }

    /// <summary>Sends the shelf's best to free places, or to those of worse cats.</summary>
    void SendBest()
    {
        for (int tries = 0; tries < 20 && Idle.MaxBy(Stars) is { } best; tries++)
        {
            if (ReadyCats.Count < Logic.GetCatLimitCount()) Move(best, FreeTile(best));
            else if (ReadyCats.MinBy(Stars) is { } worst && Stars(worst) < Stars(best)) Move(best, worst);
            else if (IsWorthAPlace(best)) Press(PlaceButton);
            else return;
            driver.Run(0.5);
        }
    }

    /// <summary>Whether all the calls that went into a cat cost more than a place for it.</summary>
    static bool IsWorthAPlace(Entity cat) =>
        cat_tofight.Get(Levels.CatCountLevel)?.consume is > 0 and var price && price <= Player.levelInfo.inLevelCatMoney
        && price < (1 << (Stars(cat) - 1)) * Player.levelInfo.callCostCatMoney;

    static int[] LikedRows(Entity cat) => cat.entityInfo.catInfo!.position_recommend;

    /// <summary>The first free tile where a cat likes to stand.</summary>
    static SceneObject FreeTile(Entity cat) => HeroPositionRule.Liked(LikedRows(cat)).SelectMany(zone => HeroPositionRule.Zones[zone - 1])
        .Select(place => new Cell(FrontRow + (place - 1) / Columns, (place - 1) % Columns))
        .Where(cell => ReadyCats.All(other => other.Cell != cell)).Select(Tile).First();

    static SceneObject Tile(Cell cell) => BoardPlace.Match($"{cell.Row},{cell.Column}")[0];

    /// <summary>Moves cats from rows they don't like to ones they do.</summary>
    void MoveToLikedRows()
    {
        foreach (var cat in ReadyCats.Where(cat => !LikedRows(cat).Contains(cat.Cell.Row - FrontRow + 1)))
        {
            Move(cat, FreeTile(cat));
            driver.Run(0.3);
        }
    }

    /// <summary>
    /// Gives each piece to the cat that gains most from it, if any can wear it. Items that add stars go to the strongest cat.
    /// </summary>
    void Dress()
    {
        foreach (var piece in GameEquipManager.instance.GetCombineEquips().ToArray())
        {
            var gear = piece.equipInfo;
            if ((gear.info != null
                ? GameEquipManager.BestWearer(gear)
                : ReadyCats.MaxBy(cat => cat.entityInfo.GetEntityAttribute(AttributesType.atk))) is not { } wearer) continue;
            Move(piece.Object, wearer.entityInfo.entityGo!);
            driver.Run(0.8);
        }
    }

    void Move(Entity cat, Entity to) => Move(cat, to.entityInfo.entityGo!);

    void Move(Entity cat, SceneObject to) => Move(cat.entityInfo.entityGo!, to);

    void Move(SceneObject thing, SceneObject to) => driver.Drag(Finger.Middle(thing), Finger.Middle(to));
}
