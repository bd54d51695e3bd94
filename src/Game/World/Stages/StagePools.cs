using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Counts which zombies of a stage can be awake together, and keeps that many copies of those that the game's own pools don't hold.</summary>
sealed class StagePools
{
    const string Templates = "templates/Prefab/Chr/";
    const int Looks = 4;

    sealed class Need
    {
        internal required StageLine Line;
        internal required string Template;
        internal int Anytime;
        internal readonly Dictionary<int, int> InBlock = [];

        /// <summary>Five blocks are shown at a time.</summary>
        internal int Most => Anytime + (InBlock.Count == 0 ? 0 : InBlock.Keys.Max(b => Enumerable.Range(b, 5).Sum(i => InBlock.GetValueOrDefault(i))));
    }

    readonly Dictionary<string, Need> needs = [];

    /// <summary>A zombie that waits at x. Whoever carries a star comes from a pool of its own.</summary>
    internal void Expect(StageLine line, ZombiePoint point, float x, bool star)
    {
        if (point.Type == ZombiePoint.TYPE.Green) Add(line, Info.GetGreenName(point.ZombieNum), x, star);
        else Expect(line, point.ZombieNum, x, star);
        // he comes without it once it is taken, and in a mission
        if (star) Expect(line, point, x, false);
    }

    /// <summary>A human who waits at x.</summary>
    internal void ExpectHuman(StageLine line, int number, float x) => Add(line, $"Npc_{number:000}", x, false);

    /// <summary>One that comes when it is called, wherever the gunner is.</summary>
    internal void ExpectAnytime(StageLine line, int kind) => Expect(line, kind, null, false);

    void Expect(StageLine line, int kind, float? x, bool star)
    {
        // the first two kinds have several looks, one of which is drawn by lot
        if (kind is not (0 or 1)) Add(line, $"Zombie_{kind:000}", x, star);
        else if (star)
            for (int look = 0; look < Looks; look++) Add(line, $"Zombie_{kind:000}_{look:00}", x, true);
    }

    void Add(StageLine line, string template, float? x, bool star)
    {
        string name = star ? template + "_Star" : template;
        if (!needs.TryGetValue(name, out var need)) needs[name] = need = new() { Line = line, Template = template };
        if (x is not { } place) need.Anytime++;
        else
        {
            int block = MapCombineCheck.GetParentNum(new(place, 0, 0));
            need.InBlock[block] = need.InBlock.GetValueOrDefault(block) + 1;
        }
    }

    /// <summary>Known once the pools are filled.</summary>
    internal bool HoldsBoss { get; private set; }

    internal void Fill(SceneObject root, List<ContentError> mistakes)
    {
        if (needs.Count == 0) return;
        var holder = new SceneObject("PoolManager_Sub", root);
        var pools = holder.Add<PoolManager_Sub>();
        foreach (var (name, need) in needs)
        {
            if (!Content.Exists(Templates + need.Template + ".xml") || Content.Template(Templates + need.Template) is not { } template)
            {
                mistakes.Add(need.Line.Error($"no unit \"{need.Template}\"{(Content.Exists(Templates + need.Template + ".xml") ? Spelling.Broken : "")} can be read in content/{Templates}, whose README tells who is who"));
                continue;
            }
            HoldsBoss |= template.Get<UnitZombie>() is { } zombie && zombie.ZombieStrong.Contains(EnumList.ZOMBIETYPE.Boss);
            var pool = new ObjectPool();
            for (int i = need.Most; i > 0; i--)
            {
                var copy = template.CopyAsleep(holder);
                copy.Name = name;
                pool.Add(copy);
            }
            pools.PoolName.Add(name);
            pools.PoolObj.Add(pool);
        }
    }
}
