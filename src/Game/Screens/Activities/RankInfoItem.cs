using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A player's place on a list. A tap tells more about him.</summary>
public sealed class RankInfoItem : ScreenPart
{
    const int Medals = 3;

    long _roleId;

    protected override void OnCreated() => Object.Get<Button>()!.Clicked.Add(() => GameHelp.OpenProfile(_roleId));

    public void Show(SendRankRoleInfo row, int board)
    {
        var who = row.role_base_info;
        bool medal = row.ranking <= Medals;
        _roleId = who.role_id;
        SetActive("medal", medal);
        SetActive("first", medal);
        SetActive("place", !medal);
        if (medal) UIUtils.SetSprite(FindImage("medal"), $"icons/medal-{row.ranking}");
        SetText(medal ? "first" : "place", $"{row.ranking}");
        Find<AvatarCell>("heroIcon").Show(who.head_id);
        SetText("txtName", who.name);
        SetText("txtCombatPower", RankTexts.Score(board, row.score));
    }

    /// <summary>One's own place, which may lie beyond the end of the list.</summary>
    public void ShowOwn(SendRankRoleInfo row, int board, int listed)
    {
        Show(row, board);
        if (row.ranking > listed) SetText("place", "100+");
    }
}
