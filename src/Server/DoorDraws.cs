using Starstack.Tables;

namespace Starstack.Server;

/// <summary>
/// Decides what comes through a door. The chances are published: luck follows them alone, and beside it stands only the promise
/// that players can read, too.
/// </summary>
sealed class DoorDraws(TableSet tables, Random random)
{
    /// <summary>The next draw, which counts towards the door's promise or keeps it.</summary>
    /// <param name="number">How many there were on this door so far, this one included: some always bring the same.</param>
    public recruit_reward Next(recruit_type door, RecruitInfo told, int number)
    {
        if (door.times_drop.FirstOrDefault(drop => drop[0] == number) is { } always) return tables.Get<recruit_reward>(always[1])!;
        bool promised = door.guarantee_times > 0 && told.acc_draw_times + 1 >= door.guarantee_times;
        var drawn = promised ? Prize(door, told) : ByChance(door.reward_group_weight);
        told.acc_draw_times = door.guarantee_times == 0 || IsPrize(door, told, drawn) ? 0 : told.acc_draw_times + 1;
        return drawn;
    }

    /// <summary>What a door promises: one of the wishes, if there are any.</summary>
    recruit_reward Prize(recruit_type door, RecruitInfo told) => told.wish_reward_id_list is { Count: > 0 } wishes
        ? tables.Get<recruit_reward>(wishes[random.Next(wishes.Count)])! : ByChance(door.guarantee_content);

    static bool IsPrize(recruit_type door, RecruitInfo told, recruit_reward drawn) => told.wish_reward_id_list.Count > 0
        ? told.wish_reward_id_list.Contains(drawn.id) : door.guarantee_content.Any(group => group[0] == drawn.reward_group);

    recruit_reward ByChance(int[][] groups)
    {
        int group = Pick(groups, group => group[1])[0];
        return Pick([.. tables.All<recruit_reward>().Where(reward => reward.reward_group == group)], reward => reward.weight);
    }

    T Pick<T>(T[] lots, Func<T, int> weight)
    {
        int drawn = random.Next(lots.Sum(weight)), at = 0;
        while ((drawn -= weight(lots[at])) >= 0) at++;
        return lots[at];
    }
}
