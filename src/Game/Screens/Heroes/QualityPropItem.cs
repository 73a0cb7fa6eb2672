namespace Starstack.Game;

/// <summary>Something that a hero's next quality needs.</summary>
public sealed class QualityPropItem : ScreenPart
{
    /// <param name="isSoul">The hero's own soul gets a mark.</param>
    public void UpdateUI(int itemId, int owned, int needed, bool isSoul)
    {
        Find<ItemCell>("materiaImage").Show(itemId);
        SetText("isEnoughText", Inks.OwnedOf(owned, needed));
        SetActive("imgSoul", isSoul);
    }
}
