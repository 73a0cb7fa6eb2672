using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the beaten would try next time. They look around the board for what the player has left lying, then at who was missing.</summary>
static class LossAdvice
{
    const int Coins = 30711, Pair = 30712, Gear = 30713, Place = 30714, Shield = 30715, Soup = 30716, Grow = 30717;

    const int Tank = 2, Priest = 5;

    public static string Find()
    {
        var text = LangageContent.GetLangage(Choose());
        return text.FormatWith(PlayerManager.instance.SelfPlayer.levelInfo.inLevelCatMoney);
    }

    static int Choose()
    {
        var (logic, money) = (LevelManager.Instance.lvlLogic, PlayerManager.instance.SelfPlayer.levelInfo);
        var cats = GameCatManager.instance.GetAllEntities();
        int place = cat_tofight.Get(logic.levelParam.CatCountLevel)?.consume ?? 0;
        bool HasA(int career) => logic.levelParam.catList.Exists(id => cat.Get(id)?.type == career);

        if (logic.levelParam.levelType != LevelType.tower)
        {
            if (cats.GroupBy(cat => (cat.entityInfo.resConfigId, cat.entityInfo.baseAtrribute.starLv)).Any(alike => alike.Key.starLv < GameGlobalVar.catMergeMaxLevel && alike.Count() > 1)) return Pair;
            if (money.inLevelCatMoney >= 2 * money.callCostCatMoney) return Coins;
            if (place > 0 && money.inLevelCatMoney >= place && cats.Any(cat => cat.entityInfo.areaType == CombineAreaType.Combine)) return Place;
            if (GameEquipManager.instance.GetCombineEquips().Any(piece => piece.equipInfo.info != null)) return Gear;
        }
        return !HasA(Tank) ? Shield : !HasA(Priest) ? Soup : Grow;
    }
}
