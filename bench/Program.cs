using Nightward.Bench;

if (args is [Apart.Word, .. var task])
{
    Apart.Run(task);
    return 0;
}

// The budgets that the game keeps to, measured one after the other. Ends with 1 when one is missed.
Budget[] budgets = args switch
{
    ["server"] => await ServerLoad.Measure(),
    ["game"] => [RayBenchmark.Measure(), .. Night.Measure()],
    ["line"] => await SlowLine.Measure(),
    _ => [RayBenchmark.Measure(), .. Night.Measure(), .. await SlowLine.Measure(), .. await ServerLoad.Measure()]
};
Console.WriteLine($"\n{"",-58}{"budget",12}{"measured",14}");
foreach (var b in budgets) Console.WriteLine($"{b.What,-58}{b.Limit,12}{b.Found,14}{(b.IsKept ? "" : "   MISSED")}");
return budgets.All(b => b.IsKept) ? 0 : 1;
