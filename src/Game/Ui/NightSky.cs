using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A night sky as the background for good news: rays turn slowly, stars twinkle. The word "night" of the templates.</summary>
public sealed class NightSky : Component
{
    /// <summary>Seconds.</summary>
    const double Turn = 60, Twinkle = 0.5;
    const float Bright = 1.2f;

    public Image? ground, rays;
    public SceneObject? stars;

    protected override void OnShown()
    {
        rays?.Object.TurnTo(-360, Turn, fullWay: true).Ease(Ease.Linear).Loop().RealTime();
        foreach (var star in stars?.Children ?? [])
            star.ScaleTo(Bright, Twinkle).Ease(Ease.InOutSine).After(Object.Stage.LooksRandom.Range(0, (float)Twinkle))
                .Loop(backAndForth: true).RealTime();
    }

    protected override void OnHidden()
    {
        if (rays == null || stars == null) return;
        rays.Object.KillTweens();
        rays.Object.LocalAngle = 0;
        foreach (var star in stars.Children)
        {
            star.KillTweens();
            star.LocalScale = Vector3.One;
        }
    }

    /// <summary>Gives the night another colour.</summary>
    public void Paint(Color colour)
    {
        if (ground != null) ground.Color = Shade(colour, 0.7f);
        if (rays != null) rays.Color = Shade(colour, 0.88f);
    }

    static Color Shade(Color colour, float light) => new(colour.R * light, colour.G * light, colour.B * light);
}
