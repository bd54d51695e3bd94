using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>A gunner among walls and floors made of boxes. Time passes in frames of one length; the move button is held as `Walk` says.</summary>
sealed class Arena : IDisposable
{
    public static readonly string[] Shows =
    [
        "idle01", "run01", "death01", "fall", "jump01", "land", "down01", "damage01", "dangle01", "climb_start01", "climb_ing01", "climb_ing02",
        "climb_up01", "climb_end01", "push01_move", "sit01_move", "sit01_idle", "sit_idle01", "climbfront_start", "climbfront_ing", "climbfront_up",
        "climbfront_dangle", "climbfront2_jump_l", "climbfront2_jump_r", "climbfront2_up", "climbfront2_move_l", "climbfront2_move_r"
    ];

    readonly float frame;
    readonly Steering steering;
    public UnitPlayer Gunner { get; private set; }
    public readonly Manager Manager;

    /// <summary>What the gunner's place was in each frame.</summary>
    public readonly List<Vector3> Track = [];

    public Arena(int framesPerSecond = 60, float y = 0)
    {
        frame = 1f / framesPerSecond;
        Loop.Reset();
        Storage.Close();
        Log.Clear();
        Rng.Seed(5);
        Content.AddTypes(typeof(Manager).Assembly);
        new SceneObject("data").Add<Data_Manager>();
        Manager = Manager.Instance;
        Manager.bGamePlay = true;
        steering = new SceneObject("steering").Add<Steering>();
        Gunner = NewUnit<UnitPlayer>(UNITTYPE.Player, 0, y);
        Take(Gunner);
    }

    /// <summary>Makes this one the gunner.</summary>
    public void Take(UnitPlayer gunner)
    {
        Gunner = steering.Gunner = Manager.sc_Player = gunner;
        gunner.Object.On = true;
        gunner.Init();
        gunner.SetDIr(DIR.Right);
    }

    public static T NewUnit<T>(UNITTYPE type, float x, float y) where T : UnitBase, new()
    {
        using var building = World.Build();
        var o = new SceneObject(type.ToString()) { LocalPosition = new(x, y, 0) };
        var unit = o.Add<T>();
        unit.Type = type;
        unit.Size = new(0.2f, 0.5f);
        unit.MoveSpeed_Run = new(1.4f, 1.4f);
        unit.MoveSpeed_Walk = 0.7f;
        unit.sc_ShowPlay = o.Add<ShowPlay>();
        unit.ShowConnect = new() { ConnectName = [.. Shows], ShowFile = [.. Shows.Select(_ => new Info_ShowInfo { Length = 0.5f })] };
        unit.Curve_Array = [new(new(0, 0), new(0.16f, 0.525f), new(0.32f, 0.7f), new(0.48f, 0.525f), new(0.64f, 0))];
        unit.tm_Ray = [.. new[] { -0.08f, 0, 0.08f }.Select(side => new SceneObject("ray", o) { LocalPosition = new(side, 0.28f, 0) })];
        return unit;
    }

    public DIR Walk { set => steering.Walk = value; }

    public Vector3 Place => Gunner.Object.Position;
    public UNITACTION State => Gunner.MainState;

    public static SceneObject Box(float left, float bottom, float right, float top, string tag = "BG_COLL", string layer = "BG", SceneObject? parent = null)
    {
        var o = new SceneObject("box", parent) { Layer = Layers.Number(layer), Tag = tag, Position = new((left + right) / 2, (bottom + top) / 2, 0) };
        o.Add<Box>().Size = new(right - left, top - bottom, 4);
        return o;
    }

    public static SceneObject Floor(float left, float right, float top = 0) => Box(left, top - 0.25f, right, top);

    public Arena Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            Loop.Frame(frame);
            Track.Add(Place);
        }
        return this;
    }

    public Arena Seconds(float seconds) => Frames((int)MathF.Round(seconds / frame));

    /// <summary>The seconds until something has happened.</summary>
    public float Until(Func<bool> happened, float most = 5)
    {
        int count = 0;
        while (!happened())
        {
            if (++count * frame > most) throw new TimeoutException($"nothing after {most} s: {State} at {Place}");
            Frames(1);
        }
        return count * frame;
    }

    public float Until(UNITACTION state) => Until(() => State == state);

    public void Dispose()
    {
        Loop.Reset();
        Storage.Close();
    }

    [Runs(Step = RunsAttribute.Controls)]
    sealed class Steering : Component
    {
        public UnitPlayer Gunner = null!;
        public DIR Walk;

        public override void Step()
        {
            if (Walk != DIR.None) Gunner.Move_Update(Walk);
            else if (Gunner.MainState is UNITACTION.run or UNITACTION.sit_move) Gunner.MoveStop();
        }
    }
}
