using System.Numerics;

namespace Starstack.Game;

/// <summary>Something that reaches from one place to another: as many links as there is room for, one behind the other.</summary>
public sealed class Beam(string art, int order, Vector3 scale)
{
    readonly List<PlayedArt> links = [];

    public int Order { get; set; } = order;

    public void Stretch(Vector3 from, Vector3 to)
    {
        if (links.Count == 0 && !Add()) return;
        float length = Vector3.Distance(from, to), width = links[0].Width * scale.X;
        int count = Math.Max(1, (int)MathF.Round(length / width));
        while (links.Count < count && Add()) { }
        while (links.Count > count) Remove();
        for (int i = 0; i < links.Count; i++)
        {
            var link = links[i].Object;
            link.Position = Vector3.Lerp(from, to, (i + 0.5f) / count);
            link.LocalScale = scale with { X = scale.X * length / (width * count) };
            links[i].Order = Order;
            link.LocalAngle = MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI;
        }
    }

    bool Add()
    {
        if (Fight.Current.Picture.Show(art, default, Order, scale) is not { } link) return false;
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
        while (links.Count > 0) Remove();
    }
}
