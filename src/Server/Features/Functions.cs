using Starstack.Tables;

namespace Starstack.Server;

/// <summary>
/// Parts of the game that have opened. The list only says what the game has announced; what players may do follows from
/// their progress alone.
/// </summary>
sealed class Functions : Feature
{
    public List<int> opened = [];

    /// <summary>
    /// Whether a part is open: by the player's progress, or always if it has no row. On developers' servers, the game can open
    /// any.
    /// </summary>
    public bool IsOpen(int id) => Tables.Get<function_open>(id) is not { } row
        || Openings.Met(row.open_condition, Player.Get<Role>().lv, Player.Get<Campaign>().highest)
        || Player.World.Settings.Developer && opened.Contains(id);

    [Handles(Protocol.Function.proto_mod, Protocol.Function.proto_functionmgr_get_info)]
    public OpenFunctionInfo Info() =>
        new() { opened_id_list = Player.Get<Campaign>().highest == 0 ? opened : [.. opened.Union(FromTheStart)] };

    /// <summary>
    /// Parts that need no progress. The game opens them itself, after the first victory at the latest; they are added here in
    /// case it was cut off before it had reported them all.
    /// </summary>
    IEnumerable<int> FromTheStart => Tables.All<function_open>().Where(row => row.IsOpenFromTheStart).Select(row => row.id);

    [Handles(Protocol.Function.proto_mod, Protocol.Function.proto_functionmgr_open)]
    public void Open(OpenFunctionEntity ask)
    {
        Tables.Get<function_open>(ask.function_id).OrUnknown();
        if (!opened.Contains(ask.function_id)) opened.Add(ask.function_id);
    }

    [Handles(Protocol.Function.proto_mod, Protocol.Function.proto_functionmgr_close)]
    void Close(OpenFunctionEntity ask) => opened.Remove(ask.function_id);
}
