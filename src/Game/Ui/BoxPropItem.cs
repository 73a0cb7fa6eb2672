namespace Starstack.Game;

/// <summary>A reward's cell, marked once it is received.</summary>
public sealed class BoxPropItem : ItemCell
{
    public void UpdateUI(int itemId, int num, bool isReceived)
    {
        Object.Active = true;
        Show(itemId, num);
        Received = isReceived;
    }
}
