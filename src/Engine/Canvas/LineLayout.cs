using System.Numerics;

namespace Starstack.Engine;

/// <summary>Places children in one line, along one axis.</summary>
public abstract class LineLayout(Vector2 along) : Layout
{
    float spacing;

    [Field] public float Spacing { get => spacing; set { spacing = value; Touch(); } }

    public override Vector2 ContentSize => Block + Edges;

    Vector2 Across => Vector2.One - along;

    Vector2 Block
    {
        get
        {
            Vector2 sum = default, most = default;
            int count = 0;
            for (int i = 0; i < Object.Children.Count; i++)
            {
                if (!Object.Children[i].Active) continue;
                var size = Object.Children[i].Box.Size;
                sum += size;
                most = Vector2.Max(most, size);
                count++;
            }
            return along * (sum + new Vector2(spacing * Math.Max(0, count - 1))) + Across * most;
        }
    }

    internal override void Place()
    {
        var block = Block;
        var at = Start(block);
        var share = Align.Share();
        share.Y = 1 - share.Y; // y points up in Share(), but down in Put()
        for (int i = 0; i < Object.Children.Count; i++)
        {
            var child = Object.Children[i];
            if (!child.Active) continue;
            var size = child.Box.Size;
            Put(child, at + Across * (block - size) * share);
            at += along * (size + new Vector2(spacing));
        }
    }
}
