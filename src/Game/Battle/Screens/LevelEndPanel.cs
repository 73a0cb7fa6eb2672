using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the screens behind a level have in common: which one it was, who fought, what it brought, and another fight.</summary>
public abstract class LevelEndPanel : BasePannel
{
    /// <summary>So many rewards stand in the middle; more of them take a line that scrolls.</summary>
    const int Few = 5;

    const int First = 1536, Campaign = 3306, Difficulty = 2011, Tower = 7001, Floor = 7002, Temple = 7201, Level = 2023, Left = 7014;

    protected static LevelManager Manager => LevelManager.Instance;
    protected static LevelParam Levels => Manager.lvlLogic.levelParam;
    protected static GameGlobalVar State => GameGlobalVar.instance;
    static playerModel Player => PlayerManager.instance.SelfPlayer;

    protected override void OnCreated()
    {
        Hear(EventName.UpdateLevelReward, ShowRewards);
        Hear(EventName.SetAddTicks, ShowFare);
        Hear(EventName.MainEnergUpdateUI, ShowFare);
        Hear(EventName.PlayerLvChange, ShowTeam);
    }

    /// <summary>Writes everything anew.</summary>
    protected void ShowLevel()
    {
        SetText("levelTipText", Title);
        ShowTeam();
        ShowCats();
        ShowRewards();
        ShowFare();
    }

    static string Title
    {
        get
        {
            int id = Levels.curLevelId;
            return Levels.levelType switch
            {
                LevelType.level => $"{Text(Campaign)}  {string.Join('-', level.Get(id)?.chapter ?? [])}      {Text(Difficulty + Math.Max(1, Levels.levelDifficulty))}",
                LevelType.dailyCopy when daily_copy.Get(id) is { } copy => $"{Text(daily_copy_type.Get(copy.type)?.name_langId ?? 0)} {Text(Level).FormatWith(copy.difficulty)}",
                LevelType.tower => $"{Text(Tower)} {Text(Floor).FormatWith(id)}",
                LevelType.temple => $"{Text(Temple)} {Text(Level).FormatWith(temple_trials.Get(id)?.level ?? 0)}",
                _ => "",
            };
        }
    }

    static string Text(int id) => LangageContent.GetLangage(id);

    void ShowTeam()
    {
        var team = Player.playerExp;
        SetText("LvText", $"Lv.{team.Lv}");
        SetText("Slider/text", $"{team.TeamExperience}/{team_lvup.Get(team.Lv)?.exp}");
        FindImage("Slider/fill").FillAmount = PlayerInfoItem.ExperienceShare;
    }

    /// <summary>The line-up, and in the campaign what each has learnt.</summary>
    void ShowCats()
    {
        int learnt = Levels.levelType == LevelType.level ? level_reward.Get(LevelRewards.Row(Levels.curLevelId, Levels.levelDifficulty))?.cat_exp_number ?? 0 : 0;
        FindGo("heroContent").ShowCells<HeroCell, int>(Levels.catList.Distinct(), (cell, hero) =>
        {
            cell.Show(hero);
            if (cell.Object.Find("rewardTxt")?.Get<Label>() is { } text) text.Text = learnt > 0 ? $"Exp+{learnt}" : "";
        });
    }

    /// <summary>What the server has given. Until it has answered there is nothing to show.</summary>
    void ShowRewards()
    {
        var (first, always) = Rewards;
        List<itemInfo> all = [.. first, .. always];
        bool many = all.Count > Few;
        foreach (var (line, shown) in new[] { ("rewardContent", !many), ("rewardScrollView/Viewport/Content", many) })
        {
            var cells = Find<RewardAmin>(line).Show(shown ? all : []);
            for (int i = 0; i < cells.Count; i++) cells[i].Tag = i < first.Count ? Text(First) : null;
        }
        SetActive("rewardScrollView", many);
    }

    static (List<itemInfo> First, List<itemInfo> Always) Rewards => Levels.levelType switch
    {
        LevelType.tower => (TowerData.Instance.item_list[..TowerData.Instance.FirstCount], TowerData.Instance.item_list[TowerData.Instance.FirstCount..]),
        LevelType.temple => (Of(entry => entry.Length > 2), Of(entry => entry.Length <= 2)),
        _ => (Levels.firstPassLevelRewards, GameHelp.MergeRewards(Levels.levelRewards)),
    };

    static List<itemInfo> Of(Func<int[], bool> which) => [.. Player.templeTrialsInfo.item_list.Where(which).Select(entry => new itemInfo(entry[0], entry[1]))];

    void ShowFare()
    {
        var fare = LevelFare.Of(Levels);
        bool isTicket = Levels.levelType != LevelType.level;
        FindImage("challengeBtn/pay/icon").Sprite = ResManager.Instance.LoadSprite(ConstConfig.iconRoot + item.Get(fare.Item)?.icon);
        SetText("challengeBtn/pay/text", $"{fare.Price}");
        FindTextMeshPro("challengeBtn/pay/text").Color = fare.Left >= fare.Price ? Color.White : Color.Parse("#ff8a7a");
        SetActive("ticktCount", isTicket);
        FindImage("ticktCount/ticktImage").Sprite = FindImage("challengeBtn/pay/icon").Sprite;
        SetText("ticktCount/ticktCountText", $"{Text(Left)}{fare.Left}");
    }

    /// <summary>The same level once more.</summary>
    protected void Replay()
    {
        OnClose();
        Manager.Replay();
    }

    /// <summary>Back home.</summary>
    protected void Leave()
    {
        OnClose();
        EventManager.Dispatch(EventName.ExitLevel, true);
    }
}
