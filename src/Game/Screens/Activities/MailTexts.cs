using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What letters say. Most name a row of the table and bring what is to be filled in; the others bring their own words.</summary>
public static class MailTexts
{
    const int NameOfCard = 6010;

    public static (string Title, string Body) Of(EmailInfo letter) => mail.Get(letter.cfg_id) is { } row && Arguments(letter, row) is var args
        ? (GameHelp.SafeFormat(LangageContent.GetLangage(row.name_langId), args), GameHelp.SafeFormat(LangageContent.GetLangage(row.des_langId), args))
        : (letter.title, letter.content);

    /// <summary>One of them may be the number of a privilege card: its name takes its place.</summary>
    static List<string> Arguments(EmailInfo letter, mail row)
    {
        List<string> args = [.. letter.content_args];
        if (row.var_parameter is [NameOfCard, var place, ..] && place >= 1 && place <= args.Count)
            args[place - 1] = int.TryParse(args[place - 1], out int card) && privilege_card.Get(card) is { } known ? LangageContent.GetLangage(known.des_id) : "";
        return args;
    }
}
