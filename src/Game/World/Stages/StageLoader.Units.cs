using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Stars, coins and all who come into the stage.</summary>
sealed partial class StageLoader
{
    readonly StagePools pools = new();

    /// <summary>The kinds of those who come by an ambush or a spawner, one for each of its places.</summary>
    internal readonly List<int> Called = [];

    void PutStar(StageLine line)
    {
        if (line.Flag("prize"))
        {
            // it lies nowhere: a show of the timing game gives it
            marks.Prize = PutAwake(line, "Star", 0, 0).Add<Star>();
            marks.Prize.Rare = marks.Prize.Hide = true;
            marks.Stars.Add((line, marks.Prize, default));
            return;
        }
        bool rare = line.Flag("rare");
        float x = line.X("a place"), y = line.Y();
        if (y % Info.FloorHeight == 0) y += 0.25f;
        var star = Copy<Star>(line, line.Take("look") ?? "Star", x, y);
        star.Rare = rare;
        Fill(line, star);
        if (star.Hide) throw line.Error("nobody can take a hidden star: the one of the timing game is \"star prize\"");
        marks.Stars.Add((line, star, new(x, y)));
    }

    /// <summary>Who carries a star has its mark: "star=normal" or "star=rare".</summary>
    void GiveStar(StageLine line, SceneObject carrier)
    {
        if (line.Take("star") is not { } kind) return;
        if (kind is not ("normal" or "rare")) throw line.Error($"\"{kind}\" is no kind of star: normal or rare");
        var star = carrier.Add<Star>();
        star.Hide = true;
        star.Rare = kind == "rare";
        // behind whatever flies there
        star.AttachOffset = new(0, 0.45f, 0.25f);
        Vector3 at = carrier.Position;
        marks.Stars.Add((line, star, new(at.X, at.Y)));
    }

    void Coin(StageLine line)
    {
        float x = line.X("a place"), y = line.Y(), step = line.Take("step", 0.4f);
        int count = line.Count();
        string look = line.Take("look") ?? "Coin";
        var rest = line.TakeRest();
        for (int i = 0; i < count; i++)
        {
            var coin = Copy<Money>(line, look, x + i * step, y + 0.25f);
            foreach (var (name, text) in rest) Authored.Set(coin, name, text, Find);
        }
    }

    void Zombie(StageLine line)
    {
        bool green = line.Flag("green");
        float x = line.X("a place"), y = line.Y();
        var o = Put(line, "ZombiePoint", x, y);
        var point = o.Add<ZombiePoint>();
        point.tm_SpawnPoint = Anchor(o, "tm_SpawnPoint", 0, 0);
        if (green) point.Type = ZombiePoint.TYPE.Green;
        GiveStar(line, o);
        Fill(line, point, ("kind", "ZombieNum"), ("show", "StartShow"));
        if (!o.Name.Contains("ZombiePoint", StringComparison.Ordinal)) o.Name += "_ZombiePoint";
        map.ZombieCount_Check(o);
        marks.OnGround.Add((line, "the zombie", new(x, y)));
        marks.Crowd.Add((new(x, y), false, 0));
        pools.Expect(line, point, x, o.Get<Star>() is not null);
    }

    void Spawner(StageLine line)
    {
        float x = line.X("a place"), y = line.Y();
        var o = PutAwake(line, "ZombieSpawnObj", x, y);
        var spawner = o.Add<ZombieSpawnObj>();
        spawner.sc_ShowPlay = o.Add<ShowPlay>();
        (spawner.tm_SpawnPoint, spawner.SpawnZombieNum) = Points(line, o, x, y);
        Fill(line, spawner, ("show", "info_Show"), ("delay", "SpawnDelay"));
        // one that answers only once hangs on a lever
        Crowd(spawner.tm_SpawnPoint, !spawner.Once, 0);
        map.sc_ZombieSpawnObj_List.Add(spawner);
        marks.Areas.Add((line, x - 1, x + 1, y));
    }

