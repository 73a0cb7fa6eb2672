using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What lessons can be about on a level's board between fights.</summary>
static class BoardLessons
{
    /// <summary>The stars with which a big skill grows for the first time.</summary>
    const int SkillGrows = 3;

    /// <summary>Seconds it takes to read a hint, in one go or several.</summary>
    const float Reading = 3;

    /// <summary>What lessons wait for, the most urgent first.</summary>
    static readonly (GuideConditionType What, Func<bool> IsSo)[] moments =
    [
        (GuideConditionType.ArmourMet, () => Armoured != null),
        (GuideConditionType.GearMet, () => ArmedMonster != null),
        (GuideConditionType.GearWaits, () => ReadyCats.Any() && GameEquipManager.instance.GetCombineEquips().Any()),
        (GuideConditionType.SkillGrown, () => Grown != null),
        (GuideConditionType.ShelfPairs, () => AreAllPlacesTaken && HasPairs),
        (GuideConditionType.PlacesTaken, () => AreAllPlacesTaken && OnShelf != null && !HasPairs
            && cat_tofight.Get(Levels.CatCountLevel) is { consume: > 0 } place && place.consume <= Purse.inLevelCatMoney),
        (GuideConditionType.CatNaps, () => !AreAllPlacesTaken && OnShelf != null && Purse.inLevelCatMoney < Purse.callCostCatMoney),
        (GuideConditionType.GearAlike, () => AlikeGear != null),
    ];

    static PlayerLevelInfo Purse => Player.levelInfo;

    static bool HasPairs => GameCatManager.instance.IsCombineInCombineArea();
    static bool AreAllPlacesTaken => GameCatManager.instance.GetReadyCatCount() >= LevelManager.Instance.lvlLogic.GetCatLimitCount();

    public static IEnumerable<Entity> Cats => GameCatManager.instance.GetAllEntities().Where(cat => !cat.IsDie);
    public static IEnumerable<Entity> ReadyCats => Cats.Where(cat => cat.entityInfo.areaType == CombineAreaType.Ready);
    static IEnumerable<Entity> Monsters => GameEnemyManager.instance.GetEnemyList();

    public static Entity? OnShelf => Cats.LastOrDefault(cat => cat.entityInfo.IsOnShelf);
    public static Entity? Grown => Cats.Where(cat => cat.Stars >= SkillGrows).MaxBy(cat => cat.Stars);
    public static Entity? Armoured => Monsters.FirstOrDefault(HasArmour);
    public static Entity? ArmedMonster => Monsters.FirstOrDefault(IsArmed);

    /// <summary>Two pieces of gear on the shelf that could merge.</summary>
    public static (EquipNode Piece, EquipNode Like)? AlikeGear
    {
        get
        {
            var gear = GameEquipManager.instance.GetCombineEquips();
            foreach (var piece in gear)
                if (gear.FirstOrDefault(other => other != piece && other.equipInfo.CanMergeWith(piece.equipInfo)) is { } like) return (piece, like);
            return null;
        }
    }

    public static bool IsArmed(Entity unit) => unit.entityInfo.inWarEquipInfo.GetEquipList().Any();

    /// <summary>Whether blows hurt a monster less than magic does.</summary>
    static bool HasArmour(Entity unit) => unit.entityInfo.monsterInfo is { } row && skill.Get(row.normal_atk_id) is { } blow
        && blow.buff.Any(id => buff.Get(id) is { buff_type: (int)BuffType.addPhysicalSuckBlood } worn && worn.buff_value.Any(value => value.At(0) == (int)AttributesType.physicalDamageReduction));

    /// <summary>Explains what is new to the player after a change, and closes hints that no longer apply.</summary>
    public static void Update()
    {
        if (!Levels.plan.TellsStory || State.worldState != WorldState.Combine || State.isTriggerUiRandomEvent || State.executePlotId != 0
            || GameUIManager.isVisible(UIModule.FireHeroShowPanel)) return;
        if (moments.Any(moment => IsExplaining(moment.What) && !moment.IsSo())) Dismiss();
        if (GuideManger.Step == null) Fight.Current.Notes.hintTime = Fight.Current.RealTime;
        foreach (var (what, isSo) in moments)
            if (isSo()) GuideManger.OpenGuide(what, 0);
    }

    /// <summary>
    /// Closes a hint, because it no longer applies or the fight begins. It comes again until there was time to read it.
    /// </summary>
    public static void Dismiss()
    {
        if (!HasHint) return;
        string seen = $"hintSeen_{Player.executeGuideId}_{Player.roleId}";
        float seconds = PlayerPrefsUtils.GetFloatPlayerPrefs(seen) + (float)(Fight.Current.RealTime - Fight.Current.Notes.hintTime);
        PlayerPrefsUtils.SetFloatPlayerPrefs(seen, seconds);
        if (seconds < Reading) GuideManger.CloseOverlay();
        else GuideManger.ExecuteGuide();
    }

    /// <summary>Closes hints about the board when the player has left it.</summary>
    public static void Leave()
    {
        if (HasHint) GuideManger.CloseOverlay();
    }

    static bool HasHint => moments.Any(moment => IsExplaining(moment.What));
    static bool IsExplaining(GuideConditionType what) => guide_group.Get(GuideManger.Step?.guide_group ?? 0)?.conditions == (int)what;
}
