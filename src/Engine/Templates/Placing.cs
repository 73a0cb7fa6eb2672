using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// Where a template's nodes are placed. Screens are written as they are drawn: pixels from the parent's
/// upper left corner, y downwards.
/// </summary>
static class Placing
{
    static readonly HashSet<string> Words =
        ["name", "with", "at", "size", "pin", "fill", "pivot", "scale", "angle", "hidden", "tag", "layer", "repeat", "if"];

    /// <summary>Attributes that belong to the node itself, not to its components.</summary>
    public static bool Knows(string attribute) => Words.Contains(attribute);

    public static void Apply(SceneObject node, Element element)
    {
        var given = element.Attributes;
        if (given.TryGetValue("tag", out var tag)) node.Tag = tag;
        if (given.TryGetValue("layer", out var layer)) node.Layer = ObjectLayers.ByName(layer);
        if (given.GetValueOrDefault("hidden") == "true") node.Active = false;
        if (given.TryGetValue("angle", out var angle)) node.LocalAngle = FieldText.Numbers(angle)[0];
        if (given.TryGetValue("scale", out var scale)) node.LocalScale = new Vector3(FieldText.Pair(scale), 1);
        var at = given.TryGetValue("at", out var place) ? FieldText.Numbers(place) : null;
        if (element.Tag == "node") PlaceOnCanvas(node, given, at is null ? null : new Vector2(at[0], at[^1]));
        else if (at != null) node.LocalPosition = new Vector3(at[0], at[1], at.Length > 2 ? at[2] : 0);
    }

    static void PlaceOnCanvas(SceneObject node, Dictionary<string, string> given, Vector2? at)
    {
        var box = node.Box;
        if (given.TryGetValue("pivot", out var pivot)) box.Pivot = FieldText.Pair(pivot);
        var size = given.TryGetValue("size", out var text) ? FieldText.Numbers(text.Replace("*", "NaN")) : null;
        if (size == null && Natural(node) is { } own) size = [own.X, own.Y];
        bool pinned = given.TryGetValue("pin", out var word);
        if (given.TryGetValue("fill", out var insets) || size == null && at == null && !pinned)
        {
            // "13%" is that share of the parent.
            var (room, share) = (ReadInsets(insets, shares: false), ReadInsets(insets, shares: true));
            (box.AnchorMin, box.AnchorMax) =
                (new Vector2(share.Left, share.Bottom) / 100, Vector2.One - new Vector2(share.Right, share.Top) / 100);
            (box.OffsetMin, box.OffsetMax) = (new(room.Left, room.Bottom), new(-room.Right, -room.Top));
            return;
        }
        var corner = (pinned ? Enum.Parse<Alignment>(word!.Replace("-", ""), ignoreCase: true)
            : at == null ? Alignment.Center : Alignment.TopLeft).Share();
        var offset = at ?? default;
        var extra = size == null ? RemainingSpace(node, corner, offset) : new Vector2(size[0], size[^1]);
        var (min, max) = (corner, corner);
        // "*" is as wide or high as the parent, even if that changes.
        if (float.IsNaN(extra.X)) (min.X, max.X, extra.X) = (0, 1, 0);
        if (float.IsNaN(extra.Y)) (min.Y, max.Y, extra.Y) = (0, 1, 0);
        (box.AnchorMin, box.AnchorMax, box.Extra) = (min, max, extra);
        box.Anchored = new Vector2(offset.X, -offset.Y) + (box.Pivot - corner) * extra;
    }

    /// <summary>The insets that are given in pixels, or those that are shares.</summary>
    static Insets ReadInsets(string? insets, bool shares) => string.IsNullOrEmpty(insets) ? default
        : FieldText.Insets(string.Join(',', insets.Split(',').Select(inset => inset.EndsWith('%') != shares ? "0" : inset.TrimEnd('%'))));

    static Vector2? Natural(SceneObject node) => node.Get<Image>() is { Sprite: not null } image ? image.NativeSize : null;

    /// <summary>The space between a point and the parent's far edges; for a text, only one line high.</summary>
    static Vector2 RemainingSpace(SceneObject node, Vector2 corner, Vector2 offset)
    {
        var room = node.Parent!.Box.Size - Vector2.Abs(offset) * (corner.X == 0.5f ? new Vector2(2, 1) : Vector2.One);
        return node.Get<Label>() is { } label ? room with { Y = label.Size * 1.4f } : room;
    }
}
