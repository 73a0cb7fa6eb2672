using Starstack.Tables;

namespace Starstack.Server;

/// <summary>The player's settings, kept for their other devices.</summary>
sealed class Settings : Feature
{
    public Dictionary<int, int> values = [];

    [Handles(Protocol.Setting.proto_mod, Protocol.Setting.getsetting)]
    SettingGetInfo Info() => new() { setting_list = [.. values.Select(entry => new SettingSet(entry.Value, entry.Key))] };

    [Handles(Protocol.Setting.proto_mod, Protocol.Setting.setting)]
    void Set(SettingSet ask)
    {
        Tables.Get<setting>(ask.key).OrUnknown();
        values[ask.key] = ask.value;
    }
}
