using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Moves the view: home, to the fight, or to the whole board with its shelf. A swipe switches between the last two.</summary>
public sealed class WarBgNode
{
    /// <summary>The numbers by which the board's screens know the views.</summary>
    public const int Merging = 1, Fighting = 2, Home = 3;

    /// <summary>How far up or down a finger has to move for a swipe.</summary>
    const float Swipe = 0.5f;

    const int SwipeBack = 2043;

    /// <summary>The view, and whether the camera is still on its way there. Swipes don't count until it arrives.</summary>
    int dir = -1;
    bool m_lock;

    bool isStarted, followsFingers;

    /// <summary>Where a finger came down on the board. One that came down on a button, and slides off it, is no swipe.</summary>
    float? pressedAt;

    public void OnStart()
    {
        if (isStarted) return;
        isStarted = true;
        EventName.UIGotoMainCity.Hear(OnGotoMainCity);
        EventName.UIStartFight.Hear(OnFightHandler);
        EventName.UIStartCombine.Hear(() => OnStartCombineHandler(OpenLevelPanel));
        EventName.AddEntityInputEvent.Hear(AddInputEvent);
        EventName.RemoveEntityInputEvent.Hear(RemoveInputEvent);
    }

    void AddInputEvent()
    {
        if (followsFingers) return;
        followsFingers = true;
        InputEventManager.Instance.onFinger1EnterEvent += OnFinger1EnterEvent;
        InputEventManager.Instance.onFingerDragEvent += OnFingerDragEvent;
    }

    void RemoveInputEvent()
    {
        followsFingers = false;
        InputEventManager.Instance.onFinger1EnterEvent -= OnFinger1EnterEvent;
        InputEventManager.Instance.onFingerDragEvent -= OnFingerDragEvent;
    }

    /// <summary>Whether the finger may swipe: on the open board, but not from a unit or a piece of gear.</summary>
    static bool IsOnBoard => State is { currentMapType: MapType.main, isDragHero: false } && !UIUtils.IsClickUILayer();

    void OnFinger1EnterEvent(Vector3 pointer) => pressedAt = IsOnBoard ? pointer.Y : null;

    void OnFingerDragEvent(Vector3 pointer)
    {
        if (m_lock || (pointer.Y - pressedAt) / Camera.PixelsPerUnit is not { } moved || MathF.Abs(moved) <= Swipe || !IsOnBoard) return;
        if (moved > 0 && dir == Fighting && LessonAllows(LessonAct.LookAtMerging)) OnStartCombineHandler(null);
        else if (moved < 0 && dir == Merging && LessonAllows(LessonAct.LookAtFight))
        {
            OnFightHandler();
            if (Levels.plan.HasShelf) GameHelp.ShowTip(SwipeBack);
        }
    }

    /// <summary>Whether a swipe may change the view: not while a lesson waits for something else.</summary>
    static bool LessonAllows(int view) =>
        ConstConfig.isJumpGuide || State.isCompleteAllGuide || GuideManger.RequiredAct is var content && (content == 0 || content == view);

    void OnFightHandler()
    {
        // The walk has one view of its own.
        if (State.currentMapType != MapType.main) return;
        SetView(Fighting);
        CameraManager.Instance.ToWar(Arrive, GameGlobalVar.levelCameraMoveTime);
        EventName.UILevelChange.Raise(dir);
    }

    /// <summary>Moves the view to the whole board. In the tower it stays on the fight, because there is no shelf.</summary>
    void OnStartCombineHandler(Action? arrived)
    {
        SetView(Merging);
        if (!Levels.plan.HasShelf) Done();
        else CameraManager.Instance.ToCombine(Done, GameGlobalVar.levelCameraMoveTime);
        EventName.UILevelChange.Raise(dir);

        void Done()
        {
            Arrive();
            arrived?.Invoke();
        }
    }

    /// <summary>Opens the level's screens at the first look at the board.</summary>
    static void OpenLevelPanel()
    {
        if (!GameUIManager.isVisible(UIModule.LevelUIPannel)) EventName.OpenLevelUIPanel.Raise();
    }

    void OnGotoMainCity()
    {
        SetView(Home);
        CameraManager.Instance.ToCity(() =>
        {
            Arrive();
            SceneBg.Open();
            GameUIManager.Open(UIModule.MainTabBarPanel);
        }, GameGlobalVar.levelCameraMoveTime);
    }

    void SetView(int view) => (dir, m_lock) = (view, true);

    void Arrive() => m_lock = false;
}
