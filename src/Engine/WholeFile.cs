namespace Starstack.Engine;

/// <summary>Files that are there whole or not at all, whenever the program ends.</summary>
public static class WholeFile
{
    /// <summary>Writes a text, making its folder when needed; the file of before stays until the new one is complete.</summary>
    public static void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path + ".new", text);
        File.Move(path + ".new", path, overwrite: true);
    }
}
