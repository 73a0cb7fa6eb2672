using Starstack.Engine;

namespace Starstack.Game;

/// <summary>What an interrupted level resumes with: the round in play begins anew, with all that the player has.</summary>
public sealed class LevelCacheInfo
{
    public LevelCacheBaseInfo levelCacheBaseInfo = new();

    /// <summary>Cats on the board, by their ids in that run of the program, and those that wait for a place.</summary>
    public Dictionary<int, LevelCacheCatInfo> levelCacheCatInfoDic = [];
    public List<LevelCacheCatInfo> levelNotInitCatList = [];

    /// <summary>Gear on the shelf by tile, and the items and lines of what waits. Older copies lack the lines.</summary>
    public Dictionary<int, levelCacheEquipInfo> levelCacheEquipInfoDic = [];
    public List<int> levelNotInitEquipList = [];
    public List<IReadOnlyList<int>> linesOfWaiting = [];

    /// <summary>Saves all that the player has on the board, except cats that came for one fight.</summary>
    public void SaveBoard()
    {
        var (cats, gear) = (GameCatManager.instance, GameEquipManager.instance);
        foreach (var cat in cats.GetAllEntities())
            if (!cat.entityInfo.isDynamic) levelCacheCatInfoDic[cat.entityInfo.id] = LevelCacheCatInfo.Of(cat, cats.HomeOf(cat));
        foreach (var piece in gear.GetCombineEquips())
            levelCacheEquipInfoDic[piece.equipInfo.landId] = levelCacheEquipInfo.Of(piece.equipInfo);
        levelNotInitCatList.AddRange(cats.GetWaiting()
            .Select(cat => new LevelCacheCatInfo { characterResId = cat.CatId, starLv = cat.StarLv }));
        levelNotInitEquipList.AddRange(gear.GetWaiting().Select(piece => piece.itemInfo.id));
        linesOfWaiting.AddRange(gear.GetWaiting().Select(piece => piece.equipSkillIds));
    }

    /// <summary>Puts all of it back: first what had a place, then what waited. Only what no longer exists is left out.</summary>
    public void RestoreBoard()
    {
        foreach (var cat in levelCacheCatInfoDic.Values) Stage.Current.Guard(cat.PutBack);
        foreach (var piece in levelCacheEquipInfoDic.Values) Stage.Current.Guard(piece.PutBack);
        foreach (var cat in levelNotInitCatList) Stage.Current.Guard(cat.PutBack);
        foreach (var (i, waiting) in levelNotInitEquipList.Index())
            GameEquipManager.instance.AddEquip(waiting, linesOfWaiting.ElementAtOrDefault(i));
        GameCatManager.instance.OnCallCatLvlUseNum(levelCacheBaseInfo.twoStarCalls);
    }
}

public sealed class LevelCacheBaseInfo
{
    /// <summary>The row that says how many cats may fight; coins, hearts, and how often the player can still be revived.</summary>
    public int catCountLevel, totalMoney, liveWallCount, reliveCount;

    public int levelDidfficulty, levelId = -1;

    /// <summary>The number of the line-up that fights: new cats come from it, and its heroes gain the experience.</summary>
    public int lineUp = 1;

    /// <summary>The last round the player has finished; -1 for none.</summary>
    public int roundIndex = -1;

    /// <summary>The last round whose offer was made, and the offers not answered yet.</summary>
    public int offered = -1;
    public List<levelRandomEvent> offers = [];

    /// <summary>Whether the offer after a revival is still to be made, and whether the line-up is still to be shown.</summary>
    public bool isRelive, firstShowHero;

    /// <summary>How many calls still bring a cat with two stars.</summary>
    public int twoStarCalls;

    /// <summary>The name of this try at the level, by which the server records it once.</summary>
    public string battle = "";

    /// <summary>When the try began, in milliseconds since 1970, plus one for each change since.</summary>
    public long changes;

    /// <summary>Whether this copy is at least as new as another of the same player, whose id begins the battle's name.</summary>
    public bool IsLaterThan(LevelCacheBaseInfo other) => changes >= other.changes && battle.Split('-')[0] == other.battle.Split('-')[0];
}

/// <summary>Where something is on the board. Tile ids differ in each run of the program.</summary>
public abstract class LevelCachePlace
{
    public int rowIndex = -1, columIndex = -1;

    protected void SetLand(int landId) => (rowIndex, columIndex) = MapManager.Map.GetMapTile(landId);

    /// <summary>Its tile, on the shelf too; -1 if there is none, or it is already taken.</summary>
    protected int FindLand()
    {
        int landId = MapManager.Map.GetTileLandId(rowIndex, columIndex, isExt: true);
        return GameCatManager.instance.GetByLandIdCat(landId) == null
            && !GameEquipManager.instance.IsUseCombineLandId(landId) ? landId : -1;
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

    public void PutBack()
    {
        if (FindLand() is not -1 and var landId)
            GameCatManager.instance.CreateCat(landId, characterResId,
                starLv)?.entityInfo.inWarEquipInfo.Wear(equipPosList.Select(piece => piece.Make()).OfType<EquipInfo>());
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

    // Their names in older copies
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

    public void PutBack()
    {
        if (FindLand() is var landId && AreaManager.instance.IsCombineAreaLand(landId) && Make() is { } piece)
            GameEquipManager.instance.OnGeneraterCombineEquip(piece, landId);
        else GameEquipManager.instance.AddEquip(itemId, skillIds);
    }
}
