namespace Starstack.Game;

/// <summary>Tells that there is no network.</summary>
public sealed class NetworkAnomalyPanel : BasePannel
{
    public override void OnInitEvent()
    {
        base.OnInitEvent();
        Press("root/sureBtn", OnClose);
        Press("Bg", OnClose);
    }
}
