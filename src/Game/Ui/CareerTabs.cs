using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Tabs that filter a list of heroes by career; the first one shows all. The word "careers" of the templates.</summary>
public sealed class CareerTabs : ScreenPart
{
    const int Careers = 6;
    const double Growing = 0.3;
    const float Large = 1.15f;

    /// <summary>Called with the career that was chosen, 0 for all.</summary>
    public Action<int>? Chosen { get; set; }

    protected override void OnCreated()
    {
        foreach (int career in Enumerable.Range(0, Careers + 1))
            Tab($"career{career}", () =>
            {
                Shrink();
                ChosenLook(career).ScaleTo(Large, Growing);
                Chosen?.Invoke(career);
            });
        Reset();
    }

    /// <summary>Returns to all careers, without a callback.</summary>
    public void Reset()
    {
        FindToggle("career0").SetSilently(true);
        Shrink();
        ChosenLook(0).LocalScale = new Vector3(Large);
    }

    SceneObject ChosenLook(int career) => FindGo($"career{career}/on");

    void Shrink()
    {
        for (int career = 0; career <= Careers; career++)
        {
            ChosenLook(career).KillTweens();
            ChosenLook(career).LocalScale = Vector3.One;
        }
    }
}
