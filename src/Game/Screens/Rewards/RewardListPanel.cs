using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A screen around a list of rewards, which stand in the order of their ids.</summary>
public abstract class RewardListPanel : BasePannel
{
    const int Title = 2082;

    List<itemInfo> _openData = [];

    public override void OnInitData(object? datas)
    {
        if (datas is List<itemInfo> items) _openData = [.. items.OrderBy(item => item.id)];
        SwitchLanguages();
    }

    public override void SwitchLanguages() => SetText("Middle/titleText", LangageContent.GetLangage(Title));

    public override void OnEnable()
    {
        FindGo("Middle/itemList/Viewport/Content").ShowItems(_openData);
    }
}
