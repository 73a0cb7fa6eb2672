using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the goals of rankings ask for, and how far players are.</summary>
public static class RankTexts
{
    const int Stage = 6305;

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
        RankingType.MainStageRanking => StageOf(score),
        RankingType.TowerChallengeRanking => FloorPlan.NameOf(score),
        _ => "",
    };

    /// <summary>A level as chapter and number; who has passed none stands before the first.</summary>
    static string StageOf(int levelId) =>
        (level.Get(levelId) ?? level.All[0]).chapter is [var chapter, var number, ..] ? Text(Stage, chapter, number) : "";
}
