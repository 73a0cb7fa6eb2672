using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Sums up the gains of a press that sends several requests, like "take" for all tasks of a list. A pop-up shows them when
/// the last request is answered, without what was refused.
/// </summary>
public static class Gains
{
    /// <param name="granted">Notes an answer, and returns what it has brought: pairs of item and count.</param>
    public static void SumUp<TRequest>(string key, Func<TRequest, int[][]> granted) where TRequest : class
    {
        List<itemInfo> gains = [];
        Answers.To<TRequest>(key, asked =>
        {
            gains.AddRange(granted(asked).Items());
            // This request is still pending: it is dropped once all have heard its answer.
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
