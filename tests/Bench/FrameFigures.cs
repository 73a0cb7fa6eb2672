using System.Diagnostics;
using System.Numerics;
using Starstack.Desktop;
using Starstack.Drive;
using Starstack.Engine;
using Starstack.Game;
using Starstack.Tables;

namespace Starstack.Bench;

/// <summary>
/// Frames of full scenes: a step of the game and its drawing commands, next to the raw cost of handing the same quads to
/// the graphics driver.
/// </summary>
static class FrameFigures
{
    public static void Measure()
    {
        WriteHead("one frame");
        using var window = new GameWindow(visible: false);
        Measure(window, "canvas of 1,000 nodes, idle", stage => Canvas(stage, moving: false));
        Measure(window, "canvas of 1,000 nodes, scrolling", stage => Canvas(stage, moving: true));
        Measure(window, "100 dancing skeletons", stage => Dancers(stage));
        Measure(window, "150 changing labels", _ => Labels());
        Measure(window, "100 skeletons, 1,500 sprites, 150 labels", stage => Dancers(stage) + Sprites(stage) + Labels());
    }

    public static void MeasureScreen()
    {
        WriteHead("a screen, open and idle");
        using (var window = new GameWindow(visible: false))
            foreach (var screen in (string[])["heroes", "kit", "kit-list"])
                Measure(window, screen, stage =>
                {
                    stage.Resources.Template(screen)!.Copy(Screen());
                    return null;
                });
        MeasureHome();
    }

    /// <summary>
    /// Starts a game at home, with all lessons learnt and the day's gift taken, so that nothing covers the screen. Open your own
    /// window after this call: drawing always goes to the newest one.
    /// </summary>
    public static Driver Home()
    {
        var driver = new Driver(new Arguments(["--seed", "1"]));
        foreach (var line in (string[])
        [
            "gm pass_level 1205", "gm open_function", "restart", "learnt", "run 1",
            "tap QianDaoBtn", "run 1", "tap SevenLoginUI/bg/day1/takeBtn", "run 1", "tap 540,1800", "run 1", "tap 540,1880", "run 1",
        ])
            if (driver.Do(line) is var answer && !answer.StartsWith("ok")) throw new InvalidOperationException($"{line}: {answer}");
        return driver;
    }

    /// <summary>Measures the real home screen, and pages that it leads to.</summary>
    static void MeasureHome()
    {
        using var game = Home();
        using var window = new GameWindow(visible: false);
        Measure(window, "home", game.Stage, null);
        MeasureRoster(window, game.Stage);
        MeasureWorkshop(window, game.Stage);
        MeasureTown(window, game.Stage);
        MeasureWalk(window, game.Stage);
    }

    /// <summary>Gives the player this many heroes, and all pieces of gear.</summary>
    public static void OwnHeroes(int heroes, Stage stage)
    {
        const int FirstCopy = 9000;
        var few = cat.All.Where(row => row.no_ontology != 1).ToList();
        List<cat> many = [.. cat.All];
        for (int id = FirstCopy; many.Count <= heroes; id++)
        {
            var copy = Json.Read<cat>(Json.Write(few[id % few.Count]));
            copy.id = id;
            many.Add(copy);
        }
        TableSet.Current.Put(new cat { datas = many });
        foreach (var row in many) Player.AddHeroData(row.id, new NetHeroBaseInfo { lv = row.id % 50 + 1, quality = row.quality_level });
        foreach (var piece in equipment.All) Net.SendItemGM("add_item", $"{piece.id}_15");
        while (GameNetWork.instance.Unanswered > 0) stage.Step();
        GameUIManager.Close(UIModule.MainlevelsUI, UIModule.FunctionOpenPanel);
    }

    /// <summary>Measures the list of sixty heroes, idle and scrolled up and down.</summary>
    static void MeasureRoster(GameWindow window, Stage stage)
    {
        const int Speed = 25;
        OwnHeroes(60, stage);
        GameUIManager.Open(UIModule.HeroListUI);
        var list = GameUIManager.Get<HeroListUI>()!.Find<ScrollArea>("ScrollViewParent1/ScrollView");
        int way = Speed;
        Measure(window, "heroes, 60 cats, idle", stage, null);
        Measure(window, "heroes, 60 cats, scrolling", stage, () =>
        {
            if (list.Position.Y is <= 0.01f or >= 0.99f) way = list.Position.Y < 0.5f ? -Speed : Speed;
            list.Content!.Box.Anchored += new Vector2(0, way);
        });
    }

