namespace Starstack.Tables;

/// <summary>Story dialogue lines.</summary>
public sealed class plot_content : Table<plot_content>
{
    public int des_grpup; // dialogue group: the ids of the lines a player has seen are stored per group and saved on the server
    [Text] public int des_langId; // line
    public int location; // 1 = the speaker stands on the left, 2 = on the right (any other value: no speaker)
    public int res_role; // the speaker's animation number
    public string rolename = ""; // unused
    [Text] public int rolename_langId; // speaker's name
    public int des_node; // unused
    public int box_jitter; // unused
    public int skip; // unused
    public int skip_time; // unused
    public string res_background = ""; // unused
}
