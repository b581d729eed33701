using System.Net;
using Microsoft.AspNetCore.Builder;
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

/// <summary>The service for backups behind an address. It understands HTTP; what a request means the game's own code says.</summary>
public sealed class BackupServer : IAsyncDisposable
{
    /// <summary>What a form adds to the file in it.</summary>
    const int FormBytes = 4 * 1024;

    const int MostConnections = 500, MostAtWork = 16;

    readonly WebApplication host;
    readonly BackupService service;

    /// <summary>So many requests use the disk at once; the others wait.</summary>
    readonly SemaphoreSlim desks = new(MostAtWork);

    BackupServer(WebApplication host, BackupService service) => (this.host, this.service) = (host, service);

    /// <summary>Where it can be reached from this machine.</summary>
    public string Address => $"http://127.0.0.1:{new Uri(host.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First()).Port}";

    /// <param name="port">0 takes one that is free.</param>
    /// <param name="everywhere">Whether other machines are answered, too.</param>
    /// <exception cref="IOException">The port is taken.</exception>
    public static async Task<BackupServer> Start(string folder, int port, bool everywhere)
    {
        // Nothing is logged by itself: the addresses of requests hold the keys to people's backups.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(everywhere ? IPAddress.Any : IPAddress.Loopback, port);
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxConcurrentConnections = MostConnections;
            kestrel.Limits.MaxRequestBodySize = BackupProtocol.LargestBackup + FormBytes;
            kestrel.Limits.MaxRequestBufferSize = 64 * 1024;
            kestrel.Limits.KeepAliveTimeout = TimeSpan.FromSeconds(20);
            kestrel.Limits.MinRequestBodyDataRate = new(bytesPerSecond: 1_000, gracePeriod: TimeSpan.FromSeconds(5));
        });
        builder.Host.UseConsoleLifetime();
        var host = builder.Build();
        var server = new BackupServer(host, new(folder, static () => DateTimeOffset.Now, isShared: true));
        host.Run(server.Answer);
        await host.StartAsync();
        return server;
    }

    public Task WaitForEnd() => host.WaitForShutdownAsync();

    public async ValueTask DisposeAsync()
    {
        await host.DisposeAsync();
        desks.Dispose();
    }

    async Task Answer(HttpContext call)
    {
        var answer = await AnswerTo(call);
        call.Response.StatusCode = answer.Status;
        if (answer.HasLength) call.Response.ContentLength = answer.Bytes.Length;
        // Sent in two pieces it has no length, as the protocol wants of an answer that is no file.
        else await call.Response.StartAsync(call.RequestAborted);
        await call.Response.Body.WriteAsync(answer.Bytes, call.RequestAborted);
    }

    async Task<WebAnswer> AnswerTo(HttpContext call)
    {
        byte[]? file;
        try
        {
            file = await FileIn(call.Request, call.RequestAborted);
        }
        catch (Exception exception) when (exception is BadHttpRequestException or InvalidDataException or IOException)
        {
            return new(400, [], "", HasLength: true);
        }
        var query = call.Request.Query.ToDictionary(static field => field.Key, static field => field.Value.ToString());
        await desks.WaitAsync(call.RequestAborted);
        try
        {
            return await Task.Run(() => service.Answer(new(call.Request.Path, query, file)));
        }
        finally
        {
            desks.Release();
        }
    }

    /// <summary>The backup in an upload. One that ends too early, or has more than belongs there, is a fault.</summary>
    static async Task<byte[]?> FileIn(HttpRequest request, CancellationToken end)
    {
        if (request.Path != BackupProtocol.Upload || !MediaTypeHeaderValue.TryParse(request.ContentType, out var type) || HeaderUtilities.RemoveQuotes(type.Boundary).Value is not { Length: > 0 and < 100 } boundary) return null;
        var reader = new MultipartReader(boundary, request.Body);
        if (await reader.ReadNextSectionAsync(end) is not { } section || section.AsFileSection()?.Name != BackupProtocol.File) return null;
        using var memory = new MemoryStream();
        await section.Body.CopyToAsync(memory, end);
        return await reader.ReadNextSectionAsync(end) == null ? memory.ToArray() : null;
    }
}
