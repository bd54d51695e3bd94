using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Nightward.Service;

/// <summary>The service at an address. Its token and last good charts are kept below the folder, apart from those of every other address.
/// Once it has given no answer, calls fail at once until the probe finds it again: a queue of them doesn't wait out each time-out.</summary>
public sealed class HttpService : ServiceClient
{
    const int LongestAnswer = 16 * 1024 * 1024;

    /// <summary>A server holds a question for chat events this long when there are none.</summary>
    public static readonly TimeSpan ChatWait = TimeSpan.FromSeconds(20);
    static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(5);

    readonly HttpClient http;
    readonly string tokenFile, chartsFile;
    readonly CancellationTokenSource closed = new();
    volatile bool started, reachable = true;
    long lastHeard;
    int probing, closing;

    public HttpService(Uri address, string folder)
    {
        // a redirection would carry the password to another address, and so would a proxy for a server on this machine
        var line = new SocketsHttpHandler
        {
            AllowAutoRedirect = false, UseProxy = !address.IsLoopback, UseCookies = false, AutomaticDecompression = DecompressionMethods.All
        };
        http = new HttpClient(line)
        {
            BaseAddress = new Uri(Root(address)), Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = LongestAnswer
        };
        tokenFile = Path.Combine(folder, NameOf(address), "token");
        chartsFile = Path.Combine(folder, NameOf(address), "charts");
    }

    /// <summary>The game's own content, for what a server of an earlier version doesn't have yet.</summary>
    public string? ContentFolder { get; init; }

    public TimeSpan CallTime { get; init; } = TimeSpan.FromSeconds(10);

    public TimeSpan ClosingTime { get; init; } = TimeSpan.FromSeconds(2);

    public TimeSpan ProbeEvery { get; init; } = TimeSpan.FromSeconds(1);

    public override bool Started => started;

    public override bool Reachable => reachable;

    public override bool IsRemote => true;

    private protected override string? KeptToken
    {
        get => File.Exists(tokenFile) && File.ReadAllText(tokenFile) is { Length: > 0 } token && token.All(char.IsAsciiLetterOrDigit) ? token : null;
        set => PrivateFile.Write(tokenFile, value ?? "");
    }

