using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The mailbox.</summary>
public sealed class MailPanel : BasePannel
{
    const int Deleted = 4241, AllTidy = 4242, NothingToDelete = 4243;
    const int Room = 412;
    const float AlmostFull = 0.9f;

    UICircularScrollView list = null!;
    List<EmailInfo> _mailDataList = [];

    protected override void OnCreated()
    {
        list = FindUICircularScrollView("letters");
        list.Init<MailItem>((cell, i) => cell.Show(_mailDataList[i]));
        Press("closeBtn", OnClose);
        Press("deleteBtn", Net.SendDeleteAllEmail);
        Press("takeBtn", () =>
        {
            FindButton("takeBtn").Interactable = false;
            Net.SendCollectAllEmail();
        });
        Hear(EventName.OnUpdateMail, Refresh);
        Hear(EventName.OnDeleteSingleMail, () => GameHelp.ShowTip(Deleted));
        Hear(EventName.OnDeleteAllSingleMail, gone => GameHelp.ShowTip(gone.Count == 0 ? NothingToDelete : AllTidy));
        HearRefused(Protocol.Email.GetEmailCollectAllInfo(), Refresh);
    }

    public override void OnEnable()
    {
        list.ResetContentRect();
        Refresh();
    }

    public override void SwitchLanguages() => Refresh();

    /// <summary>Lists new letters above read ones. In both groups the oldest is on top, as it expires soonest.</summary>
    void Refresh()
    {
        _mailDataList = [.. Player.emailList.OrderBy(letter => letter.state).ThenBy(letter => letter.send_timestamp)];
        int count = _mailDataList.Count, room = sundry.Get(Room)!.parameter[0];
        bool gifts = _mailDataList.Exists(Letters.HasGifts);
        SetText("room/text", $"{count}/{room}");
        SetActive("room/full", count >= room * AlmostFull);
        SetActive("none", count == 0);
        FindButton("takeBtn").Interactable = gifts;
        SetActive("takeBtn/dot", gifts);
        list.ShowListKeepPosition(count);
    }
}
