using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The middle of the home screen: chapter, level, difficulty, chests and the way into the fight.</summary>
public sealed partial class MainlevelsUI
{
    const int Chests = 5;
    const int NotReachedYet = 3317, WinTheOnesBefore = 3303;
    const string Reached = "#ffffff", Won = "#c8e740";
    static readonly Color Locked = new(170 / 255f, 170 / 255f, 170 / 255f, 1);

    readonly LevelChoice choice = new();
    readonly BoxLevelItem[] _boxLevelItems = new BoxLevelItem[Chests];
    UIButtonExtended leftBtn = null!, rightBtn = null!;
    Image startBtn = null!, costIcon = null!;
    Group startLock = null!, startLabel = null!;
    SceneObject[] stars = [];

    /// <summary>Whether the player has reached the level, and may play it at the chosen difficulty.</summary>
    bool _isUnlock;

    /// <summary>The chapter and level in view.</summary>
    (int Chapter, int Level) shown;

    /// <summary>Whether a long press may still say that there is no way on: it does so only once.</summary>
    bool _isShowTip;

    void BuildLevels()
    {
        (leftBtn, rightBtn) = (Find<UIButtonExtended>("mid/bg/leftBtn"), Find<UIButtonExtended>("mid/bg/rightBtn"));
        leftBtn.OnClickEvent.Add(GotoPrevLevel);
        leftBtn.OnLongPress.Add(GotoPrevLevel);
        rightBtn.OnClickEvent.Add(GotoNextLevel);
        rightBtn.OnLongPress.Add(() =>
        {
            _isShowTip |= !rightBtn.IsLongPressing;
            GotoNextLevel();
        });
        startBtn = FindImage("down/startBtn");
        costIcon = FindImage("down/startBtn/startParent/Image");
        (startLock, startLabel) = (FindCanvasGroup("down/startBtn/imgLock"), FindCanvasGroup("down/startBtn/startParent"));
        Press("down/startBtn", OnStartGame);
        Press("mid/difficulty/normal/btnNormal", () => ChooseDifficulty(Difficulties.Normal));
        Press("mid/difficulty/elite/btnElite", () => ChooseDifficulty(Difficulties.Elite));
        stars = [.. Enumerable.Range(1, LevelRewards.MostStars).Select(i => FindGo($"mid/bg/stars/star{i}/full"))];
        var (cell, row) = (FindGo("boxNewItem"), FindGo("down/boxList"));
        for (int i = 0; i < Chests; i++)
        {
            var copy = cell.Copy(row);
            UIUtils.ResetTransform(copy, true);
            _boxLevelItems[i] = copy.Get<BoxLevelItem>()!;
            _boxLevelItems[i].SetShow(false, i);
        }
    }

    void GotoPrevLevel()
    {
        LevelChoice.Step(-1);
        ShowLevel();
    }

    void GotoNextLevel()
    {
        if (!LevelChoice.Step(1) && (_isShowTip || !rightBtn.IsLongPressing))
        {
            GameHelp.ShowTip(NotReachedYet);
            _isShowTip = false;
        }
        ShowLevel();
    }

    /// <summary>Chooses a level of the chapter in view, when a chest's button leads to it.</summary>
    public void GoTo(int boxGoLevel)
    {
        LevelChoice.GoTo(boxGoLevel);
        ShowLevel();
    }

    /// <summary>Shows a level that is asked for, whatever was in view.</summary>
    void LeadTo(int levelId, int difficulty)
    {
        LevelChoice.LeadTo(levelId);
        ChooseDifficulty(difficulty);
        ShowLevel();
    }

    void OnLevelInfo()
    {
        choice.Refresh();
        ShowLevel();
    }

    void ShowLevel()
    {
        var chapter = LevelChoice.Chapter;
        int current = Levels.curLevelId;
        SetText("mid/bg/mapNameText", chapter.name);
        leftBtn.Object.Active = LevelChoice.HasPrevious;
        rightBtn.Object.Active = LevelChoice.HasNext;
        EventName.ChangeSceneBg.Raise(chapter.chapterId);
        InitLevelCostInfo();
        UpdateDifficulty(Levels.levelDifficulty);
        if (chapter.chapterId != shown.Chapter) Hop("mid/bg/mapNameText");
        if (current != shown.Level)
        {
            Hop("mid/bg/isPassLevelText");
            Hop("mid/bg/stars");
        }
        shown = (chapter.chapterId, current);
    }

