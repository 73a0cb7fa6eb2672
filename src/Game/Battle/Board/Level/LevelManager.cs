using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The way into and out of every level on the board.</summary>
public sealed class LevelManager : MonoSingleton<LevelManager>
{
    public LevelLogic lvlLogic { get; } = new();
    public LevelNet lvlNet { get; } = new();

    protected override void Init()
    {
        lvlNet.OnInit();
        EventManager.AddListener(EventName.OnLoginInitLevel, _ => lvlLogic.OnInitLevel());
        PlayerManager.instance.PlayerChanged += OnReset;
    }

    /// <summary>Enters a level. There is no board yet to play it on: the player hears so and is led home.</summary>
    public void EnterLevel(LevelType lvltype, int levelId)
    {
        OnExit(false);
        lvlLogic.levelParam.levelType = lvltype;
        lvlLogic.levelParam.SetGameOver(false);
        lvlLogic.levelParam.SetCurLevelId(levelId);
        EventManager.Dispatch(EventName.UIGotoMainCity);
        GameUIManager.Open(UIModule.LevelUIPannel);
    }

    /// <summary>Leaves the level in play.</summary>
    /// <param name="isExit">For good: it can't be gone on with later.</param>
    public void OnExit(bool isExit)
    {
        if (isExit)
        {
            lvlLogic.levelParam.SetGameOver(true);
            LevelCacheManager.instance.SaveLevel(true);
            LevelCacheManager.instance.OnDestroy();
        }
        GameGlobalVar.instance.SetRoundState(RoundState.None);
        GameGlobalVar.instance.SetWorldState(WorldState.MainCity);
    }

    void OnReset() => lvlLogic.levelParam.Reset();
}
