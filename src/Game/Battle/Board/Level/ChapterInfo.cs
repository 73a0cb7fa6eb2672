using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A chapter of the campaign with its levels in order.</summary>
public sealed class ChapterInfo(int id)
{
    public int chapterId => id;
    public readonly List<int> chapterLevelIds = [];
    public int chapterCount => chapterLevelIds.Count;

    /// <summary>In the current language.</summary>
    public string name => Text(level_chapter.Get(id)?.name_langId ?? 0);
}