    void ShowNumber()
    {
        int current = Levels.curLevelId;
        var label = CampaignPlan.NameOf(current);
        // The hardest difficulty is chosen in the window that the start button opens, and has no tab here.
        if (Levels.Difficulty > Difficulties.Elite) label += " " + CampaignPlan.DifficultyName(Levels.Difficulty);
        SetText("mid/bg/isPassLevelText", $"<color={(current > Levels.finishLevelId ? Reached : Won)}>{label}</color>");
    }

    /// <summary>Draws the eye to what has changed.</summary>
    void Hop(string path)
    {
        var node = FindGo(path);
        node.KillTweens();
        node.LocalScale = new(0.8f);
        node.ScaleTo(1, 0.3).Ease(Ease.OutBack);
    }

    void InitLevelCostInfo()
    {
        if (level.Get(Levels.curLevelId) is not { } row) return;
        SetText("down/startBtn/startParent/countText", $"x{row.stamina_cost.At(1)}");
        UIUtils.SetIcon(costIcon, row.stamina_cost.At(0));
    }

    void ChooseDifficulty(int difficulty)
    {
        if (Levels.levelDifficulty == difficulty) return;
        GameHelp.OpenFunctionPanelConfig(Openings.EliteLevels, () =>
        {
            UpdateDifficulty(difficulty);
            PlayerPrefsDataManger.Instance.SetLevelDataDifficulty(difficulty);
        });
    }

    void UpdateDifficulty(int difficulty)
    {
        bool open = GameHelp.IsOpenFunctionPanelConfig(Openings.EliteLevels);
        FindGo("mid/difficulty/elite/lock").Active = !open;
        if (difficulty == 0 || !open) difficulty = Difficulties.Normal;
        Levels.SetLevelDifficulty(difficulty);
        ShowNumber();
        ShowTab("mid/difficulty/normalBg", "mid/difficulty/normal/normalSelectBg", difficulty == Difficulties.Normal);
        ShowTab("mid/difficulty/eliteBg", "mid/difficulty/elite/eliteSelectBg", difficulty == Difficulties.Elite);
        _isUnlock = LevelChoice.IsOpen(Levels.curLevelId) && Levels.IsOpen(Levels.curLevelId, difficulty);
        UIUtils.SetAlphaCanInteractable(startLock, !_isUnlock, false);
        UIUtils.SetAlphaCanInteractable(startLabel, _isUnlock, false);
        startBtn.Color = _isUnlock ? Color.White : Locked;
        for (int i = 0; i < LevelRewards.MostStars; i++) stars[i].Active = StarsOf(difficulty) > i;
        UpdateLevelBoxUI();
        GameHelp.SetSelectEliteLevelRedPoint();
    }

    /// <summary>The best result in the chosen level.</summary>
    static int StarsOf(int difficulty) => Levels.StarsOf(Levels.curLevelId, difficulty);

    void ShowTab(string plain, string selected, bool isSelected)
    {
        UIUtils.SetAlphaCanInteractable(FindCanvasGroup(plain), !isSelected, false);
        UIUtils.SetAlphaCanInteractable(FindCanvasGroup(selected), isSelected, false);
    }

    void UpdateLevelBoxUI()
    {
        var chests = level_chapter.Get(State.mainCityCurChapterCount + 1)?.reward ?? [];
        for (int i = 0; i < Chests; i++)
            if (i < chests.Length) _boxLevelItems[i].UpdateUI([.. chests[i]], i < chests.Length - 1);
            else _boxLevelItems[i].SetShow(false, i);
    }

    /// <summary>Called when the start button is pressed.</summary>
    public void OnStartGame() => GameHelp.OpenFunctionPanelConfig(Openings.Campaign, () =>
    {
        if (!_isUnlock) GameHelp.ShowTip(WinTheOnesBefore);
        else EventName.UIOpenLevelChapter.Raise(LevelChoice.Chapter.chapterId);
    });
}
