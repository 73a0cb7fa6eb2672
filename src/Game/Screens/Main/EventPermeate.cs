using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The hole in a lesson's cover: a click in its circle reaches what the step wants pressed. The step then ends, or waits for
/// the result of the press.
/// </summary>
public sealed class EventPermeate : Component, IClicked
{
    const int LowKey = 2;
    const string CarriedCard = "cloneCard";

    /// <summary>Contents of steps that only accept what is marked for lessons.</summary>
    static readonly int[] OnlyMarked = [1016, 1017, 2024];

    /// <summary>Contents of steps that point at the line-up, and only accept the heroes there.</summary>
    static readonly int[] OnlyPlaced = [1026, 1037];

    public void OnClicked(PointerPress press)
    {
        if (!Box.TryPoint(press.Position, press.Camera, out var local) || local.Length() > Box.Width / 2) return;
        if (GuideManger.Step is not { } step) return;
        var input = Object.Stage.Input;
        if (FindTarget(step, input.HitsAt(press.Position)) is not { } target || !input.Click(target)) return;
        if (Player.executeGuideId != step.id) return;
        // The result of the press may still come, or be refused.
        if (LessonAct.IsAskedBy(step.con_id)) GuideManger.HideGuidePanel();
        else GuideManger.ExecuteGuide();
    }

    /// <summary>What a press in the middle of the circle reaches; null if the step doesn't want that pressed.</summary>
    public SceneObject? FindTarget(guide step) =>
        FindTarget(step, Object.Stage.Input.HitsAt(new Vector2(Object.Position.X, Object.Position.Y)));

    /// <summary>What a click is passed on to, among all that is under the pointer, topmost first.</summary>
    SceneObject? FindTarget(guide step, IReadOnlyList<SceneObject> hits)
    {
        // Only what the step names may be pressed, and not through another screen that lies over it.
        if (guide_content.Get(step.con_id) is { path.Length: > 0 } content)
            return hits.Select(PressTarget).FirstOrDefault(taker => taker != null && taker != Object.Parent) is { } first
                && first == Stage.Current.Find(content.path) ? first : null;
        for (int i = 0; i < hits.Count; i++)
        {
            var hit = hits[i];
            if (!CanBePressed(hit) && hit.Tag is not (ConstConfig.guideTag or ConstConfig.guideHeroTag or CarriedCard)) continue;
            if (OnlyPlaced.Contains(step.con_id))
            {
                if (hit.Get<HeroCardDestory>() != null) return hit;
                continue;
            }
            if (step.gui_type == LowKey || OnlyMarked.Contains(step.con_id))
            {
                if (hit.Tag == (step.gui_type == LowKey ? ConstConfig.lowKeyGuideTag : ConstConfig.guideTag)) return hit;
                continue;
            }
            switch (hit.Tag)
            {
                case CarriedCard: return null;
                case ConstConfig.guideHeroTag: return hit.Parent?.Parent;
                // A node with this tag lies over the intended button, directly or with something in between.
                case ConstConfig.guideNextTag when i + 1 < hits.Count && CanBePressed(hits[i + 1]): continue;
                case ConstConfig.guideNextTag: return hits.ElementAtOrDefault(i + 2);
                default: return hit;
            }
        }
        return null;
    }

    /// <summary>What takes a press here: the picture itself, or the control that it belongs to.</summary>
    static SceneObject? PressTarget(SceneObject hit) =>
        CanBePressed(hit) ? hit
        : hit.Parent is { } parent && CanBePressed(parent) ? parent
        : null;

    static bool CanBePressed(SceneObject node) => node.Get<Button>() != null || node.Get<Toggle>() != null;
}
