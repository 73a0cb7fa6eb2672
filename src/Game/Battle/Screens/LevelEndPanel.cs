using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the screens after a level have in common: which one it was, who fought, what it brought, and another fight.</summary>
public abstract class LevelEndPanel : BasePannel
{
    /// <summary>This many rewards fit in the middle; more take a line that scrolls.</summary>
    const int Few = 5;

    const int First = 1536, Left = 7014;
    protected const int Enter = 2046;

    protected static LevelManager Manager => LevelManager.Instance;

    protected override void OnCreated()
    {
        Press("disregardBtn", Leave);
        Press("disregardTowerBtn", Leave);
        Hear(EventName.UpdateLevelReward, ShowRewards);
        Hear(EventName.SetAddTicks, ShowFare);
        Hear(EventName.MainEnergUpdateUI, ShowFare);
        Hear(EventName.PlayerLvChange, ShowTeam);
    }

    /// <summary>Updates everything.</summary>
    /// <param name="challenge">The label of the button to another fight.</param>
    protected void ShowLevel(string challenge)
    {
        bool fightsOn = Levels.plan.FightsOn;
        SetActive("disregardBtn", fightsOn);
        SetActive("challengeBtn", fightsOn);
        SetActive("disregardTowerBtn", !fightsOn);
        SetText("challengeBtn/pay/word", challenge);
        SetText("levelTipText", Levels.plan.LongTitle);
        ShowTeam();
        ShowCats();
        ShowRewards();
        ShowFare();
    }

    void ShowTeam()
    {
        var team = Player.playerExp;
        SetText("LvText", LangageContent.Level(team.Lv));
        SetText("Slider/text", team.ProgressText);
        FindImage("Slider/fill").FillAmount = team.Progress;
    }

    /// <summary>Shows the line-up, and in the campaign the experience gained.</summary>
    void ShowCats()
    {
        int learnt = Levels.plan.HeroExperience;
        FindGo("heroContent").ShowCells<HeroCell, int>(Levels.catList.Distinct(), (cell, hero) =>
        {
            cell.Show(hero);
            if (cell.Object.Find("rewardTxt")?.Get<Label>() is { } text) text.Text = learnt > 0 ? $"Exp+{learnt}" : "";
        });
    }

    /// <summary>Shows what the server has given. Until it has answered there is nothing to show.</summary>
    void ShowRewards()
    {
        var (first, always) = Levels.plan.Won;
        List<itemInfo> all = [.. first, .. always];
        bool many = all.Count > Few;
        foreach (var (line, shown) in new[] { ("rewardContent", !many), ("rewardScrollView/Viewport/Content", many) })
        {
            var cells = Find<RewardAmin>(line).Show(shown ? all : []);
            for (int i = 0; i < cells.Count; i++) cells[i].Tag = i < first.Count ? Text(First) : null;
        }
        SetActive("rewardScrollView", many);
        OnRewards(all.Count > 0);
    }

    /// <summary>Called with whether there are rewards to show.</summary>
    protected virtual void OnRewards(bool any) { }

    void ShowFare()
    {
        var fare = Levels.plan.Fare;
        SetActive("ticktCount", fare.Mode != 0);
        foreach (var part in (string[])["icon", "text"]) SetActive($"challengeBtn/pay/{part}", fare.Price > 0);
        if (fare.Price == 0) return;
        this.ShowPrice("challengeBtn/pay", new(fare.Item, fare.Price));
        FindImage("ticktCount/ticktImage").Sprite = FindImage("challengeBtn/pay/icon").Sprite;
        SetText("ticktCount/ticktCountText", $"{Text(Left)}{fare.Left}");
    }

    /// <summary>Begins the same level again.</summary>
    protected void Replay()
    {
        OnClose();
        Manager.Replay();
    }

    /// <summary>Leads back home.</summary>
    protected void Leave()
    {
        OnClose();
        Manager.GoHome();
    }
}
