using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Which groups of lessons are finished, and which one is offered at home.</summary>
public static partial class GuideManger
{
    const int LastOfFirstLevel = 31, HeroesDoor = 11;

    // Every player who has won a level is past these.
    static readonly int[] firstGroups = [9, LastOfFirstLevel];

    /// <summary>Ends the running lesson and resets the lessons' state when a new sign-in begins.</summary>
    public static void Forget()
    {
        CloseOverlay();
        State.IsResetGuide = State.isCompleteAllGuide = ConstConfig.isJumpGuide = false;
        Player.executeGuideId = Player.lastCompletedGuideId = 0;
    }

    /// <summary>Rebuilds the finished steps from what the server knows; once per sign-in.</summary>
    public static void ResetGuide()
    {
        if (State.IsResetGuide) return;
        State.IsResetGuide = true;
        if (GameHelp.isNewPlayer())
        {
            Player.completedGuideGroupList.Clear();
            Player.completedGuideDic.Clear();
            return;
        }
        var finished = Player.guideInfo.guide_group_obj_list;
        finished.AddRange(firstGroups.Where(group => !IsFinished(group)).Select(group => new GuideGroupObj { guide_group = group }));
        foreach (int group in finished.Select(known => known.guide_group))
        {
            Player.SaveGuideId(group);
            foreach (var step in State.guideDictionary[group]) Player.AddCompletedGuide(group, step.id);
        }
        if (State.guideDictionary.All(group => IsFinished(group.Key))) ConstConfig.isJumpGuide = true;
    }

    /// <summary>Whether a group was finished at sign-in.</summary>
    static bool IsFinished(int group) => Player.guideInfo.guide_group_obj_list.Exists(known => known.guide_group == group);

    /// <summary>
    /// Offers an unfinished group when the player is home. New players only pass through on the way to their first level.
    /// </summary>
    public static void ResetStartTriggerGuide()
    {
        // Announcements come first, then lessons.
        if (GameHelp.isNewPlayer() || ConstConfig.isJumpGuide || State.openFunctionIdList.Count > 0) return;
        if (IsFinished(LastOfFirstLevel) || Player.completedGuideGroupList.Contains(LastOfFirstLevel)) StartTriggerGuide(Player.guideInfo);
    }

    /// <summary>Starts the first unfinished group that can be offered now, from its beginning.</summary>
    public static void StartTriggerGuide(GuideInfo guideInfo)
    {
        var finished = guideInfo.guide_group_obj_list.Select(known => known.guide_group).Concat(Player.completedGuideGroupList).ToHashSet();
        var waiting = State.guideAllDictionary.FirstOrDefault(group =>
            !finished.Contains(group.Key) && State.guideDictionary.Contains(group.Key) && CanOffer(group.Key));
        if (waiting != null && Player.executeGuideId == 0) Start(State.guideDictionary[waiting.Key].First(), waiting.First().id);
    }

    /// <summary>Whether a group can be offered at home now: the player has come far enough, and it is news to them.</summary>
    static bool CanOffer(int group) => group switch
    {
        // Groups that make sense only at the moment that starts them.
        1 or 2 or (>= 4 and <= 9) or LastOfFirstLevel or 36 or 38 or 40 or 42 or 44 or 46 => false,
        39 => Player.templeTrialsInfo.pass_highest_level_id >= OfferedFrom(group) && IsNews(group),
        _ => Levels.finishLevelId >= OfferedFrom(group) && IsNews(group),
    };

    /// <summary>
    /// Whether the player hasn't yet found out what a group teaches, and can do it now: nobody is led to a button that refuses
    /// them, or to one behind a window they have opened.
    /// </summary>
    static bool IsNews(int group) => !GameUIManager.HasWindow && group switch
    {
        32 => GameHelp.CanHeroQualityUp(FirstHero),
        33 => !HasFirstSummoned,
        34 => HasFirstSummoned && !State.fightCatIds.Contains(FirstSummoned),
        35 => TowerData.Instance.TowerMainData.pass_highest_layer_id == 0,
        37 => LacksWeapon && GameHelp.CanHeroEquipment(FirstHero),
        39 => GameHelp.CanUpgradeTemple(),
        41 => HasFirstSummoned && Town.AllBuildingObj.Values.All(house => house.worker_num == 0) && Town.isEoughAddWorkerMaterial(0),
        43 => !HasDone(TaskEvent.IdleChestsTaken) && OfflineRewardManager.Instance.HasGathered,
        45 => Player.GetCatData(FirstHero) is not { heroBaseInfo.lv: > 1 } && GameHelp.CanHeroLevelUp(FirstHero),
        47 => Town.thousandDrawInfo.next_reward_id == thousand_draw.All[0].id,
        _ => true,
    };

    /// <summary>Whether a task that asks for this is finished, or has begun to count.</summary>
    static bool HasDone(TaskEvent what) => task.All.Any(row => row.event_type == (int)what
        && (Player.allTaskIsFinish.Contains(row.id) || Player.taskCurrentProcess.GetValueOrDefault(row.id) > 0));

    static int FirstHero => State.fightCatIds.FirstOrDefault();

    /// <summary>The level or trial from which a group is offered at home.</summary>
    static int OfferedFrom(int group) => guide_group.Get(group)?.parameter.At(2) ?? 0;

    /// <summary>The hero that the first summon always brings.</summary>
    static int FirstSummoned => recruit_reward.Get(recruit_type.Get(HeroesDoor)?.times_drop.At(0, 1) ?? 0)?.reward.At(0) ?? 0;
    static bool HasFirstSummoned => Player.GetCatData(FirstSummoned) != null;

    /// <summary>Whether the first hero has no weapon, and no hero wears the best one.</summary>
    static bool LacksWeapon
    {
        get
        {
            const int weapon = (int)EquipmentType.Weapon;
            if (Player.equipmentInfo.equipment_obj_list.Count == 0 || GameHelp.GetHeroEquipmentUid(FirstHero, weapon) > 0) return false;
            var best = Player.GetTypeEquipmentInfo()
                .GetValueOrDefault(EquipmentType.Weapon)?.MaxBy(piece => (item.Get(piece.id)?.quality ?? 0, piece.lv, piece.id));
            return best is null or { hero_id: 0 };
        }
    }
}
