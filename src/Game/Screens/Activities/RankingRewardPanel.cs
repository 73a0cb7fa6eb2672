using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The goals of one ranking (<see cref="rank_total"/>): once any player has reached one, it pays all players.</summary>
public sealed class RankingRewardPanel : BasePannel<int>
{
    UICircularScrollView list = null!;
    List<rank_object> _rankObjectList = [];

    static Dictionary<int, List<SendRankRewardInfo>> Reached => Player.rankRewardDataDictionary;

    protected override void OnCreated()
    {
        list = FindUICircularScrollView("rewardScrollView");
        list.Init<RankingRewardItem>((item, i) =>
        {
            var goal = _rankObjectList[i];
            item.Wanted = CollectAll;
            item.Show(goal, Reached.GetValueOrDefault(Data, []).Find(entry => entry.reward_id == goal.id));
        });
        Press("bgBlack", OnClose);
        Press("btnClose", OnClose);
        Hear(EventName.UpdateRankRewardData, list.UpdateList);
        Hear(EventName.RankRewardDataChange, list.UpdateList);
    }

    public override void OnEnable()
    {
        _rankObjectList = [.. rank_object.All.Where(row => row.rank_id == Data).OrderBy(row => row.id)];
        Say("txtTitle", rank_total.Get(Data)!.rank_nameId);
        list.ResetContentRect();
        list.ShowList(_rankObjectList.Count);
    }

    /// <summary>Takes all waiting rewards, whichever button was pressed.</summary>
    void CollectAll()
    {
        if (Answers.Awaits<SendCollectRankRewardInfo>()) return;
        foreach (var goal in Reached[Data].Where(goal => !goal.is_collected)) Net.SendCollectRankRewardInfo(goal.reward_id);
    }
}
