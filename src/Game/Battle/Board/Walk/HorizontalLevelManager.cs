namespace Starstack.Game;

/// <summary>The way onto the path of the Long Walk and off it again. What happens there is told by <see cref="LevelExpeditionManage"/>.</summary>
public sealed class HorizontalLevelManager : Singleton<HorizontalLevelManager>
{
    public HorizontalLevelScene lvlScene { get; } = new();

    /// <summary>Somebody is on the path, or on his way there.</summary>
    bool isPlaying;

    /// <summary>The heroes stand on the path, and the landscape can be seen.</summary>
    public static bool IsThere => Fight.Current.Referee is HorizontalLevelLogic;

    /// <summary>Leads onto the path.</summary>
    /// <param name="arrived">Runs once all stand there.</param>
    public void OnEnterLevel(Action arrived)
    {
        LevelManager.Instance.GiveWay(LevelType.expedition, MapType.horizontal, WarType.PVE);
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

    /// <summary>Goes home from the path. The run goes on from there another time.</summary>
    public void OnExit()
    {
        if (!isPlaying) return;
        Clear();
        LevelManager.Instance.GoHome();
        ModuleLoadingBar.Open();
        ModuleLoadingBar.Run(() => { });
    }

    /// <summary>Nobody is on the path any more, and levels are played on the upright board again.</summary>
    public void Clear()
    {
        if (!isPlaying) return;
        isPlaying = false;
        GameUIManager.Close(UIModule.LevelExpeditionMainPannel, UIModule.LevelExpeditionSettlementPannel);
        // The units have to go while their board is still the one that is played on.
        LevelManager.Instance.OnExit(false);
        lvlScene.OnExitLevel();
        State.currentMapType = MapType.main;
        GameHelp.PlayRandomMusic(SoundType.MainMenu); // a boss has his own
    }

    public override void Dispose() { }
}
