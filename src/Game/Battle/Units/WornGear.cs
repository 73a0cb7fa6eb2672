using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The gear that a unit wears, in a line. It only draws.</summary>
public sealed class WornGear : Component
{
    const float Apart = 0.36f;

    public List<WorldSprite> icons = [];

    /// <summary>Seconds until a monster's new piece appears; a cat's pops up at once.</summary>
    public float late;

    int count;
    Vector3 way = Vector3.UnitX;

    /// <param name="way">The direction of the line.</param>
    public void Place(Vector3 at, float scale, Vector3 way)
    {
        (Object.LocalPosition, Object.LocalScale, this.way) = (at, new Vector3(scale), way);
        Line();
    }

    void Line()
    {
        for (int i = 0; i < count; i++) icons[i].Object.LocalPosition = (i - (count - 1) / 2f) * Apart * way;
    }

    public void Show(IReadOnlyList<EquipInfo> worn)
    {
        for (int i = 0; i < icons.Count; i++)
        {
            var node = icons[i].Object;
            node.Active = i < worn.Count;
            if (!node.Active) continue;
            icons[i].Sprite = ResManager.Instance.LoadSprite(ConstConfig.iconRoot + worn[i].itemInfo.icon);
            if (i < count || !Fight.Current.Picture.Seen) continue;
            node.LocalScale = default;
            if (late == 0) node.ScaleTo(1, 0.3).Ease(Ease.OutBack);
            else node.Stage.Tweens.Delay(late, () => Rise(node), node);
        }
        count = worn.Count;
        Line();
    }

    /// <summary>Makes a new piece rise from below, at first twice as large.</summary>
    static void Rise(SceneObject icon)
    {
        float place = icon.LocalPosition.Y;
        icon.LocalPosition -= new Vector3(0, 0.5f, 0);
        icon.LocalScale = new Vector3(2);
        icon.LocalMoveToY(place, 0.8);
        icon.ScaleTo(1, 0.5);
    }

    public void SetOrder(int order)
    {
        foreach (var icon in icons) icon.Order = order;
    }
}
