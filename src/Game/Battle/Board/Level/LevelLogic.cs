using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The course of levels: the campaign's chapters, and which level is the next.</summary>
public sealed class LevelLogic
{
    public const int FirstLevel = 1101;

    public LevelParam levelParam { get; } = new();

    /// <summary>The chapters in the order of the campaign.</summary>
    public IReadOnlyList<ChapterInfo> GetChapterList() => chapters ??= ParseChapters();
    List<ChapterInfo>? chapters;

    public ChapterInfo? GetChapterInfo(int chapterId) => GetChapterList().FirstOrDefault(chapter => chapter.chapterId == chapterId);

    static List<ChapterInfo> ParseChapters()
    {
        List<ChapterInfo> list = [];
        foreach (var row in level.All)
        {
            var chapter = list.Find(known => known.chapterId == row.chapter.At(0));
            if (chapter == null) list.Add(chapter = new ChapterInfo(row.chapter.At(0)));
            chapter.chapterLevelIds.Add(row.id);
        }
        return list;
    }

    /// <summary>The level behind the last one won is the current one; the last of all stays.</summary>
    public void OnInitLevel()
    {
        if (levelParam.curLevelId < 1) levelParam.SetCurLevelId(FirstLevel);
        if (levelParam.finishLevelId > 0 && level.Get(levelParam.finishLevelId) is { } last)
            levelParam.SetCurLevelId(last.rear_level != 0 ? last.rear_level : last.id);
        levelParam.hightLevelId = levelParam.curLevelId;
        levelParam.curChapter = level.Get(levelParam.curLevelId)?.chapter.At(0) ?? 1;
    }

    /// <summary>How many cats may fight.</summary>
    public int GetCatLimitCount() => cat_tofight.Get(levelParam.CatCountLevel)?.tofight_num ?? 0;
}
