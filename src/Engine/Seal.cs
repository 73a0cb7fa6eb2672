using System.Security.Cryptography;
using System.Text;

namespace Starstack.Engine;

/// <summary>
/// Encrypts texts. Each save folder has a random key of its own, in a file that only the player may read, so settings can be
/// copied or shown around without giving secrets away.
/// </summary>
sealed class Seal(string? folder)
{
    const int NonceSize = 12, TagSize = 16, KeySize = 32;

    byte[]? key;

    public string Close(string text)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        var closed = new byte[NonceSize + TagSize + plain.Length];
        RandomNumberGenerator.Fill(closed.AsSpan(0, NonceSize));
        using var cipher = new AesGcm(key ??= ReadKey() ?? MakeKey(), TagSize);
        cipher.Encrypt(closed.AsSpan(0, NonceSize), plain, closed.AsSpan(NonceSize + TagSize), closed.AsSpan(NonceSize, TagSize));
        return Convert.ToBase64String(closed);
    }

    /// <summary>Decrypts a text; null if it was encrypted with another key, or not at all.</summary>
    public string? Open(string text)
    {
        key ??= ReadKey();
        var closed = new byte[text.Length];
        if (key == null || !Convert.TryFromBase64String(text, closed, out int length) || length < NonceSize + TagSize) return null;
        var plain = new byte[length - NonceSize - TagSize];
        try
        {
            using var cipher = new AesGcm(key, TagSize);
            cipher.Decrypt(closed.AsSpan(0, NonceSize), closed.AsSpan(NonceSize + TagSize, plain.Length),
                closed.AsSpan(NonceSize, TagSize), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (AuthenticationTagMismatchException)
        {
            return null;
        }
    }

    string File => Path.Combine(folder!, "preferences.key");

    byte[]? ReadKey() =>
        folder != null && System.IO.File.Exists(File) && System.IO.File.ReadAllBytes(File) is { Length: KeySize } known ? known : null;

    byte[] MakeKey()
    {
        var made = RandomNumberGenerator.GetBytes(KeySize);
        try
        {
            return folder == null ? made : WholeFile.Once(File, KeySize, () => made);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The key then lasts only as long as the program. The preferences report that nothing can be saved.
            return made;
        }
    }
}
