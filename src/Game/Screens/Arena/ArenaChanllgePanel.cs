using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The rivals that the server offers. A match is fought on the board, or skipped.</summary>
public sealed class ArenaChanllgePanel : BasePannel
{
    static PvpNet Net => PvpManager.instance.pvpNet;
    static bool Skips => PlayerPrefsDataManger.Instance.UserPlayerPrefsData.IsPvpAutoBattle;

    protected override void OnCreated()
    {
        Press(["bgBlack", "btnClose"], OnClose);
        Press("reshButton", Net.SendArenaGetFightList);
        FindToggle("btnSelect").Changed.Add(PlayerPrefsDataManger.Instance.SetPvpAutoBattleState);
        Hear([EventName.ArenaChallengeListChange, EventName.ArenaTicketsChange, EventName.RequestRefused], Refresh);
        Hear(EventName.ArenaChallenge, PvpLevelManager.instance.OnEnterLevel);
    }

    public override void OnEnable()
    {
        FindToggle("btnSelect").SetSilently(Skips);
        Refresh();
    }

    public override void OnDisable() => EventName.ArenaPlayerPointChange.Raise();

    public override void SwitchLanguages() => Refresh();

    void Refresh() => FindGo("challengeList").ShowCells<ArenaChanllgeItem, FightRoleBaseInfo>(Arena.NetArenaFightListInfo.fight_list, (row, rival) =>
    {
        row.Chosen = Fight;
        row.UpdateUI(rival);
    });

    /// <summary>The match begins when the server has told who stands there.</summary>
    static bool Fight(long rival)
    {
        if (!PvpManager.CanPay()) return false;
        Arena.defRoleId = rival;
        if (Skips) Net.SendArenaPassFight(rival, "0", "0");
        else Net.SendArenaGetFightRoleInfo(rival, isChallenge: true);
        return true;
    }
}