    void Group(StageLine line)
    {
        float left = line.X("its left end"), right = line.X("its right end"), y = line.Y(), x = (left + right) / 2;
        var o = PutAwake(line, "ZombieGroup", x, y);
        o.Add<ShowPlay>();
        var group = o.Add<ZombieGroup>();
        group.Area = new(left - x, right - x);
        marks.Areas.Add((line, left, right, y));
        Fill(line, group, ("show", "info_ShowInfo"));
    }

    void Unit(StageLine line)
    {
        float x = line.X("a place"), y = line.Y();
        var o = Put(line, "NpcPoint", x, y);
        var point = o.Add<NpcPoint>();
        point.tm_SpawnPoint = Anchor(o, "tm_SpawnPoint", 0, 0);
        GiveStar(line, o);
        Fill(line, point, ("num", "NpcNum"));
        pools.ExpectHuman(line, point.NpcNum, x);
        marks.OnGround.Add((line, "the unit", new(x, y)));
    }

    /// <summary>Zombies that wait in their shows until someone comes or a key turns on.</summary>
    void Ambush(StageLine line)
    {
        var (ready, box) = Area<Trigger_Ready>(line);
        Vector3 at = ready.Object.Position;
        ready.Coll_TriggerArea = box;
        (ready.tm_SpawnPoint, ready.SpawnZombieNum) = Points(line, ready.Object, at.X, at.Y);
        var wait = Show(line, "wait") ?? throw line.Error("ambush needs wait=, the show in which its zombies wait");
        var attack = Show(line, "attack") ?? throw line.Error("ambush needs attack=, the show with which they come");
        ready.SpawnZombie_StartShow = ready.tm_SpawnPoint.Select(_ => wait).ToArray();
        ready.SpawnZombie_PlaySpawn = ready.tm_SpawnPoint.Select(_ => attack).ToArray();
        ready.sc_ShowPlay = ready.Object.Add<ShowPlay>();
        ready.Type = Trigger_Ready.TYPE.Coll;
        if (line.Take("key") is { } key)
        {
            ready.Type = Trigger_Ready.TYPE.EventKey;
            ready.EventKey = Await(line, key);
        }
        Fill(line, ready, ("who", "UnitType"), ("show", "Obj_PlayShow"));
        Crowd(ready.tm_SpawnPoint, true, ready.EventKey?.EventKeyNum ?? 0);
    }

    void Crowd(SceneObject[] points, bool comes, int key) =>
        marks.Crowd.AddRange(points.Select(point => (new Vector2(point.Position.X, point.Position.Y), comes, key)));

    /// <summary>"28:5,31@1:0": places, each with the kind of zombie that comes there.</summary>
    (SceneObject[] Points, int[] Kinds) Points(StageLine line, SceneObject o, float x, float y)
    {
        var parts = (line.Take("points") ?? throw line.Error($"{line.Keyword} needs points=, such as 28:5,31@1:0")).Split(',');
        var points = new SceneObject[parts.Length];
        var kinds = new int[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            (Vector2 place, kinds[i]) = PlaceAndKind(line, parts[i], y);
            points[i] = Anchor(o, $"tm_SpawnPoint@{i}", place.X - x, place.Y - y);
            marks.OnGround.Add((line, "the zombie", place));
            pools.ExpectAnytime(line, kinds[i]);
        }
        Called.AddRange(kinds);
        return (points, kinds);
    }

    static (Vector2 Place, int Kind) PlaceAndKind(StageLine line, string text, float y)
    {
        int colon = text.IndexOf(':'), at = text.IndexOf('@');
        if (colon < 0 || !Num.Parse(text.AsSpan(colon + 1), out int kind)) throw line.Error($"\"{text}\" is no place with a kind such as 28:5");
        string place = text[..colon];
        return (new(line.ToNumber(at < 0 ? place : place[..at]), at < 0 ? y : line.ToHeight(place[at..])), kind);
    }
}
