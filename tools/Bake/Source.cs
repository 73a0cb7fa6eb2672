using System.Text.Json;

namespace Starstack.Bake;

static class Source
{
    static readonly JsonDocumentOptions options =
        new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true, AllowDuplicateProperties = false };

    public static JsonElement ReadJson(string file) => Read(file, _ => JsonElement.Parse(File.ReadAllText(file), options));

    /// <summary>Reads a file written by hand. Mistakes in it are reported with its name.</summary>
    public static T Read<T>(string file, Func<string, T> read)
    {
        try
        {
            return read(file);
        }
        catch (Exception slip) when (slip is not (InvalidDataException or IOException))
        {
            throw new InvalidDataException($"{file}: {slip.Message}");
        }
    }
}
