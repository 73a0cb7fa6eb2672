using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// What can still be spent on heroes. While requests for that are on their way, these counts are ahead of the server's: what was
/// just spent is gone, however quickly the player presses. Once all are answered, these are the player's own counts again.
/// </summary>
public sealed class HeroBudget
{
    /// <summary>What is left of the items that were spent; others aren't listed.</summary>
    readonly Dictionary<int, int> counts = [];

    static bool AwaitsAnswers => GameNetWork.instance.Notes.Pending<object>()
        .Any(request => request is Hero_lv_up or Hero_quality_up or HeroExpConvert or HeroSoulConvert);

    public int Owned(int item)
    {
        if (!AwaitsAnswers) counts.Clear();
        return counts.TryGetValue(item, out int count) ? count : GameHelp.GetPropNum(item);
    }

    /// <summary>Counts a price as spent. Call it once the request is on its way: with none pending, the counts are reset.</summary>
    public void Spend(IEnumerable<itemInfo> price)
    {
        foreach (var entry in price.Where(entry => entry.num > 0)) counts[entry.id] = Owned(entry.id) - entry.num;
    }
}
