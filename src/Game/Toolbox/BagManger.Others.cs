namespace Starstack.Game;

/// <summary>Another way to choose what to take apart.</summary>
public sealed partial class BagManger
{
    /// <summary>Chooses one of each item that has this label, and nothing else.</summary>
    public void FindSameType(string label)
    {
        foreach (var cell in Bag) cell.delectCount = cell.item.label_langId == label ? 1 : 0;
        EventName.UpdateBagUI.Raise();
    }
}
