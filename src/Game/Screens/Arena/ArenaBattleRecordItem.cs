using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A match the player fought, or one that was fought against the player's line-up.</summary>
public sealed class ArenaBattleRecordItem : ScreenPart
{
    const int Attacked = 7721, Defended = 7722, Won = 7723, Lost = 7724;

    long other;

    protected override void OnCreated() => Press("heroIcon", () => PvpManager.OpenPlayerInfo(other));

    public void UpdateUI(FightRetObj match)
    {
        long self = Player.roleId;
        bool attacked = match.atk_role.role_id == self, won = match.win_role_id == self;
        var (own, rival, change) = attacked
            ? (match.atk_role, match.def_role, match.atk_change_points) : (match.def_role, match.atk_role, match.def_change_points);
        other = rival.role_id;
        var face = Find<ItemCell>("heroIcon");
        face.Show(rival.head_id);
        face.RedDot = !match.is_looked && !attacked;
        SetText("playerName", rival.name);
        SetSprite("side", attacked ? "attack" : "defence");
        Say("way", attacked ? Attacked : Defended);
        SetText("rewardText", $"{own.points} {ArenaSide.ChangeText(change, won)}");
        SetSprite("result", won ? "tag-green" : "tag-red");
        Say("result/text", won ? Won : Lost);
    }
}
