using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the goals of rankings ask for, and how far players are.</summary>
public static class RankTexts
{
    /// <summary>A goal with its numbers, which are kept short. Its text has room for two.</summary>
    public static string Goal(rank_object goal)
    {
        var text = Text(goal.des_id);
        return goal.des_variable.Length is 1 or 2 ? text.FormatWith([.. goal.des_variable.Select(number => number.ToFormattedString())]) : text;
    }

    /// <summary>What a number of a list means.</summary>
    public static string Score(int board, int score) => (RankingType)board switch
    {
        RankingType.CombatRanking => NumberExtensions.FormatFloatNumber(score),
        // Who has passed none stands before the first.
        RankingType.MainStageRanking => CampaignPlan.NumberOf((level.Get(score) ?? level.All[0]).id),
        RankingType.TowerChallengeRanking => FloorPlan.NameOf(score),
        _ => "",
    };
}
