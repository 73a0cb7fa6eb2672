using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A story, one line at a time. A line counts as seen as soon as it is shown.</summary>
public sealed class PlotPanel : BasePannel<int>
{
    StoryLine line = null!;

    protected override void OnCreated()
    {
        line = new StoryLine(this);
        Press("plot/plotParent/btnExecuteGuide", line.OnceNoticed(PlotManger.ExecutePlot));
    }

    public override void OnEnable()
    {
        GuideManger.HideGuideAllPanel();
        UpdateUI(Data);
    }

    public override void OnDisable()
    {
        line.Release();
        // If other code closes this screen, the story ends, too, or the next victory screen would wait for it forever.
        PlotManger.Forget();
        GuideManger.ShowGuideAllPanel();
    }

    public void UpdateUI(int conId)
    {
        if (plot_content.Get(conId) is not { } row) return;
        line.Show(row);
        var groups = Player.completePlotGroup;
        if (!groups.TryGetValue(row.des_grpup, out var seen)) groups[row.des_grpup] = seen = new PlotGroupObj { group_id = row.des_grpup };
        if (seen.content_id_list.Contains(conId)) return;
        seen.content_id_list.Add(conId);
        Net.UpdatePlotInfo(row.des_grpup, seen.content_id_list);
    }
}
