using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>As many zombies as a stage may ever hold.</summary>
public class CrowdTests : TheDead
{
    [Fact]
    public void A_hundred_on_the_hunt_leave_nothing_to_collect()
    {
        const int frames = 300;
        Arena.Floor(-20, 40);
        string[] kinds = ["Zombie_000_00", "Zombie_000_02", "Zombie_001_01"];
        for (int i = 0; i < 100; i++)
        {
            var zombie = Content.Template("templates/Prefab/Chr/" + kinds[i % kinds.Length])!.Copy(new Vector3(1 + i * 0.12f, 0, 0)).Get<UnitZombie>()!;
            zombie.MainStateChange(UNITACTION.idle, true, "idle01");
            zombie.bMove = true;
        }
        arena.Track.Capacity = 4 * frames;
        arena.Frames(2 * frames);
        int calm = 0;
        for (int i = 0; i < frames; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            arena.Frames(1);
            if (GC.GetAllocatedBytesForCurrentThread() == before) calm++;
        }
        // blows may cost something
        Assert.InRange(calm, frames * 9 / 10, frames);
    }

    [Theory]
    [InlineData("Zombie_000_02", "zombie_000_00 zombie_000_01 zombie_000_02 zombie_000_03")]
    [InlineData("Zombie_003", "zombie_003 zombie_003_01 zombie_003_02")]
    public void Neighbours_of_one_kind_differ_and_move_as_their_own_bodies_do(string kind, string looks)
    {
        Arena.Floor(-20, 40);
        var knot = Enumerable.Range(0, looks.Split(' ').Length).Select(i =>
            Content.Template("templates/Prefab/Chr/" + kind)!.Copy(new Vector3(5 + i * 0.2f, 0, 0)).Get<UnitZombie>()!).ToList();
        foreach (var zombie in knot) zombie.MainStateChange(UNITACTION.idle, true, "idle01");
        arena.Frames(2);
        var figures = knot.ConvertAll(zombie => zombie.Object.GetBelow<Figure>()!);
        Assert.Equal(looks, string.Join(' ', figures.Select(figure => figure.Body).Order()));
        foreach (var figure in figures)
        {
            var own = Content.Asset<FigureBody>("figures/" + figure.Body)!.Clips;
            Assert.Equal(own, figure.Get<FigureAnimator>()!.Clips);
            Assert.Equal(own.Where(clip => !clip.IsUpper), figure.Get<UnitAnimation>()!.AnimationList);
        }
    }

    [Theory]
    [InlineData(4)]
    [InlineData(10)]
    public void On_one_spot_each_is_seen_apart(int many)
    {
        const float Body = 0.2f, Row = 0.45f;
        Arena.Floor(-20, 40);
        var knot = Enumerable.Range(0, many).Select(_ => Standing("Zombie_000_00", 5)).ToList();
        arena.Seconds(4);
        Assert.All(knot, zombie => Assert.Equal(5, zombie.Tm.Position.X, 2));
        var seen = knot.ConvertAll(zombie => zombie.tm_Chr!.Position);
        for (int i = 0; i < many; i++)
            for (int j = 0; j < i; j++)
            {
                Vector3 way = seen[i] - seen[j];
                Assert.True(MathF.Abs(way.X) > Body || MathF.Abs(way.Z) > Row, string.Join(' ', seen.OrderBy(at => at.X)));
                if (way.Z > Row) Assert.True(Light(knot[i]) < Light(knot[j]));
            }
        // and there they stay
        arena.Seconds(1);
        Assert.All(knot.Zip(seen), pair => Assert.Equal(0, Vector3.Distance(pair.First.tm_Chr!.Position, pair.Second), 0.02f));
        static float Light(UnitZombie zombie) => zombie.Object.GetBelow<Figure>()!.Tint.G;
    }

    /// <summary>In her figure nobody could tell the two apart, or whose bar is whose.</summary>
    [Theory, InlineData(5), InlineData(5.15f), InlineData(4.8f)]
    public void One_who_comes_to_a_companion_is_seen_beside_her(float stands)
    {
        Arena.Floor(-20, 40);
        var friend = Arena.NewUnit<UnitNpc>(UNITTYPE.Npc, 5, 0);
        (friend.MoveType, friend.CtlType) = (DIR.None, CTLTYPE.None);
        var zombie = Standing("Zombie_000_00", stands);
        arena.Seconds(2);
        Assert.InRange(MathF.Abs(zombie.tm_Chr!.Position.X - zombie.Tm.Position.X), 0, 0.5f);
        Assert.True(MathF.Abs(zombie.tm_Chr.Position.X - friend.SeenAt.X) > 0.4f, $"seen at {zombie.tm_Chr.Position.X}");
    }

