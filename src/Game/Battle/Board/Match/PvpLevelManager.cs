using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The way into a match of the arena and out of it. The result opens when the server has answered, and leads home.</summary>
public sealed class PvpLevelManager : Singleton<PvpLevelManager>
{
    const string Board = "board-meadow";

    /// <summary>Whether a match is being loaded.</summary>
    bool isLoading;

    /// <summary>The match that is on the board.</summary>
    public static PvpLevelLogic? Match => Fight.Current.Referee as PvpLevelLogic;

    public override void Init()
    {
        // After a new sign-in the player is home: the match that was loading no longer comes.
        EventName.onStartGame.Hear(() => isLoading = false);
        // A match that the server hasn't recorded has no result to show: it leads straight home.
        Answers.Refused<SendArenaChallenge>(_ => OnPvpLvlEnd());
    }

    /// <summary>Leads into a match with the rival chosen last.</summary>
    public void OnEnterLevel()
    {
        EventName.EnterPvpLevel.Raise();
        if (isLoading || Match != null) return;
        isLoading = true;
        LevelManager.Instance.LeaveFor(LevelType.pvp, MapType.main, WarType.PVP);
        GameHelp.PlayRandomMusic(SoundType.Battle);
        GameUIManager.Close(UIModule.MainArenaPanel, UIModule.ArenaChanllgePanel, UIModule.MaincopyPanelUI, UIModule.MainlevelsUI);
        AreaManager.instance.ChangeSceneBg(Board);
        AreaManager.instance.changeSceneState(0);
        CameraManager.Instance.ToWar(null, 0);
        ModuleLoadingBar.Open();
        ModuleLoadingBar.Run(Begin);
    }

    void Begin()
    {
        if (!isLoading) return;
        isLoading = false;
        Arena.TakeLineUp();
        var match = new PvpLevelLogic(Arena.NetArenaFightRoleInfo.fight_role_info.hero_fight_queue_obj, OnResult);
        Fight.Begin(match);
        State.UpdateAddSpeed(LevelType.pvp);
        // Cats can no longer be moved.
        State.SetWorldState(WorldState.War);
        match.Place(Arena.HeroCellPosDictionary, Arena.EnemyCellPosDictionary);
        GameUIManager.Open(UIModule.TwoPlayerFirePanel);
        EventName.OnInitLevel.Raise();
    }

    static void OnResult(levelResult result) => PvpManager.instance.OnUpLoadResultInfo(result == levelResult.CatWin);

    /// <summary>Leads home from the match, if there is any.</summary>
    public void OnPvpLvlEnd()
    {
        EventName.PvpLvlEnd.Raise();
        if (Match == null) return;
        LevelManager.Instance.GoHome();
    }

    public override void Dispose() { }
}
