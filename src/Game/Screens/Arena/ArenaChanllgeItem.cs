using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A rival, their strength, and the button that begins a match.</summary>
public sealed class ArenaChanllgeItem : ScreenPart
{
    /// <summary>Called to begin a match, with the rival's id.</summary>
    public Action<long>? Chosen;

    long _roleId;

    protected override void OnCreated()
    {
        Press("heroIcon", () => PvpManager.OpenPlayerInfo(_roleId));
        Press("btnChallenge", () => Chosen?.Invoke(_roleId));
    }

    public void UpdateUI(FightRoleBaseInfo rival, bool canFight)
    {
        _roleId = rival.role_id;
        Find<ItemCell>("heroIcon").Show(rival.head_id);
        SetText("txtName", rival.name);
        bool stronger = rival.hero_queue_power > NumberExtensions.Round(Town.firecurrentTotalNum);
        SetText("power/text", $"<color={(stronger ? "#ec5a5a" : "#a45d2f")}>{rival.hero_queue_power.ToFormattedString()}</color>");
        Find<ArenaTier>("tier").ShowOf(rival.points);
        PvpManager.ShowFare(FindGo("btnChallenge/price"));
        FindButton("btnChallenge").Interactable = canFight;
    }
}
