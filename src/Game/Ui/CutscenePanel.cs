using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Wipes one scene away and shows the next. It goes on while the game's time stands still, and closes itself.</summary>
public sealed class CutscenePanel : BasePannel
{
    const float _enterTime = 1.15f, _exitTime = 2.1f;

    SceneObject? closing, opening;

    /// <summary>The screen is covered: time to change what lies below.</summary>
    public event Action? Covered;

    public override void OnInitData(object? datas)
    {
        closing ??= FindGo("DiagonalRectangleGridIN");
        opening ??= FindGo("DiagonalRectangleGridOUT");
        Show(closing, false);
        Show(opening, false);
    }

    public override void OnEnable()
    {
        Show(closing, true);
        var tweens = Stage.Current.Tweens;
        tweens.Delay(_enterTime, Turn).RealTime();
        tweens.Delay(_exitTime, End).RealTime();
    }

    void Turn()
    {
        Show(closing, false);
        Covered?.Invoke();
        Show(opening, true);
    }

    void End()
    {
        Show(opening, false);
        GameUIManager.Close(UIModule.CutscenePanel);
        EventManager.Dispatch(EventName.CutscenePanelClassClose);
    }

    static void Show(SceneObject? node, bool show)
    {
        if (node != null) node.Active = show;
    }
}
