using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Net.Http.Headers;
using Platform;

namespace Server;

/// <summary>The machines that the server answers: only its own, also the private network around it, or every machine that reaches it.</summary>
public enum Reach { ThisMachine, Nearby, Everybody }

/// <summary>The web server that keeps backups. It only reads and writes HTTP; what a request means is decided by the game's own code.</summary>
public sealed class BackupServer : IAsyncDisposable
{
    /// <summary>The most bytes that a web form adds to the file in it.</summary>
    const int FormBytes = 4 * 1024;

    const int MostConnections = 500, MostAtWork = 16;

    /// <summary>
    /// The web host accepts this many times the connections that the server keeps: one that is closed to make room takes a moment to go.
    /// </summary>
    const int RoomToGiveWay = 2;

    readonly WebApplication host;
    readonly BackupService service;
    readonly Callers callers;
    readonly Connections connections;

    /// <summary>Lets only so many requests use the disk at once; further requests wait.</summary>
    readonly SemaphoreSlim desks = new(MostAtWork);

    BackupServer(WebApplication host, BackupService service, Callers callers, Connections connections) =>
        (this.host, this.service, this.callers, this.connections) = (host, service, callers, connections);

    /// <summary>The server's address for programs on this machine.</summary>
    public string Address => $"http://127.0.0.1:{new Uri(host.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First()).Port}";

