namespace Starstack.Game;

/// <summary>Covers the screen with a word while something outside is awaited.</summary>
public sealed class WaitPanel : BasePannel<string>
{
    public override void OnInitData(object? datas) => SetText("txt", Data);
}
