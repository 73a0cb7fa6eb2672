namespace Starstack.Game;

/// <summary>What units and their skills ask of whoever keeps the player's cats. In a match that one keeps both sides' cats.</summary>
public interface ICats
{
    Entity? GetCat(int id);

    /// <summary>The cat that stands on a tile.</summary>
    Entity? GetByLandIdCat(int landId);

    /// <summary>All cats on the board, whatever they do there.</summary>
    IReadOnlyList<Entity> GetAllEntities();

    /// <summary>All cats that fight and live, in the order in which they set out.</summary>
    IReadOnlyList<Entity> GetWarAreaLiveCatEntitys();

    /// <summary>All cats that aren't on the shelf.</summary>
    IReadOnlyList<Entity> GetReadyAreaCats();

    /// <summary>All living cats of a camp, or of all others.</summary>
    IReadOnlyList<Entity> GetCampEntitys(CampType camp, bool isSame);

    /// <summary>Whether a tile is kept for a cat that will come back to it after the fight.</summary>
    bool CheckCatInWarArea(int landId);

    /// <summary>Hears that a cat has moved from tile to tile.</summary>
    void UpdateCatAreaLand(int prevLandId, int landId, Entity cat);

    /// <summary>Brings a cat into the fight that goes on. It goes with the round.</summary>
    /// <param name="originalId">The hero whose strength it has.</param>
    Entity? DynamicAddCat(int landId, int catId, int starLv, ModelDir dir, int originalId, CampType camp);

    /// <summary>Takes a cat that has fallen off the board.</summary>
    void OnRemoveCat(int id);

    /// <summary>Has links between cats looked for anew.</summary>
    void UpdateLinkCat();

    /// <summary>Hears that a cat has gained a star, and shows it; <paramref name="isStep"/> when its skill has reached the next step, too.</summary>
    void ShowStar(Entity cat, bool isStep);

    /// <summary>Hears that a cat has dealt, healed or taken something.</summary>
    void UpdateDamageData(int id);
}
