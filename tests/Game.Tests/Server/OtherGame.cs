using System.Collections.Concurrent;
using System.Diagnostics;
using System.Reflection;
using System.Text.Json;
using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>A game in a process of its own, since one holds no more than one. It runs all the time, and does the steps of `Online` that it is told.</summary>
sealed class OtherGame(string folder, Uri server) : IDisposable
{
    const string Done = "done ";

    readonly Process process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, folder, "on", server.ToString()])
    {
        RedirectStandardInput = true, RedirectStandardOutput = true
    })!;

    /// <summary>What the step returns, as text.</summary>
    public async Task<string> Do(Delegate step, params object[] arguments)
    {
        await process.StandardInput.WriteLineAsync(JsonSerializer.Serialize(arguments.Select(value => $"{value}").Prepend(step.Method.Name)));
        string answer = await process.StandardOutput.ReadLineAsync().WaitAsync(2 * Online.Patience) ?? "the game has ended";
        Assert.True(answer.StartsWith(Done, StringComparison.Ordinal), $"{Path.GetFileName(folder)}, {step.Method.Name}: {answer}");
        return answer[Done.Length..];
    }

    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    /// <summary>The other end, until nobody is left to tell it anything.</summary>
    public static void Obey(string folder, Uri server)
    {
        var orders = new ConcurrentQueue<string>();
        var listener = new Thread(() => { while (Console.ReadLine() is { } order) orders.Enqueue(order); }) { IsBackground = true };
        listener.Start();
        Online.Start(folder, server);
        for (; listener.IsAlive; Online.Frame())
            if (orders.TryDequeue(out string? order)) Console.WriteLine(Answer(JsonSerializer.Deserialize<string[]>(order)!).ReplaceLineEndings(" "));
    }

    static string Answer(string[] order)
    {
        MethodInfo step = typeof(Online).GetMethod(order[0])!;
        try
        {
            object? result = step.Invoke(null, [.. step.GetParameters().Zip(order[1..], (wanted, text) => Convert.ChangeType(text, wanted.ParameterType))]);
            return Log.FirstError ?? Done + result;
        }
        catch (TargetInvocationException failure) { return $"{failure.InnerException}"; }
    }
}
