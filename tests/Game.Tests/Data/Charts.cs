using System.Globalization;
using System.Text.Json;
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game.Tests;

/// <summary>The design tables, as the service hands them out.</summary>
static class Charts
{
    static readonly JsonElement all = Read();

    public static List<Dictionary<string, string>> Rows(string chart) =>
        [.. all.GetProperty(chart).GetProperty("rows").EnumerateArray().Select(row =>
            row.EnumerateObject().ToDictionary(cell => cell.Name, cell => cell.Value.EnumerateObject().First().Value.ToString()))];

    /// <summary>Puts the shipped balance table into a world.</summary>
    public static void LoadBalance(RulesWorld world)
    {
        var rows = Rows("Data_New");
        world.Data.Info_Data = [.. rows.Select(_ => new GT_Data())];
        for (int i = 0; i < rows.Count; i++)
            world.Row(i + 2, [.. Enumerable.Range(0, 8).Select(column => float.Parse(rows[i].GetValueOrDefault($"Value_{column}", "0"), CultureInfo.InvariantCulture))]);
    }

    static JsonElement Read()
    {
        using var service = new EmbeddedService("", Content.Folder);
        service.Start();
        var answer = service.GetCharts();
        Assert.True(answer.Success, answer.ToString());
        return answer.Body.GetProperty("charts");
    }
}
