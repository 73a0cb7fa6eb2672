using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Wipes one scene away and shows the next. It goes on while the game is paused, and closes itself.</summary>
public sealed class CutscenePanel : BasePannel
{
    const float _enterTime = 1.15f, _exitTime = 2.1f;

    SceneObject closing = null!, opening = null!;

    protected override void OnCreated() => (closing, opening) = (FindGo("DiagonalRectangleGridIN"), FindGo("DiagonalRectangleGridOUT"));

    public override void OnEnable()
    {
        (closing.Active, opening.Active) = (true, false);
        var tweens = Stage.Current.Tweens;
        tweens.Delay(_enterTime, Turn).RealTime();
        tweens.Delay(_exitTime, End).RealTime();
    }

    /// <summary>Hides the last fight's cats while the screen is covered.</summary>
    void Turn()
    {
        closing.Active = false;
        GameCatManager.instance.HideCats();
        opening.Active = true;
    }

    void End()
    {
        Hide();
        EventName.CutscenePanelClassClose.Raise();
    }
}
