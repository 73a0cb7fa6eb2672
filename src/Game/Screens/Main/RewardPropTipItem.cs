namespace Starstack.Game;

/// <summary>A small cell in the preview of a chest.</summary>
public sealed class RewardPropTipItem : ItemCell
{
    public void UpdateUI(int itemId, int num, bool isReceived)
    {
        Object.Active = true;
        Show(itemId, num);
        Received = isReceived;
    }
}
