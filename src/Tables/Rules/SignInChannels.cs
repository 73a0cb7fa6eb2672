namespace Starstack.Tables;

/// <summary>Whose accounts players sign in with, as the operator's platform numbers them. Guests have none.</summary>
public static class SignInChannels
{
    public const int Guest = 0, Facebook = 1, Google = 3, GooglePlay = 4;

    /// <summary>A channel's name in the list of a player's accounts.</summary>
    public static string NameOf(int channel) => channel switch
    {
        Facebook => nameof(Facebook),
        Google => nameof(Google),
        GooglePlay => nameof(GooglePlay),
        _ => "",
    };
}
