namespace Starstack.Game;

/// <summary>Stands in for the platform's store where there is none. Closing it without a purchase cancels.</summary>
public sealed class StoreTestPanel : BasePannel<StoreTestPanel.OpenData>
{
    /// <param name="Answered">Called once, with whether the player bought.</param>
    public sealed record OpenData(string Price, Action<bool> Answered);

    bool bought;

    protected override void OnCreated()
    {
        Press("bg/cancelBtn", OnClose);
        Press("bg/buyBtn", () =>
        {
            bought = true;
            OnClose();
        });
    }

    public override void OnEnable()
    {
        bought = false;
        SetText("bg/price", Data.Price);
    }

    public override void OnDisable() => Data.Answered(bought);
}
