using Starstack.Engine;

namespace Starstack.Game;

/// <summary>What an interrupted level goes on with: the round in play begins anew, with all that the player has.</summary>
public sealed class LevelCacheInfo
{
    public LevelCacheBaseInfo levelCacheBaseInfo = new();

    /// <summary>Cats on the board, by the numbers that they had in that run of the program, and those that wait for a place.</summary>
    public Dictionary<int, LevelCacheCatInfo> levelCacheCatInfoDic = [];
    public List<LevelCacheCatInfo> levelNotInitCatList = [];

    /// <summary>Gear on the shelf, by its tile, and the rows of what waits for a place, with their lines. Older copies have no lines there.</summary>
    public Dictionary<int, levelCacheEquipInfo> levelCacheEquipInfoDic = [];
    public List<int> levelNotInitEquipList = [];
    public List<IReadOnlyList<int>> linesOfWaiting = [];

    /// <summary>Notes all that the player has on the board. Who came for one fight alone goes with it.</summary>
    public void TakeBoard()
    {
        var (cats, gear) = (GameCatManager.instance, GameEquipManager.instance);
        foreach (var cat in cats.GetAllEntities())
            if (!cat.entityInfo.isDynamic) levelCacheCatInfoDic[cat.entityInfo.id] = LevelCacheCatInfo.Of(cat, cats.HomeOf(cat));
        foreach (var piece in gear.GetCombineEquips()) levelCacheEquipInfoDic[piece.equipInfo.landId] = levelCacheEquipInfo.Of(piece.equipInfo);
        levelNotInitCatList.AddRange(cats.GetWaiting().Select(cat => new LevelCacheCatInfo { characterResId = cat.CatId, starLv = cat.StarLv }));
        levelNotInitEquipList.AddRange(gear.GetWaiting().Select(piece => piece.itemInfo.id));
        linesOfWaiting.AddRange(gear.GetWaiting().Select(piece => piece.equipSkillIds));
    }

    /// <summary>Puts all of it back, those who wait behind those who had a place. What isn't known any more is missing, and costs nothing else.</summary>
    public void ReturnBoard()
    {
        foreach (var cat in levelCacheCatInfoDic.Values) Stage.Current.Guard(cat.Return);
        foreach (var piece in levelCacheEquipInfoDic.Values) Stage.Current.Guard(piece.Return);
        foreach (var cat in levelNotInitCatList) Stage.Current.Guard(cat.Return);
        foreach (var (i, waiting) in levelNotInitEquipList.Index()) GameEquipManager.instance.AddEquip(waiting, linesOfWaiting.ElementAtOrDefault(i));
        GameCatManager.instance.OnCallCatLvlUseNum(levelCacheBaseInfo.twoStarCalls);
    }
}

public sealed class LevelCacheBaseInfo
{
    /// <summary>Places in the fight, coins, hearts, and how often the player can still be revived.</summary>
    public int catCountLevel, totalMoney, liveWallCount, reliveCount;

    public int levelDidfficulty, levelId = -1;

    /// <summary>The number of the line-up that fights: new cats come from it, and it learns by the victory.</summary>
    public int lineUp = 1;

    /// <summary>The last round that is behind the player; -1 for none.</summary>
    public int roundIndex = -1;

    /// <summary>The last round whose offer was made, and what the player hasn't answered yet.</summary>
    public int offered = -1;
    public List<levelRandomEvent> offers = [];

    /// <summary>Offers are still to come for a revival, or when the line-up has shown itself.</summary>
    public bool isRelive, firstShowHero;

    /// <summary>Calls that still bring a cat with two stars.</summary>
    public int twoStarCalls;

    /// <summary>The name of this try at the level, by which the server books it once.</summary>
    public string battle = "";

    /// <summary>Milliseconds since 1970 when the try began, and one more for each change since.</summary>
    public long changes;

    /// <summary>Whether this copy knows at least as much as another one of the same player, after whom battles are named.</summary>
    public bool IsLaterThan(LevelCacheBaseInfo other) => changes >= other.changes && battle.Split('-')[0] == other.battle.Split('-')[0];
}

/// <summary>Where something lies on the board. Tiles have other numbers in each run of the program.</summary>
public abstract class LevelCachePlace
{
    public int rowIndex = -1, columIndex = -1;

    protected void SetLand(int landId) => (rowIndex, columIndex) = MapManager.Map.GetMapTile(landId);

    /// <summary>Its tile, on the shelf too; -1 when there is none, or something lies there already.</summary>
    protected int FindLand()
    {
        int landId = MapManager.Map.GetTileLandId(rowIndex, columIndex, isExt: true);
        return GameCatManager.instance.GetByLandIdCat(landId) == null && !GameEquipManager.instance.IsUseCombineLandId(landId) ? landId : -1;
    }
}

public sealed class LevelCacheCatInfo : LevelCachePlace
{
    public int characterResId, starLv;
    public List<EquipPosInfo> equipPosList = [];

    public static LevelCacheCatInfo Of(Entity cat, int landId)
    {
        var info = cat.entityInfo;
        var kept = new LevelCacheCatInfo
        {
            characterResId = info.resConfigId,
            starLv = info.baseAtrribute.starLv,
            equipPosList = [.. info.inWarEquipInfo.GetEquipList().Select(EquipPosInfo.Of)],
        };
        kept.SetLand(landId);
        return kept;
    }

    public void Return()
    {
        if (FindLand() is not -1 and var landId)
            GameCatManager.instance.CreateCat(landId, characterResId, starLv)?.entityInfo.inWarEquipInfo.Wear(equipPosList.Select(piece => piece.Make()).OfType<EquipInfo>());
        else
        {
            GameCatManager.instance.OnDropCat(characterResId, starLv);
            foreach (var piece in equipPosList) GameEquipManager.instance.AddEquip(piece.equipResId, piece.equipSkillIds);
        }
    }
}

/// <summary>A piece that a cat wears.</summary>
public sealed class EquipPosInfo
{
    public int equipResId;
    public List<int> equipSkillIds = [];

    // So older copies call them.
    public int itemId { set => equipResId = value; }
    public List<int> skillIds { set => equipSkillIds = value; }

    public static EquipPosInfo Of(EquipInfo piece) => new() { equipResId = piece.itemInfo.id, equipSkillIds = [.. piece.equipSkillIds] };

    public EquipInfo? Make() => GameEquipManager.CreateEquipInfo(equipResId, equipSkillIds);
}

public sealed class levelCacheEquipInfo : LevelCachePlace
{
    public int itemId;
    public List<int> skillIds = [];

    public static levelCacheEquipInfo Of(EquipInfo piece)
    {
        var kept = new levelCacheEquipInfo { itemId = piece.itemInfo.id, skillIds = [.. piece.equipSkillIds] };
        kept.SetLand(piece.landId);
        return kept;
    }

    public EquipInfo? Make() => GameEquipManager.CreateEquipInfo(itemId, skillIds);

    public void Return()
    {
        if (FindLand() is var landId && AreaManager.instance.IsCombineAreaLand(landId) && Make() is { } piece) GameEquipManager.instance.OnGeneraterCombineEquip(piece, landId);
        else GameEquipManager.instance.AddEquip(itemId, skillIds);
    }
}
