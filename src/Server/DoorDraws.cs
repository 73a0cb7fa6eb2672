using Starstack.Tables;

namespace Starstack.Server;

/// <summary>
/// Decides what comes through a door. Some draws always bring the same. For all others, only two things count, and players can
/// read both: the chances, and the door's promise of a prize within so many draws.
/// </summary>
sealed class DoorDraws(TableSet tables, Random random)
{
    /// <summary>Draws the next reward, which counts towards the door's promise or keeps it.</summary>
    /// <param name="number">Which draw on this door it is, from 1: some always bring the same.</param>
    public recruit_reward Next(recruit_type door, RecruitInfo told, int number)
    {
        if (door.times_drop.FirstOrDefault(drop => drop[0] == number) is { } always) return tables.Get<recruit_reward>(always[1])!;
        if (door.guarantee_times == 0) return ByChance(door.reward_group_weight);
        // The door promises one of the wishes, if there are any.
        recruit_reward[] wishes = [.. told.wish_reward_id_list.Select(tables.Get<recruit_reward>).OfType<recruit_reward>()];
        var drawn = told.acc_draw_times + 1 < door.guarantee_times ? ByChance(door.reward_group_weight)
            : wishes.Length > 0 ? wishes[random.Next(wishes.Length)] : ByChance(door.guarantee_content);
        bool isPrize = wishes.Length > 0 ? wishes.Contains(drawn) : door.guarantee_content.Any(group => group[0] == drawn.reward_group);
        told.acc_draw_times = isPrize ? 0 : told.acc_draw_times + 1;
        return drawn;
    }

    recruit_reward ByChance(int[][] groups)
    {
        int group = random.Pick(groups, group => group[1])[0];
        return random.Pick([.. tables.All<recruit_reward>().Where(reward => reward.reward_group == group)], reward => reward.weight);
    }
}
