using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The last stop before a level of the campaign: who fights, how hard it gets and what it pays. A level won with all stars
/// can also be passed without a fight.
/// </summary>
public sealed class MainCityLevel : BasePannel
{
    const int FixedCells = 5;
    const int WinTheOnesBefore = 3303, PassTheEasierOne = 4016, QuickPass = 3312, NoMoreToday = 1515;
    static readonly string[] DifficultyButtons = ["normalDifficulty", "hardDifficulty", "expertDifficulty"];

    ChapterInfo _chapterInfo = null!;
    level _levelInfo = null!;
    int currentChapterId, _rewardCount;
    Vector2 leftPos, rightPos;
    List<itemInfo> _baseReward = [];
    BaseProps[] _rewards = [];
    LevelDifficultyComponent[] difficulties = [];

    static LevelLogic Logic => LevelManager.Instance.lvlLogic;
    static int Difficulty => Levels.Difficulty;

    public override void OnInitData(object? datas)
    {
        int chapter = datas is int asked ? asked : State.mainCityCurChapterCount + 1;
        _chapterInfo = Logic.GetChapterInfo(chapter) ?? Logic.GetChapterList()[0];
    }

    protected override void OnCreated()
    {
        leftPos = FindRectTransform("content/leftBtn").Anchored;
        rightPos = FindRectTransform("content/rightBtn").Anchored;
        _rewards = [.. Enumerable.Range(1, FixedCells).Select(i => Find<BaseProps>($"content/rewardContent/props_{i}"))];
        FindUICircularScrollView("content/rewardScrollView").Init<BaseProps>(ShowReward);
        foreach (int queue in Enumerable.Range(1, LineUps.Count)) Press($"content/troopBg/label{queue}/btn", () => SelectCamp(queue));
        difficulties = [.. DifficultyButtons.Select(name => Find<LevelDifficultyComponent>("content/" + name))];
        foreach (var (i, difficulty) in difficulties.Index()) difficulty._btnSelect.Clicked.Add(() => SelectDifficulty(i + 1));
        Press("content/leftBtn", PassQuickly);
        Press("content/rightBtn", Enter);
        Press("content/closeBtn", OnClose);
        Press("content/tipBtn", () => ShowTip(true));
        Press("content/rewardTip/anywhere", () => ShowTip(false));
    }

    public override void OnEnable()
    {
        _levelInfo = level.Get(_chapterInfo.chapterLevelIds[Math.Clamp(State._curChapterCount, 0, _chapterInfo.chapterCount - 1)])!;
        HeroQueues.Restore();
        ShowLineUp();
        InitLevelCostInfo();
        // The chosen difficulty may not be open in this level yet, as when a chest for a harder difficulty led here.
        ShowDifficulty(Levels.HardestOpen(_levelInfo.id));
    }

    public override void OnDisable() => ShowTip(false);

    public override void SwitchLanguages() => UpdateLevelInfo();

    void ShowTip(bool show) => UIUtils.SetAlpha(FindCanvasGroup("content/rewardTip"), show);

    // Who fights
    void SelectCamp(int number)
    {
        if (!HeroQueues.HasHeroes(State.fireIDs.ElementAtOrDefault(number - 1))) return;
        HeroQueues.Select(number - 1);
        ShowLineUp();
    }

    void ShowLineUp()
    {
        var marker = FindRectTransform("content/troopBg/selected");
        marker.Anchored = marker.Anchored with { X = FindRectTransform($"content/troopBg/label{State.inFireHeroQueueId + 1}").Anchored.X };
        FindGo("content/heroContent")
            .ShowHeroes(Enumerable.Range(0, LineUps.Places).Select(place => State.fightCatIds.ElementAtOrDefault(place)));
    }

    // The level
    void UpdateLevelInfo()
    {
        SetText("content/levelInfo/levelTxt", $"{CampaignPlan.NameOf(_levelInfo.id)} {CampaignPlan.DifficultyName(Difficulty)}");
        SetText("content/titleTxt", _chapterInfo.name);
        if (currentChapterId == _chapterInfo.chapterId) return;
        currentChapterId = _chapterInfo.chapterId;
        SetSprite("content/mask/descImg", ConstConfig.NewlevelRoot + level_chapter.Get(currentChapterId)?.level_interface);
    }

    void InitLevelCostInfo()
    {
        foreach (var button in (string[])["leftBtn", "rightBtn"])
            UpdateCostInfo(FindImage($"content/{button}/Image"), FindTextMeshPro($"content/{button}/countText"), Levels.curLevelId);
    }

