using Starstack.Tables;
using Route = Starstack.Tables.Protocol.Email;

namespace Starstack.Server;

/// <summary>
/// The player's mailbox. Other features write letters with <see cref="Send"/>. A letter counts as read once its gifts are taken.
/// </summary>
sealed class Mail : Feature
{
    const int WelcomeGift = 413;

    public const int DaysKept = 30;

    /// <summary>Rows of <see cref="mail"/>.</summary>
    public const int Welcome = 1, FromDevelopers = 4, ArenaDay = 5, ArenaSeason = 6;
    const int Forgotten = 7;

    public List<EmailInfo> mails = [];
    public long last;

    protected override void Begin() => Send(Welcome, Tables.Goods(WelcomeGift));

    protected override void NewDay() => mails.RemoveAll(IsExpired);

    public override void PushState() => Player.Push(Route.proto_mod, Route.proto_email_get_info, Info());

    /// <param name="letter">Its row in <see cref="mail"/>.</param>
    /// <param name="words">What fills the placeholders in its text.</param>
    public void Send(int letter, List<itemInfo> gifts, params string[] words)
    {
        var mail = new EmailInfo
        {
            id = ++last, cfg_id = letter, type = letter == FromDevelopers ? Letters.FromTeam : Letters.FromIsland, state = Letters.New,
            content_args = [.. words], item_list = gifts,
            send_timestamp = (int)Now, expire_timestamp = (int)Now + DaysKept * Calendar.Day,
        };
        mails.Add(mail);
        PushLetter(mail);
    }

    /// <summary>Sends what the player has earned but not taken, before it is reset.</summary>
    public void SendForgotten(IEnumerable<itemInfo> earned)
    {
        if (Goods.Merged(earned) is { Count: > 0 } gifts) Send(Forgotten, gifts);
    }

    /// <summary>Removes expired letters, and tells the game.</summary>
    public void RemoveExpired()
    {
        foreach (var mail in mails.FindAll(IsExpired))
        {
            mails.Remove(mail);
            mail.state = Letters.Gone;
            PushLetter(mail);
        }
    }

    [Handles(Route.proto_mod, Route.proto_email_get_info)]
    EmailChangeInfo Info() => new() { email_obj_list = [.. mails.Where(mail => !IsExpired(mail))] };

    [Handles(Route.proto_mod, Route.proto_email_open_email)]
    void Open(EmailGetInfo ask)
    {
        var mail = Find(ask.id);
        if (!Letters.HasGifts(mail)) MarkRead(mail);
    }

    [Handles(Route.proto_mod, Route.proto_email_collect_email)]
    void Collect(EmailGetInfo ask) => Take([Find(ask.id)], SourceType.EmailSourceType);

    [Handles(Route.proto_mod, Route.proto_email_collect_all_email)]
    EmailCollectAllInfo CollectAll() =>
        new() { item_list = Take(mails.FindAll(mail => Letters.HasGifts(mail) && !IsExpired(mail)), SourceType.EmailAllCollectType) };

    [Handles(Route.proto_mod, Route.proto_email_delete_email)]
    void Delete(EmailGetInfo ask)
    {
        var mail = Find(ask.id);
        Refuse.Unless(!Letters.HasGifts(mail), Refusal.NotPossible);
        mails.Remove(mail);
    }

    [Handles(Route.proto_mod, Route.proto_email_delete_all_email)]
    EmailDeleteLListInfo DeleteRead()
    {
        List<long> read = [.. mails.Where(mail => mail.state == Letters.Read).Select(mail => mail.id)];
        mails.RemoveAll(mail => read.Contains(mail.id));
        return new() { id_list = read };
    }

    List<itemInfo> Take(List<EmailInfo> letters, int source)
    {
        Refuse.Unless(letters.Exists(Letters.HasGifts), Refusal.AlreadyTaken);
        var gifts = Goods.Merged(letters.SelectMany(mail => mail.item_list));
        Player.Give(gifts, source);
        letters.ForEach(MarkRead);
        return gifts;
    }

    void MarkRead(EmailInfo mail)
    {
        mail.state = Letters.Read;
        PushLetter(mail);
    }

    EmailInfo Find(long id) => mails.Find(mail => mail.id == id && !IsExpired(mail)).OrUnknown();

    bool IsExpired(EmailInfo mail) => mail.expire_timestamp <= Now;

    void PushLetter(EmailInfo mail) => Player.Push(Route.proto_mod, Route.proto_email_update, new EmailUpdateInfo { email_obj = mail });
}
