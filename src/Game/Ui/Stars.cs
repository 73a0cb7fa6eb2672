using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Shows as many of its children as there are stars.</summary>
public sealed class Stars : Component
{
    public int full;

    /// <summary>Whether the missing ones show in grey.</summary>
    public bool grey;

    protected override void OnCreated() => Show(full);

    /// <param name="mark">What a star looks like, if not as usual.</param>
    public void Show(int count, string? mark = null)
    {
        full = count;
        for (int i = 0; i < Object.Children.Count; i++)
        {
            var star = Object.Children[i];
            star.Active = grey || i < count;
            if (star.Active) UIUtils.SetSprite(star.Get<Image>(), i < count ? mark ?? "star-full" : "star-empty");
        }
    }
}
