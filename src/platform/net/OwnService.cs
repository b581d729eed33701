namespace Platform;

/// <summary>A request to a service that is a part of the game itself.</summary>
/// <param name="Path">The part of the address that follows <see cref="WebRequest.OwnAddress"/>.</param>
/// <param name="File">The file that is sent with the request; null for none.</param>
public sealed record OwnRequest(string Path, IReadOnlyDictionary<string, string> Query, byte[]? File);

/// <summary>
/// Answers requests whose address begins with <see cref="WebRequest.OwnAddress"/> on a worker thread, without any network. For the caller
/// it makes no difference whether this function answers or a server.
/// </summary>
public delegate WebAnswer OwnService(OwnRequest request);
