using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Texts of ranking goals and of players' scores.</summary>
public static class RankTexts
{
    /// <summary>A goal with its numbers, abbreviated. Its text has room for two.</summary>
    public static string Goal(rank_object goal)
    {
        var text = Text(goal.des_id);
        return goal.des_variable.Length is 1 or 2
            ? text.FormatWith([.. goal.des_variable.Select(number => number.ToFormattedString())]) : text;
    }

    /// <summary>A score as its list shows it.</summary>
    public static string Score(int board, int score) => (RankingType)board switch
    {
        RankingType.CombatRanking => NumberExtensions.FormatFloatNumber(score),
        // Players who have passed no level show the first one.
        RankingType.MainStageRanking => CampaignPlan.NumberOf((level.Get(score) ?? level.All[0]).id),
        RankingType.TowerChallengeRanking => FloorPlan.NameOf(score),
        _ => "",
    };
}
