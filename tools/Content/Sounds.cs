using Starstack.Tables;
using static Starstack.Tables.SoundIds;

namespace Starstack.Content;

/// <summary>Which recording each sound of the game plays. What an attack looks like decides how it sounds.</summary>
static class Sounds
{
    const int Menu = 2, Battle = 3, Boss = 4;

    static readonly (string Name, int Kind)[] Music = [("sunbeam", Menu), ("pillow-fight", Battle), ("breakfast-is-served", Boss)];

    static readonly (string Id, string Name)[] Effects =
    [
        (PutDown, "put-down"), (Back, "back"), (Enter, "open"), (Denied, "denied"), (WindowCloses, "close"), (Knock, "knock"),
        (Coin, "coin"), (Grown, "merge"), (MergedByHand, "merge"), (NothingToMerge, "denied"), (Sorted, "flick"), (Tap, "tap"),
        (LookUp, "tap"), (Mew, "mew"), (RoundWon, "round-won"), (RoundLost, "round-lost"), (RoundStarts, "round-starts"),
        (Victory, "victory"), (LastChance, "heartbeat"), (Defeat, "defeat"), (GearPutOn, "clink"), (UnitComes, "pop"),
        (BossComes, "warning_Boss"), (WindowOpens, "open"), (AnyPress, "tap"), (LineUpCard, "flick"), (Whoosh, "whoosh"),
        (CatSentHome, "whoosh"), (DoorCloses, "back"), (Reward, "reward"), (CardDealt, "flick"), (CardTurned, "card"),
        (FineCard, "card-fine"), (GreatCard, "tremble"), (NewCat, "new-cat"), (BossFalls, "boss-down"), (UnitFalls, "puff"),
    ];

    /// <summary>The art of shots, and the sound that each sets off with.</summary>
    static readonly Dictionary<string, string> Shots = new()
    {
        ["arrow"] = "twang", ["heart-arrow"] = "twang", ["star-bolt"] = "bolt", ["sun-ball"] = "bolt", ["frost-shard"] = "bolt",
        ["spark-ball"] = "bolt", ["soup-splash"] = "squirt", ["tea-drop"] = "squirt", ["water-drop"] = "squirt",
        ["water-jet"] = "squirt",
    };

    static readonly Dictionary<string, string> Hits = new()
    {
        ["bite"] = "nibble", ["impact-large"] = "thump-large", ["slash"] = "swipe", ["slash-gold"] = "swipe",
        ["slash-violet"] = "swipe", ["claw-marks"] = "swipe", ["water-splash"] = "splash", ["soup-splat"] = "splash",
        ["tea-splat"] = "splash", ["jelly-splat"] = "splash", ["fire-burst"] = "whoosh", ["frost-burst"] = "sparkle",
        ["electric-burst"] = "sparkle", ["heal-crosses"] = "sparkle", ["heart-burst"] = "sparkle", ["love-letter"] = "sparkle",
    };

    public static IEnumerable<sound> Rows(string assets, TableSet tables) =>
    [
        .. Music.Select(piece => new sound { id = piece.Name, name = piece.Name, isBg = 1, type = piece.Kind, loop = 1 }),
        .. Effects.Select(effect => new sound { id = effect.Id, name = effect.Name }),
        .. tables.All<character_resoure>().SelectMany(unit => OfUnit(assets, unit.id)),
    ];

    static IEnumerable<sound> OfUnit(string assets, int model)
    {
        var file = Path.Combine(assets, "config", "atkData", $"{model}.json");
        if (!File.Exists(file)) yield break;
        var figure = Json.Read<FightTemplate>(File.ReadAllText(file))!;
        var (attack, skill) = (figure.Look(false), figure.Look(true));
        yield return new sound
        {
            id = $"{model}_atk_1",
            name = attack.Kind is AttackKind.Blow or AttackKind.Sweep ? "swing" : Shots.GetValueOrDefault(attack.Art, "shot"),
        };
        yield return new sound { id = $"{model}_atk_hit_1", name = HitBy(attack) };
        // Every big skill starts with the same sound.
        yield return new sound { id = $"{model}_skill_1", name = "trick" };
        yield return new sound { id = $"{model}_skill_hit_1", name = HitBy(skill) };

        static string HitBy(AttackLook look) => Hits.GetValueOrDefault(look.HitArt, "thump");
    }
}