    /// <param name="port">The port to listen on; 0 takes any that is free.</param>
    /// <param name="reach">The machines that are answered.</param>
    /// <param name="mostConnections">The most connections at a time. When another one comes, the slowest is closed.</param>
    /// <param name="tell">Gets one line for each new reason why requests cannot be answered.</param>
    /// <exception cref="IOException">Another program uses the port already.</exception>
    public static async Task<BackupServer> Start(string folder, int port, Reach reach, int mostConnections = MostConnections, Action<string>? tell = null)
    {
        // Only the start makes the folder. If it is missing later, its drive was taken out, and a request must not make a new one.
        Directory.CreateDirectory(folder);
        var callers = new Callers(static () => DateTimeOffset.Now);
        var connections = new Connections(mostConnections);
        // The web host's own log stays off: the addresses of requests hold the keys to people's backups.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            // The machine's own addresses can change while the server runs, so each connection is checked when it comes.
            kestrel.Listen(reach == Reach.ThisMachine ? IPAddress.Loopback : IPAddress.Any, port, listen => listen.Use(next => connection => Admit(connection, next, reach, callers, connections)));
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxConcurrentConnections = mostConnections * RoomToGiveWay;
            kestrel.Limits.MaxRequestBodySize = BackupProtocol.LargestBackup + FormBytes;
            kestrel.Limits.MaxRequestBufferSize = 64 * 1024;
            kestrel.Limits.KeepAliveTimeout = TimeSpan.FromSeconds(20);
            kestrel.Limits.MinRequestBodyDataRate = new(bytesPerSecond: 1_000, gracePeriod: TimeSpan.FromSeconds(5));
        });
        builder.Host.UseConsoleLifetime();
        var host = builder.Build();
        var service = new BackupService(folder, static () => DateTimeOffset.Now, isShared: true, isNamed: true, tell: tell);
        service.CleanUp();
        var server = new BackupServer(host, service, callers, connections);
        host.Run(server.Answer);
        await host.StartAsync();
        return server;
    }

    /// <summary>Serves a connection, or closes it if its address may not call or has too many connections already.</summary>
    internal static async Task Admit(ConnectionContext connection, ConnectionDelegate next, Reach reach, Callers callers, Connections connections)
    {
        if (connection.RemoteEndPoint is not IPEndPoint there || reach != Reach.Everybody && !Nearby.Has(there.Address)) return;
        // Connections from a proxy on this machine are not limited: they carry the requests of many players.
        var isCounted = !IPAddress.IsLoopback(there.Address);
        if (isCounted && !callers.Begin(there.Address)) return;
        connections.Begin(connection);
        try
        {
            await next(connection);
        }
        finally
        {
            connections.End(connection);
            if (isCounted) callers.End(there.Address);
        }
    }

    public Task WaitForEnd() => host.WaitForShutdownAsync();

    public async ValueTask DisposeAsync()
    {
        await host.DisposeAsync();
        desks.Dispose();
    }

    async Task Answer(HttpContext call)
    {
        var caller = Callers.Of(call);
        // A request that comes through a proxy is counted here. Any other was counted when its connection began.
        var isForwarded = !caller.Equals(call.Connection.RemoteIpAddress);
        if (isForwarded && !callers.Begin(caller))
        {
            call.Response.StatusCode = StatusCodes.Status429TooManyRequests;
            return;
        }
        try
        {
            // While a file is still arriving, its connection counts as waiting and may be closed when there are too many.
            var (file, isWhole) = await ReadFile(call);
            using var work = connections.Work(call.Connection.Id);
            await Send(call, isWhole ? await AnswerTo(call, caller, file) : new(400, [], "", HasLength: true));
        }
        finally
        {
            if (isForwarded) callers.End(caller);
        }
    }

    static async Task Send(HttpContext call, WebAnswer answer)
    {
        call.Response.StatusCode = answer.Status;
        if (answer.HasLength) call.Response.ContentLength = answer.Bytes.Length;
        // Answers that are no files must have no length in this protocol. Sending the head before the text leaves it out.
        else await call.Response.StartAsync(call.RequestAborted);
        await call.Response.Body.WriteAsync(answer.Bytes, call.RequestAborted);
    }

    static async Task<(byte[]? File, bool IsWhole)> ReadFile(HttpContext call)
    {
        try
        {
            return (await FileIn(call.Request, call.RequestAborted), true);
        }
        catch (Exception exception) when (exception is BadHttpRequestException or InvalidDataException or IOException)
        {
            return (null, false);
        }
    }

    async Task<WebAnswer> AnswerTo(HttpContext call, IPAddress caller, byte[]? file)
    {
        var query = call.Request.Query.ToDictionary(static field => field.Key, static field => field.Value.ToString());
        await desks.WaitAsync(call.RequestAborted);
        try
        {
            return await Task.Run(() => AnswerTo(new OwnRequest(call.Request.Path, query, file), caller));
        }
        finally
        {
            desks.Release();
        }
    }

    /// <summary>
    /// Answers a request. Players with an account can always store a backup; new accounts are limited, or one caller could fill the disk.
    /// </summary>
    WebAnswer AnswerTo(OwnRequest request, IPAddress caller)
    {
        if (request.Path != BackupProtocol.Upload || service.Knows(request)) return service.Answer(request);
        if (!callers.MayOpenAccount(caller)) return BackupService.Refused;
        var answer = service.Answer(request);
        if (!service.Knows(request)) callers.NoAccountOpened(caller);
        return answer;
    }

    /// <summary>Reads the backup out of an upload. <c>null</c> if there is none, or if the upload holds anything besides.</summary>
    static async Task<byte[]?> FileIn(HttpRequest request, CancellationToken end)
    {
        if (request.Path != BackupProtocol.Upload || !MediaTypeHeaderValue.TryParse(request.ContentType, out var type)) return null;
        if (HeaderUtilities.RemoveQuotes(type.Boundary).Value is not { Length: > 0 and < 100 } boundary) return null;
        var reader = new MultipartReader(boundary, request.Body);
        if (await reader.ReadNextSectionAsync(end) is not { } section || section.AsFileSection()?.Name != BackupProtocol.File) return null;
        using var memory = new MemoryStream();
        await section.Body.CopyToAsync(memory, end);
        return await reader.ReadNextSectionAsync(end) == null ? memory.ToArray() : null;
    }
}
