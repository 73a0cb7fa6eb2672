using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The scene's cameras, and the main one's three heights: the fight, the merging shelf below it, and the home picture.
/// </summary>
public sealed class CameraManager : MonoSingleton<CameraManager>
{
    /// <summary>The reference screen's width in world units.</summary>
    const float ReferenceWidth = 10.8f;

    /// <summary>
    /// The main camera's heights: for the fight, with all rows clear of the bars above them and the shelf out of sight; for the
    /// whole board with the shelf below; for the home picture.
    /// </summary>
    public const float warY = 2.85f, combineY = 0, _mainCity = 0;

    /// <summary>The main camera's height in a match: lower, because there is only a button below the board.</summary>
    const float MatchY = 1.5f;

    Camera? _mainCamera, _uiCamera;
    Action? _callBack;
    Tween? tweener;
    Vector2 sceneBounds;
    float scaleFactor;

    public void OnInit() => OnInitCamera();

    public Camera GetMainCamera()
    {
        OnInitCamera();
        return _mainCamera!;
    }

    public Camera GetUICamera()
    {
        OnInitCamera();
        return _uiCamera!;
    }

    void OnInitCamera()
    {
        if (_mainCamera.Alive()) return;
        _mainCamera = Object.Stage.Find("MainCamera")?.Get<Camera>()
            ?? throw new InvalidOperationException("the scene has no \"MainCamera\"");
        _uiCamera = Object.Stage.Find("UICamera")?.Get<Camera>();
    }

    /// <summary>Moves the main camera up or down. A move that is under way is cut off; its completion never runs.</summary>
    public void MoveCamera(float endY, float duration, Action complete)
    {
        GameLog.Log($"=MoveCamera=======endY:{endY},duration:{duration}");
        tweener?.Kill();
        tweener = GetMainCamera().Object.MoveToY(endY, duration).Ease(Ease.Linear).OnDone(complete);
    }

    public void ToWar(Action? callBack, float duration)
    {
        GameLog.Log("=CameraManager======ToWar========");
        Switch(State.currentWarType == WarType.PVP ? MatchY : warY, callBack, duration);
        CompleteLesson(LessonAct.LookAtFight);
    }

    public void ToCombine(Action? callBack, float duration)
    {
        GameLog.Log($"=CameraManager======ToCombine========duration:{duration}");
        Switch(combineY, callBack, duration);
        CompleteLesson(LessonAct.LookAtMerging);
    }

    /// <summary>Jumps to the home picture, whatever the duration, even during a pause: the home screens only open on arrival.</summary>
    public void ToCity(Action? callBack, float duration)
    {
        GameLog.Log("=CameraManager====levelManager===ToCity");
        Switch(_mainCity, callBack, 0);
        tweener!.RealTime();
    }

    /// <summary>Forgets the callback that waits for the view to arrive.</summary>
    public void Forget() => _callBack = null;

    /// <summary>How far the main camera is above the fight's view; 0 in the skill editor, which has no other view.</summary>
    public float GetOffsetY() => State.isSkillEditor ? 0 : GetMainCamera().Object.Position.Y - warY;

    /// <summary>The width that the main camera shows, in world units.</summary>
    public float GetScreenWidth() => 2 * GetMainCamera().HalfHeight * Camera.Frame.X / Camera.Frame.Y;

    /// <summary>The part of the screen's width that the board is laid out for.</summary>
    public float GetTargetScreenWidth() => GetScreenWidth() * State.targetWidthRatio;

    /// <summary>The scale of things that were laid out for the reference width. Computed once a run.</summary>
    public float GetFixedSizeScaleFactor()
    {
        if (scaleFactor <= 0.5f)
            scaleFactor = Math.Max(GameGlobalVar.levelFixedSizeAdapterMin, GetTargetScreenWidth() / ReferenceWidth);
        return scaleFactor;
    }

    /// <summary>Makes the main camera show all of its box collider, whatever the screen's shape.</summary>
    public void FixedSizeScreen()
    {
        if (GetMainCamera().Object.Get<BoxCollider>() is not { } box || box.Size == sceneBounds) return;
        sceneBounds = box.Size;
        GetMainCamera().HalfHeight = Math.Max(sceneBounds.X * Camera.Frame.Y / Camera.Frame.X, sceneBounds.Y) / 2;
    }

    /// <summary>Ends the lesson that waits for this view: as soon as the camera starts, even when the move is cut off.</summary>
    static void CompleteLesson(int content)
    {
        if (GuideManger.Step?.con_id != content) return;
        State.isSelectEntityInvalid = false;
        EventName.completeGuide.Raise(content);
    }

    void Switch(float height, Action? callBack, float duration)
    {
        _callBack = callBack;
        MoveCamera(height, duration, OnComplete);
    }

    void OnComplete()
    {
        var callBack = _callBack;
        _callBack = null;
        callBack?.Invoke();
    }
}
