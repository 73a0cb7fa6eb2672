using System.Numerics;
using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Desktop;

/// <summary>
/// The show room of input: stars where a finger presses, fish along its way, a cat that grows with wheel and pinch, and a
/// camera with three heights. Stars and fish come from the pool and go back there.
/// </summary>
public sealed class InputShow : Component
{
    const float Smallest = 1, Largest = 6;

    SceneObject world = null!, cat = null!;
    Label words = null!;
    float pinched;
    int stars, fish;

    static CameraManager Cameras => CameraManager.Instance;

    protected override void OnCreated()
    {
        world = Object.Stage.Resources.Template("input-world")!.Copy()!;
        cat = world.Find("cat")!;
        words = Object.Find("said/words")!.Get<Label>()!;

        var input = InputEventManager.Instance;
        input.onFinger1EnterEvent += at => stars += Drop("star", at);
        input.onFingerDragEvent += at => fish += Drop("fish", at);
        input.onMouseScrollEvent += steps => Grow(1 + steps / 10);
        input.onPinchBeginEvent += (_, _, apart) => pinched = apart;
        input.onPinchingEvent += (_, _, apart) =>
        {
            Grow(apart / pinched);
            pinched = apart;
        };

        float seconds = GameGlobalVar.levelCameraMoveTime;
        OnClick("war", () => Cameras.ToWar(null, seconds));
        OnClick("combine", () => Cameras.ToCombine(null, seconds));
        OnClick("city", () => Cameras.ToCity(null, seconds));
    }

    void OnClick(string button, Action then) => Object.Find("views/" + button)!.Get<Button>()!.Clicked.Add(then);

    protected override void OnFrame() =>
        words.Text = $"星 {stars}  鱼 {fish}  猫 {cat.LocalScale.Y:0.0}\n镜头 {Cameras.GetMainCamera().Object.Position.Y:0.00}";

    void Grow(float by) => cat.LocalScale = new Vector3(Math.Clamp(cat.LocalScale.Y * by, Smallest, Largest));

    /// <summary>Lets a thing pop up under the finger and fade away. Returns the number of things dropped.</summary>
    int Drop(string name, Vector3 at)
    {
        if (UIUtils.IsClickUILayer()) return 0;
        var thing =
            PoolManager.Instance.CreateGo(PoolManager.PoolResType.Effect, name, world.Find(name), PoolManager.Instance.GetEffectRoot())!;
        var picture = thing.Get<WorldSprite>()!;
        picture.Color = Color.White;
        thing.Position = Cameras.GetMainCamera().ScreenToWorld(at);
        thing.LocalScale = default;
        thing.ScaleTo(1, 0.2).Ease(Ease.OutBack);
        picture.FadeTo(0, 0.4).After(0.4).OnDone(() => PoolManager.Instance.ReleaseGo(thing));
        return 1;
    }
}
