using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How a figure takes a blow: it is squashed, springs back, and lights up a few times.</summary>
public sealed class FlashWhiteEffect : Component
{
    /// <summary>How long it springs, and how far it is squashed at first.</summary>
    const float Spring = 0.24f, Squash = 0.2f;

    /// <summary>How strong the light is, and how long it rises and falls.</summary>
    public float fillPhase = 0.56f, intervalTime = 0.1f;
    public int loopCount = 2;

    WorldSkeleton figure = null!;
    float passed;
    bool isLit;

    protected override void OnCreated() => figure = Object.Get<WorldSkeleton>()!;

    /// <summary>Starts, or starts over if it is running.</summary>
    /// <param name="light">Null repeats the last light, in white. If strength, count or time is 0, there is no light. They are
    /// remembered in this order, up to the first 0.</param>
    public void OnRun(HitInfo? light)
    {
        isLit = light == null || Take(light.fillPhase, ref fillPhase) && Take(light.loopCount, ref loopCount)
            && Take(light.time * ConstConfig.oneThousandth, ref intervalTime);
        figure.FillColor = light == null
            ? Color.White : new Color(light.HitColor.r / 255f, light.HitColor.g / 255f, light.HitColor.b / 255f, light.HitColor.a / 255f);
        // It already shows in the frame of the blow.
        (passed, Enabled) = (Fight.Step, true);
        Show();
    }

    static bool Take<T>(T given, ref T remembered) where T : INumber<T>
    {
        if (!T.IsZero(given)) remembered = given;
        return !T.IsZero(given);
    }

    protected override void OnFrame()
    {
        passed += (float)Object.Stage.Clock.Delta;
        Show();
    }

    void Show()
    {
        float lights = isLit ? intervalTime * 2 * loopCount : 0, round = passed / intervalTime % 2;
        figure.FillStrength = passed < lights ? fillPhase * (round < 1 ? round : 2 - round) : 0;
        float squash = passed < Spring ? Squash * (1 - passed / Spring) * MathF.Cos(passed / Spring * 1.5f * MathF.PI) : 0;
        figure.Stretch = new Vector2(1 + squash, 1 - squash);
        if (passed >= lights && passed >= Spring) Enabled = false;
    }

    protected override void OnHidden() => (figure.FillStrength, figure.Stretch) = (0, Vector2.One);
}
