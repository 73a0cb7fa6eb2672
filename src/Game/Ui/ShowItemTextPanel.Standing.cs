using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

// Lines that stay until RemoveItemText is raised, then leave one by one, the topmost first.
public sealed partial class ShowItemTextPanel
{
    const double Standing = 2, Spreading = 1;

    /// <summary>How far apart lines are as they begin to spread.</summary>
    const float Close = 50;

    readonly List<SceneObject> standing = [];

    /// <summary>What comes as others leave.</summary>
    readonly Queue<itemInfo> following = new();

    protected override void OnCreated() => Hear(EventName.RemoveItemText, OnRemoveItemText);

    /// <summary>
    /// Shows up to five things at once. The third, or a single one, is at the given place, the others above and below it.
    /// </summary>
    public static void PlayItemTipText(IEnumerable<itemInfo> gains, Vector2 start = default, Color color = default)
    {
        var (panel, shown) = (Ready(), gains.Where(gain => gain.num > 0).Take(MostLines).ToArray());
        for (int i = 0; i < shown.Length; i++)
        {
            int above = shown.Length == 1 ? 0 : MostLines / 2 - i;
            panel.Stand(shown[i], start + new Vector2(0, above * Close), start.Y + above * Step, color);
        }
        panel.Open();
    }

    /// <summary>Shows things one by one: each leaves by itself, and the next takes its place.</summary>
    public static void ShowItemNextInfoText(IEnumerable<itemInfo> gains)
    {
        var panel = Ready();
        foreach (var gain in gains.Where(gain => gain.num > 0)) panel.following.Enqueue(gain);
        if (panel.standing.Count > 0) return;
        panel.ShowNext();
        panel.Open();
        panel.Object.Stage.Tweens.Delay(Standing, () => EventName.RemoveItemText.Raise(), panel);
    }

    static ShowItemTextPanel Ready()
    {
        GameUIManager.OnInitPannel(UIModule.ShowItemTextPanel);
        return GameUIManager.Get<ShowItemTextPanel>()!;
    }

    void Open()
    {
        if (!isEnable && standing.Count > 0) GameUIManager.Open(Screen, new List<itemInfo>());
    }

    void ShowNext()
    {
        if (following.TryDequeue(out var gain)) Stand(gain, new(0, -Step), 0);
    }

    void Stand(itemInfo gain, Vector2 from, float to, Color color = default)
    {
        if (Make(gain, color) is not { } line) return;
        standing.Add(line);
        line.Box.Anchored = from;
        line.AnchorToY(to, Spreading).Ease(Ease.OutCubic);
    }

    void OnRemoveItemText()
    {
        if (standing.Count > 0)
        {
            var first = standing[0];
            standing.RemoveAt(0);
            Leave(first, Step);
            foreach (var line in standing) line.AnchorToY(line.Box.Anchored.Y + Step, Moving).Ease(Ease.OutCubic);
            ShowNext();
            Object.Stage.Tweens.Delay(2 * Moving, () => EventName.RemoveItemText.Raise(), this);
        }
        else CloseWhenEmpty();
    }

    void ForgetStanding()
    {
        following.Clear();
        standing.ForEach(Release);
        standing.Clear();
    }
}
