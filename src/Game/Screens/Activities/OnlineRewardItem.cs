using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A gift for time online: taken, ready, next with its countdown, or later. All of it is a button.</summary>
public sealed class OnlineRewardItem : ScreenPart
{
    const float Swell = 1.01f, SwellTime = 0.1f;

    online_reward row = null!;

    static OnlineRewardInfo Gifts => Player.onlineRewardInfo;

    protected override void OnCreated() => Press(OnPressed);

    /// <param name="before">Seconds the previous gift needs.</param>
    /// <param name="online">Seconds the player has been online today.</param>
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

    /// <summary>Takes all gifts that are ready. If none is, shows what this one holds.</summary>
    void OnPressed()
    {
        var ready = Gifts.GetCanRewardIds();
        if (ready.Count == 0)
        {
            GameHelp.ShowPropTip(row.reward.At(0, 0));
            return;
        }
        // Already asked for: the answer is on its way.
        if (Answers.Awaits<c2s_online_reward_collect_reward>()) return;
        Object.ScaleTo(Swell, SwellTime).OnDone(() => Object.ScaleTo(1, SwellTime));
        PlayerManager.instance.playerNet.SendOnlineRewardCollectReward(ready);
    }
}
