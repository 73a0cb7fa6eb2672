using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What an interrupted level goes on with: the round in play begins anew, with all that the player has.</summary>
public sealed class LevelCacheInfo
{
    public LevelCacheBaseInfo levelCacheBaseInfo = new();

    /// <summary>Gear that lies on the board, by its tile.</summary>
    public Dictionary<int, levelCacheEquipInfo> levelCacheEquipInfoDic = [];

    /// <summary>Gear that waits for a free place.</summary>
    public List<int> levelNotInitEquipList = [];

    /// <summary>Cats on the board, by the numbers that they had in that run of the program.</summary>
    public Dictionary<int, LevelCacheCatInfo> levelCacheCatInfoDic = [];

    /// <summary>Cats that wait for a free place.</summary>
    public List<LevelCacheCatInfo> levelNotInitCatList = [];
}

public sealed class LevelCacheBaseInfo
{
    /// <summary>Places in the fight, coins, hearts, and how often the player can still be revived.</summary>
    public int catCountLevel, totalMoney, liveWallCount, reliveCount;

    public int levelDidfficulty, levelType = (int)LevelType.level, levelId = -1;

    /// <summary>The last round that is behind the player; -1 for none.</summary>
    public int roundIndex = -1;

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
    public int rowIndex, columIndex;

    public void SetLand(int landId) => (rowIndex, columIndex) = MapManager.Map.GetMapTile(landId);

    /// <summary>Its tile, on the shelf too; -1 when there is none.</summary>
    public int FindLand() => MapManager.Map.GetTileLandId(rowIndex, columIndex, isExt: true);
}

public sealed class levelCacheEquipInfo : LevelCachePlace
{
    public int itemId;
    public List<int> skillIds = [];
}

public sealed class LevelCacheCatInfo : LevelCachePlace
{
    public int characterResId, starLv, areaType;
    public List<EquipPosInfo> equipPosList = [];
}
