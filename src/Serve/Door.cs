using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;

namespace Nightward.Serve;

/// <summary>Lets guests in one by one: each is looked at before the next one enters. Those of a rush would else take all files that the process
/// may have open, before the first one too many is turned away.</summary>
sealed class Door(SocketTransportFactory sockets) : IConnectionListenerFactory
{
    public async ValueTask<IConnectionListener> BindAsync(EndPoint address, CancellationToken stopped = default) =>
        new Listener(await sockets.BindAsync(address, stopped));

    sealed class Listener(IConnectionListener guests) : IConnectionListener
    {
        public EndPoint EndPoint => guests.EndPoint;

        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken stopped = default)
        {
            await Task.Yield();
            return await guests.AcceptAsync(stopped);
        }

        public ValueTask UnbindAsync(CancellationToken stopped = default) => guests.UnbindAsync(stopped);

        public ValueTask DisposeAsync() => guests.DisposeAsync();
    }
}
