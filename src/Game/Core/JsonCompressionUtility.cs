using System.IO.Compression;
using System.Text;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Turns a record into a short printable text and back: JSON, gzip, Base64.</summary>
public static class JsonCompressionUtility
{
    /// <summary>The record as text; nothing, and an error in the log, when that fails.</summary>
    public static string? CompressToBase64<T>(T record)
    {
        try
        {
            using var buffer = new MemoryStream();
            using (var gzip = new GZipStream(buffer, CompressionLevel.Optimal))
                gzip.Write(Encoding.UTF8.GetBytes(Json.Write(record!)));
            return Convert.ToBase64String(buffer.ToArray());
        }
        catch (Exception error)
        {
            Stage.Current.Log.Error("压缩失败: " + error.Message);
            return null;
        }
    }

    public static T? DecompressFromBase64<T>(string text)
    {
        try
        {
            using var gzip = new GZipStream(new MemoryStream(Convert.FromBase64String(text)), CompressionMode.Decompress);
            using var reader = new StreamReader(gzip, Encoding.UTF8);
            return Json.Read<T>(reader.ReadToEnd());
        }
        catch (Exception error)
        {
            Stage.Current.Log.Error("解压失败: " + error.Message);
            return default;
        }
    }

    /// <summary>The size of the compressed bytes as a share of the plain ones.</summary>
    public static float GetCompressionRatio(string originalJson, string compressedBase64) =>
        compressedBase64.Length * 3 / 4 / (float)Encoding.UTF8.GetByteCount(originalJson);

    /// <summary>Tells a compressed text from plain JSON.</summary>
    public static bool IsValidBase64(string? text) =>
        !string.IsNullOrWhiteSpace(text) && !text.Any(char.IsWhiteSpace) && Convert.TryFromBase64String(text, new byte[text.Length], out _);
}
