namespace Nightward.Game;

/// <summary>The order in which to visit some stops: each is put in where it makes the shortest detour.</summary>
static class BotTour
{
    const float NoWayBack = 1000;

    /// <summary>The stop to begin with. The costs are those from here to a stop, from one to
    /// another (none where nothing leads), and from a stop to the end.</summary>
    internal static int First(int count, Func<int, float> reach, Func<int, int, float?> between, Func<int, float> leave)
    {
        // one more stands for here at the beginning of a step, and for the end at its end
        float[,] cost = new float[count + 1, count + 1];
        for (int from = 0; from < count; from++)
        {
            (cost[count, from], cost[from, count]) = (reach(from), leave(from));
            for (int to = 0; to < count; to++) cost[from, to] = from == to ? 0 : between(from, to) ?? NoWayBack;
        }
        List<int> tour = [count, count];
        foreach (int stop in Enumerable.Range(0, count).OrderByDescending(i => cost[count, i]))
            tour.Insert(Enumerable.Range(1, tour.Count - 1).MinBy(i => Detour(tour[i - 1], stop, tour[i]) + i * 0.01f), stop);
        return tour[1];

        float Detour(int from, int by, int to) => cost[from, by] + cost[by, to] - cost[from, to];
    }
}
