using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows what the player has just received, one item after the other.</summary>
public sealed class GetRewardPanel : BasePannel
{
    const int Title = 2082, Tip = 1514;
    const int InLine = 4, MostWithoutScrolling = 8;
    // A third line that peeks out says that there is more.
    const float LineHeight = 286, PeekHeight = 120;
    const double RevealStep = 0.1, RevealTime = 0.2;
    const float RevealFrom = 0.2f;

    bool _isInit;
    List<itemInfo> _openData = [];
    readonly List<Sequence> _sequenceList = [];
    SceneObject? middle, itemList, scrollContent;
    Group? itemListGroup, itemScrollGroup;
    float fullHeight;

    public override void OnInitData(object? datas)
    {
        if (datas is List<itemInfo> items) _openData = items;
        if (!_isInit)
        {
            _isInit = true;
            middle = FindGo("Middle");
            fullHeight = middle?.Box.Height ?? 0;
            itemList = FindGo("Middle/itemList");
            scrollContent = FindGo("Middle/itemScroll/Viewport/Content");
            itemListGroup = FindCanvasGroup("Middle/itemList");
            itemScrollGroup = FindCanvasGroup("Middle/itemScroll");
            Press("closeBtn", OnClose);
            Press("Middle/takeBtn", OnClose);
        }
        SwitchLanguages();
    }

    public override void SwitchLanguages()
    {
        SetText("Middle/titleText", LangageContent.GetLangage(Title));
        SetText("tipText", LangageContent.GetLangage(Tip));
    }

    public override void OnEnable()
    {
        ShowItems();
        GameSound.PlaySound("4007");
    }

    public override void OnDisable()
    {
        StopRevealing();
    }

    void ShowItems()
    {
        StopRevealing();
        bool scrolls = _openData.Count > MostWithoutScrolling;
        if (itemListGroup != null) UIUtil.SetAlpha(itemListGroup, !scrolls);
        if (itemScrollGroup != null) UIUtil.SetAlpha(itemScrollGroup, scrolls);
        if (middle != null) middle.Box.Height = fullHeight + (scrolls ? PeekHeight : _openData.Count <= InLine ? -LineHeight : 0);
        var (list, other) = scrolls ? (scrollContent!, itemList!) : (itemList!, scrollContent!);
        other.ShowItems([]);
        var cells = list.ShowItems(_openData);
        for (int i = 0; i < cells.Count; i++) Reveal(cells[i].Object, i + 1);
    }

    void Reveal(SceneObject cell, int place)
    {
        cell.LocalScale = default;
        var sequence = cell.Stage.Tweens.Sequence(cell);
        sequence.Wait(place * RevealStep)
            .Call(() => cell.LocalScale = new(RevealFrom))
            .Append(cell.ScaleTo(1, RevealTime).Ease(Ease.Linear));
        _sequenceList.Add(sequence);
    }

    void StopRevealing()
    {
        foreach (var sequence in _sequenceList) sequence.Kill();
        _sequenceList.Clear();
    }
}
