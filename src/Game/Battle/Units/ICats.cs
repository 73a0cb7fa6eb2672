namespace Starstack.Game;

/// <summary>What units and their skills need from the manager of the player's cats. In a match it has the cats of both sides.</summary>
public interface ICats
{
    Entity? GetCat(int id);

    /// <summary>The cat that stands on a tile.</summary>
    Entity? GetByLandIdCat(int landId);

    /// <summary>All cats on the board, whatever they do there.</summary>
    IReadOnlyList<Entity> GetAllEntities();

    /// <summary>All living cats in the fight, in the order in which they set out.</summary>
    IReadOnlyList<Entity> GetWarAreaLiveCatEntitys();

    /// <summary>All cats that aren't on the shelf.</summary>
    IReadOnlyList<Entity> GetReadyAreaCats();

    /// <summary>All living cats of a camp, or of the other camps.</summary>
    IReadOnlyList<Entity> GetCampEntitys(CampType camp, bool isSame);

    /// <summary>Whether a tile is kept for a cat that will come back to it after the fight.</summary>
    bool CheckCatInWarArea(int landId);

    /// <summary>Called when a cat has moved from tile to tile.</summary>
    void UpdateCatAreaLand(int prevLandId, int landId, Entity cat);

    /// <summary>Adds a cat to the running fight, until the end of the round.</summary>
    /// <param name="originalId">The hero whose strength it has.</param>
    Entity? DynamicAddCat(int landId, int catId, int starLv, ModelDir dir, int originalId, CampType camp);

    /// <summary>Takes a fallen cat off the board.</summary>
    void OnRemoveCat(int id);

    /// <summary>Looks for links between cats again.</summary>
    void UpdateLinkCat();

    /// <summary>Shows that a cat has gained a star; with <paramref name="isStep"/> its skill has reached the next step, too.</summary>
    void ShowStar(Entity cat, bool isStep);

    /// <summary>Called when a cat has dealt or taken damage, or healed.</summary>
    void UpdateDamageData(int id);
}
