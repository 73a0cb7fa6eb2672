using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Round holes: a ring and a paw show what to press, wherever it is, and nothing is covered while it can't be pressed.</summary>
public sealed partial class GuidePanel
{
    /// <summary>The widest label that fits into the circle, and how far the circle may grow for a longer one.</summary>
    const float Readable = 190, Largest = 1.9f;

    /// <summary>What the circle lies on, if the table names it.</summary>
    SceneObject? circled;

    /// <summary>Places the circle. Returns false when what it should lie on isn't there, or is of no use yet.</summary>
    bool PlaceCircle(guide step, guide_content content)
    {
        circled = content.path.Length == 0 ? null : Object.Stage.Find(content.path);
        if (content.path.Length > 0 && circled is not { Shown: true } || content.id == BuyPlace && !IsPlaceWanted) return false;
        foreach (var node in (SceneObject[])[mask, imgCircle, eventPermeate])
        {
            Anchor(node.Box, content);
            node.Box.Anchored = Centre(content);
        }
        circled?.GetInParents<ScrollArea>()?.Reveal(circled);
        Follow();
        if (circled != null) PlaceWordsBeside(imgCircle.Box.Anchored, content);
        for (int i = 0; i < paws.Length; i++) UIUtils.SetAlpha(paws[i], i + 1 == content.location);
        var label = mask.Get<EventPermeate>()!.FindTarget(step)?.GetInChildren<Label>();
        float size = label == null ? 1 : Math.Clamp(Math.Min(label.ContentSize.X, label.Box.Width) / Readable, 1, Largest);
        Pulse(mask, size);
        Pulse(imgCircle, size);
        return true;
    }

    protected override void OnFrame()
    {
        Follow();
        FollowUnits();
    }

    /// <summary>Moves the circle along with what it lies on.</summary>
    void Follow()
    {
        if (!circled.Alive()) return;
        Span<Vector2> corners = stackalloc Vector2[4];
        circled.Box.WorldCorners(corners);
        var middle = new Vector3((corners[0] + corners[2]) / 2, 0);
        foreach (var node in (SceneObject[])[mask, imgCircle, eventPermeate]) node.Position = middle;
    }

    void LookAgainAfter(float seconds, guide step, float waited) =>
        _timeHandler = GameTimerManager.instance.DoTimer(seconds, _ => LookAgain(step, waited + seconds));

    /// <summary>Uncovers the screen while what the circle points at is gone or something lies over it.</summary>
    void LookAgain(guide step, float waited)
    {
        // While a story or an announcement has the screen, nobody can follow the lesson.
        if (!pannelNode.Active)
        {
            LookAgainAfter(Settled, step, 0);
            return;
        }
        if (circled is { Shown: false })
        {
            UpdateUI(step);
            return;
        }
        bool isThere = true;
        if (step is { con_type: Points, gui_type: Forced } && circle.Alpha > 0 && guideGroup.Alpha > 0)
            mask.Active = maskBg.Active = isThere = mask.Get<EventPermeate>()!.FindTarget(step) != null;
        if (!isThere || waited >= Patience) btnJump.Active = true;
        LookAgainAfter(waited < Patience ? Math.Min(Settled, Patience - waited) : Settled, step, waited);
    }
}
