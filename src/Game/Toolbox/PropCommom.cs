namespace Starstack.Game;

/// <summary>An item's cell that can be marked as received.</summary>
public sealed class PropCommom : ItemCell
{
    public void CommomPropInit(int id, int count) => Show(id, count);

    public void IsReciveReward(bool isRecive, int id, int count)
    {
        Received = isRecive;
        Show(id, count);
    }
}
