using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The fight rests while this shows: where one is, what there is to win, how it looks and sounds, and the way out.</summary>
public sealed class PauseEndUI : BasePannel
{
    const int Cells = 5, Wave = 2022, Leave = 2089, Break = 7119;

    static LevelExpeditionParam Walk => LevelExpeditionManage.instance.param;
    static LevelParam Level => LevelManager.Instance.lvlLogic.levelParam;

    protected override void OnCreated()
    {
        Press("black", OnClose);
        Press("Root/continueBtn", OnClose);
        Press("Root/exitBtn", () =>
        {
            OnClose();
            Fight.Current.Referee.GiveUp();
        });
    }

    public override void OnEnable()
    {
        SetText("Root/senLingText", LevelTitle.Of(Level));
        bool isWalk = Level.levelType == LevelType.expedition;
        var (wave, all) = isWalk ? (Walk.round_id, expedition.Get(Walk.lv)?.round_number ?? 0) : (Level.finishRoundId + 1, Level.curTotalRound);
        SetActive("Root/huiHe", all > 0 && Level.levelType != LevelType.pvp);
        Say("Root/huiHe/text", Wave, $"{Math.Min(wave, all)}/{all}");
        // A walk goes on later from where it was left.
        Say("Root/exitBtn/text", isWalk ? Break : Leave);
        FindGo("Root/rewardContent").ShowItems(Rewards.Take(Cells));
    }

    /// <summary>However it closes, the fight goes on.</summary>
    public override void OnDisable() => EventName.PauseLevel.Raise(new PauseData(IsPause: false, IsOnPauseUI: false));

    static IEnumerable<itemInfo> Rewards
    {
        get
        {
            int id = Level.curLevelId;
            return Level.levelType switch
            {
                LevelType.level when level.Get(id) is { } row && level_reward.Get(LevelRewards.Row(id, Level.levelDifficulty)) is { } reward => LevelRewards.Pass(row, reward),
                LevelType.dailyCopy => daily_copy.Get(id)?.base_reward.Items() ?? [],
                LevelType.tower => tower.Get(id)?.base_reward.Items() ?? [],
                LevelType.expedition => expedition.Get(Walk.lv)?.reward_content.Select(id => new itemInfo(id, 0)) ?? [],
                LevelType.temple => PlayerManager.instance.SelfPlayer.templeTrialsInfo.GetRewardsShowData(id).Select(reward => new itemInfo(reward[0], reward[1])),
                LevelType.pvp => [ArenaMatches.Pay(won: true)],
                _ => [],
            };
        }
    }
}
