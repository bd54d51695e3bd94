using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What passes close before the viewer, out of focus, at the lower edge of the picture: the upper one belongs to the display.
/// It sinks before whoever comes behind it, stays out of sight behind the keys, and is not there before a boss and in films.</summary>
[Runs(Late = RunsAttribute.Lights)]
public sealed class NearLayer : Component
{
    /// <summary>How far before the plane in focus it passes.</summary>
    const float Nearer = 4;

    /// <summary>How far from its own place the street is that it hides on its way through the picture.</summary>
    internal const float Sweep = 0.9f;

    /// <summary>Seconds to come up or sink; how high it may stand, which is below the edge of the floor; and how it stays behind when the picture rises.</summary>
    const float Rise = 0.5f, Most = 0.66f, Lag = 0.35f, MostLag = 0.2f, Follow = 3;

    const float Head = 0.5f, Shoulder = 0.2f;

    /// <summary>In the middle of that edge stand the keys: so far to both sides nothing of it is up, and all of it a little farther out.</summary>
    const float Keys = 0.5f, Out = 0.4f;

    sealed class Thing
    {
        internal required Model Model;
        internal float X, Shown;
        internal int Floors;
    }

    /// <summary>Takes the green out of leaves that hell has dried.</summary>
    internal Color Shade { get; set; } = Color.White;

    readonly List<Thing> things = [];
    Camera? camera;
    FightFocus? focus;
    float height = float.NaN;

    /// <summary>Where each passes, and from which floors it is seen.</summary>
    internal IEnumerable<(float X, int Floors)> Places => things.Select(t => (t.X, t.Floors));

    /// <summary>`floors` has a bit for each floor from which it may be seen.</summary>
    internal void Add(string mesh, float x, int floors)
    {
        var o = new SceneObject(mesh, Object) { On = false };
        var model = o.Add<Model>();
        model.Mesh = mesh;
        things.Add(new Thing { Model = model, X = x, Floors = floors });
    }

    public override void LateStep()
    {
        var game = Manager.Instance;
        if (!game.sc_Camera || !game.sc_Player) return;
        if (!camera) (camera, focus) = (game.StageCamera.tm_Camer.Get<Camera>(), game.StageCamera.tm_Camer.Get<FightFocus>());
        if (!camera || !focus) return;
        Vector3 eye = camera.Object.Position;
        if (float.IsNaN(height)) height = eye.Y;
        height += (eye.Y - height) * MathF.Min(Follow * Clock.Delta, 1);
        bool isFree = game.isGamePlay() && !focus.IsTaken;
        int floor = 1 << Math.Clamp(game.StageCamera.FloorNum, 0, 30);
        foreach (var thing in things) Pass(thing, eye, isFree && (thing.Floors & floor) != 0);
    }

    void Pass(Thing thing, Vector3 eye, bool isWanted)
    {
        var (model, mesh) = (thing.Model, thing.Model.Data!);
        float shrink = 1 - Nearer / camera!.EyeDistance, x = eye.X + (thing.X - eye.X) / shrink, half = camera.Size * camera.Aspect;
        bool isSeen = x + mesh.High.X > eye.X - half && x + mesh.Low.X < eye.X + half;
        // what is wanted stands there already when it comes into the picture
        if (!isSeen) thing.Shown = isWanted ? 1 : 0;
        model.Object.On = isSeen && (isWanted || thing.Shown > 0);
        if (!model.Object.On) return;
        float bottom = eye.Y - camera.Size, high = MathF.Min(mesh.High.Y, Most), aside = Math.Clamp((MathF.Abs(x - eye.X) / half - Keys) / Out, 0, 1);
        float wanted = isWanted && !HidesSomebody(x + mesh.Low.X, x + mesh.High.X, bottom, bottom + high) ? 1 : 0;
        thing.Shown += Math.Clamp(wanted - thing.Shown, -Clock.Delta / Rise, Clock.Delta / Rise);
        // it sinks out of the picture and never turns to glass
        float up = high * thing.Shown * aside;
        float y = bottom + up - mesh.High.Y + Math.Clamp((height - eye.Y) * Lag, -MostLag, MostLag) * thing.Shown;
        model.Object.Position = camera.Nearer(new(x, y, eye.Z + camera.Focus), Nearer);
        model.Object.LocalScale = new(shrink);
        model.Tint = Shade;
    }

    static bool HidesSomebody(float left, float right, float bottom, float top)
    {
        var game = Manager.Instance;
        if (Hides(game.Gunner.Tm.Position)) return true;
        for (int i = 0; i < game.GetZombieCount(); i++)
            if (game.GetZombie(i) is var zombie && zombie && zombie.Object.Active && Hides(zombie.Tm.Position)) return true;
        return false;

        bool Hides(Vector3 feet) => feet.X + Shoulder > left && feet.X - Shoulder < right && feet.Y + Head > bottom && feet.Y < top;
    }
}
