using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Whether something waits for the player: the checks behind the badges.</summary>
public static partial class GameHelp
{
    // Mail, ranking, starter pack, online rewards
    public static bool CanClaimMailReward() =>
        IsOpenFunctionPanelConfig(Openings.Mail) && Player.emailList.Exists(mail => mail.state == Letters.New);

    public static bool CanClaimRankReward() =>
        IsOpenFunctionPanelConfig(Openings.Rankings)
            && Player.rankRewardDataDictionary.Values.Any(rewards => rewards.Exists(reward => !reward.is_collected));

    public static void setLeftRedPoint() =>
        RedDotManager.instance.Set(RedConfig.MainLevelUIRootRedPath, (CanClaimMailReward() ? 1 : 0) + (CanClaimRankReward() ? 1 : 0));

    /// <summary>Updates the badges of letters and rankings, and of the button that leads to both.</summary>
    public static void ShowLeftBadges()
    {
        RedDotManager.instance.Set(RedConfig.MailRedPath, CanClaimMailReward());
        RedDotManager.instance.Set(RedConfig.RankRedPath, CanClaimRankReward());
        setLeftRedPoint();
    }

    public static bool CanClaimStarterPackReward() => Player.newbieGiftGetInfo is { is_buyed: true } pack
        && new_gift.All.Any(day => day.id <= pack.logined_days && !pack.collected_id_list.Contains(day.id));

    public static bool CanReceiveAllStarterPack() => Player.newbieGiftGetInfo.collected_id_list.Count >= new_gift.All.Count;

    public static bool canReceiveOnlineReward() => Player.onlineRewardInfo.GetCanRewardIds().Count > 0;

    public static void ShowOnlineBadge() => RedDotManager.instance.Set(RedConfig.OnlineRewardMainRedPath, canReceiveOnlineReward());

    public static bool CanUpgradeTemple() => IsOpenFunctionPanelConfig(Openings.Temple) && Player.blessAllCount >= 1
        && Player.templeCatDatas.Any(god => god.Value < Blessings.TopLevel(State.templeCatLvUpGroup.GetValueOrDefault(god.Key, [])));

    /// <summary>
    /// Offers the starter pack: once when its feature opens, then once a day while bought rewards wait. Announcements and lessons
    /// come first.
    /// </summary>
    public static void OpenStarterPack(bool canHasPanelAbove)
    {
        if (!IsOpenFunctionPanelConfig(Openings.StarterPack) || GameUIManager.GetBasePannel(UIModule.MainlevelsUI) is not { } home) return;
        if (!canHasPanelAbove && (!home.isEnable || State.isLoginAddFunctionId || home.HasPanelAbove())) return;
        if (Player.executeGuideId != 0 || State.openFunctionIdList.Count > 0) return;
        var data = PlayerPrefsDataManger.Instance;
        bool wasOffered = data.UserPlayerPrefsData.FunctionOpenStarterPack != 0,
            wasOpenToday = data.UserPlayerPrefsData.StarterPackOpenState != 0;
        if (wasOffered && (wasOpenToday || !CanClaimStarterPackReward())) return;
        GameUIManager.Open(UIModule.StarterPackPanel);
        data.SetUserStarterPackOpenState(1);
        data.SetUserStarterPackFunctionOpenState(1);
    }

    /// <summary>
    /// Sets the badges for open elite levels not yet won: the one in view, those to its left, and those to its right. The sides
    /// also count chests of other chapters.
    /// </summary>
    public static void SetSelectEliteLevelRedPoint()
    {
        bool open = IsOpenFunctionPanelConfig(Openings.EliteLevels);
        int current = Levels.curLevelId, chapter = level.Get(current)?.chapter[0] ?? 0;
        static int? Stars(int levelId, int difficulty) => Levels.levelInfoData.GetValueOrDefault(LevelParam.Key(levelId, difficulty))?.star;
        static bool IsEliteUnwon(int levelId) =>
            Levels.unchallengedLevel.GetValueOrDefault(LevelParam.Key(levelId, Difficulties.Normal), 1) >= 1
            && Levels.unchallengedLevel.GetValueOrDefault(LevelParam.Key(levelId, Difficulties.Elite), 1) < 1;
        RedDotManager.instance.Set(RedConfig.MainLevelEliteLeftRedPath,
            open && level.All.Any(row => row.id < current && IsEliteUnwon(row.id))
            || level_chapter.All.Any(row => row.id < chapter && ChapterChests.HasClaimable(row)));
        RedDotManager.instance.Set(RedConfig.MainLevelEliteRightRedPath,
            open && level.All.Any(row => row.id > current && row.id <= Levels.finishLevelId && IsEliteUnwon(row.id))
            || level_chapter.All.Any(row => row.id > chapter && ChapterChests.HasClaimable(row)));
        // Set last: the other two paths are below this one and change its count, but it is about the level in view alone.
        RedDotManager.instance.Set(RedConfig.MainLevelEliteRedPath,
            open && Stars(current, Difficulties.Elite) < 1 && Stars(current, Difficulties.Normal) > 0);
    }

