using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows what the player has just received, one item after the other.</summary>
public sealed class GetRewardPanel : BasePannel<List<itemInfo>>
{
    const int Title = 2082, Tip = 1514;
    const int InLine = 4, MostWithoutScrolling = 8;
    // A third line that peeks out says that there is more.
    const float LineHeight = 286, PeekHeight = 120;
    const double RevealStep = 0.1, RevealTime = 0.2;
    const float RevealFrom = 0.2f;

    readonly List<Sequence> _sequenceList = [];
    SceneObject middle = null!, itemList = null!, scrollContent = null!;
    Group itemListGroup = null!, itemScrollGroup = null!;
    float fullHeight;

    protected override void OnCreated()
    {
        middle = FindGo("Middle");
        fullHeight = middle.Box.Height;
        itemList = FindGo("Middle/itemList");
        scrollContent = FindGo("Middle/itemScroll/Viewport/Content");
        itemListGroup = FindCanvasGroup("Middle/itemList");
        itemScrollGroup = FindCanvasGroup("Middle/itemScroll");
        Press("closeBtn", OnClose);
        Press("Middle/takeBtn", OnClose);
    }

    public override void OnInitData(object? datas) => SwitchLanguages();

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

    public override void OnDisable() => StopRevealing();

    void ShowItems()
    {
        StopRevealing();
        bool scrolls = Data.Count > MostWithoutScrolling;
        UIUtil.SetAlpha(itemListGroup, !scrolls);
        UIUtil.SetAlpha(itemScrollGroup, scrolls);
        middle.Box.Height = fullHeight + (scrolls ? PeekHeight : Data.Count <= InLine ? -LineHeight : 0);
        var (list, other) = scrolls ? (scrollContent, itemList) : (itemList, scrollContent);
        other.ShowItems([]);
        var cells = list.ShowItems(Data);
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
