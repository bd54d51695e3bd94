using System.Diagnostics;
using System.Text.Json;

namespace Nightward.Play.Tests;

/// <summary>One run of the built program, from outside.</summary>
sealed record ProgramRun(int ExitCode, string Output, string Errors)
{
    /// <summary>Every line of the standard output has to be one.</summary>
    public List<JsonElement> States => [.. Output.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => JsonDocument.Parse(line).RootElement)];

    public static ProcessStartInfo With(params string[] options) =>
        new("dotnet", [typeof(Script).Assembly.Location, .. options]) { RedirectStandardOutput = true, RedirectStandardError = true };

    public static ProgramRun Of(ProcessStartInfo start)
    {
        using var game = Process.Start(start)!;
        var errors = game.StandardError.ReadToEndAsync();
        string output = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return new(game.ExitCode, output, errors.Result);
    }
}
