using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What lessons point at, wherever it is: cats, monsters, gear and cards, and where a paw takes them.</summary>
public sealed partial class GuidePanel
{
    const int OnUnit = 2;

    /// <summary>The content whose paw shows how to drag a card into the line-up.</summary>
    const int PlaceCard = 1019;

    /// <summary>The content that has the player buy one more place in the fight.</summary>
    const int BuyPlace = 4201;

    // Contents about a particular unit; the others of their kind are about the first cat
    const int Stacked = 3006, ArmedMonster = 3007, ArmedCat = 3008, ArmedCatAgain = 3009;

    /// <summary>The door through which cats go home, measured from the middle of the screen.</summary>
    const float DoorHeight = -839;

    /// <summary>The best tiles for a first cat, among those in front of the monsters.</summary>
    static readonly int[] FirstPlaces = [3, 4];

    static bool IsAnywhere(guide_content content) => content.center_type == OnUnit
        || content.id is PlaceCard or LessonAct.MergeCats or LessonAct.SendHome or LessonAct.GetReady or LessonAct.WearGear
            or LessonAct.MergeGear;

    /// <summary>The paw's path; null if one of its ends isn't there.</summary>
    static (Vector2 From, Vector2 To)? FindWay(guide_content content) => content.id switch
    {
        LessonAct.MergeCats => GameCatManager.instance.FindPair() is var (cat, like) ? (PlaceOf(cat), PlaceOf(like)) : null,
        LessonAct.SendHome =>
            Cats.FirstOrDefault(cat => cat.entityInfo.IsOnShelf) is { } cat ? (PlaceOf(cat), PlaceOf(cat) with { Y = DoorHeight }) : null,
        LessonAct.GetReady => OnShelf is { } cat && GameCatManager.instance.CheckReadyAreaCondition() && FreeTile is { } tile
            ? (PlaceOf(cat), PlaceOf(tile)) : null,
        LessonAct.WearGear => GameEquipManager.instance.GetCombineEquips().FirstOrDefault() is { } piece && FirstReady is { } cat
            ? (PlaceOf(piece), PlaceOf(cat)) : null,
        LessonAct.MergeGear => AlikeGear is var (piece, like) ? (PlaceOf(piece), PlaceOf(like)) : null,
        PlaceCard => GameUIManager.Get<HeroListUI>()?.WayIntoLineUp is var (card, place) ? (OnScreen(card), OnScreen(place)) : null,
        _ => Subject(content.id) is { } unit ? (PlaceOf(unit), PlaceOf(unit)) : null,
    };

    static Entity? Subject(int content) => content switch
    {
        Stacked => ReadyCats.FirstOrDefault(cat => cat.Stars > 1),
        ArmedMonster => GameEnemyManager.instance.GetEnemyList().FirstOrDefault(IsArmed),
        ArmedCat or ArmedCatAgain => ReadyCats.FirstOrDefault(IsArmed),
        _ => Cats.FirstOrDefault(),
    };

    static IEnumerable<Entity> Cats => GameCatManager.instance.GetAllEntities().Where(cat => !cat.IsDie);
    static IEnumerable<Entity> ReadyCats => Cats.Where(cat => cat.entityInfo.areaType == CombineAreaType.Ready);

    static Entity? OnShelf => Cats.LastOrDefault(cat => cat.entityInfo.IsOnShelf);

    /// <summary>Whether one more place would help now: all are taken, a cat waits for one, and there are coins for it.</summary>
    static bool IsPlaceWanted => OnShelf != null && !GameCatManager.instance.CheckReadyAreaCondition()
        && cat_tofight.Get(Levels.CatCountLevel)?.consume is > 0 and var price && price <= Player.levelInfo.inLevelCatMoney;

    static bool IsArmed(Entity unit) => unit.entityInfo.inWarEquipInfo.GetEquipList().Any();

    /// <summary>Two pieces of gear on the shelf that could merge.</summary>
    static (EquipNode Piece, EquipNode Like)? AlikeGear
    {
        get
        {
            var gear = GameEquipManager.instance.GetCombineEquips();
            foreach (var piece in gear)
                if (gear.FirstOrDefault(other => other != piece && other.equipInfo.CanMergeWith(piece.equipInfo)) is { } like)
                    return (piece, like);
            return null;
        }
    }

    /// <summary>The unit on the first taken tile in front of the monsters.</summary>
    static Entity? FirstReady =>
        AreaManager.instance.GetReadyAreaLandIds().Select(GameCatManager.instance.GetByLandIdCat).FirstOrDefault(cat => cat != null);

    static SceneObject? FreeTile => Tile(FirstPlaces.Concat(Enumerable.Range(0, AreaManager.instance.GetReadyAreaLandIds().Count))
        .Select(AreaManager.instance.GetReadyAreaLandId).FirstOrDefault(land => land >= 0, -1));

    static SceneObject? Tile(int land) => AreaManager.instance.getLandAreaTile(land)?.landGo;

    // Measured from the middle of the screen
    static Vector2 PlaceOf(Entity unit) => PlaceOf(unit.At);
    static Vector2 PlaceOf(EquipNode piece) => Tile(piece.equipInfo.landId) is { } tile ? PlaceOf(tile) : default;
    static Vector2 PlaceOf(SceneObject tile) => PlaceOf(tile.Position);
    static Vector2 PlaceOf(Vector3 world) => GameHelp.WorldPointToScreenPoint(world) - Camera.Frame / 2;
    static Vector2 OnScreen(Vector3 place) => new Vector2(place.X, place.Y) - Camera.Frame / 2;
}
