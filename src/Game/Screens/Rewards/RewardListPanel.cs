using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A screen around a list of rewards, which stand in the order of their ids.</summary>
public abstract class RewardListPanel : BasePannel<List<itemInfo>>
{
    const int Title = 2082;

    public override void OnInitData(object? datas) => SwitchLanguages();

    public override void SwitchLanguages() => SetText("Middle/titleText", LangageContent.GetLangage(Title));

    public override void OnEnable() => FindGo("Middle/itemList/Viewport/Content").ShowItems(Data.OrderBy(item => item.id));
}
