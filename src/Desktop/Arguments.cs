using Starstack.Game;

namespace Starstack.Desktop;

/// <summary>The command line's options.</summary>
public sealed class Arguments
{
    public Arguments(string[] words)
    {
        for (int i = 0; i < words.Length; i++)
            switch (words[i])
            {
                case "--developer": Options = Options with { Developer = true }; break;
                case "--show-log": Options = Options with { ShowLog = true }; break;
                case "--seed": Options = Options with { Seed = Number(words, ref i) }; break;
                case "--save": Options = Options with { SaveFolder = Next(words, ref i) }; break;
                case "--language": Options = Options with { Language = LanguageOf(Next(words, ref i)) }; break;
                case "--server": Options = Options with { ServerUrl = AddressOf(Next(words, ref i)) }; break;
                case "--window": Window = true; break;
                case "--strict": Strict = true; break;
                case "--no-display": Display = false; break;
                case "--picture": PictureFile = Next(words, ref i); break;
                case "--say-start": SaysStart = true; break;
                case "--show": Room = Next(words, ref i); break;
                case "--serve": ServePort = PortOf(Next(words, ref i)); break;
                default: throw new CannotStartException($"There is no option \"{words[i]}\". ./play --help lists all.");
            }
    }

    public GameOptions Options { get; } = new();

    /// <summary>Whether to open a real window; the driver has none unless asked.</summary>
    public bool Window { get; }

    /// <summary>Whether the driver ends at the first error: commands after it could wait in vain.</summary>
    public bool Strict { get; }
    public bool Display { get; } = true;

    /// <summary>A file that gets a picture of the window every few seconds.</summary>
    public string? PictureFile { get; }

    /// <summary>Whether to log when the first picture and the home screen appear, to measure the start.</summary>
    public bool SaysStart { get; }

    /// <summary>A show room to open in place of the game.</summary>
    public string? Room { get; }

    /// <summary>The port to run the server on, without a game.</summary>
    public int? ServePort { get; }

    static string Next(string[] words, ref int i) =>
        ++i < words.Length ? words[i] : throw new CannotStartException($"{words[^1]} needs a value.");

    static langageType LanguageOf(string word) => word switch
    {
        "zh" => langageType.zh,
        "tw" => langageType.tw,
        "en" => langageType.en,
        _ => throw new CannotStartException($"--language has to be zh, tw or en, not \"{word}\"."),
    };

    /// <summary>A server's address, ending with a slash, since the game appends to it.</summary>
    static string AddressOf(string word) =>
        Uri.TryCreate(word.TrimEnd('/') + "/", UriKind.Absolute, out var address) && address.Scheme is "http" or "https"
            ? address.AbsoluteUri
            : throw new CannotStartException($"--server needs an address like http://127.0.0.1:7000, not \"{word}\".");

    static int PortOf(string word) =>
        ushort.TryParse(word, out ushort port)
            ? port : throw new CannotStartException($"--serve needs a port, a number up to {ushort.MaxValue}, not \"{word}\".");

    static int Number(string[] words, ref int i) =>
        int.TryParse(Next(words, ref i), out int number)
            ? number : throw new CannotStartException($"{words[i - 1]} needs a whole number, not \"{words[i]}\".");
}
