using System.Text.Encodings.Web;

namespace Starstack.Tables;

/// <summary>Escapes what JSON requires and what isn't ASCII, nothing else.</summary>
sealed unsafe class AsciiEncoder : JavaScriptEncoder
{
    public override int MaxOutputCharactersPerInputCharacter => 12;

    public override bool WillEncode(int scalar) => scalar is < 0x20 or '"' or '\\' or > 0x7e;

    public override int FindFirstCharacterToEncode(char* text, int length)
    {
        for (int i = 0; i < length; i++)
            if (WillEncode(text[i])) return i;
        return -1;
    }

    public override bool TryEncodeUnicodeScalar(int scalar, char* buffer, int length, out int written)
    {
        var target = new Span<char>(buffer, length);
        char shortForm = scalar switch
        {
            '"' => '"',
            '\\' => '\\',
            '\n' => 'n',
            '\r' => 'r',
            '\t' => 't',
            '\b' => 'b',
            '\f' => 'f',
            _ => '\0',
        };
        if (shortForm != 0) return target.TryWrite($"\\{shortForm}", out written);
        if (scalar < 0x10000) return target.TryWrite($"\\u{scalar:X4}", out written);
        int beyond = scalar - 0x10000;
        return target.TryWrite($"\\u{0xD800 + (beyond >> 10):X4}\\u{0xDC00 + (beyond & 0x3ff):X4}", out written);
    }
}
