using System.Text.Json;
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game.Tests;

/// The design tables, as the service hands them out.
static class Charts
{
    static readonly JsonElement all = Read();

    public static List<Dictionary<string, string>> Rows(string chart) =>
        [.. all.GetProperty(chart).GetProperty("rows").EnumerateArray().Select(row =>
            row.EnumerateObject().ToDictionary(cell => cell.Name, cell => cell.Value.EnumerateObject().First().Value.ToString()))];

    static JsonElement Read()
    {
        string folder = Directory.CreateTempSubdirectory("charts").FullName;
        using var service = new EmbeddedService(folder, Content.Folder);
        service.Start();
        var answer = service.GetCharts();
        Assert.True(answer.Success, answer.ToString());
        return answer.Body.GetProperty("charts");
    }
}
