using Microsoft.AspNetCore.Connections;

namespace Server;

/// <summary>
/// The open connections. When there are too many, the one that has waited longest without a whole request gives way to the new one: slow callers, however many
/// addresses they have, shut nobody out.
/// </summary>
sealed class Connections(int most)
{
    readonly Lock gate = new();

    /// <summary>Those that wait for a whole request, by their ids, and since when.</summary>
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

    /// <summary>Its request has arrived whole, and is answered in peace.</summary>
    /// <returns>What ends the answer: from then on the connection waits for its next request.</returns>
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
