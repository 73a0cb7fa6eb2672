using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Covers the screen with a word while something outside is awaited.</summary>
public sealed class WaitPanel : BasePannel
{
    Label? txt;

    public override void OnInitData(object? datas)
    {
        base.OnInitData(datas);
        txt ??= FindTextMeshPro("txt");
        if (txt != null) txt.Text = (string)datas!;
    }
}
