using Starstack.Tables;

namespace Starstack.Game;

/// <summary>One side of a finished match: the player, and how their points changed.</summary>
public sealed class ArenaSide : ScreenPart
{
    public void Show(FightRoleBaseInfo role, int change, bool won)
    {
        Find<ItemCell>("face").Show(role.head_id);
        SetText("name", role.name);
        SetText("points", $"{role.points}");
        SetSprite("gain/arrow", won ? "arrow-up" : "arrow-down");
        SetText("gain/change", ChangeText(change, won));
    }

    public static string ChangeText(int change, bool won) => won ? $"+{change}".InGreen() : $"<color=#ec5a5a>{change}</color>";
}
