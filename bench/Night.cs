using Nightward.Engine;
using Nightward.Game;
using Nightward.Play;

namespace Nightward.Bench;

/// The whole game in a data folder of its own: a new player's first stage, played by the bot.
sealed class Night : IDisposable
{
    const float Frame = 1 / 60f, Longest = 600;
    const int Zombies = 100, Frames = 1200, Pictures = 60, Visits = 30;

    readonly string folder = Directory.CreateTempSubdirectory("nightward").FullName;
    readonly Action draw;

    Night()
    {
        // where the processor draws, its pixels must not count as loading
        Window.Open(160, 90, "Nightward", devices: false);
        draw = Loop.Draw!;
        Loop.Draw = null;
        if (!Session.Start(folder, seed: 5, fixedClock: true)) throw new InvalidOperationException("the folder is in use");
        var script = new Script(Path.Combine(AppContext.BaseDirectory, "to-the-menu.txt"));
        while (!script.Done)
        {
            script.Advance();
            Run();
        }
    }

    internal static IEnumerable<Budget> Measure()
    {
        using (var night = new Night())
        {
            yield return Budget.AtMost("loading a stage", 1, night.EnterStage(), "s");
            yield return Budget.AtLeast("headless play of the first stage against real time", 50, ClearStage(), "times");
        }
        using (var night = new Night())
        {
            night.EnterStage();
            foreach (var budget in MeasureCrowd()) yield return budget;
            foreach (var budget in night.MeasurePictures()) yield return budget;
            yield return Budget.AtMost("memory in play", 400, Environment.WorkingSet >> 20, "MB");
            yield return Budget.AtMost("loading the menu after a stage", 1, Median([.. Enumerable.Range(0, Visits).Select(_ => night.Revisit())]), "s");
            yield return Budget.AtMost($"memory after {Visits} more stages", 400, Environment.WorkingSet >> 20, "MB");
        }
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
        yield return Budget.AtMost("what it allocates", 0, Median(bytes), "bytes");
        Console.WriteLine($"Of {Frames} frames with {Zombies} zombies, {bytes.Count(b => b > 0)} allocated {bytes.Sum():0} bytes in all; the slowest took {times.Max() * 1000:0.0} ms.");
    }

    IEnumerable<Budget> MeasurePictures()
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
        yield return Budget.AtMost("what drawing allocates", 0, Median(bytes), "bytes");
    }

    static double Median(double[] values) => values.Order().ElementAt(values.Length / 2);

    static void Run()
    {
        Loop.Frame(Frame);
        if (Log.Errors > 0) throw new InvalidOperationException(Log.FirstError);
    }

    /// Seconds of work from the click to the first picture of play.
    double EnterStage()
    {
        var menu = Manager.Instance.sc_Menu!;
        menu.CurrentNum = 0;
        menu.OnGamePlay();
        double start = CpuClock.Now;
        for (float t = 0; !Manager.Instance.isGamePlay(); t += Frame)
        {
            if (t > Longest) throw new TimeoutException("the stage did not begin");
            Run();
        }
        draw();
        return CpuClock.Now - start;
    }

    /// Seconds of work from the stage to the first picture of the map, with all its windows.
    double Revisit()
    {
        double start = CpuClock.Now;
        Manager.Instance.btn_GoMenu();
        while (GameState.Mode != "Map") Run();
        draw();
        double seconds = CpuClock.Now - start;
        EnterStage();
        return seconds;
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

    public void Dispose()
    {
        Session.End();
        Window.Close();
        Directory.Delete(folder, true);
    }
}
