using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The chests along the chapters of the campaign.</summary>
public static class ChapterChests
{
    /// <summary>Whether a chest is closed, ready or taken. It opens once its level is won at the chest's difficulty.</summary>
    public static Collection StateOf(level_chapter_box chest) =>
        Levels.treasureBoxList.Contains(chest.id) || Player.receivedBoxList.Contains(chest.id) ? Collection.IsHaveCollection
        : Levels.StarsOf(chest.level_id, chest.difficulty_level) > 0 && Levels.finishLevelId >= chest.level_id
        ? Collection.IsCanCollection : Collection.NoCanCollection;

    /// <summary>Whether a chapter has a chest waiting, at the difficulty in play.</summary>
    public static bool HasClaimable(level_chapter chapter) =>
        chapter.reward.Any(place =>
            level_chapter_box.Get(place[Levels.Difficulty - 1]) is { } chest && StateOf(chest) == Collection.IsCanCollection);
}
