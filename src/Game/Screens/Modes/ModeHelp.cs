namespace Starstack.Game;

/// <summary>A question mark that explains a place, until a tap anywhere closes it again: the word "mode-help" of the templates.</summary>
public sealed class ModeHelp : ScreenPart
{
    protected override void OnCreated()
    {
        Press("button", () => SetActive("about", true));
        Press("about", () => SetActive("about", false));
    }

    protected override void OnShown() => SetActive("about", false);

    public void Explain(int textId) => Say("about/bubble/text", textId);
}
