using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The version in a corner of developer builds.</summary>
public sealed class VersionPannel : BasePannel
{
    Label? versionTxt;

    public override void OnInitData(object? datas)
    {
        base.OnInitData(datas);
        versionTxt ??= FindTextMeshPro("version");
        if (versionTxt != null) versionTxt.Text = "ver:" + GameGlobalVar.instance.version;
    }
}
