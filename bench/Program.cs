using Nightward.Bench;
using Nightward.Engine;
using Nightward.Game;
using Nightward.Play;

for (int round = 0; round < 2; round++)
{
    string folder = Directory.CreateTempSubdirectory("nightward").FullName;
    double t0 = CpuClock.Now;
    Session.Start(folder, seed: 5, fixedClock: true);
    var script = new Script(Path.Combine(AppContext.BaseDirectory, "to-the-menu.txt"));
    string scene = "";
    double longest = 0; long at = 0;
    while (!script.Done)
    {
        script.Advance();
        double f = CpuClock.Now;
        Loop.Frame(1 / 60f);
        f = CpuClock.Now - f;
        if (f > 0.05) Console.WriteLine($"  frame {Clock.Frame} in {Scenes.Current}: {f * 1000:0} ms");
        if (f > longest) (longest, at) = (f, Clock.Frame);
        if (Scenes.Current != scene)
        {
            scene = Scenes.Current;
            Console.WriteLine($"{scene} at {CpuClock.Now - t0:0.00} s of work, {Clock.RealTime:0.0} s of game, heap {GC.GetTotalMemory(false) >> 20} MB");
        }
    }
    int objects = 0, parts = 0;
    void Count(SceneObject o) { objects++; parts += o.Components.Count; for (int i = 0; i < o.ChildCount; i++) Count(o.Child(i)); }
    foreach (var r in World.Roots) Count(r);
    var pool = PoolManager.Instance.Object; int all = objects; objects = 0; Count(pool);
    Console.WriteLine($"menu at {CpuClock.Now - t0:0.00} s of work, {Clock.RealTime:0.0} s of game, heap {GC.GetTotalMemory(true) >> 20} MB, {all} objects, {objects} in pools, {parts} components");
    Session.End(fixedClock: true);
}
