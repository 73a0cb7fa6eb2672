using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What to try after a defeat: first what the player has left unused, then the level's own advice, then who was missing.</summary>
static class LossAdvice
{
    const int Coins = 30711, Pair = 30712, Gear = 30713, Place = 30714, Shield = 30715, Soup = 30716, Grow = 30717, Lunch = 30718, Study = 30719, Wear = 30720,
        Stars = 30721;

    const int Tank = 2, Priest = 5;

    /// <summary>Boxes in the bag that hold experience.</summary>
    static int Lunches => item.All.Where(row => IdleRewards.HeldBy(row) == Goods.HeroExperience).Sum(row => GameHelp.GetPropNum(row.id));

    /// <summary>Whether unused experience could raise all heroes by a level: that comes before a level's own advice.</summary>
    static bool IsHungry(List<int> heroes) => heroes.TrueForAll(GameHelp.CanHeroLevelUp)
        && heroes.Sum(id => cat_lvup.Get(Player.Hero(id)!.lv)?.exp_number ?? 0) <= GameHelp.GetPropNum(Goods.HeroExperience);

    /// <summary>Coins that could have been spent before the fight.</summary>
    static int Spare => Player.levelInfo.inLevelCatMoney - LevelManager.Instance.lvlLogic.Rounds.JustEarned;

    public static string Find()
    {
        int choice = Choose();
        return Text(choice, choice switch { Lunch => Lunches, Stars => TowerData.Instance.StarsLeft, _ => Spare });
    }

    static int Choose()
    {
        int spare = Spare;
        var cats = GameCatManager.instance.GetAllEntities();
        int place = cat_tofight.Get(Levels.CatCountLevel)?.consume ?? 0;
        bool HasA(int career) => Levels.catList.Exists(id => cat.Get(id)?.type == career);

        if (Levels.plan.HasShelf)
        {
            if (cats.GroupBy(cat => (cat.entityInfo.resConfigId, cat.Stars)).Any(alike => alike.Key.Stars < GameGlobalVar.catMergeMaxLevel && alike.Count() > 1)) return Pair;
            if (spare >= 2 * Player.levelInfo.callCostCatMoney) return Coins;
            if (place > 0 && spare >= place && cats.Any(cat => cat.entityInfo.IsOnShelf)) return Place;
            if (GameEquipManager.instance.GetCombineEquips().Any(piece => piece.equipInfo.info != null)) return Gear;
        }
        else if (TowerData.Instance.StarsLeft > 0) return Stars;
        if (Levels.catList.Exists(GameHelp.CanHeroEquipment)) return Wear;
        if (IsHungry(Levels.catList)) return Grow;
        if (Levels.plan.Advice is > 0 and var advice) return advice;
        bool couldStudy = GameHelp.IsOpenFunctionPanelConfig(Openings.Research) && !Town.HasInstitute;
        return !HasA(Tank) ? Shield : !HasA(Priest) ? Soup : Lunches > 0 ? Lunch : couldStudy ? Study : Grow;
    }
}
