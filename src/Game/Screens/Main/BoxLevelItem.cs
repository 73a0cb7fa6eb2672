using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// One of a chapter's chests on the home screen: closed, ready or opened. After each return home it shows once what it holds.
/// </summary>
public sealed class BoxLevelItem : ScreenPart
{
    const float PreviewTime = 3.2f, PopTime = 0.25f, Stagger = 0.06f;
    const int Hard = 2;

    int index;
    List<int> _boxIdList = [];
    int _chapterId;
    Group notUnlockBox = null!, receiveBox = null!, openedBox = null!, light = null!, line = null!, activeLine = null!, rewardTip = null!;
    Label txtRewardLv = null!;
    SceneObject cells = null!;
    Tween? preview;
    int previewed;

    protected override void OnCreated()
    {
        (notUnlockBox, receiveBox, openedBox) =
            (FindCanvasGroup("notUnlockBox"), FindCanvasGroup("receiveBox"), FindCanvasGroup("openedBox"));
        (light, line, activeLine, rewardTip) =
            (FindCanvasGroup("imgLight"), FindCanvasGroup("lineParent"), FindCanvasGroup("activeLineParent"), FindCanvasGroup("rewardTip"));
        txtRewardLv = FindTextMeshPro("txtRewardLv");
        cells = FindGo("rewardTip/bg1/boxPropItemParent");
        Press("btnOpen", OpenPanel);
    }

    /// <param name="position">Its place in the row.</param>
    public void SetShow(bool shown, int position)
    {
        index = position;
        Find<RedDotUI>("ImageRed").SetPath(RedPath);
        Object.Active = shown;
    }

    string RedPath => $"boxNewItem{index}";

    /// <param name="boxIds">The chest's ids, one for each difficulty.</param>
    /// <param name="showLine">Whether another chest follows.</param>
    public void UpdateUI(List<int> boxIds, bool showLine)
    {
        _boxIdList = boxIds;
        int difficulty = Levels.Difficulty;
        if (level_chapter_box.Get(boxIds[difficulty - 1]) is not { } chest) return;
        var state = ChapterChests.StateOf(chest);
        bool ready = state == Collection.IsCanCollection, taken = state == Collection.IsHaveCollection,
            closed = state == Collection.NoCanCollection;
        Show(receiveBox, ready);
        Show(light, ready);
        Show(openedBox, taken);
        Show(notUnlockBox, closed);
        Show(activeLine, showLine && !closed);
        Show(line, showLine && closed);
        RedDotManager.instance.Set(RedPath, ready);

        _chapterId = level.Get(chest.level_id)!.chapter.At(0);
        txtRewardLv.Text = CampaignPlan.NameOf(chest.level_id);
        var looks = difficulty == Hard
            ? ("home_survivalchest2_close", "home_survivalchest2_open") : ("home_survivalchest_close_1", "home_survivalchest_open");
        foreach (var shut in (Group[])[notUnlockBox, receiveBox])
            UIUtils.SetSprite(shut.Object.Get<Image>(), ConstConfig.DynamicImageMain + looks.Item1);
        UIUtils.SetSprite(openedBox.Object.Get<Image>(), ConstConfig.DynamicImageMain + looks.Item2);
        Object.Active = true;
        Preview(chest, taken);
    }

    static void Show(Group group, bool shown) => UIUtils.SetAlphaCanInteractable(group, shown, false);

    /// <summary>Shows for a moment what an unclaimed chest holds.</summary>
    void Preview(level_chapter_box chest, bool taken)
    {
        if (!taken && previewed == chest.id && preview is { Running: true }) return;
        preview?.Kill();
        Show(rewardTip, false);
        // An announcement would cover the preview.
        if (taken || State.openFunctionIdList.Count > 0 || !State.levelBoxRewardTipState.TryAdd(chest.id, 1)) return;
        cells.ShowItems(chest.reward_show.Items());
        previewed = chest.id;
        Show(rewardTip, true);
        // The bubbles pop up one after the other, and close at the same time.
        var bubble = rewardTip.Object;
        bubble.LocalScale = Vector3.Zero;
        float wait = index * Stagger;
        preview = Object.Stage.Tweens.Sequence(this).Wait(wait)
            .Append(bubble.ScaleTo(1, PopTime).Ease(Ease.OutBack))
            .Wait(PreviewTime - wait - 2 * PopTime)
            .Append(bubble.ScaleTo(0, PopTime).Ease(Ease.InBack))
            .OnDone(() => Show(rewardTip, false));
    }

    void OpenPanel() => GameUIManager.Open(UIModule.LevelBoxPanel, new LevelBoxPanel.OpenData(_boxIdList, _chapterId));
}
