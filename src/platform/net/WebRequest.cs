using System.Net;
using System.Text;

namespace Platform;

/// <summary>The answer to a web request. If there was none, the status is 0 and <see cref="Error"/> says why.</summary>
public sealed record WebAnswer(int Status, byte[] Bytes, string Error, bool HasLength)
{
    public string Text => Encoding.UTF8.GetString(Bytes);
    public bool Ok => Status is >= 200 and < 300;
}

/// <summary>
/// A GET or POST request. A task waits for it with <c>yield return Wait.Until(() => request.Done)</c>; the answer arrives on the main thread.
/// Disposing a request before its answer has come cancels it.
/// </summary>
public sealed class WebRequest : IDisposable
{
    public const float UsualLimit = 30;

    /// <summary>How the address of the game's own service begins; see <see cref="OwnService"/>.</summary>
    public const string OwnAddress = "vorn://here";

    /// <summary>The largest answer that is accepted, in bytes. The game never asks for so much; an endless answer must not fill the memory.</summary>
    const int LargestReply = 8 << 20;

    static readonly HttpClient secure = ClientOf(new()), plain = ClientOf(new() { UseProxy = false, ConnectCallback = Nearby.Connect });

    static readonly WebAnswer late = new(0, [], "the server did not answer in time", false);

    readonly CancellationTokenSource patience;

    WebRequest(float limit) => patience = new(TimeSpan.FromSeconds(limit));

    public WebAnswer? Answer
    {
        get;
        private set
        {
            field = value;
            // The timer would keep this request in memory until its time limit, and everything that waits for it, too.
            patience.Dispose();
        }
    }

    public bool Done => Answer != null;

    public static WebRequest Get(string address, IEnumerable<KeyValuePair<string, string>>? query = null, float limit = UsualLimit) =>
        Send(HttpMethod.Get, address, query, null, limit);

    /// <summary>Sends a POST with an empty form, or with a form that contains one file.</summary>
    public static WebRequest Post(string address, IEnumerable<KeyValuePair<string, string>>? query = null, (string Field, string FileName, byte[] Bytes)? file = null, float limit = UsualLimit) =>
        Send(HttpMethod.Post, address, query, file, limit);

    /// <summary>Adds keys and values to an address, percent-encoded and in the caller's order.</summary>
    public static string WithQuery(string address, IEnumerable<KeyValuePair<string, string>>? query) =>
        query == null ? address : address + "?" + string.Join('&', query.Select(pair => $"{Uri.EscapeDataString(pair.Key)}={Uri.EscapeDataString(pair.Value)}"));

    /// <summary>True when a setting may contain this address: https, or any address on this machine and in the private network around it.</summary>
    public static bool IsSafe(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == "https" || uri.Scheme == "http" && Nearby.MayHave(uri));

    public void Dispose()
    {
        if (!Done) patience.Cancel();
    }

    static HttpClient ClientOf(SocketsHttpHandler handler)
    {
        // The length of an answer must stay readable, and a checked address must not redirect to another one.
        handler.AutomaticDecompression = DecompressionMethods.None;
        handler.AllowAutoRedirect = false;
        return new(handler) { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = LargestReply };
    }

    static WebRequest Send(HttpMethod method, string address, IEnumerable<KeyValuePair<string, string>>? query, (string Field, string FileName, byte[] Bytes)? file, float limit)
    {
        var request = new WebRequest(limit);
        var world = World.Current;
        if (address.StartsWith(OwnAddress, StringComparison.Ordinal))
        {
            if (world.OwnService is { } service) request.Ask(world, service, new(address[OwnAddress.Length..], new Dictionary<string, string>(query ?? []), file?.Bytes));
            else request.Answer = new(0, [], "there is no such service", false);
            return request;
        }
        var whole = WithQuery(address, query);
        if (world.WebAnswers is { } prepared) request.Answer = prepared.GetValueOrDefault(whole) ?? prepared.GetValueOrDefault(address) ?? new(0, [], $"no answer was prepared for {address}", false);
        else if (!IsSafe(address)) request.Answer = new(0, [], "the address is not secure", false);
        else
        {
            HttpContent? body = method == HttpMethod.Get ? null : new FormUrlEncodedContent([]);
            if (file is var (field, name, bytes)) body = new MultipartFormDataContent { { FileOf(bytes), field, name } };
            Task.Run(async () =>
            {
                var answer = await Talk(method, whole, body, request.patience.Token).ConfigureAwait(false);
                world.OnMainThread(() => request.Answer = answer);
            });
        }
        return request;
    }

    static ByteArrayContent FileOf(byte[] bytes) => new(bytes) { Headers = { ContentType = new("application/octet-stream") } };

    void Ask(World world, OwnService service, OwnRequest question)
    {
        // The service may read a folder on a network that never answers. A worker thread cannot be stopped, so the request fails after its time limit.
        patience.Token.Register(() => world.OnMainThread(() => Answer ??= late));
        world.Beside(() =>
        {
            try
            {
                return service(question);
            }
            catch (Exception exception)
            {
                world.Log.Error("the game's own service met a fault", exception);
                return new(0, [], exception.Message, false);
            }
        }, answer => Answer ??= answer);
    }

    static async Task<WebAnswer> Talk(HttpMethod method, string address, HttpContent? body, CancellationToken patience)
    {
        try
        {
            using var message = new HttpRequestMessage(method, address) { Content = body };
            var client = message.RequestUri!.Scheme == "https" ? secure : plain;
            using var reply = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, patience).ConfigureAwait(false);
            var hasLength = reply.Content.Headers.ContentLength != null;
            await reply.Content.LoadIntoBufferAsync(LargestReply, patience).ConfigureAwait(false);
            var bytes = await reply.Content.ReadAsByteArrayAsync(patience).ConfigureAwait(false);
            return new((int)reply.StatusCode, bytes, reply.IsSuccessStatusCode ? "" : $"the server answered {(int)reply.StatusCode}", hasLength);
        }
        catch (OperationCanceledException)
        {
            return late;
        }
        catch (Exception exception)
        {
            // Any fault becomes an answer, because the caller waits for one.
            return new(0, [], exception.Message, false);
        }
    }
}
