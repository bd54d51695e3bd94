using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The shape of a stage, all that a theme needs to dress it.</summary>
public sealed class StagePlan
{
    public string Name = "";
    public StageSign Sign = new();

    /// <summary>Where units can go.</summary>
    public float Left = -10, Right = 100;

    public List<StageBox> Boxes = [];

    /// <summary>One for each box: the theme tells it what it is made of.</summary>
    public List<Surface> Surfaces = [];

    /// <summary>Boxes that the theme leaves alone: a prop is their look.</summary>
    public HashSet<StageBox> Bare = [];

    /// <summary>What the author has stood in front of the houses.</summary>
    public List<Model> Props = [];

    /// <summary>x, and y of the lower and upper end.</summary>
    public List<Vector3> Ladders = [];

    /// <summary>Left x, right x and y.</summary>
    public List<Vector3> Bars = [];

    /// <summary>Props that stand or hang before the houses' walls: left, bottom, right and top.</summary>
    public List<Vector4> Fronts = [];

    /// <summary>x, y, reach, and how high it hangs over its ground once the stage is dressed.</summary>
    public List<Vector4> Lamps = [];

    /// <summary>Left and right x of stretches without houses.</summary>
    public List<Vector2> Open = [];

    /// <summary>What lies in the dark.</summary>
    public List<Well_Black_Alpha> Dark = [];

    /// <summary>From the foot of a gate to the foot of a lever that opens it, with their key.</summary>
    public List<(Vector2 Gate, Vector2 Lever, int Key)> Cables = [];

    /// <summary>From a locked gate to its key.</summary>
    public List<(LifeObj Gate, Vector2 Key)> Trails = [];

    /// <summary>It is played in hell: the town burns from below.</summary>
    public bool Hell;

    /// <summary>Where each end begins, and the way in which it is entered: 1 to the right, -1 to the left.</summary>
    public List<(Vector2 At, int Way)> Ends = [];

    /// <summary>Of the far background.</summary>
    public Color MainColor = Color.White, FogColor = Color.White;

    /// <summary>One for each lamp: its shade, its halo and its pool all have it.</summary>
    public List<Color> LampColors = [];

    /// <summary>Theme and seed of the scenery; no theme leaves the boxes bare.</summary>
    public string Theme = "";
    public int Seed;

    /// <summary>How large the lighthouse stands on the heights behind, 0 for not at all.</summary>
    public float Tower;

    /// <summary>Where the moon stands over the sea, from the middle of the horizon.</summary>
    public Vector2 MoonAt = UsualMoon;

    public static readonly Vector2 UsualMoon = new(0.75f, 0.62f);

    /// <summary>Lights a picture of the stage in which nobody plays.</summary>
    public void Shine()
    {
        for (int i = 0; i < Lamps.Count; i++) Lights.Add(new(Lamps[i].X, Lamps[i].Y, -0.3f), LampColors[i], Lamps[i].Z * 0.38f, high: Lamps[i].W);
    }

    /// <summary>Blocks are numbered from 0 to this one.</summary>
    public int LastBlock => (int)(Right / MapCombineCheck.BlockSize) + 1;
}
