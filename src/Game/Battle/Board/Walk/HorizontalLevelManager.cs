namespace Starstack.Game;

/// <summary>The way onto the path of the Long Walk and off it again. <see cref="LevelExpeditionManage"/> runs what happens there.</summary>
public sealed class HorizontalLevelManager : Singleton<HorizontalLevelManager>
{
    public HorizontalLevelScene lvlScene { get; } = new();

    /// <summary>Whether the player is on the path, or on the way there.</summary>
    bool isPlaying;

    /// <summary>Whether the heroes are on the path, and the landscape is visible.</summary>
    public static bool IsThere => Fight.Current.Referee is HorizontalLevelLogic;

    /// <summary>Leads onto the path.</summary>
    /// <param name="arrived">Runs once all are there.</param>
    public void OnEnterLevel(Action arrived)
    {
        LevelManager.Instance.LeaveFor(LevelType.expedition, MapType.horizontal, WarType.PVE);
        lvlScene.OnExitLevel();
        isPlaying = true;
        AreaManager.instance.SetSceneBg(false);
        lvlScene.LoadSceneRes();
        ModuleLoadingBar.Open();
        ModuleLoadingBar.Run(() =>
        {
            if (!isPlaying) return;
            Fight.Begin(new HorizontalLevelLogic(lvlScene));
            State.UpdateAddSpeed(LevelType.expedition);
            State.SetWorldState(WorldState.Combine);
            HeroQueues.Send(Walk.hero_queue_id - 1);
            lvlScene.OnInitCats();
            EventName.OnInitLevel.Raise();
            arrived();
        });
    }

    /// <summary>Leaves the path, and leads home. The run can be resumed later.</summary>
    public void OnExit()
    {
        if (!isPlaying) return;
        Clear();
        LevelManager.Instance.GoHome();
        ModuleLoadingBar.Open();
        ModuleLoadingBar.Run(() => { });
    }

    /// <summary>Clears the path. Levels are played on the upright board again.</summary>
    public void Clear()
    {
        if (!isPlaying) return;
        isPlaying = false;
        GameUIManager.Close(UIModule.LevelExpeditionMainPannel, UIModule.LevelExpeditionSettlementPannel);
        // The units have to go while their board is still the current one.
        LevelManager.Instance.OnExit(false);
        lvlScene.OnExitLevel();
        State.currentMapType = MapType.main;
        GameHelp.PlayRandomMusic(SoundType.MainMenu); // a boss's music may still be playing
    }

    public override void Dispose() { }
}
