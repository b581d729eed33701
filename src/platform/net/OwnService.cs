namespace Platform;

/// <summary>A request to a service that lives in the game itself.</summary>
/// <param name="Path">What follows the service's address.</param>
/// <param name="File">The file that the request carries.</param>
public sealed record OwnRequest(string Path, IReadOnlyDictionary<string, string> Query, byte[]? File);

/// <summary>
/// Answers requests whose address begins with <see cref="WebRequest.OwnAddress"/> on a worker, without any network. Whoever asks need not know
/// whether a server answers or this.
/// </summary>
public delegate WebAnswer OwnService(OwnRequest request);
