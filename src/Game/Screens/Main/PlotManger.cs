using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Tells the stories of levels, before the fight and after the victory. Each line is told once.</summary>
public static class PlotManger
{
    static GameGlobalVar State => GameGlobalVar.instance;

    /// <summary>Starts a level's story. Where there is nothing new to tell, it is over at once.</summary>
    public static void OpenPlot(int levelId, bool isAfter)
    {
        State.isPlotAfter = isAfter;
        var lines = Unseen((isAfter ? level.Get(levelId)?.plot_after : level.Get(levelId)?.plot_before) ?? []);
        if (lines.Count == 0 || plot_content.Get(lines[0]) == null)
        {
            EventName.PlotClose.Raise();
            return;
        }
        State.plotIdList = lines;
        State.executePlotId = lines[0];
        GameUIManager.Open(UIModule.PlotPanel, lines[0]);
        // Fights wait for the end of their story.
        if (!GameUIManager.isVisible(UIModule.PlotPanel)) ClearPlot();
    }

    /// <summary>All lines of a story that is new, in their order; what is left of one that was broken off, by number.</summary>
    static List<int> Unseen(int[] lines)
    {
        int group = plot_content.Get(lines.FirstOrDefault())?.des_grpup ?? 0;
        if (State.completePlotGroup.GetValueOrDefault(group)?.content_id_list is not { } seen) return [.. lines];
        return seen.Count >= lines.Length ? [] : [.. lines.Except(seen).Order()];
    }

    /// <summary>Goes on to the next line, or ends the story.</summary>
    public static void ExecutePlot()
    {
        int at = State.plotIdList.IndexOf(State.executePlotId);
        int next = at < 0 ? 0 : State.plotIdList.ElementAtOrDefault(at + 1);
        if (plot_content.Get(next) != null && GameUIManager.Get<PlotPanel>() is { } pannel)
        {
            State.executePlotId = next;
            pannel.UpdateUI(next);
            return;
        }
        ClearPlot();
        if (at < 0 || !State.isPlotAfter) return;
        GameHelp.OpenWinScreen();
        EventName.UpdateLevelReward.Raise();
    }

    public static void ClearPlot()
    {
        GameUIManager.Close(UIModule.PlotPanel);
        Forget();
        EventName.PlotClose.Raise();
    }

    /// <summary>No story runs any more.</summary>
    public static void Forget() => (State.plotIdList, State.executePlotId) = ([], 0);
}
