using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A gift for time in the game: taken, ready, the next one with its time, or later. It is pressed as a whole.</summary>
public sealed class OnlineRewardItem : ScreenPart
{
    const float Swell = 1.01f, SwellTime = 0.1f;

    online_reward row = null!;

    static OnlineRewardInfo Gifts => Player.onlineRewardInfo;

    protected override void OnCreated() => Press(OnPressed);

    /// <param name="before">Seconds that the gift before this one takes.</param>
    /// <param name="online">Seconds that the player has been in the game today.</param>
    public void Show(online_reward reward, int before, float online)
    {
        row = reward;
        bool taken = Gifts.rewardId.Contains(row.id), reached = online >= row.need_time, next = !reached && online >= before;
        var gift = row.reward.Items().First();
        Find<ItemCell>("item").Show(gift.id, gift.num);
        SetText("words/title", OnlineRewardInfo.Title(row));
        SetActive("taken", taken);
        SetActive("ready", reached && !taken);
        SetActive("take", reached && !taken);
        SetActive("words/bar", next);
        SetActive("time", next);
        if (!next) return;
        FindImage("words/bar/fill").FillAmount = (online - before) / (row.need_time - before);
        SetText("time", GameHelp.SecondsToTimeFormat(row.need_time - (int)online));
    }

    /// <summary>Any of them takes all that are ready; without one it tells about its own gift.</summary>
    void OnPressed()
    {
        var ready = Gifts.GetCanRewardIds();
        if (ready.Count == 0)
        {
            GameHelp.ShowPropTip(row.reward.At(0, 0));
            return;
        }
        // Asked for already: the answer is on its way.
        if (Answers.Awaits<c2s_online_reward_collect_reward>()) return;
        Object.ScaleTo(Swell, SwellTime).OnDone(() => Object.ScaleTo(1, SwellTime));
        PlayerManager.instance.playerNet.SendOnlineRewardCollectReward(ready);
    }
}
