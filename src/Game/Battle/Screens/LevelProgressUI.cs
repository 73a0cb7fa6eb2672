using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The bar above the board: hearts, the rounds around the current one, the time left, and speed.</summary>
public sealed class LevelProgressUI : BasePannel
{
    const int Title = 30542;
    const int RoundsShown = 5, LastSeconds = 15;
    const double DetailTime = 5, HintTime = 5;

    static readonly Color Done = Color.Parse("#7bd36a"), Open = Color.Parse("#8a6a4c");

    static LevelLogic Logic => LevelManager.Instance.lvlLogic;

    static int Total => Levels.curTotalRound;

    /// <summary>The round in play, the one that the card describes, and the first on the strip; all from 1.</summary>
    static int Current => Math.Max(1, Logic.Rounds.Index + 1);
    int described, first;
    bool hinted;

    protected override void OnCreated()
    {
        for (int i = 1; i <= RoundsShown; i++)
        {
            int place = i - 1;
            Press($"progressBar/bg/node_{i}/icon", () =>
            {
                GameSound.PlaySound(SoundIds.Tap);
                described = first + place;
                SetDetail(levelResult.CatWin);
            });
        }
        Press("pauseBtn", () =>
        {
            if (TowerData.Instance.isCanClickStart) PauseEndUI.Pause();
        });
        Press("btnDamageInfo", () =>
        {
            EventName.closeFireWeapen.Raise();
            GameSound.PlaySound(SoundIds.LookUp);
            GameUIManager.Open(UIModule.SortHeroDataPanel);
        });
        Press("speed/addSpeed", () => GameHelp.OpenFunctionPanelConfig(Openings.Speed, () => SetSpeed(!IsFast)));
        Hear(EventName.UpdateLevelLife, OnUpdateLife);
        Hear(EventName.UpdateNextLevelInfo, ResetLvlInfo);
        Hear(EventName.TempleRefreshRound, ShowSmallCard);
        Hear(EventName.copyTime, ShowTime);
        Hear(EventName.OnLevelStatusTips, result =>
        {
            SetDetail(result);
            if (result == levelResult.None) ShowAddSpeedTip();
        });
    }

    public override void OnEnable()
    {
        State.UpdateAddSpeed(Levels.levelType);
        ShowSpeed();
        SetActive("speed", GameHelp.ShowFunctionPanelConfig(Openings.Speed));
        SetActive("speed/callCatTip", false);
        SetActive("pauseBtn", Levels.finishLevelId >= LevelLogic.FirstLevel || ConstConfig.isJumpGuide);
        SetActive("copyTime/TowerText", !Levels.plan.HasShelf);
        SetText("copyTime/TowerText", Levels.plan.ShortTitle);
        SetActive("progressBar", Levels.plan.ShowsRounds && Total > 1);
        SetActive("copyTime", Levels.plan.Seconds > 0);
        SetActive("copyLeftTime", false);
        OnUpdateLife(Levels.liveWallCount);
        ShowTime();
        ResetLvlInfo();
    }

    void OnUpdateLife(int lives)
    {
        int hearts = State.levelWallTotal;
        bool fit = Math.Max(hearts, lives) <= 3;
        SetActive("lifeBar/hearts", fit);
        SetActive("lifeBar/many", !fit);
        SetText("lifeBar/many/txtCount", $"×{lives}");
        for (int i = 1; i <= 3; i++)
        {
            SetActive($"lifeBar/hearts/heart{i}", i <= Math.Max(hearts, lives));
            SetSprite($"lifeBar/hearts/heart{i}", i <= lives ? "heart-full" : "heart-broken");
        }
    }

    // The rounds
    void ResetLvlInfo()
    {
        // The current one is in the middle, as far as there are others on both sides.
        first = Math.Clamp(Current - RoundsShown / 2, 1, Math.Max(1, Total - RoundsShown + 1));
        described = Current;
        for (int i = 0; i < RoundsShown; i++) ShowRound($"progressBar/bg/node_{i + 1}", first + i);
        SetDetail(levelResult.CatWin);
    }

    void ShowRound(string node, int round)
    {
        SetActive(node, round <= Total);
        if (round > Total) return;
        bool isLast = round == Total, isNow = round == Current;
        var boss = isLast ? Levels.plan.Boss : null;
        var picture = fight_random_type.Get(Levels.plan.EventOf(round - 1)?.eventId ?? 0)?.little_icon
            ?? (isLast ? "little-sun" : "attack");
        SetSprite($"{node}/icon", ConstConfig.iconRoot + picture);
        if (boss != null) SetSprite($"{node}/boss/mask/face", $"icon_{boss.model}");
        SetActive($"{node}/boss", boss != null);
        SetActive($"{node}/select", isNow);
        SetActive($"{node}/plate", !isNow);
        SetActive($"{node}/line", !isLast && round < first + RoundsShown - 1);
        FindImage($"{node}/line").Color = round < Current ? Done : Open;
    }

    // The card below them
    void SetDetail(levelResult result)
    {
        bool large = Levels.plan.DescribesRounds && result != levelResult.None;
        SetActive("detail", large);
        SetActive("miniDetail", !large);
        ShowSmallCard();
        var card = FindGo("detail");
        card.KillTweens();
        if (!large) return;
        Say("detail/levelTxt", Title, Levels.plan.ShortTitle, $"{described}/{Total}");
        SetText("detail/reward/moneyTxt", $"{Logic.Rounds.GetNextLvlReward()}");
        SetActive("detail/reward", Logic.Rounds.GetNextLvlReward() > 0);
        Object.Stage.Tweens.Delay(DetailTime, () => SetDetail(levelResult.None), card).RealTime();
    }

    void ShowSmallCard() =>
        SetText("miniDetail/levelTxt", $"{(Levels.plan.DescribesRounds ? Current : Math.Min(Levels.finishRoundId + 1, Total))}/{Total}");

    // The clock
    void ShowTime()
    {
        int left = Math.Max(0, Levels.plan.Seconds - State.challengLimitTime);
        SetText("copyTime/text", GameHelp.FormatToMinuteSecond(left));
        bool hurry = left is > 0 and <= LastSeconds && Levels.plan.Seconds > 0;
        SetActive("copyLeftTime", hurry);
        if (!hurry) return;
        SetText("copyLeftTime", $"{left}");
        var number = FindGo("copyLeftTime");
        number.KillTweens();
        number.LocalScale = new(1.3f);
        number.ScaleTo(1, 0.3).Ease(Ease.OutBack);
    }

    // Speed
    static bool IsFast => State.GetAddSpeed(Levels.levelType) > 0;

    void SetSpeed(bool fast)
    {
        State.SetAddSpeedStatus(fast, fast ? 1 : 0, Levels.levelType);
        ShowSpeed();
        SetActive("speed/callCatTip", false);
    }

    void ShowSpeed() => SetSprite("speed/addSpeed/icon", IsFast ? "speed-2" : "speed-1");

    /// <summary>
    /// Tells players once that fights can run faster; not in a boss's round, where the hint would cover the boss's health.
    /// </summary>
    void ShowAddSpeedTip()
    {
        if (hinted || IsFast || Current == Total && Levels.plan.Boss != null || Levels.finishLevelId == 0
            || !GameHelp.IsOpenFunctionPanelConfig(Openings.Speed)) return;
        hinted = true;
        SetActive("speed/callCatTip", true);
        Object.Stage.Tweens.Delay(HintTime, () => SetActive("speed/callCatTip", false), this).RealTime();
    }
}