    // Heroes and what they wear
    public static bool CanHeroLevelUp(int heroId) => IsOpenFunctionPanelConfig(Openings.HeroLevels)
        && Player.Hero(heroId) is { } hero && HeroSteps.ObstacleToNextLevel(TableSet.Current, hero, GetTeamLevel(), GetPropNum) == null;

    public static bool CanHeroQualityUp(int heroId) => IsOpenFunctionPanelConfig(Openings.HeroQualities)
        && Player.Hero(heroId) is { } hero && HeroSteps.ObstacleToNextQuality(TableSet.Current, hero, GetPropNum) == null;

    static IEnumerable<EquipmentObj> Pieces => Player.equipmentInfo.equipment_obj_list.Values;

    public static bool CanEnhanceEquipment(long uid) => IsOpenFunctionPanelConfig(Openings.Equipment)
        && Player.Piece(uid) is { } piece && EquipmentPieces.ObstacleToStrengthening(TableSet.Current, piece, GetPropNum) == null;

    /// <summary>Whether a spare piece fits an empty slot.</summary>
    public static bool CanHeroEquipment(int heroId) => Enumerable.Range(1, 4).Any(group => CanHeroEquipment(heroId, (EquipmentType)group));

    public static bool CanHeroEquipment(int heroId, EquipmentType slot) => IsOpenFunctionPanelConfig(Openings.Equipment)
        && GetHeroEquipmentUid(heroId, (int)slot) == 0
        && Pieces.Any(piece => piece.hero_id == 0 && equipment.Get(piece.id)?.group == (int)slot);

    public static bool CanEnhanceHeroEquipmentGear(int heroId) => CanHeroEquipment(heroId)
        || Enumerable.Range(1, 4).Any(group => CanEnhanceEquipment(GetHeroEquipmentUid(heroId, group)));

    /// <summary>Whether a spare piece is better than the one worn.</summary>
    public static bool CanEquipHigherTier(int heroId, int group) => IsOpenFunctionPanelConfig(Openings.Equipment)
        && GetHeroEquipmentUid(heroId, group) != 0 && FindBetterPiece(heroId, group) != null;

    /// <summary>The best spare piece, if it is better than the one worn; any is better than none.</summary>
    public static EquipmentObj? FindBetterPiece(int heroId, int group)
    {
        var worn = Player.Worn(heroId, group);
        return Player.allPropsInfoDic.GetValueOrDefault((EquipmentType)group, [])
            .Find(piece => piece.hero_id == 0 && (worn == null || Worth(piece).CompareTo(Worth(worn)) > 0));
    }

    public static bool CanEnhanceArtifact(long uid) => Player.Artifact(uid) is { } artifact
        && ArtifactPieces.ObstacleToStrengthening(TableSet.Current, artifact.lv, GetPropNum) == null;

    public static long GetHeroEquipmentUid(int heroId, int group) =>
        Player.equipmentInfo.hero_equip_obj_list.GetValueOrDefault(heroId)?.group_list?.Find(slot => slot.key == group)?.value ?? 0;

    static ((int, int), int) Worth(EquipmentObj piece) => (EquipmentHelp.Worth(piece), piece.lv);

    /// <summary>Sorts pieces, the best first. Equals keep their order, or a full bag would shuffle at each change.</summary>
    public static List<EquipmentObj> SortEquip(List<EquipmentObj> pieces) => [.. pieces.OrderByDescending(Worth)];

    public static void UpdateHeroEquip() =>
        Player.allPropsInfoDic = Player.GetTypeEquipmentInfo().ToDictionary(group => group.Key, group => SortEquip(group.Value));

    /// <summary>Heroes of the line-up in use.</summary>
    static IEnumerable<int> FightingHeroes => Player.isHaveRedNewCatData
        .Where(id => State.fireIDs.Count == 0 || State.fireIDs.ElementAtOrDefault(State.inFireHeroQueueId)?.Contains(id) == true);

    /// <summary>Whether the line-up has a hero not yet looked at.</summary>
    public static bool isNewCatClick()
    {
        var flags = Player.isClickBool;
        // Skips heroes already seen. One without a flag isn't new either, but ends the search.
        foreach (int id in flags.Count == 0 ? [] : FightingHeroes)
            if (!flags.TryGetValue(id, out int flag)) return false;
            else if (flag == 1) return true;
        return false;
    }

    /// <summary>Whether an owned hero can be strengthened right now: by a level, a quality, or equipment.</summary>
    public static bool CanHeroRise(int heroId) => Player.GetCatData(heroId) != null
        && (CanHeroLevelUp(heroId) || CanHeroQualityUp(heroId) || CanEnhanceHeroEquipmentGear(heroId)
            || Enumerable.Range(1, 4).Any(group => CanEquipHigherTier(heroId, group)));

    public static void AllCatRedPointCal() =>
        RedDotManager.instance.Set(RedConfig.MainCatRedPath, isNewCatClick() || FightingHeroes.Any(CanHeroRise));
}
