using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The texts that players read, by id, in the language they chose.</summary>
public static class LangageContent
{
    const int LevelText = 1521, NamedValue = 1527;

    /// <summary>Texts below this belong to screens, the others to rows of tables.</summary>
    const int TableTexts = 10000;

    /// <summary>A level as players read it.</summary>
    public static string Level(int level) => GetLangage(LevelText, level);

    /// <summary>"Left today: 3", with the colon of the player's language.</summary>
    public static string Named(int name, object value) => Named(GetLangage(name), value);
    public static string Named(string name, object value) => GetLangage(NamedValue, name, value);

    /// <summary>The text of an id; empty when there is none in this language.</summary>
    public static string GetLangage(int id)
    {
        var text = Find(id);
        // Values for a table's text may come later, with the numbers of its row.
        if (id < TableTexts && text.Contains("{0"))
            Stage.Current.Log.WarnOnce($"text {id} needs values for its placeholders, but got none");
        return text;
    }

    /// <summary>The same with its placeholders filled.</summary>
    public static string GetLangage(int id, params object[] values) => values.Length == 0 ? GetLangage(id) : Find(id).FormatWith(values);

    static string Find(int id)
    {
        if (language.Get(id) is not { } row)
        {
            if (id != 0 && language.config != null) Stage.Current.Log.WarnOnce($"there is no text {id}");
            return "";
        }
        return State.langType switch
        {
            langageType.tw => row.T_chinese,
            langageType.en => row.english,
            _ => row.chinese,
            // A cell may be null.
        } ?? "";
    }
}
