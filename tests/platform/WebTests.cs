using System.Net;
using System.Runtime.CompilerServices;
using System.Text;

namespace Platform.Tests;

/// <summary>Sends requests over a real connection, to a server on this machine.</summary>
[Collection(Stage.Name)]
public sealed class WebTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("vorn-test-").FullName;
    readonly HttpListener server;
    readonly string address;
    readonly World world;

    public WebTests()
    {
        world = new World(new WorldSettings { Online = true, Threads = false, Folders = new Folders(Folders.OfThisMachine().Resources, data) });
        for (var port = 47_000; ; port++)
        {
            try
            {
                address = $"http://127.0.0.1:{port}/";
                // A listener that found its port taken cannot be used any more.
                server = new();
                server.Prefixes.Add(address);
                server.Start();
                break;
            }
            catch (HttpListenerException) when (port < 47_100)
            {
                // Another program uses this port.
            }
        }
    }

    public void Dispose()
    {
        server.Close();
        world.Dispose();
        Directory.Delete(data, recursive: true);
    }

    WebAnswer Wait(WebRequest request)
    {
        for (var i = 0; !request.Done; i++)
        {
            Assert.True(i < 2000, "there was no answer");
            Thread.Sleep(5);
            world.Frame(0.005f);
        }
        return request.Answer!;
    }

    /// <summary>Answers one request, and returns the first line and the body of what was sent.</summary>
    async Task<(string Line, string Body)> Serve(int status, string reply, bool withLength)
    {
        var call = await server.GetContextAsync();
        using var reader = new StreamReader(call.Request.InputStream, Encoding.UTF8);
        var body = await reader.ReadToEndAsync();
        // Once the answer is closed, some systems no longer let the request be read.
        var line = $"{call.Request.HttpMethod} {call.Request.RawUrl}";
        call.Response.StatusCode = status;
        if (withLength) call.Response.ContentLength64 = Encoding.UTF8.GetByteCount(reply);
        else call.Response.SendChunked = true;
        call.Response.OutputStream.Write(Encoding.UTF8.GetBytes(reply));
        call.Response.Close();
        return (line, body);
    }

    [Fact]
    public async Task A_query_keeps_its_order_and_its_letters_and_the_length_of_a_reply_is_told()
    {
        var served = Serve(200, "salvē", withLength: true);
        var answer = Wait(WebRequest.Get(address + "time", [new("z", "a b&c"), new("a", "é")]));
        Assert.Equal((200, "salvē", true, true), (answer.Status, answer.Text, answer.Ok, answer.HasLength));
        Assert.Equal("GET /time?z=a%20b%26c&a=%C3%A9", (await served).Line);
    }

    [Fact]
    public async Task A_file_goes_in_a_named_field_and_a_failure_says_why()
    {
        var served = Serve(500, "no", withLength: false);
        var answer = Wait(WebRequest.Post(address, [], ("gamedata", "save.bin", "legion"u8.ToArray())));
        Assert.Equal((500, false, false, "the server answered 500"), (answer.Status, answer.Ok, answer.HasLength, answer.Error));
        var (line, body) = await served;
        Assert.Equal("POST /?", line);
        Assert.Contains("name=gamedata; filename=save.bin", body, StringComparison.Ordinal);
        Assert.Contains("legion", body, StringComparison.Ordinal);
    }

    [Fact]
    public void Silence_ends_after_the_limit_and_foreign_addresses_must_be_secure()
    {
        Assert.Equal("the server did not answer in time", Wait(WebRequest.Get(address, limit: 0.1f)).Error);
        Assert.Equal("the address is not secure", WebRequest.Get("http://192.0.2.1/").Answer!.Error);
    }

    /// <summary>A backup folder on a network that has gone blocks its worker thread. The caller still gets an answer in time.</summary>
    [Fact]
    public void The_games_own_service_has_a_limit_too()
    {
        using var stuck = new ManualResetEventSlim();
        using var game = new World(new WorldSettings { Folders = new Folders(Folders.OfThisMachine().Resources, data) });
        game.OwnService = _ =>
        {
            stuck.Wait();
            return new(200, [], "", true);
        };
        var request = WebRequest.Get(WebRequest.OwnAddress, limit: 0.1f);
        for (var i = 0; !request.Done && i < 500; i++)
        {
            Thread.Sleep(5);
            game.Frame(0.005f);
        }
        stuck.Set();
        Assert.False(request.Answer!.Ok);
    }

    /// <summary>Backups are large, so an answer is freed at once, and not only when the time limit is over.</summary>
    [Fact]
    public void What_was_answered_is_let_go_at_once()
    {
        world.OwnService = static _ => new(200, [], "", true);
        var request = Answered();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(request.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Answered()
        {
            var request = WebRequest.Get(WebRequest.OwnAddress);
            Wait(request);
            return new(request);
        }
    }

    /// <summary>Only addresses in the private network may be called without encryption. A name counts as the address to which it leads.</summary>
    [Theory]
    [InlineData("https://192.0.2.1", true)]
    [InlineData("http://127.0.0.1:80", true)]
    [InlineData("http://192.168.7.9", true)]
    [InlineData("http://[fd00::1]", true)]
    [InlineData("http://172.32.0.1", false)]
    [InlineData("http://[::ffff:8.8.8.8]", false)]
    [InlineData("http://[2001:db8::1]", false)]
    [InlineData("ftp://127.0.0.1", false)]
    public void Without_encryption_only_what_is_near_is_safe(string address, bool isSafe) => Assert.Equal(isSafe, WebRequest.IsSafe(address));
}
