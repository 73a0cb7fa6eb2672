using System.Text.Json;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Tells who signs in: released games send the platform's token, those of developers just a name.</summary>
static class SignInRules
{
    sealed record Ask(string? login_code, string? account);

    public static long PlayerOf(ServerSettings settings, Store store, JsonElement data, long now)
    {
        Ask ask;
        try
        {
            ask = Json.Read<Ask>(data.GetRawText());
        }
        catch (JsonException)
        {
            throw new RefusedException(Refusal.SignInWrong);
        }
        if (string.IsNullOrEmpty(ask.account))
            return store.PlayerOfToken(ask.login_code ?? "", now) ?? throw new RefusedException(Refusal.SignInExpired);
        Refuse.Unless(settings.Developer && ask.account.Length <= 64, Refusal.SignInWrong);
        return store.Player("name:" + ask.account)!.Value;
    }
}
