namespace Starstack.Game;

public static partial class GameHelp
{
    /// <summary>Tells more about an item: equipment and heroes have screens of their own, the rest a short tip.</summary>
    public static void ShowPropTip(int itemId) => ShowTip(GetItemName(itemId));
}
