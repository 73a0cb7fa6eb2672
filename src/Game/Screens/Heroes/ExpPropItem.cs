namespace Starstack.Game;

/// <summary>An item that can be used on a hero, with its count written in full.</summary>
public sealed class ExpPropItem : ItemCell
{
    Action? chosen;

    protected override void OnCreated()
    {
        base.OnCreated();
        Press(() =>
        {
            chosen?.Invoke();
            EventName.SelectExpItem.Raise(this);
        });
    }

    public void UpdateUI(int itemId, bool isChosen, Action onTap)
    {
        chosen = onTap;
        Show(itemId);
        Count = $"{GameHelp.GetPropNum(itemId)}";
        Chosen = isChosen;
    }
}
