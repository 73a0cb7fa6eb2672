using System.Globalization;

namespace Starstack.Drive;

/// <summary>The words after a command. Paths with blanks need quotes if other words follow.</summary>
sealed class Words(string text)
{
    readonly List<string> words = Split(text);

    /// <summary>Everything as it was written, for commands that take one thing.</summary>
    public string All => words.Count > 1 ? text : this[0];

    public int Count => words.Count;

    /// <summary>Everything after the first word, as it was written.</summary>
    public string Rest => text.IndexOf(' ') is > 0 and var cut ? text[cut..].Trim() : "";

    public string this[int index] =>
        index < words.Count ? words[index] : throw new DriveException("the command needs more values; see help");

    public double Number(int index, double otherwise) => index < words.Count ? Number(index) : otherwise;

    public double Number(int index) =>
        double.TryParse(this[index], CultureInfo.InvariantCulture, out double number)
            ? number : throw new DriveException($"\"{this[index]}\" isn't a number");

    static List<string> Split(string text)
    {
        var words = new List<string>();
        for (int at = 0; at < text.Length;)
            if (text[at] == ' ') at++;
            else
            {
                char end = text[at] == '"' ? text[at++] : ' ';
                int stop = text.IndexOf(end, at);
                if (stop < 0) stop = text.Length;
                words.Add(text[at..stop]);
                at = stop + 1;
            }
        return words;
    }
}
