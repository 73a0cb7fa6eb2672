using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Requests about levels and side modes.</summary>
public sealed partial class GameNetLogic
{
    // Main levels
    public void SendLevelInfo() => Level(Empty, Protocol.level.proto_levelInfo);
    public void SendLevelChapterInfo(int chapterId) => Level(new SendChapterInfo(chapterId), Protocol.level.proto_level_get_chapter_info);

    public void SendPassLevel(int levelId, int round, int star, int difficulty, string? battle = null) => Level(
        new passLevel(levelId, round, star, Levels.lineUp, Math.Max(1, difficulty)) { battle = battle ?? NewBattleId },
        Protocol.level.proto_level_pass);

    /// <summary>A unique name for a reported fight, beginning with the player's id.</summary>
    public static string NewBattleId => $"{Player.roleId}-{Guid.NewGuid():N}";

    public void SendTreasureBox(int boxId) => Level(new ChapterTreasureBox(boxId), Protocol.level.proto_level_treasure_box);
    public void SendLevelQuickPassLevel(int levelId, int heroQueueId, int difficulty) =>
        Level(new levelQuickPassLevel(levelId, heroQueueId, Math.Max(1, difficulty)), Protocol.level.proto_level_quick_pass_level);
    public void SendBuySweetQuickTime() => Level(Empty, Protocol.level.proto_level_buy_quick_pass_times);

    /// <summary>Pays for a revival; the fight goes on at once.</summary>
    public void SendSubdryRevive() => SendToServer(Empty, Protocol.Subdrys.proto_mod, Protocol.Subdrys.proto_subdry_revive);

    // Daily copies
    public void SendDaiyCopyGetInfo() => Copy(Empty, Protocol.DailyCopy.proto_daily_copy_get_info);
    public void SendDaiyCopyBuytimes(int type, int buyType) =>
        Copy(new DailyCopyBuyTime(type, buyType), Protocol.DailyCopy.proto_daily_copy_buy_times);
    public void SendDaiyCopyPassCopy(int copyId, int round, int heroQueueId, int score) =>
        Copy(new DailyCopyPassCopy(copyId, round, heroQueueId, score) { battle = NewBattleId },
            Protocol.DailyCopy.proto_daily_copy_pass_copy);

    // Tower
    public void SendTowerInfo() => Tower(Empty, Protocol.Towers.proto_tower_get_info);
    public void SendBuyTicket(int type) => Tower(new TowerBuyTicket(type), Protocol.Towers.proto_tower_buy_ticket);
    public void SendPassTower(int layerId, int heroQueueId, int round, int star) =>
        Tower(new TowerPass(layerId, heroQueueId, round, star) { battle = NewBattleId }, Protocol.Towers.proto_tower_pass);
    public void SendTowerReward(int id) => Tower(new TowerRewardLayid(id), Protocol.Towers.proto_tower_receive_progress_reward);
    public void SendResertTowerStarupQueue() => Tower(Empty, Protocol.Towers.proto_tower_reset_queue_star);
    public void SendTowerStarupQueue(int pos) => Tower(new TowerStarupQueue(pos), Protocol.Towers.proto_queue_star_up_times);

    // Expedition
    public void SnedExpeditionGetInfo() => Expedition(Empty, Protocol.Expedition.proto_expedition_getnfo);
    public void SnedExpeditionBuyCatfood(int type) =>
        Expedition(new ExpeditionBuyCatfood(type), Protocol.Expedition.proto_expedition_buy_catfood);
    public void SnedExpeditionRefreshCatfood() => Expedition(Empty, Protocol.Expedition.proto_expedition_refresh_catfood);
    public void SnedExpeditionStart(int heroQueueId) =>
        Expedition(new ExpeditionStar(heroQueueId), Protocol.Expedition.proto_expedition_start);
    public void SnedExpeditionLvupHero(int heroId) =>
        Expedition(new ExpeditionLvupHero(heroId), Protocol.Expedition.proto_expedition_lvup_hero);
    public void SnedExpeditionMoveHero(int from, int to) =>
        Expedition(new ExpeditionMoveHero(from, to), Protocol.Expedition.proto_expedition_move_hero);
    public void SnedExpeditionStar() => Expedition(Empty, Protocol.Expedition.proto_expedition_ready);
    public void SnedExpeditionExplore() => Expedition(new ExpeditionExplore(), Protocol.Expedition.proto_expedition_explore);
    public void SnedExpeditionHandleEvent(List<int>? args) =>
        Expedition(new ExpeditionHandleEvent(args), Protocol.Expedition.proto_expedition_handle_event);
    public void SnedExpeditionSttlement() => Expedition(Empty, Protocol.Expedition.proto_expedition_settlement);
    public void SnedExpeditionLvup() => Expedition(Empty, Protocol.Expedition.proto_expedition_lvup);
    public void SnedExpeditionGiveup() => Expedition(Empty, Protocol.Expedition.proto_expedition_giveup);
    public void SnedExpeditionCollectProgressChest() => Expedition(Empty, Protocol.Expedition.proto_expedition_collect_progress_chest);

    // Temple and its trials
    public void SendTempleTrialsGetInfo() => Trials(Empty, Protocol.TempleTrials.proto_temple_trials_get_info);
    public void SendTempleTrialsBuyTicket(int type) =>
        Trials(new c2s_temple_trials_buy_ticket(type), Protocol.TempleTrials.proto_temple_trials_buy_ticket);
    public void SendcTempleTrialsPassLevel(int levelId, int heroQueueId, int round, int star, int score, bool isWin) =>
        Trials(new c2s_temple_trials_pass_level(levelId, heroQueueId, round, star, score, isWin) { battle = NewBattleId },
            Protocol.TempleTrials.proto_temple_trials_pass_level);
    public void SendTempleInfo() => Temple(Empty, Protocol.Temple.proto_temple_get_info);
    public void SendTempleLvUp(int catgodId, int lv) => Temple(new TempleLvUpInfo(catgodId, lv), Protocol.Temple.proto_temple_lvup_catgod);
    public void SendResetTemple() => Temple(Empty, Protocol.Temple.proto_temple_reset_catgod);

    void Level(object data, int operation) => SendToServer(data, Protocol.level.proto_mod, operation);
    void Copy(object data, int operation) => SendToServer(data, Protocol.DailyCopy.proto_mod, operation);
    void Tower(object data, int operation) => SendToServer(data, Protocol.Towers.proto_mod, operation);
    void Expedition(object data, int operation) => SendToServer(data, Protocol.Expedition.proto_mod, operation);
    void Trials(object data, int operation) => SendToServer(data, Protocol.TempleTrials.proto_mod, operation);
    void Temple(object data, int operation) => SendToServer(data, Protocol.Temple.proto_mod, operation);
}
