using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A letter in the mailbox; a tap opens it.</summary>
public sealed class MailItem : ScreenPart
{
    const float Pale = 0.6f;

    EmailInfo _mailData = null!;

    protected override void OnCreated() => Press(() =>
    {
        Net.SendOpenEmail(_mailData.id);
        GameUIManager.Open(UIModule.MailDetailPanel, _mailData);
    });

    public void Show(EmailInfo letter)
    {
        _mailData = letter;
        bool fresh = letter.state == Letters.New;
        SetSprite("about/picture", fresh ? "icons/mail" : "icons/mail-open");
        SetText("about/title", MailTexts.Of(letter).Title);
        SetText("about/sender", MailTexts.Sender(letter));
        SetText("about/left", MailTexts.TimeLeft(letter));
        FindCanvasGroup("about").Alpha = fresh ? 1 : Pale;
        SetActive("gift", fresh && letter.item_list.Count > 0);
        SetActive("new", fresh);
    }
}
