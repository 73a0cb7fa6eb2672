using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The texts that players read, by id, in the language they chose.</summary>
public static class LangageContent
{
    const int LevelText = 1521;

    /// <summary>A level as players read it.</summary>
    public static string Level(int level) => GetLangage(LevelText, level);

    /// <summary>The text of an id; empty when there is none in this language.</summary>
    public static string GetLangage(int id)
    {
        if (language.Get(id) is not { } row)
        {
            if (id != 0 && language.config != null) Stage.Current.Log.WarnOnce($"no text {id}");
            return "";
        }
        return GameGlobalVar.instance.langType switch
        {
            langageType.tw => row.T_chinese,
            langageType.en => row.english,
            _ => row.chinese,
            // A cell may say null.
        } ?? "";
    }

    /// <summary>The same with what belongs into its places; without any it stays as it is.</summary>
    public static string GetLangage(int id, params object[] values) => values.Length == 0 ? GetLangage(id) : GetLangage(id).FormatWith(values);
}
