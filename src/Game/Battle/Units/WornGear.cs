using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The gear that a unit wears, side by side over its head. It only draws.</summary>
public sealed class WornGear : Component
{
    const float Apart = 0.36f;

    public List<WorldSprite> icons = [];

    /// <summary>Seconds until a new piece shows.</summary>
    public float late;

    int count;

    public void Show(IReadOnlyList<EquipInfo> worn)
    {
        for (int i = 0; i < icons.Count; i++)
        {
            var node = icons[i].Object;
            node.Active = i < worn.Count;
            if (!node.Active) continue;
            icons[i].Sprite = ResManager.Instance.LoadSprite(ConstConfig.iconRoot + worn[i].itemInfo.icon);
            node.LocalPosition = new((i - (worn.Count - 1) / 2f) * Apart, 0, 0);
            if (i < count || !Fight.Current.Picture.Seen) continue;
            node.LocalScale = default;
            node.ScaleTo(1, 0.3).Ease(Ease.OutBack).After(late);
        }
        count = worn.Count;
    }

    public void SetOrder(int order)
    {
        foreach (var icon in icons) icon.Order = order;
    }
}
