using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The two challenge scenes: one room, and what comes in each round.</summary>
sealed partial class StageLoader
{
    const string Zombies = "templates/Prefab/Chr/";

    Ingame_ChallengeSpawn? waves;
    Ingame_ChallengeNamed? named;
    StageLine? challenge;

    /// <summary>"waves 4 12 20 28 show=…": places where zombies come in turn.</summary>
    void Waves(StageLine line)
    {
        (marks.IsChallenge, challenge) = (true, line);
        var o = PutAwake(line, "Ingame_ChallengeSpawn", 0, 0);
        waves = o.Add<Ingame_ChallengeSpawn>();
        waves.sc_PoolManger_Sub = new SceneObject("PoolManager_Sub", Root).Add<PoolManager_Sub>();
        var points = new List<SceneObject>();
        while (line.More)
        {
            float x = line.X("a place");
            points.Add(Anchor(o, $"SpawnPoint@{points.Count}", x, 0));
            marks.OnGround.Add((line, "the zombie", new(x, 0)));
        }
        if (points.Count == 0) throw line.Error("waves needs places where zombies come");
        waves.SpawnPoint = [.. points];
        Fill(line, waves, ("show", "Show_SpawnStart"), ("delay", "SpawnDelay"), ("most", "SpawnMax"));
    }

    void NamedEnemies(StageLine line)
    {
        (marks.IsChallenge, challenge) = (true, line);
        var o = PutAwake(line, "Ingame_ChallengeNamed", 0, 0);
        named = o.Add<Ingame_ChallengeNamed>();
        named.tm_EnemyRoot = o;
        Fill(line, named, ("show", "show_Start"));
    }

    /// <summary>"round kinds=5,0,7" of waves, "round points=16:12" of named enemies.</summary>
    void Round(StageLine line)
    {
        if (line.Take("kinds") is { } kinds)
        {
            if (!waves) throw line.Error("kinds= needs a line \"waves\" before it");
            waves.Spawn_ZombieNum.Add(new() { SpawnNum = (int[])Values.Parse(typeof(int[]), kinds) });
            if (waves.Spawn_ZombieNum[^1].SpawnNum.Length == 0) throw line.Error("the round has no kinds");
            foreach (int kind in waves.Spawn_ZombieNum[^1].SpawnNum) Template(line, kind);
            return;
        }
        if (!named) throw line.Error("a round needs kinds= after \"waves\", or points= after \"named\"");
        var group = new SceneObject($"go_EnemyArray@{named.go_EnemyArray.Length}", named.Object) { On = false };
        foreach (string part in (line.Take("points") ?? throw line.Error("the round needs points=, such as 16:12")).Split(','))
        {
            var (place, kind) = PlaceAndKind(line, part, 0);
            Template(line, kind).Copy(new Vector3(place, 0), group).On = false;
            marks.OnGround.Add((line, "the zombie", place));
        }
        named.go_EnemyArray = [.. named.go_EnemyArray, group];
    }

    /// <summary>Whichever round the player chooses, somebody has to come.</summary>
    void CheckRounds()
    {
        if (challenge is null) return;
        int written = waves ? waves.Spawn_ZombieNum.Count : named!.go_EnemyArray.Length;
        int offered = File.ReadLines(Content.PathOf("charts/Quest_Challenge.csv")).Count(row => row.Length > 0) - 1;
        if (written < offered) Mistakes.Add(challenge.Error($"the quests offer {offered} rounds, here are {written}"));
    }

    static SceneObject Template(StageLine line, int kind)
    {
        string path = Zombies + (kind > 1 ? $"Zombie_{kind:000}" : $"Zombie_{kind:000}_00");
        return Content.Exists(path + ".xml") && Content.Template(path) is { } template ? template : throw line.Error($"no zombie of kind {kind}{(Content.Exists(path + ".xml") ? Spelling.Broken : "")}");
    }
}
