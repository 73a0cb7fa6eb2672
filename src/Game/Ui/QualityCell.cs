using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What cells of items and heroes share: a ground in the colour of a quality, and parts that are found by name.</summary>
public abstract class QualityCell : ScreenPart
{
    /// <summary>
    /// The ground's pictures: "hero-card" stands for "hero-card-1" and so on, by quality. If empty, the quality's row names them.
    /// </summary>
    public string ground = "";

    /// <summary>Where the pictures are, as far as a cell has them.</summary>
    protected const string Icon = "icon", Cat = "cat", Portrait = "portrait/cat";

    /// <summary>The quality in view, or -1 for what the template says.</summary>
    int colour = -1;

    /// <summary>Hides pictures that the template leaves empty.</summary>
    protected override void OnCreated()
    {
        foreach (var part in (string[])[Icon, Cat, Portrait])
            if (Object.Find(part)?.Get<Image>() is { Sprite: null } picture) picture.Object.Active = false;
    }

    /// <summary>Shows the ground of a quality; 0 stands for a cell that holds nothing.</summary>
    protected void ShowGround(int quality)
    {
        if (quality == colour) return;
        colour = quality;
        SetGround(quality == 0 ? "item-frame-empty"
            : ground.Length > 0 ? $"{ground}-{quality}"
            : quality_res.Get(quality) is { } row ? FrameOf(row)
            : "");
    }

    /// <summary>The ground in a quality's colour.</summary>
    protected virtual string FrameOf(quality_res row) => row.item_frame;

    protected void SetGround(string picture) => UIUtils.SetSprite(Object.Get<Image>(), picture);

    protected void ShowStars(int count, string? mark = null) => Object.Find("stars")?.Get<Stars>()?.Show(count, mark);

    protected void Show(string part, bool shown)
    {
        if (Object.Find(part) is { } node) node.Active = shown;
    }

    /// <summary>Writes into a part; without a text it is hidden.</summary>
    protected void Write(string part, string? text)
    {
        if (Object.Find(part) is not { } node) return;
        node.Active = !string.IsNullOrEmpty(text);
        if (node.Get<Label>() is { } label) label.Text = text ?? "";
    }

    /// <summary>Shows a picture in a part; without one it is hidden.</summary>
    protected void Picture(string part, string? sprite)
    {
        if (Object.Find(part) is not { } node) return;
        node.Active = !string.IsNullOrEmpty(sprite);
        if (node.Active) UIUtils.SetSprite(node.Get<Image>(), sprite!);
    }
}
