namespace Starstack.Tables;

/// <summary>The states of letters, and who writes them.</summary>
public static class Letters
{
    public const int New = 1, Read = 2, Gone = 3;
    public const int FromTeam = 1, FromIsland = 2;

    /// <summary>Gifts keep a letter new until they are taken.</summary>
    public static bool HasGifts(EmailInfo letter) => letter is { state: New, item_list.Count: > 0 };
}