    static void UpdateCostInfo(Image? icon, Label count, int levelId)
    {
        if (level.Get(levelId)?.stamina_cost is not [var id, var amount]) return;
        count.Text = amount.ToString();
        UIUtils.SetIcon(icon, id);
    }

    // How hard it gets
    void SelectDifficulty(int difficulty) => GameHelp.OpenFunctionPanelConfig(Openings.EliteLevels, () =>
    {
        if (!Levels.IsOpen(_levelInfo.id, difficulty))
        {
            GameHelp.ShowTip(PassTheEasierOne);
            return;
        }
        ShowDifficulty(difficulty);
    });

    void ShowDifficulty(int difficulty)
    {
        Levels.SetLevelDifficulty(difficulty);
        UpdateLevelInfo();
        InitRewards();
        LayoutBtn();
        // The home screen shows the same choice.
        EventName.LevelBoxInfoChange.Raise();
    }

    int Stars(int difficulty) => Levels.StarsOf(_levelInfo.id, difficulty);

    // What it pays
    void InitRewards()
    {
        var row = level_reward.Get(LevelRewards.Row(_levelInfo.id, Difficulty));
        var basic = row?.base_reward.Items().ToList() ?? [];
        var extra = row == null ? [] : LevelRewards.Extra(_levelInfo, row);
        // A level that pays nothing extra has no cells for it.
        _baseReward = [.. basic, .. row?.routine_reward.Items() ?? [], .. extra.Where(reward => reward.num > 0)];
        _rewardCount = basic.Count + 1; // there is always one routine reward

        bool fits = _baseReward.Count <= FixedCells;
        UIUtils.SetAlpha(FindCanvasGroup("content/rewardContent"), fits);
        UIUtils.SetAlpha(FindCanvasGroup("content/rewardScrollView"), !fits);
        if (!fits) FindUICircularScrollView("content/rewardScrollView").ShowList(_baseReward.Count);
        else
            for (int i = 0; i < FixedCells; i++)
            {
                _rewards[i].Object.Active = i < _baseReward.Count;
                if (i < _baseReward.Count) ShowReward(_rewards[i], i);
            }
    }

    void ShowReward(BaseProps cell, int index)
    {
        var reward = _baseReward[index];
        cell.OnInitNewIcon(reward.id, reward.num, index >= _rewardCount, TagType.ExtraTag);
    }

    // What can be done
    /// <summary>Shows the buttons: levels up to the next one can be fought, those with all stars also passed quickly.</summary>
    void LayoutBtn()
    {
        bool enter = OnCheckLevelCondition(), quick = Levels.finishLevelId >= _levelInfo.id && Stars(Difficulty) == LevelRewards.MostStars;
        FindGo("content/tipsTxt").Active = !enter;
        Place("content/leftBtn", quick, leftPos);
        Place("content/rightBtn", enter, quick ? rightPos : rightPos with { X = 0 });
        for (int i = 0; i < difficulties.Length; i++)
            difficulties[i].UpdateUI(i == 0
                || (GameHelp.IsOpenFunctionPanelConfig(Openings.EliteLevels) && Levels.IsOpen(_levelInfo.id, i + 1)), Difficulty == i + 1);
    }

    void Place(string path, bool show, Vector2 at)
    {
        var button = FindGo(path);
        button.Active = show;
        button.Box.Anchored = at;
    }

    bool OnCheckLevelCondition() => LevelChoice.IsOpen(_levelInfo.id);

    /// <summary>Whether the current line-up could go there now. If not, says what is missing.</summary>
    bool CanPlay()
    {
        if (!QuickPasses.HasStamina(Levels.curLevelId) || !HeroQueues.HasHeroes(State.fightCatIds)) return false;
        if (OnCheckLevelCondition()) return true;
        GameHelp.ShowTip(WinTheOnesBefore);
        return false;
    }

    void Enter()
    {
        GameUIManager.Close(UIModule.LevelBoxPanel);
        if (!CanPlay()) return;
        GameUIManager.Close(UIModule.TempleMainPanel, UIModule.TempleTaskPanel, UIModule.HeroListUI, UIModule.MainCityLevel);
        LevelManager.Instance.EnterLevel(LevelType.level, _levelInfo.id);
    }

    void PassQuickly()
    {
        if (CanPlay()) QuickPasses.Take(_levelInfo.id, LangageContent.Named(QuickPass, Text(NoMoreToday)));
    }
}
