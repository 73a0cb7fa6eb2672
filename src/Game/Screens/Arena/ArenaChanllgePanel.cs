using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The rivals that the server offers. A match is fought on the board, or skipped.</summary>
public sealed class ArenaChanllgePanel : BasePannel
{
    static PvpNet Net => PvpManager.instance.pvpNet;
    static bool Skips => PlayerPrefsDataManger.Instance.UserPlayerPrefsData.IsPvpAutoBattle;

    /// <summary>Whether a match still awaits the server's answer. Until then the player can't pay for another.</summary>
    bool waits;

    protected override void OnCreated()
    {
        Press(["bgBlack", "btnClose"], OnClose);
        Press("reshButton", Net.SendArenaGetFightList);
        FindToggle("btnSelect").Changed.Add(PlayerPrefsDataManger.Instance.SetPvpAutoBattleState);
        Hear([EventName.ArenaChallengeListChange, EventName.ArenaTicketsChange], Refresh);
        Hear(EventName.RequestRefused, OnEnable);
        HearAnswer(Protocol.ArenaInfo.GetArenaPassFight(), () => Wait(false));
        Hear(EventName.ArenaChallenge, () =>
        {
            if (!IsClosing) PvpLevelManager.instance.OnEnterLevel();
        });
    }

    public override void OnEnable()
    {
        FindToggle("btnSelect").SetSilently(Skips);
        Wait(Answers.Awaits<SendArenaPassFight>() || Answers.Awaits<SendArenaGetFightRoleInfo>());
    }

    public override void OnDisable() => EventName.ArenaPlayerPointChange.Raise();

    public override void SwitchLanguages() => Refresh();

    void Refresh() =>
        FindGo("challengeList").ShowCells<ArenaChanllgeItem, FightRoleBaseInfo>(Arena.NetArenaFightListInfo.fight_list, (row, rival) =>
        {
            row.Chosen = Fight;
            row.UpdateUI(rival, canFight: !waits);
        });

    void Wait(bool waits)
    {
        this.waits = waits;
        Refresh();
    }

    /// <summary>Asks for a match, skipped or on the board. One on the board begins once the server has sent the rival's line-up.</summary>
    void Fight(long rival)
    {
        if (!PvpManager.CanPay()) return;
        Arena.defRoleId = rival;
        if (Skips) Net.SendArenaPassFight(rival, "0", "0");
        else Net.SendArenaGetFightRoleInfo(rival, isChallenge: true);
        Wait(true);
    }
}
