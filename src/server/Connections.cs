using Microsoft.AspNetCore.Connections;

namespace Server;

/// <summary>
/// The open connections. When there are too many, the one that has waited longest for a whole request is closed: so slow callers, however
/// many addresses they have, cannot block the server.
/// </summary>
sealed class Connections(int most)
{
    readonly Lock gate = new();

    /// <summary>The connections that still wait for a whole request, by their ids, and since when they wait.</summary>
    readonly Dictionary<string, (ConnectionContext Connection, long Since)> waiting = [];

    readonly HashSet<string> open = [];

    public void Begin(ConnectionContext connection)
    {
        ConnectionContext? slowest = null;
        lock (gate)
        {
            if (open.Count >= most && waiting.Count > 0)
            {
                slowest = waiting.Values.MinBy(static place => place.Since).Connection;
                Forget(slowest.ConnectionId);
            }
            open.Add(connection.ConnectionId);
            waiting[connection.ConnectionId] = (connection, Environment.TickCount64);
        }
        slowest?.Abort();
    }

    /// <summary>Marks a connection as busy, because its request has arrived whole: it is not closed while the answer is prepared.</summary>
    /// <returns>Dispose of it when the answer is sent: from then on the connection waits for its next request.</returns>
    public IDisposable Work(string id)
    {
        lock (gate) return waiting.Remove(id, out var place) ? new Answer(this, place.Connection) : new Answer(this, null);
    }

    public void End(ConnectionContext connection)
    {
        lock (gate) Forget(connection.ConnectionId);
    }

    void Forget(string id)
    {
        open.Remove(id);
        waiting.Remove(id);
    }

    sealed class Answer(Connections all, ConnectionContext? connection) : IDisposable
    {
        public void Dispose()
        {
            if (connection == null) return;
            lock (all.gate)
            {
                if (all.open.Contains(connection.ConnectionId)) all.waiting[connection.ConnectionId] = (connection, Environment.TickCount64);
            }
        }
    }
}
