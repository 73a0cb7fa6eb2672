using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Loads all data tables in one pass while a player signs in, then raises <see cref="EventName.LoginComplete"/>. So does
/// <see cref="SignInCourse"/> when the server has answered: the game starts after both.
/// </summary>
public sealed class ConfigManager : Singleton<ConfigManager>
{
    static readonly PerRun<TableSet> tables = new(() =>
    {
        var stage = Stage.Current;
        return new TableSet(name => stage.Resources.Bytes("config/json/" + name), stage.Log.Error);
    });

    // Each run of the game looks its rows up in a set of its own. Tests enter the game anywhere, so this can't wait for a start.
    [ModuleInitializer, SuppressMessage("Usage", "CA2255")]
    internal static void Connect() => TableSet.Source = () => tables.Value;

    /// <summary>Called with the share of the tables loaded so far.</summary>
    public Action<float>? Progress { get; set; }

    public void OnInit()
    {
        // Texts are there before the first screen; they stay as they are.
        var pass = TableKind.InLoadOrder.Where(kind => kind.Type != typeof(language) || language.config == null).ToArray();
        for (int i = 0; i < pass.Length; i++)
        {
            GameLog.Log($"=======resPath:config/json/{pass[i].File}");
            pass[i].Load(TableSet.Current);
            float percent = (i + 1) / (float)pass.Length;
            GameLog.Log($"===OnLoadRes=====percent:{percent}");
            Progress?.Invoke(percent);
        }
        KeepVersion(AttackStyle.configName, AttackStyle.config?.version);
        KeepVersion(HorizontalLevelInfo.configName, HorizontalLevelInfo.config?.version);
        State.IsLoadConfigComplete = true;
        EventName.LoginComplete.Raise();
    }

    public override void Dispose() { }

    /// <summary>Keeps a table's version in the preferences, where support can read it.</summary>
    internal static void KeepVersion(string table, string? version) =>
        PlayerPrefsUtils.SetStringPlayerPrefs("loaded_" + table, version ?? "", false);
}
