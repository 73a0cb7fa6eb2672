using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A player's place on one of the ranking lists.</summary>
public sealed class RankInfoItem : PlayerPlace
{
    public void Show(SendRankRoleInfo row, int board)
    {
        var who = row.role_base_info;
        Show(row.ranking, who.role_id, who.head_id, who.name);
        SetText("txtCombatPower", RankTexts.Score(board, row.score));
    }

    /// <summary>Shows the player's own place, which may lie beyond the end of the list.</summary>
    public void ShowOwn(SendRankRoleInfo row, int board, int listed)
    {
        Show(row, board);
        if (row.ranking > listed) SetText("place", "100+");
    }
}
