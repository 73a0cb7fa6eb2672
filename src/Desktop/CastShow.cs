using Starstack.Engine;

namespace Starstack.Desktop;

/// <summary>The show room of the cast: figures show their moves when they are tapped, or all together.</summary>
public sealed class CastShow : Component
{
    /// <summary>Seconds between two neighbours' starts when all make the same move, so that it runs through them like a wave.</summary>
    const double Wave = 0.03;

    readonly List<ScreenSkeleton> figures = [];

    protected override void OnCreated()
    {
        foreach (var figure in Object.GetAllInChildren<ScreenSkeleton>())
        {
            figures.Add(figure);
            figure.FitBox();
            figure.Object.Add<Button>().Clicked.Add(() => Play(figure, Next(figure)));
        }
        foreach (var button in Object.Find("moves")!.GetAllInChildren<Button>())
            button.Clicked.Add(() => PlayAll(button.Object.Name));
    }

    void PlayAll(string move)
    {
        for (int i = 0; i < figures.Count; i++)
        {
            var figure = figures[i];
            Object.Stage.Tweens.Delay(i * Wave, () => Play(figure, move), figure);
        }
    }

    static string Next(ScreenSkeleton figure)
    {
        var moves = figure.Data!.Animations;
        int now = figure.Skeleton.Current is { } entry ? moves.ToList().IndexOf(entry.Animation) : 0;
        return moves[(now + 1) % moves.Count].Name;
    }

    /// <summary>Plays a move: idling and running as a loop, all others once.</summary>
    static void Play(ScreenSkeleton figure, string move)
    {
        if (move is "idle" or "run") figure.Skeleton.PlayNewAnimation(move);
        else figure.Skeleton.PlayOneShot(move);
    }
}
