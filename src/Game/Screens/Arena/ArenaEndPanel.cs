using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The result of a match. After a match on the board, closing the panel leads home.</summary>
public abstract class ArenaEndPanel : BasePannel<ArenaResult>
{
    protected override void OnCreated() => Press("blackBg", OnClose);

    public override void OnEnable()
    {
        // Or a cat's details would cover the result.
        GameEntityManager.instance.LetGo();
        GameHelp.CloseEquipmentTips();
        var match = Data.FightRetObj;
        bool won = match.win_role_id == match.atk_role.role_id;
        GameSound.PlayOutcome(won);
        Find<ArenaSide>("arena-end/myPlayer").Show(match.atk_role, match.atk_change_points, won);
        Find<ArenaSide>("arena-end/otherPlayer").Show(match.def_role, match.def_change_points, !won);
        FindGo("arena-end/rewards").ShowItems(match.item_list);
    }

    public override void OnDisable()
    {
        SoundManager.Instance.ContinuePlayeMusic();
        if (!Data.IsSkinBattle) PvpLevelManager.instance.OnPvpLvlEnd();
    }
}
