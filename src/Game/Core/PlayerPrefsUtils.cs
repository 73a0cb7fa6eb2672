using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Small values that outlive the program, by key. A text can go to the player's store on the server as well.</summary>
public static class PlayerPrefsUtils
{
    static Preferences Preferences => Stage.Current.Preferences;

    public static void SetStringPlayerPrefs(string keys, string value, bool isUpSever)
    {
        Preferences.Set(keys, value);
        if (isUpSever) PlayerPrefNet.SetPlayerPrefSet(keys, value);
    }

    public static string GetStringPlayerPrefs(string keys) => Preferences.GetText(keys);
    public static void SetIntPlayerPrefs(string keys, int value) => Preferences.Set(keys, value);
    public static int GetIntPlayerPrefs(string keys) => Preferences.GetInt(keys);
    public static void SetFloatPlayerPrefs(string keys, float value) => Preferences.Set(keys, value);
    public static float GetFloatPlayerPrefs(string keys) => Preferences.GetFloat(keys);

    /// <summary>Keeps a record as JSON, on this device only.</summary>
    public static void SetObject<T>(string key, T record) where T : notnull => Preferences.Set(key, Json.Write(record));

    /// <summary>The record kept under a key, or a new one.</summary>
    public static T GetObject<T>(string key) where T : new() => HasKey(key) ? Json.Read<T>(GetStringPlayerPrefs(key)) : new T();

    public static bool HasKey(string key) => Preferences.Has(key);
    public static void DeleteKey(string key) => Preferences.Delete(key);
    public static void ClearAll() => Preferences.Clear();
    public static void Save() => Preferences.Save();
}
