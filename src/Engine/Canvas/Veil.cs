using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// The dark behind windows. However many covers are shown, together they are no darker than one: as the topmost fades in, those below
/// fade out. When the topmost goes, its dark lifts slowly enough for the next window to take it over, so the light doesn't flicker
/// when one window leads to another.
/// </summary>
public sealed class Veil
{
    const double Coming = 0.125, Lifting = 0.2;

    /// <summary>How much light a whole cover takes: the alpha of its picture.</summary>
    const float Darkness = 0.55f;

    /// <summary>How far it reaches beyond the frame, as the pictures of covers do.</summary>
    const float Beyond = 300;

    /// <summary>The shown covers, the topmost last.</summary>
    readonly List<Cover> covers = [];

    /// <summary>The dark that the last cover left behind, on a canvas of its own.</summary>
    Group? rest;
    double lifted = 1;
    float left;

    /// <summary>Drops the remaining dark when something brings its own, as lessons do: the two would add up.</summary>
    public void Lift()
    {
        lifted = 1;
        DivideDark();
    }

    internal void Add(Cover cover)
    {
        int at = covers.Count;
        while (at > 0 && covers[at - 1].Order > cover.Order) at--;
        covers.Insert(at, cover);
        // The new cover takes over the remaining dark, which would otherwise lie over a window that opens lower down.
        (cover.Share, lifted) = (rest?.Alpha ?? 0, 1);
        DivideDark();
    }

    internal void Remove(Cover cover)
    {
        int at = covers.IndexOf(cover);
        if (at < 0) return;
        covers.RemoveAt(at);
        // If there are covers above the removed one, the topmost takes over its dark, even if it is still fading in.
        if (at < covers.Count) covers[^1].Share = 1;
        else LeaveDark(cover);
        DivideDark();
    }

    internal void Step(Clock clock)
    {
        if (covers.Count == 0 && lifted >= 1) return;
        foreach (var cover in covers) cover.Share = (float)Math.Min(1, cover.Share + clock.RealDelta / Coming);
        lifted = Math.Min(1, lifted + clock.RealDelta / Lifting);
        DivideDark();
    }

    void LeaveDark(Cover cover)
    {
        rest ??= MakeRest(cover);
        rest.Object.Get<Canvas>()!.Order = cover.Order + 1;
        // If the cover above this one was removed just before, "rest" still holds most of the dark.
        (left, lifted) = (Math.Min(1, rest.Alpha + cover.Alpha), 0);
    }

    static Group MakeRest(Cover cover)
    {
        var node = SceneObject.OverFrame("Veil");
        node.Box.Size += new Vector2(2 * Beyond);
        node.Add<Canvas>();
        var picture = node.Add<Image>();
        (picture.Sprite, picture.CatchesHits) = (cover.Object.Get<Image>()?.Sprite, false);
        var looks = node.Add<Group>();
        looks.Alpha = 0;
        return looks;
    }

    /// <summary>Divides the dark among the covers, from the top down. Together they darken no more than one whole cover.</summary>
    void DivideDark()
    {
        float light = 1;
        if (rest != null)
        {
            rest.Alpha = Take(left * (1 - Ease.InQuad((float)lifted)), ref light);
            rest.Object.Active = rest.Alpha > 0;
        }
        for (int i = covers.Count - 1; i >= 0; i--) covers[i].Alpha = Take(covers[i].Share, ref light);
    }

    static float Take(float share, ref float light)
    {
        float alpha = Math.Clamp((1 - (1 - Darkness) / light) / Darkness, 0, share);
        light *= 1 - Darkness * alpha;
        return alpha;
    }
}
