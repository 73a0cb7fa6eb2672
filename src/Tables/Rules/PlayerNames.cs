namespace Starstack.Tables;

/// <summary>What a player may be called.</summary>
public static class PlayerNames
{
    public const int LongestWidth = 10;

    /// <summary>Chinese and full-width characters count twice.</summary>
    public static int Width(string name) => name.Sum(letter => letter is >= '\u4e00' and <= '\u9fff' or >= '\uff00' and <= '\uffef' ? 2 : 1);
}
