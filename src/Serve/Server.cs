using System.Data.Common;
using System.Runtime.InteropServices;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Nightward.Service;

namespace Nightward.Serve;

/// <summary>The service for many players: its operations at their paths, and an eye on the operator's sheets.</summary>
public sealed class Server : IAsyncDisposable
{
    /// <summary>The game's own sheets that an operator begins with.</summary>
    static readonly string[] FirstSheets = ["settings", "notices", "posts", "access", "rankings", "channels", "masked"];

    static readonly TimeSpan DiskToldEvery = TimeSpan.FromMinutes(10);

    readonly FileStream folderLock;
    readonly Backend backend;
    readonly WebApplication app;
    readonly ILogger log;
    readonly PeriodicTimer sheetTimer = new(TimeSpan.FromSeconds(1));
    long diskToldAt = long.MinValue / 2;

    /// <summary>The first address that it listens at.</summary>
    public Uri Address => new(app.Urls.First());

    Server(ServeOptions options, FileStream folderLock, Backend backend)
    {
        (this.folderLock, this.backend) = (folderLock, backend);
        // an empty builder: no file or variable of the machine opens another port or shows faults
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = options.Data });
        builder.WebHost.UseKestrelCore().UseUrls(options.Urls.Split(';'))
            .ConfigureKestrel(Limits.Set);
        options.Logging?.Invoke(builder.Logging);
        builder.Services.AddSingleton<SocketTransportFactory>().AddSingleton<IConnectionListenerFactory, Door>();
        builder.Services.AddSingleton(backend).AddRouting().AddAuthorization().AddRateLimiter(Limits.Set)
            .AddAuthenticationCore(schemes => schemes.AddScheme<BearerTokens>(BearerTokens.Scheme, null));

        app = builder.Build();
        log = app.Services.GetRequiredService<ILoggerFactory>().CreateLogger("Nightward");
        app.UseExceptionHandler(new ExceptionHandlerOptions
        {
            StatusCodeSelector = fault => fault is DbException or IOException ? 503 : 500,
            ExceptionHandler = context => context.Response.WriteAsJsonAsync(new { message = "The server has a fault." }),
            SuppressDiagnosticsCallback = context => IsToldOfDisk(context.Exception)
        });
        // believed only from this machine, where the TLS in front stands
        app.UseForwardedHeaders(new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor });
        app.UseRouting().UseAuthentication().UseRateLimiter().UseAuthorization();
        foreach (Operation operation in Operation.All)
        {
            IEndpointConventionBuilder path = app.MapMethods(operation.Path, [operation.Method], context => Answer(operation, context)).WithMetadata(operation);
            if (operation.Caller == Caller.Player) path.RequireAuthorization();
        }
    }

    /// <summary>Throws when it can't: a wrong sheet, a damaged store, a folder or an address that is in use.</summary>
    public static async Task<Server> Start(ServeOptions options)
    {
        LayOutSheets(options);
        var folderLock = new FileStream(Path.Combine(options.Data, "server.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        Server? server = null;
        try
        {
            server = new Server(options, folderLock, new Backend(new ServiceSetup(options.Data, options.Content)
            {
                OperatorFolder = options.Sheets,
                Clock = options.Clock,
                TestAccounts = options.Developer,
                Identities = options.Developer ? new StandInIdentities() : null
            }));
            await server.app.StartAsync();
            _ = server.WatchSheets();
            return server;
        }
        catch
        {
            await (server?.DisposeAsync() ?? folderLock.DisposeAsync());
            throw;
        }
    }

    public Task Stopped() => app.WaitForShutdownAsync();

    /// <summary>It does so by itself every second.</summary>
    public void TakeSheets() => backend.TakeSheets(
        path => log.LogInformation("Taken: {Sheet}", path), wrong => log.LogError("Refused, the last good one stays: {Wrong}", wrong));

    public async ValueTask DisposeAsync()
    {
        sheetTimer.Dispose();
        await app.StopAsync();
        await app.DisposeAsync();
        backend.Dispose();
        folderLock.Dispose();
    }

    static void LayOutSheets(ServeOptions options)
    {
        Directory.CreateDirectory(Path.Combine(options.Sheets, "charts"));
        foreach (string name in FirstSheets)
        {
            string first = Path.Combine(options.Content, "service", name + ".csv"), own = Path.Combine(options.Sheets, name + ".csv");
            if (File.Exists(first) && !File.Exists(own)) File.Copy(first, own);
        }
    }

    async Task WatchSheets()
    {
        while (await sheetTimer.WaitForNextTickAsync())
            try
            {
                TakeSheets();
            }
            catch (Exception fault)
            {
                log.LogError(fault, "The sheets can't be looked at.");
            }
    }

    async Task Answer(Operation operation, HttpContext context)
    {
        HttpResponse response = context.Response;
        if (await Read(context) is not { } request) return;
        using CancellationTokenSource? patience = operation == Operation.ChatEvents
            ? CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, app.Lifetime.ApplicationStopping) : null;
        patience?.CancelAfter(HttpService.ChatWait);
        request.Patience = patience?.Token ?? default;

        ServiceResult result = await backend.Answer(operation, request);
        if (result.Tag != "")
        {
            response.Headers.ETag = result.Tag;
            // what compresses in front marks the tag as weak
            if (context.Request.Headers.IfNoneMatch.ToString().Contains(result.Tag))
            {
                response.StatusCode = StatusCodes.Status304NotModified;
                return;
            }
        }
        byte[] body = JsonMarshal.GetRawUtf8Value(result.Body).ToArray();
        (response.StatusCode, response.ContentType, response.ContentLength) = (int.Parse(result.StatusCode), "application/json", body.Length);
        await response.Body.WriteAsync(body);
    }

    /// <summary>While the disk is full, each player's game asks again and again, and the log may lie on the same disk: one line has to do.</summary>
    bool IsToldOfDisk(Exception fault)
    {
        if (StoreFaults.Of(fault) == StoreFault.None) return false;
        long now = Environment.TickCount64, last = Interlocked.Read(ref diskToldAt);
        if (now - last >= DiskToldEvery.TotalMilliseconds && Interlocked.CompareExchange(ref diskToldAt, now, last) == last)
            log.LogError("Nothing can be stored, and the games try again until it can: {Fault}", fault.Message);
        return true;
    }

    /// <summary>None when the body is refused; the response then has its status.</summary>
    static async Task<Request?> Read(HttpContext context)
    {
        var request = new Request { Account = context.User.Identity?.Name ?? "" };
        try
        {
            if (context.Request.ContentLength > 0 || context.Request.Headers.TransferEncoding.Count > 0)
            {
                using JsonDocument body = await JsonDocument.ParseAsync(context.Request.Body, default, context.RequestAborted);
                request.Read(body.RootElement);
            }
        }
        catch (Exception wrong) when (wrong is JsonException or InvalidOperationException or FormatException or BadHttpRequestException)
        {
            context.Response.StatusCode = (wrong as BadHttpRequestException)?.StatusCode ?? StatusCodes.Status400BadRequest;
            return null;
        }
        if (HttpMethods.IsGet(context.Request.Method))
            foreach ((string name, var value) in context.Request.Query) request[name] = value.ToString();
        foreach ((string name, object? value) in context.Request.RouteValues) request[name] = (string)value!;
        return request;
    }
}
