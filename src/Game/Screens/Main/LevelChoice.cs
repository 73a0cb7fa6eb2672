using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Which chapter and level the home screen shows. It leads to the next level to play, but a player who browsed, lost a level
/// or came back from another tab finds what was there before.
/// </summary>
public sealed class LevelChoice
{
    bool placed;

    static LevelLogic Logic => LevelManager.Instance.lvlLogic;
    static IReadOnlyList<ChapterInfo> Chapters => Logic.GetChapterList();

    /// <summary>The chapter in view, and the level chosen in it: indices in their lists.</summary>
    static ref int Place => ref State.mainCityCurChapterCount;
    static ref int Chosen => ref State._curChapterCount;

    public static ChapterInfo Chapter => Chapters[Place];

    public static bool HasPrevious => Place > 0 || Chosen > 0;
    public static bool HasNext => Place < Chapters.Count - 1 || Chosen < Chapter.chapterCount - 1;

    /// <summary>Whether the player has come far enough to play a level: those won, and the one after them.</summary>
    public static bool IsOpen(int levelId) => levelId <= Levels.finishLevelId || levelId == Next(Levels.finishLevelId);

    /// <summary>Chooses what to show when the screen opens.</summary>
    public void Open()
    {
        if (!Levels.plan.IsSideMode)
        {
            int before = Place;
            Place = ChapterToOpen();
            placed &= Place == before && !State.isHaveResumeLevel;
        }
        Refresh();
    }

    /// <summary>Updates the choice when the player's progress may have changed.</summary>
    public void Refresh()
    {
        if (Levels.curLevelId < 1) Logic.OnInitLevel();
        if (!placed || State.isMainlevelWin)
        {
            // Later answers of a sign-in may still change what is chosen.
            (placed, State.isMainlevelWin) = (State.LoginCount == 0, false);
            int next = Next(Levels.finishLevelId);
            // The difficulty chosen or played last may not be open there yet.
            Levels.SetLevelDifficulty(Levels.HardestOpen(next));
            Place = PlaceOf(next);
            Chosen = Chapter.chapterLevelIds.IndexOf(next);
        }
        Settle();
    }

    /// <summary>Chooses a level of the chapter in view, or the next one to play if that is still out of reach.</summary>
    public static void GoTo(int levelId)
    {
        int place = Chapter.chapterLevelIds.IndexOf(IsOpen(levelId) ? levelId : Next(Levels.finishLevelId));
        if (place >= 0) Chosen = place;
        Settle();
    }

    /// <summary>Chooses a level of any chapter. One that is out of reach changes nothing.</summary>
    public static void LeadTo(int levelId)
    {
        if (!IsOpen(levelId)) return;
        Place = PlaceOf(levelId);
        AskForResults();
        GoTo(levelId);
    }

    /// <summary>Goes to the previous or next level. False if the player hasn't come that far yet.</summary>
    public static bool Step(int way)
    {
        if (SceneBg.isInMainBgFade) return true;
        Chosen += way;
        SetUpManger.instance.StartClickTimer();
        return Settle();
    }

    /// <summary>Forgets the choice at a new sign-in, as another player may have played meanwhile.</summary>
    public void Forget()
    {
        placed = false;
        Place = Chosen = 0;
    }

    static int ChapterToOpen()
    {
        int current = Levels.curLevelId, won = Levels.finishLevelId;
        if (current == 0 || (won > 0 && current > won) || State.isHaveResumeLevel) return PlaceOf(Next(won));
        bool stays = current < won || (current == won && State.isMainlevelFall) || State.isNoInlevel;
        return stays ? Place : PlaceOf(Next(current));
    }

    /// <summary>
    /// Goes on to the neighbouring chapter if the choice is beyond an end of this one. False if the player hasn't come that far
    /// yet.
    /// </summary>
    static bool Settle()
    {
        bool free = true;
        if (Chosen < 0) EnterPrevious();
        else if (Chosen >= Chapter.chapterCount) free = EnterNext();
        State.isHaveResumeLevel = State.isNoInlevel = State.isMainlevelFall = false;
        Levels.SetCurLevelId(Chapter.chapterLevelIds[Chosen]);
        return free;
    }

    static void EnterPrevious()
    {
        if (Place > 0)
        {
            Place--;
            AskForResults();
            Chosen = Chapter.chapterCount - 1;
        }
        else Chosen = 0;
    }

    /// <summary>Asks for the results of a chapter when it is first looked at.</summary>
    static void AskForResults()
    {
        if (Levels.GetChapterInfoIdList.Contains(Chapter.chapterId)) return;
        Levels.GetChapterInfoIdList.Add(Chapter.chapterId);
        Net.SendLevelChapterInfo(Chapter.chapterId);
    }

    static bool EnterNext()
    {
        bool last = Place == Chapters.Count - 1;
        if (last || !IsReached(Chapters[Place + 1]))
        {
            Chosen = Chapter.chapterCount - 1;
            return last;
        }
        Place++;
        Chosen = 0;
        // Not added to the list, so that the next visit asks again: the chapters ahead may change with each win.
        if (!Levels.GetChapterInfoIdList.Contains(Chapter.chapterId)) Net.SendLevelChapterInfo(Chapter.chapterId);
        return true;
    }

    static bool IsReached(ChapterInfo chapter) => IsOpen(chapter.chapterLevelIds[0]);

    /// <summary>The level to play after one that is won: the first for a new player, and the last again after the last.</summary>
    static int Next(int won) => won < 1 ? level.All[0].id : level.Get(won)?.Next ?? won;

    static int PlaceOf(int levelId) => Math.Max(0, (level.Get(levelId)?.chapter.At(0) ?? 1) - 1);
}
