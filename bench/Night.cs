using Nightward.Engine;
using Nightward.Game;
using static Nightward.Bench.Sitting;

namespace Nightward.Bench;

/// A long night of play: the first stage by the bot, a crowd, and then every stage of the map.
static class Night
{
    const int Zombies = 100, Frames = 1200, Pictures = 60, MapStages = 30;
    const string First = "NW2_Stage_0", Played = "NW2_Stage_7";

    internal static IEnumerable<Budget> Measure()
    {
        // where the processor draws, its pixels must not count as loading
        using (var game = new Sitting(160, 90))
        {
            game.EnterStage(First);
            yield return Budget.AtLeast("headless play of the first stage against real time", 50, ClearStage(), "times");
        }
        (string Stage, double Seconds) largest = ("", 0);
        using (var game = new Sitting(160, 90))
        {
            game.EnterStage(First);
            foreach (var budget in MeasureCrowd()) yield return budget;
            foreach (var budget in MeasurePictures(game.Draw)) yield return budget;
            yield return Budget.AtMost("memory in play", 400, Environment.WorkingSet >> 20, "MB");
            var menus = new List<double>();
            long memory = 0;
            foreach (string stage in Enumerable.Range(0, MapStages).Select(n => $"NW2_Stage_{n}"))
            {
                menus.Add(game.LeaveStage());
                if (game.EnterStage(stage) is var seconds && seconds > largest.Seconds) largest = (stage, seconds);
                memory = Math.Max(memory, Environment.WorkingSet >> 20);
            }
            yield return Budget.AtMost($"most memory in all {MapStages} stages, one after the other", 400, memory, "MB");
            yield return Budget.AtMost("loading the menu after a stage", 1, Median(menus), "s");
            yield return Budget.AtMost($"loading {largest.Stage}, the slowest of them", 0.32, largest.Seconds, "s");
        }
        foreach (var budget in FirstUse.Measure(largest.Stage, Played)) yield return budget;
    }

    static IEnumerable<Budget> MeasureCrowd()
    {
        var bot = new Bot();
        double[] times = new double[Frames], bytes = new double[Frames];
        // a first round warms up
        for (int i = -Frames; i < Frames; i++)
        {
            Fill();
            bot.Play(Frame);
            double start = CpuClock.Now;
            long before = GC.GetAllocatedBytesForCurrentThread();
            Run();
            if (i < 0) continue;
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
            times[i] = CpuClock.Now - start;
        }
        bot.Rest();
        yield return Budget.AtMost("a frame of game logic with 100 living zombies", 2, Median(times) * 1000, "ms");
        yield return Budget.AtMost("what it allocates", 0, bytes.Sum(), "bytes");
        Console.WriteLine($"Of {Frames} frames with {Zombies} zombies, {bytes.Count(b => b > 0)} allocated {bytes.Sum():0} bytes in all; the slowest took {times.Max() * 1000:0.0} ms.");
    }

    static IEnumerable<Budget> MeasurePictures(Action draw)
    {
        using var loop = new BareLoop();
        double[] ratios = new double[Pictures], bytes = new double[Pictures];
        for (int i = -Pictures; i < Pictures; i++)
        {
            Fill();
            Run();
            long before = GC.GetAllocatedBytesForCurrentThread();
            draw();
            if (i < 0) continue;
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
            ratios[i] = loop.Painter() / loop.Bare();
        }
        yield return Budget.AtMost("drawing that frame against a bare loop", 1, Median(ratios), "times");
        yield return Budget.AtMost("what drawing allocates", 0, bytes.Sum(), "bytes");
    }

    /// Seconds of play for each second of work.
    static double ClearStage()
    {
        var bot = new Bot();
        float played = 0;
        double start = CpuClock.Now;
        for (; Manager.Instance.GetMode() == EnumList.MENU.GamePlay; played += Frame)
        {
            if (played > Longest) throw new TimeoutException("the bot did not get to the end");
            bot.Play(Frame);
            Run();
        }
        bot.Rest();
        return played / (CpuClock.Now - start);
    }

    /// As many zombies as there have to be all over two pictures' width before the gunner, who can't be killed. They all have noticed him.
    static void Fill()
    {
        var gunner = Manager.Instance.sc_Player;
        gunner.SetNoDamage(true, float.MaxValue);
        for (int i = Manager.Instance.ZombieList.Count; i < Zombies; i++)
        {
            float x = gunner.Tm.Position.X + 1 + i * 7 % Zombies * 12f / Zombies;
            var zombie = PoolManager.Instance.Show_ObjectPool_Obj<UnitZombie>(Info.GetZombieName(i % 2), new(x, gunner.Tm.Position.Y, 0))!;
            zombie.MainStateChange(EnumList.UNITACTION.idle, true, "idle01");
            zombie.bMove = true;
        }
    }
}
