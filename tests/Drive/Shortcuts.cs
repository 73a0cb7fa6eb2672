using Starstack.Game;
using Starstack.Tables;

namespace Starstack.Drive;

/// <summary>What no player can do: orders to the server, and ways into any fight and out of it.</summary>
sealed class Shortcuts(Driver driver)
{
    /// <summary>What a level of the campaign is called at each difficulty.</summary>
    public static readonly string[] LevelWords = ["level", "elite", "master"];

    bool refused;

    public void Order(Words words)
    {
        refused = false;
        EventName.RequestRefused.Hear(NoteRefusal);
        Net.SendItemGM(words[0], words.Count > 1 ? words[1] : "");
        driver.Run(0.5);
        if (refused) throw new DriveException($"the server refused \"{words.All}\"; DeveloperCommands.cs shows what it takes");
    }

    /// <summary>Notes that the server refused an order. One order breaks the connection, which is no refusal.</summary>
    void NoteRefusal(SendBaseNetInfo request) => refused |= GameNetWork.instance.IsOpen && request.proto_data is ItemGmCmd;

    public static void Learn()
    {
        ConstConfig.isJumpGuide = true;
        foreach (var group in guide_group.All) Net.SendSetGuideInfo(group.id);
        if (Player.executeGuideId != 0) GuideManger.SkipGuide();
        PlayerPrefsDataManger.Instance.SetUserStarterPackFunctionOpenState(1);
    }

    public void Enter(Words words)
    {
        int id = (int)words.Number(1), round = (int)words.Number(2, 1);
        int difficulty = 1 + Array.IndexOf(LevelWords, words[0]);
        if (!Enum.TryParse(difficulty > 1 ? "level" : words[0], out LevelType kind) || LevelPlan.Of(kind, id).Rounds.Length < round)
            throw new DriveException($"there is no level or round \"{words.All}\"");
        GameUIManager.OnCloseAll();
        (State.isJumpRound, State.jumpRoundId) = (round > 1, round - 1);
        if (difficulty > 0) Levels.SetLevelDifficulty(difficulty);
        LevelManager.Instance.EnterLevel(kind, id);
        driver.Run(1);
    }

    public void LineUp(Words words)
    {
        int[] heroes = [.. Enumerable.Range(0, words.Count).Select(i => (int)words.Number(i))];
        if (Array.Find(heroes, hero => cat.Get(hero) == null) is var unknown and not 0)
            throw new DriveException($"there is no hero {unknown}");
        if (LineUps.ObstacleIn(TableSet.Current, heroes) is { } obstacle)
            throw new DriveException($"these heroes can't fight together: {Text(obstacle.Text, obstacle.Number)}");
        foreach (int hero in heroes.Where(hero => !Player.heroDatas.ContainsKey(hero))) Net.SendItemGM("add_item", $"{hero}_1");
        driver.Run(0.5);
        State.fightCatIds = [.. heroes];
    }

    /// <summary>Hands out the tower's stars, first to the heroes that the floor helps. Returns how many each has then.</summary>
    public static string HandOutStars()
    {
        var tower = TowerData.Instance;
        foreach (int place in Enumerable.Range(0, State.fightCatIds.Count)
            .OrderByDescending(place => TowerFloors.Damage(tower.Floor, cat.Get(State.fightCatIds[place])?.camp ?? 0)))
            while (tower.CanRaise(place)) tower.Raise(place);
        return string.Join(' ', tower.startLevelList);
    }

    public static void Decide(Words words)
    {
        if (State.worldState != WorldState.War) throw new DriveException("there is no fight to decide");
        var result = words[0] == "won" ? levelResult.CatWin : levelResult.EnemyWin;
        if (Fight.Current.Referee is OneFightReferee referee) referee.Decide(result);
        else LevelManager.Instance.lvlLogic.Decide(result);
    }
}
