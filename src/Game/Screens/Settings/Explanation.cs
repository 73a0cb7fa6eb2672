using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A bubble above a button, with a few words about what is next to it. A tap anywhere closes it.</summary>
public sealed class Explanation : ScreenPart
{
    const float Above = 155, Room = 310;

    protected override void OnCreated() => Press(() => Object.Active = false);

    public void Say(string text, SceneObject button)
    {
        Object.Active = true;
        SetText("bg/setText", text);
        var (bubble, tail, at) = (FindGo("bg"), FindGo("bg/tail"), button.Position);
        bubble.Position = at with { X = Math.Clamp(at.X, Room, Camera.Frame.X - Room), Y = at.Y + Above };
        tail.Position = tail.Position with { X = at.X };
    }
}