    /// <summary>A folder name that stands for this address and no other.</summary>
    public static string NameOf(Uri address) => string.Concat(address.Authority.Take(40).Select(c => char.IsAsciiLetterOrDigit(c) ? c : '_'))
        + "_" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Root(address))))[..16];

    public override ServiceResult Start()
    {
        ServiceResult status = GetStatus();
        started |= status.Success;
        return status;
    }

    public override void BeginClosing()
    {
        if (Interlocked.Exchange(ref closing, 1) == 0) closed.CancelAfter(ClosingTime);
    }

    /// <summary>An unchanged set isn't sent again, and the last good one stands in when the server fails.</summary>
    public override ServiceResult GetCharts()
    {
        ServiceResult kept = Guard(() => File.ReadAllText(chartsFile).Split('\n', 2) is [var tag, var text]
            ? ServiceResult.Of(200, JsonElement.Parse(text), tag) : ServiceResult.Of(404));
        ServiceResult answer = Call(Operation.Charts, new() { KnownTag = kept.Tag });
        if (answer.Success && !(answer.Body.TryGetProperty("charts", out JsonElement charts) && charts.ValueKind == JsonValueKind.Object))
            answer = ServiceResult.Failed(502, "The answer has no charts.");
        if (!answer.Success) return kept.Success && answer.StatusCode is not ("401" or "403") ? Complete(kept) : answer;
        Guard(() =>
        {
            PrivateFile.Write(chartsFile, $"{answer.Tag}\n{answer.Body.GetRawText()}");
            return answer;
        });
        return Complete(answer);
    }

    ServiceResult Complete(ServiceResult charts) => ContentFolder == null ? charts
        : Guard(() => ServiceResult.Of(200, Charts.Complete(charts.Body, Path.Combine(ContentFolder, "charts")), charts.Tag));

    public override ServiceResult JoinChat(string host, ushort port, string uuid)
    {
        ServiceResult joined = base.JoinChat(host, port, uuid);
        if (joined.Success && Inbox.Stay is { } stay) InBackground("chat", () => { while (FetchChat(stay)) { } });
        return joined;
    }

    public override void Dispose()
    {
        base.Dispose();
        closed.Cancel();
        http.Dispose();
    }

    private protected override ServiceResult Send(Operation operation, Request request, string? token)
    {
        if (Interlocked.Exchange(ref probing, 1) == 0) InBackground("probe", Probe);
        return reachable ? Exchange(operation, request, token) : ServiceResult.Failed(503, "The server is out of reach.");
    }

    void Probe()
    {
        while (!closed.Token.WaitHandle.WaitOne(ProbeEvery))
            if (!reachable || Environment.TickCount64 - Volatile.Read(ref lastHeard) > LongestSilence.TotalMilliseconds)
                reachable = Guard(() => Exchange(Operation.Status, new(), null)) is { Success: true } or { StatusCode: "429" };
    }

    ServiceResult Exchange(Operation operation, Request request, string? token)
    {
        using HttpRequestMessage message = Write(operation, request);
        if (token != null) message.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(closed.Token, request.Patience);
        limit.CancelAfter(operation == Operation.ChatEvents ? ChatWait + CallTime : CallTime);
        try
        {
            // `Send` would close a connection that a call has just given back when it is called off: the next call on it is lost, or waits for its time-out
            using HttpResponseMessage response = http.SendAsync(message, limit.Token).GetAwaiter().GetResult();
            Volatile.Write(ref lastHeard, Environment.TickCount64);
            // so says whatever stands in front of a server that is down
            if (response.StatusCode is HttpStatusCode.BadGateway or HttpStatusCode.GatewayTimeout) reachable = false;
            return Read(response);
        }
        catch (Exception lost) when (lost is HttpRequestException or IOException or OperationCanceledException or ObjectDisposedException)
        {
            if (!request.Patience.IsCancellationRequested) reachable = false;
            return ServiceResult.Failed(503, lost.Message);
        }
    }

    /// <summary>Values that have no place in the path go into the query of a GET, and into the body of all others.</summary>
    static HttpRequestMessage Write(Operation operation, Request request)
    {
        string path = operation.Path[1..];
        List<string> rest = [];
        foreach ((string name, string value) in request.Values)
            if (operation.Path.Contains($"{{{name}}}")) path = path.Replace($"{{{name}}}", Uri.EscapeDataString(value is "" or "." or ".." ? "-" : value));
            else rest.Add(name);
        var message = new HttpRequestMessage { Method = new HttpMethod(operation.Method) };
        if (operation.Method != "GET") message.Content = new ReadOnlyMemoryContent(request.Write(rest)) { Headers = { ContentType = new("application/json") } };
        else if (rest.Count > 0) path += "?" + string.Join('&', rest.Select(name => $"{name}={Uri.EscapeDataString(request[name])}"));
        message.RequestUri = new Uri(path, UriKind.Relative);
        if (EntityTagHeaderValue.TryParse(request.KnownTag, out EntityTagHeaderValue? tag)) message.Headers.IfNoneMatch.Add(tag);
        return message;
    }

    static ServiceResult Read(HttpResponseMessage response)
    {
        int status = (int)response.StatusCode;
        TimeSpan wait = response.Headers.RetryAfter?.Delta ?? default;
        try
        {
            using JsonDocument document = JsonDocument.Parse(response.Content.ReadAsStream());
            if (document.RootElement.ValueKind == JsonValueKind.Object)
                return ServiceResult.Of(status, document.RootElement.Clone(), response.Headers.ETag?.ToString() ?? "", wait);
        }
        catch (JsonException) { }
        // a success that is no document comes from somebody else, such as a hotel's login page
        return ServiceResult.Failed(response.IsSuccessStatusCode ? 502 : status, response.ReasonPhrase ?? "", wait: wait);
    }

    static string Root(Uri address) => address.GetLeftPart(UriPartial.Path).TrimEnd('/') + "/";

    static void InBackground(string name, ThreadStart work) => new Thread(work) { IsBackground = true, Name = name }.Start();
}
