using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows what the chosen things of the bag would bring when taken apart, and asks whether to do it.</summary>
public sealed class GetRewardArtifactPanel : BasePannel
{
    const int Title = 2082, Question = 3227;

    readonly RewardCells _boxPropItemList = new();
    List<itemInfo> _openData = [];

    public override void OnInitData(object? datas)
    {
        base.OnInitData(datas);
        if (datas is List<itemInfo> items) _openData = [.. items.OrderBy(item => item.id)];
        SwitchLanguages();
    }

    public override void OnInitEvent()
    {
        base.OnInitEvent();
        FindButton("Middle/disButton")?.Clicked.Add(OnClose);
        FindButton("Middle/sureButton")?.Clicked.Add(TakeApart);
    }

    public override void SwitchLanguages()
    {
        SetText("Middle/titleText", LangageContent.GetLangage(Title));
        SetText("Middle/tipText", LangageContent.GetLangage(Question).FormatWith(BagManger.Instance.SelectDeleteAllCount));
    }

    public override void OnEnable()
    {
        base.OnEnable();
        _boxPropItemList.Show(_openData, FindGo("Middle/itemList/Viewport/Content"));
    }

    public override void OnDisable()
    {
        base.OnDisable();
        _boxPropItemList.TakeBack();
    }

    void TakeApart()
    {
        GameUIManager.Instance.OnCloseModulePannel(pannelClass);
        BagManger.Instance.SelectDeleteAllCount = 0;
        BagManger.Instance.DeleteItem();
    }
}
