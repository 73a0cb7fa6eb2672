using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Random draws.</summary>
static class Lots
{
    const int Always = 10000;

    /// <summary>Draws one of many by weight.</summary>
    public static T Pick<T>(this Random random, IReadOnlyList<T> lots, Func<T, int> weight)
    {
        int drawn = random.Next(lots.Sum(weight)), at = 0;
        while ((drawn -= weight(lots[at])) >= 0) at++;
        return lots[at];
    }

    /// <summary>What a row of <see cref="drop_group"/> brings this time; nothing when there is no such row.</summary>
    public static List<itemInfo> Drop(this Random random, TableSet tables, int row)
    {
        var found = new List<itemInfo>();
        foreach (var drop in (tables.Get<drop_group>(row)?.drop_id ?? []).Select(tables.Get<drop_content>).OfType<drop_content>())
        {
            if (random.Next(Always) >= drop.drop_rate) continue;
            for (int i = 0; i < drop.drop_number; i++)
            {
                int[] item = random.Pick(drop.content, entry => entry[2]);
                found.Add(new(item[0], item[1]));
            }
        }
        return Goods.Merged(found);
    }
}
