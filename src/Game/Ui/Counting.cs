using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Numbers that are seen to rise.</summary>
public static class Counting
{
    const double Seconds = 0.4;

    /// <summary>Counts a label to a number. Another count on it takes the place of this one.</summary>
    public static void CountTo(this Label label, int from, int to, Func<int, string> write)
    {
        label.KillTweens();
        int shown = from;
        label.Text = write(from);
        if (from == to) return;
        label.Object.Stage.Tweens.To(label, () => shown, value => label.Text = write(shown = value), to, Seconds);
    }
}
