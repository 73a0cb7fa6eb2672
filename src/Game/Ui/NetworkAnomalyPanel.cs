namespace Starstack.Game;

/// <summary>Says that there is no network.</summary>
public sealed class NetworkAnomalyPanel : BasePannel
{
    protected override void OnCreated()
    {
        Press(["root/sureBtn", "Bg"], OnClose);
    }
}
