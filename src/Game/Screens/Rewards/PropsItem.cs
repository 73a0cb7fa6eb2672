using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A short tip about one item: what it is and how much of it the player has.</summary>
public sealed class PropsItem : BasePannel<int>
{
    const float Height = 366, WithPlaces = 430;

    protected override void OnCreated() => Press("closeBtn", OnClose);

    public override void OnEnable() => SwitchLanguages();

    public override void SwitchLanguages()
    {
        bool places = Town.isShowGetWays && item.Get(Data) is { get_ways.Length: > 0 };
        FindRectTransform("Middle").Height = places ? WithPlaces : Height;
        Find<ItemNotes>("Middle/about").Show(Data, places);
        SetText("Middle/about/name", GameHelp.GetItemName(Data));
    }
}
