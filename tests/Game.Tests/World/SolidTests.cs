using System.Globalization;
using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Whatever a player tries, the gunner doesn't get into or through what is solid: not into a closed
/// gate, nor into what he ducks under, nor into a floor that a lift passes.</summary>
public sealed class SolidTests : IDisposable
{
    const int Rate = 60, RandomTricks = 6;

    /// <summary>Steps of keys and seconds: R runs there and B back, J jumps, U climbs, F fires, L is the
    /// companion's ladder where he stands, T throws him there, P is a bag held open.</summary>
    static readonly string[] tricks =
    [
        "L U1 FR.8 UF.5 R1", "L UF.6 RJ1.5", "L U.3 F.1 R1", "L U1.5 RJ.5 R1", "L U.4 PF.5 R1", "L U1 FR.8 U.2 PUF.3 R1",
        "J.05 R1", "T R1", "J.1 T R1", "L U.6 T R1", "R.3 J.4 R1", "R.4 J.4 R1", "R.5 J.4 R1", "R.6 RJ.4 R1", "R.6 T R1", "R1 B.2 J.3 R1", "3 T 2", "R.3 9"
    ];

    static readonly string[] keys = ["R", "R", "RJ", "U", "UF", "F", "FR", "B", "BJ", "J", "JU", "UR", "L", "T", "PR", "PUF", ""];

    readonly Arena arena;
    readonly List<StageBox> solids = [];
    Trigger_climb? ladder;

    public SolidTests()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        ShowFile.Install();
        arena = Range.New(-400, -390);
        arena.Gunner.Object.Destroy();
        arena.Take(Content.Template("templates/Gunner")!.Copy(Vector3.Zero).Get<UnitPlayer>()!);
        arena.Gunner.CtlType = CTLTYPE.None;
    }

    public void Dispose() => arena.Dispose();

    public static TheoryData<string> Stages => new(Game.Stages.Names);

    [Theory, MemberData(nameof(Stages))]
    public void No_trick_leads_into_gates_low_blocks_and_floors(string stage)
    {
        var places = Build(stage);
        var random = new Random(7);
        var tried = tricks.Concat(Enumerable.Range(0, RandomTricks).Select(_ => string.Join(' ', Enumerable.Range(0, 10).Select(_ => Any(random))))).ToList();
        var wrong = new List<string>();
        foreach (var (place, toward) in places)
            foreach (string trick in tried)
                if (Try(trick, place, toward) is { } how) wrong.Add($"{toward} from {place.X:0.0} {place.Y:0.0} with \"{trick}\": {how}");
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    static string Any(Random random) => string.Create(CultureInfo.InvariantCulture, $"{keys[random.Next(keys.Length)]}{random.Next(1, 12) * 0.05f:0.00}");

    /// <summary>The stage with its gates closed and nobody in it. Returns where to begin, and the way.</summary>
    List<(Vector3 Place, DIR Toward)> Build(string stage)
    {
        StageLoader built;
        using (World.Build())
        {
            built = StageLoader.Build(stage);
            built.Root.Keep(c => c.GetType().Assembly == typeof(Component).Assembly || c is Trigger_climb or PlatformWay or Trigger_Link);
        }
        arena.Manager.StageWidth = [built.Plan.Left, built.Plan.Right];
        solids.AddRange(built.Plan.Boxes);
        solids.AddRange(built.marks.Gates.Select(gate => gate.Box));

        var places = new List<(Vector3, DIR)>();
        foreach (var box in built.marks.Locks.Select(gate => gate.Box).Concat(built.Plan.Boxes.Where(IsDuckedUnder))) Beside(box, 0.3f);
        foreach (var (low, _) in built.marks.Platforms) Beside(low, -0.05f);
        return places;

        void Beside(StageBox box, float far)
        {
            float height = MathF.Max(box.Bottom, box.Top - 1) + 0.2f;
            foreach (var (x, toward) in new[] { (box.Left - far, DIR.Right), (box.Right + far, DIR.Left) })
                if (Rays.Cast(new(x, height, 0), -Vector3.UnitY, 1, Info.CollType_Bg, out var ground)) places.Add((ground.Point, toward));
        }
    }

    static bool IsDuckedUnder(StageBox box) => box.What == StageBox.Kind.Obstacle && box.Bottom - Info.GetFloorNum(box.Bottom) * Info.FloorHeight > 0.2f;

    string? Try(string trick, Vector3 place, DIR toward)
    {
        Stand(place, toward);
        foreach (string step in trick.Split(' '))
        {
            string held = step.TrimEnd([.. "0123456789."]);
            float seconds = held == "T" ? 1 : float.Parse("0" + step[held.Length..], CultureInfo.InvariantCulture);
            Press(held, toward);
            for (int i = 0; i < seconds * Rate; i++)
            {
                Hold(held, toward);
                arena.Frames(1);
                if (arena.State != UNITACTION.climb_end && solids.FirstOrDefault(HoldsHim) is { Right: > 0 } solid) return $"{arena.State} at {arena.Place} in {solid} during {step}";
            }
        }
        return null;
    }

    /// <summary>As low as he gets by ducking.</summary>
    bool HoldsHim(StageBox box)
    {
        float x = arena.Place.X, y = arena.Place.Y + 0.175f;
        return x > box.Left && x < box.Right && y > box.Bottom && y < box.Top;
    }

    void Stand(Vector3 place, DIR toward)
    {
        if (ladder) ladder!.Object.Destroy();
        ladder = null;
        Clock.Scale = 1;
        arena.Walk = DIR.None;
        var gunner = arena.Gunner;
        gunner.MainStateChange(UNITACTION.idle, true, "");
        gunner.Init();
        gunner.SetUnitPos(place);
        gunner.Object.Position = place;
        gunner.SetDIr(toward);
        arena.Frames(2);
    }

    void Press(string held, DIR toward)
    {
        var (gunner, manager, place) = (arena.Gunner, arena.Manager, arena.Place);
        Clock.Scale = held.Contains('P') ? 0 : 1;
        if (held == "L" && !ladder) ladder = FrontWallTests.Wall(Trigger_climb.TYPE.ClimbFront1, place.X, 0.19f, place.Y, place.Y + 1.6f);
        if (held == "T")
        {
            gunner.SetNoDamage(false, 0);
            gunner.OnDamageFly(place.X + (toward == DIR.Right ? -1 : 1), 1.6f, 0.5f, false);
        }
        if (!held.Contains('J')) return;
        manager.MoveJoystickDir = held.Contains('R') ? toward : gunner.Dir;
        manager.btn_Jump();
    }

    void Hold(string held, DIR toward)
    {
        if (held.Contains('U'))
        {
            arena.Gunner.ClimbFromFloor();
            arena.Manager.Climb_Up();
        }
        if (held.Contains('F')) arena.Manager.btn_GunAttack(DIR.None, 0);
        arena.Walk = held.Contains('R') ? toward : !held.Contains('B') ? DIR.None : toward == DIR.Right ? DIR.Left : DIR.Right;
    }
}
