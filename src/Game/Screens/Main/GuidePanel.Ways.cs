using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What lessons point at wherever it is at the moment: cats, monsters, gear and cards, and where a paw takes them.</summary>
public sealed partial class GuidePanel
{
    const int OnUnit = 2;

    // Contents that show a way
    const int MergeCats = 1006, SendHome = 1009, PlaceCard = 1019, GetReady = 2003, WearGear = 2006, MergeGear = 2007;

    // Contents about somebody in particular; the others of their kind are about the first cat
    const int Stacked = 3006, ArmedMonster = 3007, ArmedCat = 3008, ArmedCatAgain = 3009, Grown = 4401;

    /// <summary>The door through which cats go home, counted from the middle of the screen.</summary>
    const float DoorHeight = -839;

    /// <summary>Where a cat is best put first, among the tiles in front of the monsters.</summary>
    static readonly int[] FirstPlaces = [3, 4];

    static IEnumerable<Entity> Cats => GameCatManager.instance.GetAllEntities().Where(cat => !cat.IsDie);
    static IEnumerable<Entity> ReadyCats => Cats.Where(cat => cat.entityInfo.areaType == CombineAreaType.Ready);
    static Entity? ShelfCat => Cats.LastOrDefault(cat => cat.entityInfo.areaType == CombineAreaType.Combine);

    static bool IsAnywhere(guide_content content) => content.center_type == OnUnit || content.id is MergeCats or SendHome or PlaceCard or GetReady or WearGear or MergeGear;

    /// <summary>From where to where the paw goes; nothing when something of it isn't there.</summary>
    static (Vector2 From, Vector2 To)? FindWay(guide_content content) => content.id switch
    {
        MergeCats => GameCatManager.instance.FindPair() is var (cat, like) ? (PlaceOf(cat), PlaceOf(like)) : null,
        SendHome => ShelfCat is { } cat ? (PlaceOf(cat), PlaceOf(cat) with { Y = DoorHeight }) : null,
        GetReady => ShelfCat is { } cat && FreeTile is { } tile ? (PlaceOf(cat), PlaceOf(tile)) : null,
        WearGear => Gear is [var piece, ..] && ReadyCats.FirstOrDefault() is { } cat ? (PlaceOf(piece), PlaceOf(cat)) : null,
        MergeGear => Gear is [var piece, .., var like] ? (PlaceOf(piece), PlaceOf(like)) : null,
        PlaceCard => State.heroListAllHeroCards.ElementAtOrDefault(Math.Max(0, Array.IndexOf([.. State.fightCatIds], 0))) is { } place
            ? (OnScreen(State.heroListCardPos), OnScreen(place.Position)) : null,
        _ => Subject(content.id) is { } unit ? (PlaceOf(unit), PlaceOf(unit)) : null,
    };

    static Entity? Subject(int content) => content switch
    {
        Stacked => ReadyCats.FirstOrDefault(cat => cat.entityInfo.baseAtrribute.starLv > 1),
        ArmedMonster => GameEnemyManager.instance.GetEnemyList().FirstOrDefault(IsArmed),
        ArmedCat or ArmedCatAgain => ReadyCats.FirstOrDefault(IsArmed),
        Grown => Cats.MaxBy(cat => cat.entityInfo.baseAtrribute.starLv),
        _ => Cats.FirstOrDefault(),
    };

    static bool IsArmed(Entity unit) => unit.entityInfo.inWarEquipInfo.GetEquipList().Any();

    /// <summary>The tiles of the gear that lies on the shelf.</summary>
    static SceneObject[] Gear => [.. GameEquipManager.instance.GetCombineEquips().Select(piece => AreaManager.instance.getLandAreaTile(piece.equipInfo.landId)?.landGo).OfType<SceneObject>()];

    static SceneObject? FreeTile => AreaManager.instance.getLandAreaTile(FirstPlaces.Select(AreaManager.instance.GetReadyAreaLandId).FirstOrDefault(land => land >= 0, -1))?.landGo;

    // Counted from the middle of the screen
    static Vector2 PlaceOf(Entity unit) => GameHelp.WorldPointToScreenPoint(unit.At) - Camera.Frame / 2;
    static Vector2 PlaceOf(SceneObject tile) => GameHelp.WorldPointToScreenPoint(tile.Position) - Camera.Frame / 2;
    static Vector2 OnScreen(Vector3 place) => new Vector2(place.X, place.Y) - Camera.Frame / 2;
}
