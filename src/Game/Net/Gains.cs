using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// What a press has brought that takes several requests, as "take" does for all tasks of a list. The pop-up tells it when the
/// last of them is answered; what was refused isn't in it.
/// </summary>
public static class Gains
{
    /// <param name="granted">Takes note of an answer, and says what it has brought: pairs of item and count.</param>
    public static void Tell<TRequest>(string key, Func<TRequest, int[][]> granted) where TRequest : class
    {
        List<itemInfo> gains = [];
        Answers.To<TRequest>(key, asked =>
        {
            gains.AddRange(granted(asked).Items());
            // This request is still among the pending ones: it leaves them when all have heard its answer.
            Show(awaited: 1);
        });
        Answers.Refused<TRequest>(_ => Show(awaited: 0));

        void Show(int awaited)
        {
            if (gains.Count == 0 || GameNetWork.instance.Notes.Pending<TRequest>().Count() > awaited) return;
            var all = GameHelp.MergeRewards(gains);
            gains.Clear();
            GameHelp.OpenRewardPanel(all);
        }
    }
}
