namespace Starstack.Game;

/// <summary>The version in a corner of developer builds.</summary>
public sealed class VersionPannel : BasePannel
{
    public override void OnInitData(object? datas)
    {
        SetText("version", "ver:" + GameGlobalVar.instance.version);
    }
}
