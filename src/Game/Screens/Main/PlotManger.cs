using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Tells the stories of levels, before the fight and after the victory. Each story is told once.</summary>
public static class PlotManger
{
    /// <summary>A story that is being told: its lines, and the index of the one in view. A line may come twice.</summary>
    sealed record Story(List<int> plotIdList, bool isPlotAfter)
    {
        public int place;
    }

    static readonly PerRun<Story?> running = new(() => null);

    /// <summary>The line in view; 0 while there is no story.</summary>
    public static int executePlotId => running.Value is { } story ? story.plotIdList[story.place] : 0;

    /// <summary>Starts a level's story. If there is nothing new to tell, the story ends at once.</summary>
    public static void OpenPlot(int levelId, bool isAfter)
    {
        var lines = Unseen((isAfter ? level.Get(levelId)?.plot_after : level.Get(levelId)?.plot_before) ?? []);
        if (lines.Count == 0 || plot_content.Get(lines[0]) == null)
        {
            EventName.PlotClose.Raise();
            return;
        }
        running.Value = new Story(lines, isAfter);
        GameUIManager.Open(UIModule.PlotPanel, lines[0]);
        // If its screen couldn't open, the story ends at once, or the level would wait for it forever.
        if (!GameUIManager.isVisible(UIModule.PlotPanel)) ClearPlot();
    }

    /// <summary>All lines of a new story, in their order, or what is left of an interrupted one, by number.</summary>
    static List<int> Unseen(int[] lines)
    {
        int group = plot_content.Get(lines.FirstOrDefault())?.des_grpup ?? 0;
        if (Player.completePlotGroup.GetValueOrDefault(group)?.content_id_list is not { } seen) return [.. lines];
        return seen.Count >= lines.Length ? [] : [.. lines.Except(seen).Order()];
    }

    /// <summary>Goes on to the next line, or ends the story.</summary>
    public static void ExecutePlot()
    {
        var story = running.Value;
        int next = story?.plotIdList.ElementAtOrDefault(story.place + 1) ?? 0;
        if (plot_content.Get(next) != null && GameUIManager.Get<PlotPanel>() is { } pannel)
        {
            story!.place++;
            pannel.UpdateUI(next);
            return;
        }
        ClearPlot();
        if (story is not { isPlotAfter: true }) return;
        LevelMainUI.OpenVictory();
        EventName.UpdateLevelReward.Raise();
    }

    public static void ClearPlot()
    {
        GameUIManager.Close(UIModule.PlotPanel);
        Forget();
        EventName.PlotClose.Raise();
    }

    /// <summary>Drops the story without reporting its end.</summary>
    public static void Forget() => running.Value = null;
}
