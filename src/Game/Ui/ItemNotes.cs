using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a window tells about an item, and the way to the places where it is found: the word "item-notes".</summary>
public sealed class ItemNotes : ScreenPart
{
    const int YouHave = 1003;

    int itemId;

    /// <summary>"You have: 12"</summary>
    public static string Owned(int id) => LangageContent.Named(YouHave, GameHelp.GetPropNum(id).ToFormattedString());

    protected override void OnCreated() => Press("notes/whereBtn", () => GameHelp.OpenPropWherePanel(itemId));

    /// <param name="places">Offers to show where the item is found, if there are such places.</param>
    public void Show(int id, bool places)
    {
        itemId = id;
        if (item.Get(id) is not { } row) return;
        Find<ItemCell>("item").Show(id);
        SetText("notes/kind", int.TryParse(row.label_langId, out int kind) ? Text(kind) : " ");
        SetText("notes/owned", Owned(id));
        Say("notes/description", row.des_langId);
        SetActive("notes/whereBtn", places && row.get_ways.Length > 0);
    }
}
