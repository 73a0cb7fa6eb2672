using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>Thousand draws: a ladder of tickets, some for each level of the campaign.</summary>
public sealed partial class TownDataManger
{
    const int TicketsFurtherOn = 6307;

    public ThousandDrawInfo thousandDrawInfo = new();

    void AddDraws()
    {
        On<ThousandDrawInfo>(Protocol.ThousandDrawGetInfo.ThousandDrawGetInfos(), info =>
        {
            thousandDrawInfo = info;
            EventName.ReshThousandDraws.Raise();
        });
        On(Protocol.ThousandDrawGetInfo.ThousandDrawCollectReward(), () => GameHelp.OpenRewardPanel([askedDraws]));
        Refused(Protocol.ThousandDrawGetInfo.ThousandDrawCollectReward(), () => Net.SendThousandDrawInfo());
    }

    List<thousand_draw> DueDraws => CampaignGifts.Due(thousand_draw.All, thousandDrawInfo.next_reward_id, Levels.finishLevelId);

    public void CalRedPPointThrousandDraw() => RedDotManager.instance.Set(RedConfig.throundDrawPath, DueDraws.Count);

    public bool CanSeeThrousndDraw() => thousand_draw.Get(thousandDrawInfo.next_reward_id) != null;

    /// <summary>The reward last requested from the server.</summary>
    itemInfo askedDraws = new();

    /// <summary>Takes all rewards of the ladder that are due. They show when the server has given them.</summary>
    public void ThousandDrawsReciveReward()
    {
        var due = DueDraws;
        if (due.Count == 0)
        {
            GameHelp.ShowTip(TicketsFurtherOn);
            return;
        }
        (askedDraws, thousandDrawInfo.next_reward_id) = (CampaignGifts.Sum(due), CampaignGifts.Next(thousand_draw.All, due));
        Net.SendToServer(new EmptyRequest(), Protocol.ThousandDrawGetInfo.proto_mod,
            Protocol.ThousandDrawGetInfo.proto_c2s_thousand_draw_collect_reward);
        RedDotManager.instance.Set(RedConfig.throundDrawPath, 0);
        EventName.ReshThousandDraws.Raise();
        EventName.completeGuide.Raise(LessonAct.TakeTickets);
    }
}
