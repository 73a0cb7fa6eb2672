namespace Starstack.Game;

/// <summary>The version in a corner of developer builds.</summary>
public sealed class VersionPannel : BasePannel
{
    public override void OnInitData(object? datas)
    {
        base.OnInitData(datas);
        SetText("version", "ver:" + GameGlobalVar.instance.version);
    }
}
