using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// The shape of a stage, all that a theme needs to dress it.
public sealed class StagePlan
{
    public string Name = "";
    public StageSign Sign = new();

    /// Where units can go.
    public float Left = -10, Right = 100;

    public List<StageBox> Boxes = [];

    /// Boxes that the theme leaves alone: a prop is their look.
    public HashSet<StageBox> Bare = [];

    /// What the author has stood in front of the houses.
    public List<Model> Props = [];

    /// x, and y of the lower and upper end.
    public List<Vector3> Ladders = [];

    /// Left x, right x and y.
    public List<Vector3> Bars = [];

    /// Props that stand or hang before the houses' walls: left, bottom, right and top.
    public List<Vector4> Fronts = [];

    /// x, y and reach.
    public List<Vector3> Lamps = [];

    /// Left and right x of stretches without houses.
    public List<Vector2> Open = [];

    /// What lies in the dark.
    public List<Well_Black_Alpha> Dark = [];

    /// From the foot of a gate to the foot of a lever that opens it, with their key.
    public List<(Vector2 Gate, Vector2 Lever, int Key)> Cables = [];

    /// It is played in hell: the town burns from below, and nobody explains anything.
    public bool Hell;

    /// Where each end begins, and the way in which it is entered: 1 to the right, -1 to the left.
    public List<(Vector2 At, int Way)> Ends = [];

    /// Of the far background.
    public Color MainColor = Color.White, FogColor = Color.White;

    /// Of lamps whose author names none.
    public Color LampColor = PixelLightPos.Sodium;

    /// Theme and seed of the scenery; no theme leaves the boxes bare.
    public string Theme = "";
    public int Seed;

    /// How large the lighthouse stands on the heights behind, 0 for not at all.
    public float Tower;

    /// Blocks are numbered from 0 to this one.
    public int LastBlock => (int)(Right / MapCombineCheck.BlockSize) + 1;
}
