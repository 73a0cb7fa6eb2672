using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A column of entrances on the home screen, as high as they need. It can be folded to the first.</summary>
public sealed class HomeColumn
{
    const float FoldedHeight = 165, FoldedView = 140, Seconds = 0.3f;

    /// <summary>By the number of entrances: the column's height, that of its view, and where its fold button is.</summary>
    static readonly (float Height, float View, float Button)[] Sizes =
        [(0, 0, 0), (FoldedHeight, FoldedView, 375), (310, 290, 245), (440, 410, 113), (570, 560, -16), (624, 560, -65)];

    readonly SceneObject column, view, foldButton, unfoldButton;
    (float Height, float View, float Button) full = Sizes[^1];

    /// <summary>Whether the column last had a single entrance, so that it was small without being folded.</summary>
    bool wasSingle;

    public HomeColumn(SceneObject column, SceneObject view, SceneObject entrances, SceneObject foldButton, SceneObject unfoldButton)
    {
        (this.column, this.view, Entrances, this.foldButton, this.unfoldButton) = (column, view, entrances, foldButton, unfoldButton);
        foldButton.Get<Button>()!.Clicked.Add(Fold);
        unfoldButton.Get<Button>()!.Clicked.Add(Unfold);
    }

    public SceneObject Entrances { get; }

    /// <summary>Takes the size that its shown entrances need, unless the player has folded it.</summary>
    public void Fit()
    {
        int count = Entrances.Children.Count(entrance => entrance.Active);
        bool folded = column.Box.Height is > 0 and <= FoldedHeight && !wasSingle;
        wasSingle = count == 1;
        full = Sizes[Math.Min(count, Sizes.Length - 1)];
        foldButton.Box.Anchored = foldButton.Box.Anchored with { Y = full.Button };
        if (folded && count > 1) return;
        column.KillTweens();
        view.KillTweens();
        (column.Box.Height, view.Box.Height) = (full.Height, full.View);
        foldButton.Active = count > 1;
        unfoldButton.Active = false;
    }

    void Fold()
    {
        foldButton.Active = false;
        Grow(FoldedHeight, FoldedView, unfoldButton);
    }

    void Unfold()
    {
        unfoldButton.Active = false;
        Grow(full.Height, full.View, foldButton);
    }

    void Grow(float height, float viewHeight, SceneObject next)
    {
        column.HeightTo(height, Seconds);
        view.HeightTo(viewHeight, Seconds).OnDone(() => next.Active = true);
    }
}
