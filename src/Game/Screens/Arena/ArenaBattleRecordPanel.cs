using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The latest matches. New attacks have a dot until the player has seen them.</summary>
public sealed class ArenaBattleRecordPanel : BasePannel
{
    static List<FightRetObj> Matches => Arena.NetArenaInfo.challenge_log_list;

    protected override void OnCreated()
    {
        Press(["bgBlack", "btnClose"], OnClose);
    }

    public override void OnEnable()
    {
        SetActive("txtNoBattleRecords", Matches.Count == 0);
        FindGo("arenaBattleRecordScroll/Viewport/Content")
            .ShowCells<ArenaBattleRecordItem, FightRetObj>(Matches, (row, match) => row.UpdateUI(match));
    }

    public override void OnDisable()
    {
        foreach (var match in Matches.Where(match => !match.is_looked))
        {
            match.is_looked = true;
            PvpManager.instance.pvpNet.SendGetArenaLookFightRet(match.uid);
        }
        EventName.ArenaTicketsChange.Raise();
    }

    public override void SwitchLanguages() => OnEnable();
}
