using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Square holes: four invisible strips around them catch presses, and a paw may show where to swipe.</summary>
public sealed partial class GuidePanel
{
    const int SwipeDown = LessonAct.LookAtFight, SwipeUp = LessonAct.LookAtMerging, FromTheTop = LessonAct.PlaceHero;

    /// <summary>How far from the ends of its hole a swipe begins and ends.</summary>
    const int SwipeMargin = 50;

    /// <summary>From the place of a unit to the middle of its body.</summary>
    static readonly Vector2 Body = new(0, 24);

    Group rectangle = null!, bgRectangle = null!, imgCatHand = null!;
    Box maskTop = null!, maskBottom = null!, maskLeft = null!, maskRight = null!, newMask = null!;

    /// <summary>The paw's current path.</summary>
    (Vector2 From, Vector2 To)? shownWay;

    void FindRectangle()
    {
        const string root = "guide/Rectangle";
        (rectangle, bgRectangle, imgCatHand) =
            (FindCanvasGroup(root), FindCanvasGroup($"{root}/bgRectangle"), FindCanvasGroup($"{root}/imgCatHand"));
        (maskTop, maskBottom) = (FindRectTransform($"{root}/maskTop"), FindRectTransform($"{root}/maskBottom"));
        (maskLeft, maskRight, newMask) =
            (FindRectTransform($"{root}/maskLeft"), FindRectTransform($"{root}/maskRight"), FindRectTransform($"{root}/newMask"));
    }

    /// <summary>Lays out a square hole. False if its subject isn't there, and then nothing is covered.</summary>
    bool ShowRectangle(guide_content content)
    {
        var screen = rectangle.Box.Size;
        var hole = new Vector2(content.resource_width_heigh.At(0), content.resource_width_heigh.At(1));
        var centre = Centre(content) + screen * ((Tenths(content.anchorMin) + Tenths(content.anchorMax)) / 2 - new Vector2(0.5f));
        // For this one, the table gives the distance from the top of the screen to the top of the hole.
        if (content.id == FromTheTop) centre.Y = (screen.Y - hole.Y) / 2 - content.center_coordinate.At(1);

        var swipe = content.id switch { SwipeDown => -1, SwipeUp => 1, _ => 0 } * new Vector2(0, hole.Y / 2 - SwipeMargin);
        var way = IsAnywhere(content) ? FindWay(content) : (centre - swipe, centre + swipe);
        shownWay = way;
        if (content.center_type == OnUnit && way != null) centre = way.Value.From + Body + Centre(content);
        if (content.center_type == OnUnit) PlaceWordsBeside(centre, content);
        if (content.id == LessonAct.MergeGear && way is var (piece, like))
            (centre, hole) = ((piece + like) / 2, hole + Vector2.Abs(piece - like));

        UIUtils.SetAlpha(rectangle, way != null && hole != default);
        UIUtils.SetAlpha(bgRectangle, content.location == TapToGoOn);
        imgCatHand.Object.KillTweens();
        if (way is not var (from, to)) return false;
        SetMaskSize(screen, centre, hole);
        StartHandMoveAniLoop(from, to);
        UIUtils.SetAlpha(imgCatHand, content.location is not (TapToGoOn or NoPaw));
        return true;
    }

    /// <summary>
    /// Moves the hole along when the unit pointed at was moved, or merged with another. The step ends if nothing is left to do.
    /// </summary>
    void FollowUnits()
    {
        if (guideGroup.Alpha > 0 && !Object.Stage.Input.Held && GuideManger.Step is { con_type: Points } step
            && guide_content.Get(step.con_id) is { } content && IsAnywhere(content) && FindWay(content) != shownWay
            && !ShowRectangle(content)) UpdateUI(step);
    }

    /// <summary>Places words above the cat or button they are about, or below one in the upper half.</summary>
    void PlaceWordsBeside(Vector2 subject, guide_content content)
    {
        int apart = content.coordinate.At(1);
        imgTutorial.Box.Anchored = imgTutorial.Box.Anchored with { Y = subject.Y + (subject.Y > 0 ? -apart : apart) };
    }

    void SetMaskSize(Vector2 screen, Vector2 centre, Vector2 hole)
    {
        maskTop.Size = new Vector2(screen.X, Math.Max(0, (screen.Y - hole.Y) / 2 - centre.Y));
        maskBottom.Size = new Vector2(screen.X, Math.Max(0, (screen.Y - hole.Y) / 2 + centre.Y));
        maskLeft.Size = new Vector2(Math.Max(0, (screen.X - hole.X) / 2 + centre.X), hole.Y);
        maskRight.Size = new Vector2(Math.Max(0, (screen.X - hole.X) / 2 - centre.X), hole.Y);
        maskLeft.Anchored = maskRight.Anchored = new Vector2(0, centre.Y);
        (newMask.Size, newMask.Anchored) = (hole, centre);
    }

    /// <summary>Makes the paw repeat a gesture.</summary>
    void StartHandMoveAniLoop(Vector2 from, Vector2 to)
    {
        var hand = imgCatHand.Object;
        hand.Box.Anchored = from;
        if (from == to) return;
        hand.Stage.Tweens.Sequence(hand).Append(hand.AnchorTo(to, 2)).Append(imgCatHand.FadeTo(0, 0.5).Ease(Ease.InOutQuad))
            .Wait(0.5).Loop().RealTime();
    }
}
