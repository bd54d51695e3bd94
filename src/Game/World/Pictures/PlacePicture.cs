using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A piece of a stage as the picture behind a window: its own scenery, lamps and weather, with nobody who plays.
/// It is built over several frames while the curtain hides it, and goes with its window.</summary>
public sealed class PlacePicture : Component
{
    /// <summary>Half as wide as what is built: the widest window shows less.</summary>
    const float Reach = 9;
    /// <summary>How far the curtain has gone while there is no place behind it.</summary>
    const float Thin = 0.9f;

    const string Layer = "Picture";

    static readonly string[] shapes =
        ["colors", "scenery", "open", "floor", "mass", "climb", "solid", "block", "ladder", "bar", "light", "prop", "thing", "mover", "fx", "water", "door", "platform", "push"];

    /// <summary>The scene of the stage, and the ground in the middle of the picture.</summary>
    public string Stage = "";
    public Vector2 At;

    /// <summary>What any window shows of it at least: half its height and width, and how much lies below the ground.</summary>
    public float High = 1.7f, Wide = 2.7f, Below = 0.6f;

    /// <summary>Where the moon stands over the sea, if its usual place is covered.</summary>
    public Vector2 MoonAt = StagePlan.UsualMoon;

    public Camera Cam = null!;
    /// <summary>Whoever stands in the picture.</summary>
    public SceneObject? go_Cast;
    /// <summary>Lies before it until it is there. At other times it only dims.</summary>
    public TweenAlpha? Curtain;

    StagePlan plan = new();
    SceneObject? place;

    /// <summary>At its best moment.</summary>
    public void Open(string stage)
    {
        (Stage, At) = (stage, StageSign.Of(stage).View);
        Object.Replay();
    }

    public override void Shown()
    {
        Cam.Object.On = false;
        if (go_Cast) go_Cast.On = false;
        // without a window nobody sees it
        if (!Window.IsOpen) return;
        if (Curtain) Curtain.Factor = 0;
        Screen.Changed += Frame;
        Run(IE_Build());
    }

    public override void Hidden()
    {
        Screen.Changed -= Frame;
        Lights.Gather -= Shine;
        // it may still be rising, and other windows hang theirs on it
        if (Curtain) (Curtain.Enabled, Curtain.Factor) = (false, Thin);
        if (!place) return;
        var models = new List<Model>();
        place.AllBelow(models);
        place.Destroy();
        (place, plan) = (null, new());
        // what was built for this picture alone
        foreach (var model in models)
            if (!Meshes.Exists(model.Mesh)) model.Data?.Release();
    }

    IEnumerator<Wait> IE_Build()
    {
        var root = BuildShapes();
        for (var parts = Scenery.DressByParts(plan, root.Get<MapCombineCheck>()!); parts.MoveNext();) yield return parts.Current;
        Show(root);
    }

    SceneObject BuildShapes()
    {
        using var building = World.Build();
        var stage = StageLoader.Build(Stage, File.ReadAllLines(Content.PathOf(StageLoader.FileOf(Stage))),
            line => shapes.Contains(line.Keyword) && line.Reaches(At.X - Reach, At.X + Reach));
        place = stage.Root;
        place.On = false;
        place.SetParent(Object);
        plan = stage.Plan;
        (plan.Left, plan.Right, plan.MoonAt) = (At.X - Reach, At.X + Reach, MoonAt);
        return place;
    }

    void Show(SceneObject root)
    {
        root.Keep(static c => c.GetType().Assembly == typeof(Component).Assembly);
        var renderers = new List<Renderer>();
        root.AllBelow(renderers);
        foreach (var renderer in renderers) renderer.Object.Layer = Layers.Number(Layer);
        Lights.Gather += Shine;
        Frame();
        root.On = Cam.Object.On = true;
        if (go_Cast) go_Cast.On = true;
        if (Curtain) Curtain.Play();
    }

    void Frame()
    {
        Cam.Size = Math.Max(High, Wide / Cam.Aspect);
        Cam.Object.Position = new(At.X, At.Y + Cam.Size - Below, -20);
    }

    void Shine() => plan.Shine();
}
