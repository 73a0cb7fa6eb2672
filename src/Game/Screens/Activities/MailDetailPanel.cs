using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A letter with its gifts.</summary>
public sealed class MailDetailPanel : BasePannel<EmailInfo>
{
    /// <summary>Extra height of the text when there are no gifts, and the margins of a long row of gifts.</summary>
    const float RewardRoom = 146, Margin = 28;

    float paperHeight;

    protected override void OnCreated()
    {
        paperHeight = FindRectTransform("paper").Height;
        Press("closeBg", OnClose);
        Press("closeBtn", OnClose);
        Press("takeBtn", () =>
        {
            FindButton("takeBtn").Interactable = false;
            Net.SendCollectEmail(Data.id);
        });
        Press("deleteBtn", () =>
        {
            Net.SendDeleteEmail(Data.id);
            OnClose();
        });
        Hear(EventName.OnReceiveCommonReward, ShowGifts);
        HearRefused(Protocol.Email.GetEmailCollectInfo(), ShowGifts);
    }

    public override void OnEnable()
    {
        var (title, body) = MailTexts.Of(Data);
        SetText("title", title);
        SetText("paper/letter/Viewport/Content/text", body);
        FindGo("paper/letter").Get<ScrollArea>()!.Position = new(0, 1);
        SetText("paper/date", GameHelp.DayOf(Data.send_timestamp));
        SetText("paper/sender", MailTexts.Sender(Data));
        bool gifts = Data.item_list.Count > 0;
        FindRectTransform("paper").Height = paperHeight + (gifts ? 0 : RewardRoom);
        SetActive("rewards", gifts);
        SetActive("none", !gifts);
        ShowGifts();
        FindGo("rewards/gifts").Get<ScrollArea>()!.Position = new(0, 1);
    }

    void ShowGifts()
    {
        // An answer may be about a letter that was open before, so the player's list says whether this one's still wait.
        bool waiting = Player.emailList.Exists(letter => letter.id == Data.id && Letters.HasGifts(letter));
        var line = FindGo("rewards/gifts/Viewport/Content");
        foreach (var cell in line.ShowItems(Data.item_list)) cell.Received = !waiting;
        // A short row is centred.
        var layout = line.Get<RowLayout>()!;
        layout.Padding = default;
        float side = Math.Max(Margin, (FindRectTransform("rewards/gifts").Width - layout.ContentSize.X) / 2);
        layout.Padding = new Insets(side, 0, side, 0);
        SetActive("takeBtn", waiting);
        FindButton("takeBtn").Interactable = true;
        SetActive("deleteBtn", !waiting);
    }
}
