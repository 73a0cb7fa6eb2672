using Starstack.Tables;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>A player who has reached the level <see cref="Quiet"/>, and a real server.</summary>
public abstract class LevelFixture : IDisposable
{
    /// <summary>A level without a story.</summary>
    protected const int Quiet = 1104;

    protected const int BossLevel = 1110;

    protected readonly OnlineGame online = new(isWhole: true);

    protected LevelFixture()
    {
        online.SignIn("tester");
        // A new player starts in the first level.
        LevelManager.Instance.GoHome();
        online.Command("pass_level", "1103");
        // They would cover the board.
        ConstConfig.isJumpGuide = true;
    }

    protected static LevelLogic Logic => LevelManager.Instance.lvlLogic;
    protected static LevelParam Level => Logic.levelParam;

    public void Dispose() => online.Dispose();

    /// <summary>Waits until the player can arrange cats.</summary>
    protected void Ready() => online.Until(() => State.worldState == WorldState.Combine && GameUIManager.isVisible(UIModule.LevelUIPannel));

    protected void Enter(int id, LevelType kind = LevelType.level)
    {
        LevelManager.Instance.EnterLevel(kind, id);
        Ready();
    }

    /// <summary>Begins the round. If no cat is ready, one is placed first, far from the monsters.</summary>
    protected void Fight()
    {
        if (GameCatManager.instance.GetReadyAreaCats().Count == 0)
            GameCatManager.instance.Place(cat.Get(Ginger)!, 1, MapManager.Map.GetTileLandId(12, 3), isShowAni: false);
        Game.Fight.Current.SetOut();
        online.Game.Run(0.2);
    }

    protected void Play(levelResult result)
    {
        Fight();
        Logic.Decide(result);
    }
}
