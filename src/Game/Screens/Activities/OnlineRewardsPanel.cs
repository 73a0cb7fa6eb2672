using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Gifts for time online today. The screen keeps counting, and closes when all gifts are taken.</summary>
public sealed class OnlineRewardsPanel : BasePannel
{
    static OnlineRewardInfo Gifts => Player.onlineRewardInfo;

    protected override void OnCreated()
    {
        Press("bgBlack", OnClose);
        Hear(EventName.OnlineRewardReceive, OnReceived);
        Hear(EventName.OnlineRewardInit, Refresh);
        Every(1, Refresh);
    }

    public override void SwitchLanguages() => Refresh();

    void OnReceived()
    {
        Refresh();
        if (Gifts.AllTaken) OnClose();
    }

    void Refresh()
    {
        float online = Gifts.onlinedTime;
        int before = 0;
        FindGo("rows/Viewport/Content").ShowCells<OnlineRewardItem, online_reward>(online_reward.All, (cell, row) =>
        {
            cell.Show(row, before, online);
            before = row.need_time;
        });
    }
}
