namespace Starstack.Tables;

/// <summary>Lines of stories.</summary>
public sealed class plot_content : Table<plot_content>
{
    [Needed] public int des_grpup; // the story; the server remembers which of its lines were seen
    [Text, Needed] public int des_langId;
    [Between(0, 2)] public int location; // the speaker stands 1 left, 2 right
    [Figure] public int res_role;
    public string rolename = ""; // unused
    [Text] public int rolename_langId;
    public int des_node; // unused, like the rest
    public int box_jitter;
    public int skip;
    public int skip_time;
    public string res_background = "";
}
