using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// An item on the ground of its quality, with its count: the word "item" of the templates. A tap shows more about it. Marks
/// are hidden until a screen sets them.
/// </summary>
public class ItemCell : QualityCell
{
    /// <summary>The item last shown.</summary>
    public item? Item { get; private set; }

    /// <summary>Whether the player has already received the item, so that it is faded and ticked.</summary>
    public bool Received { set => Show("received", value); }

    public bool Chosen { set => Show("chosen", value); }
    public bool Locked { set => Show("lock", value); }
    public bool RedDot { set => Show("dot", value); }

    /// <summary>A word on the upper left corner; null hides it.</summary>
    public string? Tag { set => Write("tag", value); }

    /// <summary>A text in place of the plain count, like "12/50".</summary>
    public string? Count { set => Write("count", value); }

    /// <summary>Shows an item. A count of 0 isn't written.</summary>
    public void Show(int itemId, int count = 0)
    {
        Item = item.Get(itemId);
        Object.Get<ShowPropTipComponent>()?.UpdateUI(itemId);
        if (Item == null) return;
        // A single hero is shown without a count.
        if (Item.type == ItemTypes.Hero && count == 1) count = 0;
        ShowPicture(Item.quality, ConstConfig.iconRoot + Item.icon, count, Item.type is ItemTypes.Hero or ItemTypes.Soul);
        Picture("corner", Item.corner_icon);
        Write("name", GameHelp.GetItemName(itemId));
    }

    /// <summary>Shows any picture. Heroes look out of their cell, if it has a portrait. Quality 0 leaves the ground as it is.</summary>
    protected void ShowPicture(int quality, string sprite, int count, bool isHero = false)
    {
        if (quality > 0) ShowGround(quality);
        isHero &= Object.Find(Portrait) != null;
        Picture(Icon, isHero ? null : sprite);
        Show("portrait", isHero);
        if (isHero) Picture(Portrait, sprite);
        Count = count == 0 ? null : count.ToFormattedString();
    }
}
