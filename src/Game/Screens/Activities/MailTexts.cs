using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What letters say. Most name a row of the table and bring what to fill in; the others bring their own text.</summary>
public static class MailTexts
{
    const int NameOfCard = 6010;
    const int Island = 1006, Team = 1007, DaysLeft = 4234, HoursLeft = 4235;

    public static (string Title, string Body) Of(EmailInfo letter)
    {
        if (mail.Get(letter.cfg_id) is not { } row) return (letter.title, letter.content);
        var args = Arguments(letter, row);
        return (Filled(row.name_langId), Filled(row.des_langId));

        string Filled(int text) => GameHelp.SafeFormat(Text(text), args);
    }

    public static string Sender(EmailInfo letter) => letter.type switch
    {
        Letters.FromTeam => Text(Team),
        Letters.FromIsland => Text(Island),
        _ => letter.sender_name,
    };

    /// <summary>How much longer the letter is kept.</summary>
    public static string TimeLeft(EmailInfo letter)
    {
        long left = Math.Max(0, letter.expire_timestamp - Player.ServerTime);
        return left >= TimeSpan.SecondsPerDay
            ? Text(DaysLeft, left / TimeSpan.SecondsPerDay) : Text(HoursLeft, left / TimeSpan.SecondsPerHour);
    }

    /// <summary>What to fill into a letter's text. The number of a privilege card is replaced by its name.</summary>
    static List<string> Arguments(EmailInfo letter, mail row)
    {
        List<string> args = [.. letter.content_args];
        if (row.var_parameter is [NameOfCard, var place, ..] && place >= 1 && place <= args.Count)
            args[place - 1] = int.TryParse(args[place - 1], out int card) && privilege_card.Get(card) is { } known
                ? Text(known.des_id) : "";
        return args;
    }
}
