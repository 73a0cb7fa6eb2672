using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A card with a gift that waits, can be taken, was taken or was missed: the word "gift-card" of the templates.</summary>
public sealed class GiftCard : ScreenPart
{
    static readonly Color Now = Color.Parse("#ffe9a0");

    /// <summary>Called when the player wants the gift, or wants to make up for missing it.</summary>
    public Action? Wanted, Missed;

    protected override void OnCreated()
    {
        Press("takeBtn", () => Wanted?.Invoke());
        Press("missedBtn", () => Missed?.Invoke());
    }

    public void Show(string title, IEnumerable<itemInfo> gifts, GiftState state)
    {
        Object.Get<Image>()!.Color = state == GiftState.Ready ? Now : Color.White;
        SetText("title", title);
        FindGo("items").ShowItems(gifts);
        SetActive("taken", state == GiftState.Taken);
        SetActive("takeBtn", state == GiftState.Ready);
        SetActive("missedBtn", state == GiftState.Missed);
    }
}
