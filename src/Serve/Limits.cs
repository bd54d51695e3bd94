using System.Collections.Concurrent;
using System.IO.Pipelines;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.RateLimiting;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Nightward.Service;

namespace Nightward.Serve;

/// <summary>How much anybody may ask. Logins and sign-ups are counted by address: counted by account, a stranger could lock its owner out.</summary>
public static class Limits
{
    public const int LoginsAMinute = 30, SignUpsAnHour = 20, CallsInTenSeconds = 500, BodyBytes = 2 * 1024 * 1024;

    /// <summary>One by one, so that the next newcomer waits some minutes and not for the end of an hour.</summary>
    static readonly TokenBucketRateLimiterOptions SignUps = new()
    {
        TokenLimit = SignUpsAnHour, TokensPerPeriod = 1, ReplenishmentPeriod = TimeSpan.FromHours(1) / SignUpsAnHour
    };

    /// <summary>Descriptors that the store, the sheets and the libraries need. A process without one can't even load what answers.</summary>
    const int OwnDescriptors = 400;
    const int MostConnections = 20_000;

    /// <summary>A game asks as soon as it is connected. Whoever doesn't holds a place that others wait for.</summary>
    static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(5);

    /// <summary>A game asks again within seconds. A proxy in front may keep its connections for a minute, and has to be the one that closes them.</summary>
    static readonly TimeSpan LongestRest = TimeSpan.FromSeconds(65);

    /// <summary>At once, from another machine. From this one come all players behind the proxy.</summary>
    const int ConnectionsOfAddress = 40;

    static readonly ConcurrentDictionary<string, int> guests = [];

    internal static void Set(KestrelServerOptions kestrel)
    {
        kestrel.AddServerHeader = false;
        kestrel.Limits.MaxRequestBodySize = BodyBytes;
        kestrel.Limits.MaxConcurrentConnections = Math.Clamp(Descriptors() - OwnDescriptors, 1, MostConnections);
        kestrel.Limits.RequestHeadersTimeout = TimeSpan.FromSeconds(10);
        kestrel.Limits.KeepAliveTimeout = LongestRest;
        kestrel.ConfigureEndpointDefaults(door => door.Use(serve => guest => ServeSome(guest, serve)));
    }

    static async Task ServeSome(ConnectionContext guest, ConnectionDelegate serve)
    {
        IPAddress? from = (guest.RemoteEndPoint as IPEndPoint)?.Address;
        string address = NameOf(from);
        try
        {
            if (guests.AddOrUpdate(address, 1, (_, open) => open + 1) <= ConnectionsOfAddress || from == null || IPAddress.IsLoopback(from))
                await ServeWhoSpeaks(guest, serve);
        }
        finally
        {
            if (guests.AddOrUpdate(address, 0, (_, open) => open - 1) == 0) guests.TryRemove(new(address, 0));
        }
    }

    static async Task ServeWhoSpeaks(ConnectionContext guest, ConnectionDelegate serve)
    {
        using var patience = new CancellationTokenSource(LongestSilence);
        try
        {
            ReadResult words = await guest.Transport.Input.ReadAsync(patience.Token);
            // they are left for who serves
            guest.Transport.Input.AdvanceTo(words.Buffer.Start);
        }
        catch (Exception gone) when (gone is OperationCanceledException or ConnectionResetException)
        {
            return;
        }
        await serve(guest);
    }

    internal static void Set(RateLimiterOptions limits)
    {
        limits.RejectionStatusCode = StatusCodes.Status429TooManyRequests;
        limits.OnRejected = (refused, _) =>
        {
            if (refused.Lease.TryGetMetadata(MetadataName.RetryAfter, out TimeSpan wait))
                refused.HttpContext.Response.Headers.RetryAfter = Math.Ceiling(wait.TotalSeconds).ToString();
            return default;
        };
        limits.GlobalLimiter = PartitionedRateLimiter.Create<HttpContext, (Caller, string)>(context => CallerOf(context) switch
        {
            Caller.Login => Window((Caller.Login, AddressOf(context)), LoginsAMinute, TimeSpan.FromMinutes(1)),
            Caller.SignUp => RateLimitPartition.GetTokenBucketLimiter((Caller.SignUp, AddressOf(context)), _ => SignUps),
            _ => Window((Caller.Player, context.User.Identity?.Name ?? AddressOf(context)), CallsInTenSeconds, TimeSpan.FromSeconds(10))
        });
    }

    static Caller? CallerOf(HttpContext context) => context.GetEndpoint()?.Metadata.GetMetadata<Operation>()?.Caller;

    static RateLimitPartition<(Caller, string)> Window((Caller, string) who, int calls, TimeSpan time) =>
        RateLimitPartition.GetFixedWindowLimiter(who, _ => new FixedWindowRateLimiterOptions { PermitLimit = calls, Window = time });

    static string AddressOf(HttpContext context) => NameOf(context.Connection.RemoteIpAddress);

    /// <summary>One household has a whole network of the long addresses.</summary>
    static string NameOf(IPAddress? from) => from switch
    {
        { AddressFamily: AddressFamily.InterNetworkV6, IsIPv4MappedToIPv6: false } address => Convert.ToHexString(address.GetAddressBytes(), 0, 8),
        IPAddress address => address.MapToIPv4().ToString(),
        null => ""
    };

    /// <summary>How many files and connections the system lets this process have open.</summary>
    static long Descriptors()
    {
        var nowAndMost = new nuint[2];
        bool known = !OperatingSystem.IsWindows() && GetLimit(OperatingSystem.IsLinux() ? 7 : 8, nowAndMost) == 0;
        return known ? (long)Math.Min(nowAndMost[0], int.MaxValue) : int.MaxValue;
    }

    [DllImport("libc", EntryPoint = "getrlimit")]
    static extern int GetLimit(int resource, nuint[] nowAndMost);
}
