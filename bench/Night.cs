using Nightward.Engine;
using Nightward.Game;
using static Nightward.Bench.Sitting;

namespace Nightward.Bench;

/// <summary>A long night of play: the first stage by the bot, a crowd, and then every stage of the map.</summary>
static class Night
{
    const int Zombies = 100, Frames = 1200, Pictures = 60, MapStages = 30;
    const string First = "NW2_Stage_0", Memory = "memory", Menu = "menu";

    internal static IEnumerable<Budget> Measure()
    {
        using (var game = new Sitting(160, 90))
        {
            game.EnterStage(First);
            yield return Budget.AtLeast("headless play of the first stage against real time", 50, ClearStage(), "times");
        }
        using (var game = new Sitting(160, 90))
        {
            game.EnterStage(First);
            foreach (var budget in MeasureCrowd()) yield return budget;
            foreach (var budget in MeasurePictures(game.Draw)) yield return budget;
        }
        var tour = Apart.Best(1, nameof(Tour)).ToDictionary();
        tour.Remove(Memory, out double memory);
        tour.Remove(Menu, out double menu);
        yield return Budget.AtMost($"most memory in {MapStages} stages in a row, with {Zombies} zombies each", 350, memory, "MB");
        yield return Budget.AtMost("loading the menu after a stage", 1, menu, "s");
        foreach (var budget in FirstUse.Measure(tour.MaxBy(stage => stage.Value).Key)) yield return budget;
    }

    /// <summary>In a window of the usual size. Also tells how many vertices each stage has.</summary>
    internal static void Tour()
    {
        using var game = new Sitting(1280, 720);
        var menus = new List<double>();
        long memory = 0;
        foreach (string stage in Enumerable.Range(0, MapStages).Select(n => $"NW2_Stage_{n}"))
        {
            game.EnterStage(stage);
            Apart.Tell(stage, Everything<Model>().Sum(model => model.Data?.Body.VertexCount ?? 0));
            Fill();
            for (int i = 0; i < Pictures; i++) Run();
            game.Draw();
            memory = Math.Max(memory, Environment.WorkingSet >> 20);
            menus.Add(game.LeaveStage());
        }
        Apart.Tell(Memory, memory);
        Apart.Tell(Menu, Median(menus));
    }

    /// <summary>Also what is hidden.</summary>
    static List<T> Everything<T>() where T : class
    {
        var found = new List<T>();
        foreach (var root in World.Roots) root.AllBelow(found);
        return found;
    }

    static IEnumerable<Budget> MeasureCrowd()
    {
        // these twenty seconds pass in half a one: what is saved comes into place as often in them as a player's
        Storage.Delay /= 40;
        var bot = new Bot();
        double[] times = new double[Frames], bytes = new double[Frames];
        var written = Everything<Label>().ToDictionary(label => label, label => label.Text);
        int texts = 0;
        // two rounds warm up: by then both guns have fired
        for (int i = -2 * Frames; i < Frames; i++)
        {
            Fill();
            bot.Play(Frame);
            double start = CpuClock.Now;
            long before = GC.GetAllocatedBytesForCurrentThread();
            Run();
            long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            double seconds = CpuClock.Now - start;
            int anew = NewTexts(written);
            if (i < 0) continue;
            (bytes[i], times[i]) = (allocated, seconds);
            texts += anew;
        }
        bot.Rest();
        yield return Budget.AtMost("a frame of game logic with 100 living zombies", 2, Median(times) * 1000, "ms");
        yield return Budget.AtMost($"what {Frames} of them allocate on the game's thread, against their new texts", texts, bytes.Sum(), "bytes");
        Console.WriteLine($"Of {Frames} frames with {Zombies} zombies, {bytes.Count(b => b > 0)} allocated {bytes.Sum():0} bytes in all; the slowest took {times.Max() * 1000:0.0} ms.");
    }

    /// <summary>The bytes of the strings that labels show now and didn't before.</summary>
    static int NewTexts(Dictionary<Label, string> written)
    {
        var changed = written.Keys.Where(label => label.Text != written[label]).ToList();
        foreach (var label in changed) written[label] = label.Text;
        return changed.Sum(label => (22 + 2 * label.Text.Length + 7) / 8 * 8);
    }

    /// <summary>At the same places with a new crowd each time, so that two versions of the game draw the same pictures, wherever their fights have led.</summary>
    static IEnumerable<Budget> MeasurePictures(Action draw)
    {
        const int Arrive = 100, Each = 15;
        using var loop = new BareLoop();
        List<double> ratios = [], bytes = [];
        foreach (float place in new[] { 2, 12, 25, 40 })
        {
            StageVisit.Stand(place, 0);
            foreach (var zombie in Manager.Instance.ZombieList.ToList()) zombie.Object.On = false;
            for (int i = -Arrive; i < Each; i++)
            {
                Fill();
                Run();
                long before = GC.GetAllocatedBytesForCurrentThread();
                draw();
                if (i < 0) continue;
                bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
                ratios.Add(loop.Painter() / loop.Bare());
            }
        }
        yield return Budget.AtMost("drawing that frame against a bare loop", 1, Median(ratios), "times");
        yield return Budget.AtMost($"what drawing {ratios.Count} of them allocates", 0, bytes.Sum(), "bytes");
    }

    /// <summary>Seconds of play for each second of work.</summary>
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

    /// <summary>As many zombies as there have to be all over two pictures' width before the gunner, who can't be killed. They all have noticed him.</summary>
    static void Fill()
    {
        var gunner = Manager.Instance.Gunner;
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
