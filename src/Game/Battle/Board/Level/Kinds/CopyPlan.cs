using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A step of a daily copy. Players who lose are paid, too, for what they have done.</summary>
public sealed class CopyPlan : LevelPlan
{
    const int Level = 2023;

    /// <summary>This kind is won when time is up; all others are lost then.</summary>
    const int HoldOut = 2;

    readonly daily_copy? row;

    public CopyPlan(int id) : base(LevelType.dailyCopy, id)
    {
        if ((row = daily_copy.Get(id)) == null) return;
        (Map, Hearts, Revivals, Seconds) = (row.map, row.free_chall_times, row.revive_times, row.limit_time);
        (Rounds, Coins, Events) = (Layouts(row.monster), row.cat_coin, row.fight_random);
    }

    public override bool HoldsOut => row?.type == HoldOut;

    public override string Title => $"{Text(daily_copy_type.Get(row?.type ?? 0)?.name_langId ?? 0)} {Text(Level, row?.difficulty ?? 0)}";
    public override bool DescribesRounds => false;

    public override LevelFare Fare => LevelFare.Ticket(CopySteps.Mode(row?.type ?? 0));
    public override IEnumerable<itemInfo> Prizes => row?.base_reward.Items() ?? [];

    public override void Report()
    {
        if (row == null) return;
        bool isWon = !State.isGameFall;
        // The ticket and the step are counted at once, before the server answers.
        var kind = State.addChallenge[row.type].FirstOrDefault() ?? new();
        if (CopySteps.Score(row, Levels.currentLevelKillEntitys.Count, State.challengLimitTime, monstersLeft: !isWon) is { } score)
        {
            kind.left_challenge_times--;
            Net.SendDaiyCopyPassCopy(Id, Levels.finishRoundId, Levels.lineUp, score);
        }
        if (isWon) EventName.WinCopy.Raise();
        if (isWon) kind.pass_highest_copy_id = Math.Max(kind.pass_highest_copy_id, Id);
        EventName.UpdateLevelReward.Raise();
    }
}
