namespace Starstack.Game;

/// <summary>A question mark that explains a place until it is pressed again: the word "mode-help" of the templates.</summary>
public sealed class ModeHelp : ScreenPart
{
    protected override void OnCreated() => Press("button", () => SetActive("about", !FindGo("about").Active));

    protected override void OnShown() => SetActive("about", false);

    public void Explain(int textId) => Say("about/text", textId);
}
