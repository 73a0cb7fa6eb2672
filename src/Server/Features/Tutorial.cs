using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Which lessons were learnt and which lines of stories were seen.</summary>
sealed class Tutorial : Feature
{
    public List<int> lessons = [];
    public Dictionary<int, List<int>> stories = [];

    [Handles(Protocol.Guide.proto_mod, Protocol.Guide.proto_newbie_get_info)]
    GuideInfo Lessons() => new() { guide_group_obj_list = [.. lessons.Select(group => new GuideGroupObj { guide_group = group })] };

    /// <summary>Records a lesson as a whole, without its steps.</summary>
    [Handles(Protocol.Guide.proto_mod, Protocol.Guide.proto_newbie_set_guide)]
    void Learn(SaveGuideInfo ask)
    {
        Refuse.Unless(Tables.All<guide>().Any(step => step.guide_group == ask.guide_group), Refusal.Unknown);
        if (!lessons.Contains(ask.guide_group)) lessons.Add(ask.guide_group);
    }

    /// <summary>Ignores reports that are only for the operator's statistics.</summary>
    [Handles(Protocol.Guide.proto_mod, Protocol.Guide.proto_newbie_log_guide)]
    void Log() { }

    [Handles(Protocol.Plot.proto_mod, Protocol.Plot.proto_plot_get_info)]
    PlotInfo Stories() => new()
    {
        plot_group_obj_list = [.. stories.Select(story => new PlotGroupObj { group_id = story.Key, content_id_list = story.Value })],
    };

    [Handles(Protocol.Plot.proto_mod, Protocol.Plot.proto_plot_set_group)]
    void See(SendPlotGroupInfo ask)
    {
        var lines = ask.content_id_list ?? [];
        var told = Tables.All<plot_content>().Where(line => line.des_grpup == ask.group_id).Select(line => line.id).ToHashSet();
        Refuse.Unless(told.Count > 0 && told.IsSupersetOf(lines), Refusal.Unknown);
        stories[ask.group_id] = [.. lines.Distinct()];
    }
}
