using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.RateLimiting;
using Nightward.Service;

namespace Nightward.Serve;

/// How much anybody may ask. Logins and sign-ups are counted by address: counted by account, a stranger could lock its owner out.
public static class Limits
{
    public const int LoginsAMinute = 30, SignUpsAnHour = 20, CallsInTenSeconds = 500, BodyBytes = 2 * 1024 * 1024;

    internal static void Set(RateLimiterOptions limits)
    {
        limits.RejectionStatusCode = StatusCodes.Status429TooManyRequests;
        limits.GlobalLimiter = PartitionedRateLimiter.Create<HttpContext, (Caller, string)>(context => CallerOf(context) switch
        {
            Caller.Login => Window((Caller.Login, AddressOf(context)), LoginsAMinute, TimeSpan.FromMinutes(1)),
            Caller.SignUp => Window((Caller.SignUp, AddressOf(context)), SignUpsAnHour, TimeSpan.FromHours(1)),
            _ => Window((Caller.Player, context.User.Identity?.Name ?? AddressOf(context)), CallsInTenSeconds, TimeSpan.FromSeconds(10))
        });
    }

    static Caller? CallerOf(HttpContext context) => context.GetEndpoint()?.Metadata.GetMetadata<Operation>()?.Caller;

    static RateLimitPartition<(Caller, string)> Window((Caller, string) who, int calls, TimeSpan time) =>
        RateLimitPartition.GetFixedWindowLimiter(who, _ => new FixedWindowRateLimiterOptions { PermitLimit = calls, Window = time });

    /// One household has a whole network of the long addresses.
    static string AddressOf(HttpContext context) => context.Connection.RemoteIpAddress switch
    {
        { AddressFamily: AddressFamily.InterNetworkV6, IsIPv4MappedToIPv6: false } address => Convert.ToHexString(address.GetAddressBytes(), 0, 8),
        IPAddress address => address.MapToIPv4().ToString(),
        null => ""
    };
}
