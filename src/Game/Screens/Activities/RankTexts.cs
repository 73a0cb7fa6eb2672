using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the goals of rankings ask for.</summary>
public static class RankTexts
{
    /// <summary>A goal with its numbers, which are kept short. Its text has room for two.</summary>
    public static string Goal(rank_object goal)
    {
        var text = LangageContent.GetLangage(goal.des_id);
        return goal.des_variable.Length is 1 or 2 ? text.FormatWith([.. goal.des_variable.Select(number => number.ToFormattedString())]) : text;
    }
}
