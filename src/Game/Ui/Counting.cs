using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Numbers that count to their new value.</summary>
public static class Counting
{
    const double Seconds = 0.4;

    /// <summary>Counts a label to a number. A new count on it replaces this one.</summary>
    public static void CountTo(this Label label, int from, int to, Func<int, string> write)
    {
        label.KillTweens();
        int shown = from;
        label.Text = write(from);
        if (from == to) return;
        label.Object.Stage.Tweens.To(label, () => shown, value => label.Text = write(shown = value), to, Seconds);
    }
}
