using System.Net;
using System.Text;

namespace Platform;

/// <summary>What came back. Without an answer the status is 0 and <see cref="Error"/> says why.</summary>
public sealed record WebAnswer(int Status, byte[] Bytes, string Error, bool HasLength)
{
    public string Text => Encoding.UTF8.GetString(Bytes);
    public bool Ok => Status is >= 200 and < 300;
}

/// <summary>GET and POST as tasks: <c>yield return Wait.Until(() => request.Done)</c>. One answer on the main thread, none after the owner is gone.</summary>
public sealed class WebRequest
{
    public const float UsualLimit = 30;

    static readonly HttpClient client = new(new SocketsHttpHandler
    {
        // The length of a reply must stay readable, and an address that was checked must not lead elsewhere.
        AutomaticDecompression = DecompressionMethods.None,
        AllowAutoRedirect = false,
    }) { Timeout = Timeout.InfiniteTimeSpan };

    WebRequest() { }

    public WebAnswer? Answer { get; private set; }
    public bool Done => Answer != null;

    public static WebRequest Get(string address, IEnumerable<KeyValuePair<string, string>>? query = null, float limit = UsualLimit) =>
        Send(HttpMethod.Get, WithQuery(address, query), null, limit);

    /// <summary>A POST with the fields of an empty form, or with one file in it.</summary>
    public static WebRequest Post(string address, IEnumerable<KeyValuePair<string, string>>? query = null, (string Field, string FileName, byte[] Bytes)? file = null, float limit = UsualLimit)
    {
        HttpContent body = new FormUrlEncodedContent([]);
        if (file is var (field, name, bytes)) body = new MultipartFormDataContent { { new ByteArrayContent(bytes), field, name } };
        return Send(HttpMethod.Post, WithQuery(address, query), body, limit);
    }

    /// <summary>Keys and values in the caller's order, percent-encoded.</summary>
    public static string WithQuery(string address, IEnumerable<KeyValuePair<string, string>>? query) =>
        query == null ? address : address + "?" + string.Join('&', query.Select(pair => $"{Uri.EscapeDataString(pair.Key)}={Uri.EscapeDataString(pair.Value)}"));

    /// <summary>Whether settings may name this address: https, or anything on this very machine.</summary>
    public static bool IsSafe(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == "https" || uri.Scheme == "http" && uri.IsLoopback);

    static WebRequest Send(HttpMethod method, string address, HttpContent? body, float limit)
    {
        var request = new WebRequest();
        var world = World.Current;
        if (world.WebAnswers is { } prepared)
        {
            request.Answer = prepared.GetValueOrDefault(address) ?? prepared.GetValueOrDefault(address.Split('?')[0]) ?? new(0, [], $"no answer was prepared for {address}", false);
            return request;
        }
        if (!IsSafe(address))
        {
            request.Answer = new(0, [], "the address is not secure", false);
            return request;
        }
        Task.Run(async () =>
        {
            var answer = await Talk(method, address, body, limit).ConfigureAwait(false);
            world.OnMainThread(() => request.Answer = answer);
        });
        return request;
    }

    static async Task<WebAnswer> Talk(HttpMethod method, string address, HttpContent? body, float limit)
    {
        try
        {
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(limit));
            using var message = new HttpRequestMessage(method, address) { Content = body };
            using var reply = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, patience.Token).ConfigureAwait(false);
            var hasLength = reply.Content.Headers.ContentLength != null;
            var bytes = await reply.Content.ReadAsByteArrayAsync(patience.Token).ConfigureAwait(false);
            return new((int)reply.StatusCode, bytes, reply.IsSuccessStatusCode ? "" : $"the server answered {(int)reply.StatusCode}", hasLength);
        }
        catch (OperationCanceledException)
        {
            return new(0, [], "the server did not answer in time", false);
        }
        catch (Exception exception) when (exception is HttpRequestException or IOException or InvalidOperationException)
        {
            return new(0, [], exception.Message, false);
        }
    }
}
