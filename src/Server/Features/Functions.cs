using Starstack.Tables;

namespace Starstack.Server;

/// <summary>
/// Parts of the game that have opened. The list only says what the game has announced; what players may do follows from
/// their progress alone.
/// </summary>
sealed class Functions : Feature
{
    public List<int> opened = [];

    /// <summary>Whether the player has come far enough; parts without a row are always open, and on developers' servers those that the game has opened.</summary>
    public bool IsOpen(int id) => Tables.Get<function_open>(id) is not { } row
        || Openings.Met(row.open_condition, Player.Get<Role>().lv, Player.Get<Campaign>().highest) || Player.World.Settings.Developer && opened.Contains(id);

    [Handles(Protocol.Function.proto_mod, Protocol.Function.proto_functionmgr_get_info)]
    public OpenFunctionInfo Info() => new() { opened_id_list = Player.Get<Campaign>().highest == 0 ? opened : [.. opened.Union(FromTheStart)] };

    /// <summary>The game opens these with the first others. If it were cut off in between, the player would be stuck.</summary>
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