    /// <summary>Whoever doesn't strike; and none of them has moved for that.</summary>
    [Theory]
    [InlineData(4.8f)]
    [InlineData(5.1f)]
    [InlineData(5.3f)]
    public void A_giant_is_seen_whole_before_those_who_stand_where_he_does(float x)
    {
        Arena.Floor(-20, 40);
        var zombie = Standing("Zombie_000_00", x);
        arena.Seconds(1);
        float alone = Light();
        var giant = Range.NewZombie(5);
        (giant.bBoss, giant.Size) = (true, new(0.6f, 1.2f));
        arena.Seconds(3);
        Assert.Equal(x, zombie.Tm.Position.X, 2);
        Vector3 way = zombie.tm_Chr!.Position - giant.UnitPos;
        Assert.True(MathF.Abs(way.X) > 0.45f && way.Z > 0 && way.X * (x - 5) > 0, way.ToString());
        Assert.True(Light() < alone);

        float Light() => zombie.Object.GetBelow<Figure>()!.Tint.G;
    }

    /// <summary>On the side where he stands, no farther than a step, and in no wall.</summary>
    [Theory]
    [InlineData(0.3f, 9, 0.7f)]
    [InlineData(-0.3f, 9, -0.7f)]
    [InlineData(0.05f, 9, 0.55f)]
    [InlineData(1.5f, 9, 1.5f)]
    [InlineData(0.3f, 1, 0.496f)]
    public void A_boss_who_has_come_close_is_seen_beside_the_gunner(float away, float wall, float seen)
    {
        Arena.Floor(-20, 40);
        float his = arena.Place.X;
        Arena.Box(his + wall, 0, his + wall + 1, 2);
        var boss = Range.NewZombie(his + away);
        (boss.bBoss, boss.Size) = (true, new(0.6f, 1.2f));
        boss.MainStateChange(UNITACTION.idle, true, "");
        for (int i = 0; i < 90; i++)
        {
            // he would come closer
            boss.Tm.Position = new(his + away, 0, 0);
            boss.SetUnitPos(boss.Tm.Position);
            arena.Frames(1);
        }
        Assert.Equal(seen, boss.tm_Chr!.Position.X - his, 0.05f);
    }

    [Fact]
    public void Who_crawls_past_the_gunner_is_seen_before_his_feet()
    {
        Arena.Floor(-20, 40);
        var zombie = Standing("Zombie_005", 1.5f);
        zombie.bMove = true;
        int met = 0;
        for (int i = 0; i < 600; i++)
        {
            arena.Frames(1);
            Vector3 way = zombie.tm_Chr!.Position - arena.Place;
            if (MathF.Abs(way.X) > 0.15f) continue;
            met++;
            Assert.InRange(way.Z, -0.4f, -0.15f);
        }
        Assert.NotEqual(0, met);
    }

    /// <summary>Whatever the last blow does to it, and as it swells before it bursts.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(Info.GUNNUM_SMG)]
    [InlineData(ZombieFigure.ByHammer)]
    public void A_tall_one_is_as_tall_when_it_dies(int by)
    {
        Arena.Floor(-20, 40);
        UnitZombie plain = Standing("Zombie_002", 3), tall = Standing("Zombie_002", 5);
        float taller = Height(tall) / Height(plain), most = 0;
        Assert.InRange(taller, 1.1f, 1.2f);
        foreach (var zombie in new[] { plain, tall })
        {
            zombie.DamageKill();
            zombie.EndBy(by);
        }
        for (; plain.Object.On; arena.Frames(1))
        {
            most = MathF.Max(most, MathF.Abs(Height(plain) - 1));
            Assert.Equal(taller, Height(tall) / Height(plain), 0.01f);
        }
        Assert.InRange(most, 0.2f, 2);
        // and whoever it is next starts from its template
        arena.Frames(1);
        Assert.Equal((1f, 1f), (Height(plain), Height(tall)));
        static float Height(UnitZombie zombie) => zombie.tm_Chr!.LocalScale.Y;
    }

    static UnitZombie Standing(string kind, float x)
    {
        var zombie = Content.Template("templates/Prefab/Chr/" + kind)!.Copy(new Vector3(x, 0, 0)).Get<UnitZombie>()!;
        zombie.MainStateChange(UNITACTION.idle, true, "idle01");
        return zombie;
    }
}