    /// <summary>Measures the frames that open the equipment workshop and sort its list, for a player who keeps everything.</summary>
    static void MeasureWorkshop(GameWindow window, Stage stage)
    {
        foreach (int _ in (int[])[1, 2]) // the first time makes its cells
        {
            double opens = Frame(() => GameUIManager.Open(UIModule.HeroEquipmentWorkshopPanel));
            var sort = GameUIManager.Get<HeroEquipmentWorkshopPanel>()!.FindButton("btnSort");
            Console.WriteLine($"workshop, {Player.equipmentInfo.equipment_obj_list.Count} pieces: opens in {opens:0.0} ms, sorts in {Frame(sort.Clicked.Raise):0.0} ms");
            GameUIManager.Close(UIModule.HeroEquipmentWorkshopPanel);
        }

        double Frame(Action act)
        {
            long start = Stopwatch.GetTimestamp();
            act();
            stage.Step();
            window.Draw(stage);
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }

    /// <summary>Measures the town with all houses at work, and scrolled to and fro.</summary>
    static void MeasureTown(GameWindow window, Stage stage)
    {
        const int Speed = 12;
        foreach (int house in (int[])[11, 21, 22, 23, 31]) Net.SendItemGM("town_set_building", $"{house}_12");
        GameUIManager.Close(UIModule.HeroListUI);
        GameUIManager.Open(UIModule.BuildTopPanel);
        while (GameNetWork.instance.Unanswered > 0) stage.Step();
        var land = GameUIManager.Get<BuildTopPanel>()!.Find<ScrollArea>("land");
        Measure(window, "town, idle", stage, null);
        int way = Speed;
        Measure(window, "town, drawn to and fro", stage, () =>
        {
            if (land.Position.X is <= 0.01f or >= 0.99f) way = land.Position.X < 0.5f ? -Speed : Speed;
            land.Content!.Box.Anchored += new Vector2(way, 0);
        });
    }

    /// <summary>Measures the Long Walk at its first event, which the cats reach while the measuring warms up.</summary>
    static void MeasureWalk(GameWindow window, Stage stage)
    {
        GameUIManager.Close(UIModule.BuildTopPanel);
        GameUIManager.Open(UIModule.LevelExpeditionReadyPannel);
        Net.SnedExpeditionStart(1);
        while (!HorizontalLevelManager.IsThere) stage.Step();
        LevelExpeditionManage.instance.Explore();
        Measure(window, "walk", stage, null);
    }

    /// <summary>Measures the fullest fight there is: while both sides walk up to each other, and when all of them strike.</summary>
    public static void MeasureFight()
    {
        const int Walk = 4 * Fight.Rate, Strike = 8 * Fight.Rate, Fights = 6;
        WriteHead("28 cats against 28 monsters");
        using var window = new GameWindow(visible: false);
        using var game = new GameSession(new GameOptions { Seed = 1, SaveFolder = Saves.Folder });
        Laps walking = new(Walk * Fights), striking = new(Strike * Fights), warmUp = new((Walk + Strike) * Fights);
        for (int seed = 1; seed <= 2 * Fights; seed++)
        {
            Crowd(seed, game.Stage);
            (seed <= Fights ? warmUp : walking).Run(Frame, Walk);
            (seed <= Fights ? warmUp : striking).Run(Frame, Strike);
        }
        Write(window, "walking", game.Stage, walking.Timing);
        Write(window, "striking", game.Stage, striking.Timing);

        Picture.Off = true;
        long start = Stopwatch.GetTimestamp();
        for (int seed = 1; seed <= Fights; seed++)
        {
            Crowd(seed, game.Stage);
            for (int i = 0; i < Walk + Strike; i++) game.Stage.Step();
        }
        Console.WriteLine($"unseen: {Fights * (Walk + Strike + Fight.Rate) / (double)Fight.Rate / Stopwatch.GetElapsedTime(start).TotalSeconds:0} times real time");

        void Frame()
        {
            KeepAlive();
            game.Stage.Step();
            window.Draw(game.Stage);
        }
    }

    /// <summary>Keeps all units alive, or the fight would soon be a small one.</summary>
    static void KeepAlive()
    {
        foreach (var side in (ReadOnlySpan<IReadOnlyList<Entity>>)[GameCatManager.instance.GetWarAreaLiveCatEntitys(),
            GameEnemyManager.instance.GetEnemyList()])
            for (int i = 0; i < side.Count; i++) side[i].entityInfo.baseAtrribute.SetAttribute(AttributesType.curHp, 1000000);
    }

    /// <summary>Fills the board, waits until all have fallen onto it, and sends them off.</summary>
    static void Crowd(int seed, Stage stage)
    {
        var fight = new TrialFight(seed);
        TrialFight.Crowd(fight);
        for (int i = 0; i < Fight.Rate; i++) stage.Step();
        fight.Start();
    }

    static void WriteHead(string what) =>
        Console.WriteLine($"{what,-42}{"quads",6}{"median",11}{"99 %",11}{"raw",11}{"ratio",7}{"allocated",12}");

    /// <param name="fill">Fills the stage and returns what happens in each of its frames.</param>
    static void Measure(GameWindow window, string name, Func<Stage, Action?> fill)
    {
        using var game = new GameSession(new GameOptions { Seed = 1, SaveFolder = Saves.Folder });
        Measure(window, name, game.Stage, fill(game.Stage));
    }

    static void Measure(GameWindow window, string name, Stage stage, Action? eachFrame)
    {
        var ours = Timing.Of(() =>
        {
            eachFrame?.Invoke();
            stage.Step();
            window.Draw(stage);
        });
        Write(window, name, stage, ours);
    }

    /// <summary>Prints a line of figures, with what the same quads cost by themselves.</summary>
    static void Write(GameWindow window, string name, Stage stage, Timing ours)
    {
        var quads = new Painter().Paint(stage);
        var copy = new DrawList();
        int frame = 0;
        // A pixel less every other time, since an unchanged frame isn't drawn again.
        var raw = Timing.Of(() => window.Draw(Repeat(quads, copy, Camera.WholeFrame with { X = frame++ % 2 })));
        Console.WriteLine($"{name,-42}{quads.Vertices.Length / 4,6}{ours.Median,8:0.000} ms{ours.Slowest,8:0.000} ms{raw.Median,8:0.000} ms{ours.Median / raw.Median,7:0.0}{ours.Allocated,10:0} B");
    }

    /// <summary>Copies the quads of a list as finished corners.</summary>
    static DrawList Repeat(DrawList from, DrawList to, RectF clip)
    {
        to.Begin(clip);
        var vertices = from.Vertices;
        for (int i = 0; i < from.Commands.Count; i++)
        {
            var command = from.Commands[i];
            for (int quad = command.FirstQuad; quad < command.FirstQuad + command.Quads; quad++)
                vertices.Slice(quad * 4, 4).CopyTo(to.Add(command.Texture));
        }
        to.End();
        return to;
    }

    static SceneObject Screen()
    {
        var screen = SceneObject.OverFrame("screen");
        screen.Add<Canvas>().Overlay = true;
        return screen;
    }

    static Action? Canvas(Stage stage, bool moving)
    {
        var list = stage.Resources.Template("heroes")!.Copy(Screen()).Find("list/Viewport/Content")
            ?? throw new InvalidOperationException("the show room \"heroes\" has no \"list/Viewport/Content\"");
        var cards = list.Children.ToArray();
        for (int i = 0; list.Descendants().Count() < 1000; i++)
        {
            var card = cards[i % cards.Length].Copy(list);
            // Small enough for all to be seen.
            card.LocalScale = new Vector3(0.6f, 0.6f, 1);
        }
        if (!moving) return null;
        int frame = 0;
        return () => list.Box.Anchored = new Vector2(list.Box.Anchored.X, 100 * MathF.Sin(frame++ * 0.05f));
    }

    static Action? Dancers(Stage stage)
    {
        string[] heroes = ["ginger", "king", "barrel", "iron", "ninja", "phantom", "wizard", "frost", "chef", "sun", "hunter", "cupid"];
        for (int i = 0; i < 100; i++)
        {
            var dancer = new SceneObject("dancer") { LocalPosition = new(i % 10 - 4.5f, 8 - i / 10 * 1.7f, 0) }.Add<WorldSkeleton>();
            dancer.Data = stage.Resources.Skeleton(heroes[i % heroes.Length]);
            dancer.Skeleton.Play(i % 3 == 0 ? "attack" : "run", loop: true);
            dancer.Order = i / 10;
        }
        return null;
    }

    static Action? Sprites(Stage stage)
    {
        string[] pictures = ["gold", "diamond", "stamina", "star-full"];
        var sprites = Array.ConvertAll(pictures, name => stage.Resources.Sprite(name));
        for (int i = 0; i < 1500; i++)
        {
            var sprite = new SceneObject("sprite") { LocalPosition = new(i % 50 * 0.2f - 5, i / 50 * 0.6f - 9, 0) }.Add<WorldSprite>();
            sprite.Sprite = sprites[i % sprites.Length];
            sprite.Width = sprite.Height = 0.4f;
            sprite.Order = 100;
        }
        return null;
    }

    static Action? Labels()
    {
        var screen = Screen();
        var labels = new Label[150];
        // Numbers as fights show them; made before, since making them isn't drawing.
        var texts = Enumerable.Range(0, 600).Select(i => $"-{i * 37 % 9000}").ToArray();
        for (int i = 0; i < labels.Length; i++)
        {
            var label = labels[i] = new SceneObject("label", screen).Add<Label>();
            label.Box.Size = new Vector2(160, 50);
            label.Box.Anchored = new Vector2(i % 10 * 104 - 468, i / 10 * 120 - 840);
            label.Outline = 7;
        }
        int frame = 0;
        return () =>
        {
            frame++;
            for (int i = 0; i < labels.Length; i++) labels[i].Text = texts[(frame + i) % texts.Length];
        };
    }
}
