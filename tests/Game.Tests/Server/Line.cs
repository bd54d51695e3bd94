using System.Reflection;
using System.Text.Json;
using Nightward.Service;

namespace Nightward.Game.Tests;

/// <summary>A service that can be made to fail: it keeps its store between two runs of the game, as a machine does.</summary>
public class Line : DispatchProxy
{
    IGameService inner = null!;

    /// <summary>Each operation that was asked for, and the columns of the writes.</summary>
    public List<(string Operation, object?[] Arguments)> Calls { get; } = [];

    /// <summary>The status code with which an operation fails instead of running; none lets it through.</summary>
    public Func<string, int?> Fails { get; set; } = _ => null;

    /// <summary>What such a failure asks the game to wait.</summary>
    public TimeSpan Wait { get; set; }

    /// <summary>The same by the columns of a write.</summary>
    public Func<string[], int?> Refuses { get; set; } = _ => null;

    /// <summary>Operations that run, but whose answer never arrives.</summary>
    public Func<string, bool> Loses { get; set; } = _ => false;

    /// <summary>The machine has no network.</summary>
    public bool Gone { get; set; }

    /// <summary>Documents that operations answer with instead of the store's.</summary>
    public Dictionary<string, string> Answers { get; } = [];

    public static (IGameService Service, Line Line) To(IGameService service)
    {
        var proxy = Create<IGameService, Line>();
        var line = (Line)(object)proxy;
        line.inner = service;
        return (proxy, line);
    }

    public IEnumerable<string[]> Updates(string table) =>
        Calls.Where(c => c.Operation == nameof(IGameService.UpdateRow) && (string)c.Arguments[0]! == table).Select(c => ((Columns)c.Arguments[2]!).Select(cell => cell.Name).ToArray());

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        if (method!.Name == nameof(IDisposable.Dispose)) return null;
        if (method.Name == "get_" + nameof(IGameService.Reachable)) return !Gone;
        if (method.ReturnType == typeof(ServiceResult))
        {
            Calls.Add((method.Name, arguments!));
            if (Fails(method.Name) is { } code) return new ServiceResult(false, code.ToString()) { Wait = Wait };
            if (arguments?.OfType<Columns>().FirstOrDefault() is { } columns && Refuses([.. columns.Select(cell => cell.Name)]) is { } refusal)
                return new ServiceResult(false, refusal.ToString());
            if (Loses(method.Name) && method.Invoke(inner, arguments) is not null) return new ServiceResult(false, "503");
            if (Answers.TryGetValue(method.Name, out string? body)) return new ServiceResult(true, "200", JsonElement.Parse(body));
        }
        return method.Invoke(inner, arguments);
    }
}
