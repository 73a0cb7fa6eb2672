using System.Text;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>An answer over HTTP: the text and headers, or what went wrong. An error status is a failure.</summary>
public sealed record HttpAnswer(string? Text, string? Error, IReadOnlyDictionary<string, string> Headers)
{
    public static HttpAnswer Failed(string error) => new(null, error, new Dictionary<string, string>());
}

/// <summary>Asks servers over HTTP. Answers come on the main thread in a later frame.</summary>
public sealed class GameHttpManager : MonoSingleton<GameHttpManager>
{
    /// <summary>The servers run next to the game: the player's proxy, which leads to the internet, would never find them.</summary>
    readonly HttpClient client = new(new SocketsHttpHandler { UseProxy = false });
    int underWay;

    /// <summary>Requests whose answers haven't come.</summary>
    public int UnderWay => underWay;

    public void PostRequest(string url, string postData, Action<HttpAnswer>? callBack = null,
        params ReadOnlySpan<(string Name, string Value)> headers)
    {
        var request = new HttpRequestMessage(HttpMethod.Post, url) { Content = new StringContent(postData, Encoding.UTF8) };
        request.Content.Headers.ContentType = new("application/json");
        Send(request, callBack, headers);
    }

    public void OnGetRequest(string url, Action<HttpAnswer>? callBack, params ReadOnlySpan<(string Name, string Value)> headers) =>
        Send(new HttpRequestMessage(HttpMethod.Get, url), callBack, headers);

    protected override void OnDestroyed() => client.Dispose();

    void Send(HttpRequestMessage request, Action<HttpAnswer>? callBack, ReadOnlySpan<(string Name, string Value)> headers)
    {
        foreach (var (name, value) in headers) request.Headers.TryAddWithoutValidation(name, value);
        Interlocked.Increment(ref underWay);
        _ = Run(request, callBack, Object.Stage);
    }

    async Task Run(HttpRequestMessage request, Action<HttpAnswer>? callBack, Stage stage)
    {
        HttpAnswer answer;
        try
        {
            using var response = await client.SendAsync(request).ConfigureAwait(false);
            var text = await response.Content.ReadAsStringAsync().ConfigureAwait(false);
            answer = response.IsSuccessStatusCode
                ? new HttpAnswer(text, null,
                    response.Headers.ToDictionary(h => h.Key, h => string.Join(",", h.Value), StringComparer.OrdinalIgnoreCase))
                : HttpAnswer.Failed($"HTTP {(int)response.StatusCode}");
        }
        catch (Exception error) when (error
            is HttpRequestException or OperationCanceledException or InvalidOperationException or UriFormatException)
        {
            answer = HttpAnswer.Failed(error.Message);
        }
        stage.Post(() =>
        {
            Interlocked.Decrement(ref underWay);
            if (answer.Error != null) GameLog.Log($"{request.Method} 请求出错: {answer.Error}，url:{request.RequestUri}", LogLevel.Warning);
            callBack?.Invoke(answer);
        });
    }
}
