using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows one of five line-ups, chosen by its number: the word "line-ups" of the templates.</summary>
public sealed class LineUpView : ScreenPart
{
    static readonly Color Shown = Color.Parse("#ffb03b"), Filled = Color.Parse("#e8c79c"), Empty = Color.Parse("#d8cbb8");

    /// <summary>Heroes by place, 0 for an empty one.</summary>
    IReadOnlyList<List<int>> lineUps = [];

    /// <summary>Raised when another line-up is chosen, with its place in the list.</summary>
    public event Action<int>? Chosen;

    protected override void OnCreated()
    {
        foreach (int pressed in Enumerable.Range(0, LineUps.Count))
            Press($"numbers/number{pressed + 1}", () =>
            {
                if (!HeroQueues.HasHeroes(lineUps.ElementAtOrDefault(pressed))) return;
                Show(lineUps, pressed);
                Chosen?.Invoke(pressed);
            });
    }

    public void Show(IReadOnlyList<List<int>> all, int shown)
    {
        lineUps = all;
        for (int i = 0; i < LineUps.Count; i++)
            FindImage($"numbers/number{i + 1}").Color = i == shown ? Shown : IsFilled(i) ? Filled : Empty;
        var heroes = all.ElementAtOrDefault(shown) ?? [];
        for (int place = 0; place < LineUps.Places; place++)
        {
            int hero = heroes.ElementAtOrDefault(place);
            // Other players' line-ups come without qualities, so those of the player's own heroes are shown.
            Find<HeroCell>($"heroes/hero{place + 1}").Show(hero, Player.Hero(hero)?.quality ?? 0, 0);
        }
    }

    bool IsFilled(int lineUp) => lineUps.ElementAtOrDefault(lineUp)?.Exists(hero => hero != 0) == true;
}
