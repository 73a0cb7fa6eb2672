using System.Numerics;

namespace Starstack.Game;

/// <summary>
/// Something that reaches from one place to another: "lightning" begins with "lightning-start", ends with "lightning-end", and has
/// as many of "lightning" between them as there is room for.
/// </summary>
public sealed class Beam(string art, int order, float size = 1)
{
    readonly string startArt = art + "-start", endArt = art + "-end";
    readonly List<PlayedArt> links = [];
    PlayedArt? start, end;

    public int Order { get; set; } = order;

    public void Stretch(Vector3 from, Vector3 to)
    {
        start ??= Show(startArt);
        end ??= Show(endArt);
        if (start == null || end == null || links.Count == 0 && !Add()) return;
        float width = links[0].Width * size;
        var way = DefinedPaths.GetPathTargetNodeDir(from, to);
        // Half a link belongs to each end.
        float length = Math.Max(0, Vector3.Distance(from, to) - width);
        int count = Math.Max(1, (int)MathF.Round(length / width));
        while (links.Count < count && Add()) { }
        while (links.Count > count) Remove();
        Place(start, from, way, 1);
        Place(end, to, way, 1);
        for (int i = 0; i < links.Count; i++)
            Place(links[i], from + way * (width / 2 + length * (i + 0.5f) / count), way, length / (width * count));
    }

    void Place(PlayedArt part, Vector3 at, Vector3 way, float stretch)
    {
        part.Order = Order;
        (part.Object.Position, part.Object.LocalScale) = (at, new Vector3(size * stretch, size, 1));
        part.Object.LocalAngle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }

    PlayedArt? Show(string part) => Fight.Current.Picture.Show(part, default, Order, Vector3.One);

    bool Add()
    {
        if (Show(art) is not { } link) return false;
        links.Add(link);
        return true;
    }

    void Remove()
    {
        links[^1].End();
        links.RemoveAt(links.Count - 1);
    }

    public void End()
    {
        start?.End();
        end?.End();
        start = end = null;
        while (links.Count > 0) Remove();
    }
}
