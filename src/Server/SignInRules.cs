using System.Text.Json;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Who it is that signs in: released games show the platform's token, those of developers a bare name.</summary>
static class SignInRules
{
    sealed record Ask(string? login_code, string? account);

    public static long Who(ServerSettings settings, Store store, JsonElement data, long now)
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
