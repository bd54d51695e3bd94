using System.Numerics;

namespace Nightward.Engine;

/// <summary>A living body or a thing with moving parts: a skinned mesh from content/figures and its bones, which are scene objects below this one.
/// It looks along its +z.</summary>
public sealed class Figure : Renderer, INamesContent
{
    /// <summary>An eye's light is so many times as wide as the eye, and lies so far before it, clear of brows and nose.</summary>
    const float Halo = 4.5f, SmallHalo = 2.9f, Before = 0.08f, Shine = 0.36f, Flare = 1;

    /// <summary>An eye that flares up counts for so large, however small or narrow it is: the sign before a blow is the same on every face.</summary>
    const float Least = 0.027f;

    /// <summary>How much less a bag swings than a weapon on its hook.</summary>
    const float Strapped = 0.7f;
    const string Back = "Rig Spine2";

    static readonly int glow = Marks.Find("glow");
    static readonly Color fury = new(1, 0.34f, 0.08f);

    readonly Sway sway = new();
    /// <summary>Something hangs on it, and comes after its steps.</summary>
    bool carries;
    FigureBody? body;
    SceneObject[] bones = [];
    string name = "";

    /// <summary>Name of the file below content/figures. The bones exist as soon as it is set.</summary>
    [Authored]
    public string Body
    {
        get => name;
        set
        {
            name = value;
            body = name.Length == 0 ? null : Content.Asset<FigureBody>("figures/" + name, logsMissing: Object.Active);
            bones = body is null ? [] : FindBones(body.Skeleton);
            sway.IsGiant = IsGiant;
        }
    }

    /// <summary>Nothing of it shines any more: it is dead.</summary>
    public bool Dark;

    /// <summary>From 0 to 1: its eyes flare up, even in full light, as those of who is about to strike.</summary>
    public float Glare;

    /// <summary>From 0 to 1: how much of the place's haze lies between it and the viewer, as over who stands at the back of a crowd.</summary>
    public float Veil;

    /// <summary>From 0 to 1: how far it is charred, and so dark brown whatever it wears. Lamps still shape it.</summary>
    public float Charred;

    /// <summary>From 0 to 1: how much of it has crumbled away, from its head down.</summary>
    public float Crumbled;

    /// <summary>From 0 to 1: how much it keeps to its own few colours, without folds and whatever lamps stand around it, as those who come in crowds.</summary>
    public float Plain;

    /// <summary>The light line round it in a fight; whoever has one is seen whole before those who have none, for whom it is clear.</summary>
    public Color Outline = Color.Clear;

    /// <summary>The colour of a second line round it in a fight, for who is on the gunner's side: they keep living colours, nearly as strong as his.</summary>
    public Color Friend = Color.Clear;

    /// <summary>Its bones stay as they were built, so among widgets it needs no room for a pose.</summary>
    public bool Still { get; set; }

    /// <summary>None when the body is missing.</summary>
    public SkinnedMesh? Mesh => body?.Mesh;

    /// <summary>From its neck to the top of its hair or hat.</summary>
    public float Crown => body is { Skeleton.Head: >= 0 } ? (body.Mesh.Bounds.High.Y - body.Skeleton.Joints[body.Skeleton.Head].Y) * Object.Scale.Y : 0;

    /// <summary>Between its hips and its head, wherever a blow has thrown them.</summary>
    internal Vector3 Middle => body is { Skeleton: { Head: >= 0, Pelvis: >= 0 } skeleton } ? (bones[skeleton.Pelvis].Position + bones[skeleton.Head].Position) / 2 : Object.Position;

    /// <summary>Both hands hold on to something above, and the rest of it swings.</summary>
    internal bool Hangs { get; set; }

    /// <summary>It lies or crouches on the floor: whatever of its clothes and hair would be in there is spread out on it.</summary>
    internal bool IsLow { get; set; }

    /// <summary>What its body's file says of this colour; white for one that it hasn't.</summary>
    public Color ColorOf(string part) => body?.Colors.TryGetValue(part, out var color) == true ? color : Color.White;

    internal FigureBody? Shared => body;
    internal bool IsGiant => body is { IsGiant: true };
    internal SceneObject[] Bones => bones;

    public string? Unresolved() =>
        name.Length == 0 || body is not null
            ? Object.Get<FigureAnimator>()?.Unresolved()
            : $"no figure \"{name}\"{Content.HintAsset("figures/" + name)} can be read in content/figures";

    /// <summary>The bone of this name, also when it has been moved onto another figure.</summary>
    public SceneObject? Bone(string bone)
    {
        int i = body is null ? -1 : body.Skeleton.Find(bone);
        return i < 0 ? null : bones[i];
    }

    /// <summary>Where each bone takes the vertices that it holds, from the figure's own space at rest into the world. Wants room for Mesh.BoneCount.</summary>
    public void WriteMatrices(Span<Matrix4x4> into)
    {
        if (body is null) return;
        var binds = body.Mesh.InverseBinds;
        var wearer = Wearer();
        var sway = wearer.sway;
        var hook = sway.Rests ? null : Hook;
        var head = sway.Rests || Object.Parent is not { Name: "Rig Head" } bone ? null : bone;
        if (hook is not null || body.Skeleton.Loose.Length > 0) wearer.carries = true;
        for (int i = 0; i < bones.Length; i++)
            if (bones[i])
                into[i] = binds[i] * (hook is not null ? sway.Dangle(bones[i].Matrix, hook.Position, hook == Object ? Strapped : 0)
                    : head is not null ? sway.Doff(bones[i].Matrix, head.Position) : Seen(bones[i], sway));
        if (sway.Rests || hook is not null) return;
        foreach (var (i, above) in body.Skeleton.Loose)
            if (bones[i]) into[i] = binds[i] * sway.Flap(bones[i].Matrix, bones[i].Position, above);
    }

    /// <summary>Where it hangs on somebody's back, if it does: a weapon on its hook there, a bag on the back itself.</summary>
    SceneObject? Hook => Object.Parent is not { } hook || !hook ? null : hook.Name == Back ? Object : hook.Parent is { } chest && chest && chest.Name == Back ? hook : null;

    /// <summary>Where the eye sees a bone.</summary>
    static Matrix4x4 Seen(SceneObject bone, Sway sway) => sway.Rests ? bone.Matrix : sway.Bend(bone.Matrix, bone.Position);

    /// <summary>Where the eye sees what comes out of it, if it is a gun in somebody's hand.</summary>
    internal Matrix4x4 Seen(SceneObject fire) => Wearer().sway is { Rests: false } sway ? sway.Bend(fire.Matrix, Object.Position) : fire.Matrix;

    internal void Kick(float strength) => sway.Kick(-strength * Object.Forward.X);

    /// <summary>A giant's head, shoulders and belly are thrown along x, the faster the farther. Height: the part of the body's own at which it struck.</summary>
    public void Throw(float way, float height) => sway.Throw(way, height);

    internal void Quiver(float strength, float at) => sway.Quiver(strength, at);

    /// <summary>Before each picture of the world. Bodies in windows have no weight.</summary>
    internal void Follow()
    {
        if (body is null || Wearer() != this) return;
        float height = body.Mesh.Reach * Object.Scale.Y;
        int pelvis = IsGiant || carries ? body.Skeleton.Pelvis : -1;
        sway.Follow(Object.Position, Object.Forward.X, height, Hangs, pelvis < 0 ? 0 : bones[pelvis].Position.Y - Object.Position.Y);
    }

    /// <summary>Caps, bags and guns hang on the bones of a body, and move with it.</summary>
    internal Figure Wearer()
    {
        var found = this;
        for (var above = Object.Parent; above; above = above!.Parent)
            if (above!.Get<Figure>() is { } figure) found = figure;
        return found;
    }

    /// <summary>Eyes are small lights, the brighter the darker it is around them.</summary>
    internal override void AddQuads()
    {
        if (Dark || body is null || body.Mesh.Eyes.Length == 0) return;
        float night = MathF.Max(Painter.GloomAt(Object.Position), 1 - Lights.At(Object.Position).Length() * 0.6f);
        if (night <= 0 && Glare <= 0) return;
        var carrier = Wearer().sway;
        // a small face would be lost in the light of its own eyes
        float halo = IsGiant ? Halo : SmallHalo;
        foreach (var eye in body.Mesh.Eyes)
        {
            var bone = bones[eye.Bone];
            if (!bone) continue;
            var place = body.Mesh.InverseBinds[eye.Bone] * Seen(bone, carrier);
            // how far it looks at the viewer
            float seen = Math.Clamp(0.4f - Vector3.TransformNormal(Vector3.UnitZ, place).Z, 0, 1);
            var at = Vector3.Transform(eye.At, place) - new Vector3(0, 0, Before);
            float size = MathF.Max(eye.Radius, Least * Glare) * halo * Object.Scale.Y * (1 + 0.2f * Glare);
            var color = Color.Blend(eye.Color, fury, Glare).WithAlpha(MathF.Max(Shine * night, Flare * Glare) * seen * Tint.A);
            LooseQuads.Add(at, new(size, 0, 0), new(0, size, 0), glow, color, 1);
        }
    }

    /// <summary>A copied figure finds the copies of its bones; a new one makes them.</summary>
    SceneObject[] FindBones(Skeleton skeleton)
    {
        var found = new SceneObject[skeleton.Count];
        found[0] = Object;
        for (int i = 1; i < found.Length; i++)
        {
            var parent = found[skeleton.Parents[i]];
            found[i] = ChildOf(parent, skeleton.Names[i]) ?? new SceneObject(skeleton.Names[i], parent);
            found[i].SetLocal(skeleton.LocalPositions[i], skeleton.LocalTurns[i]);
        }
        return found;
    }

    static SceneObject? ChildOf(SceneObject parent, string name)
    {
        for (int i = 0; i < parent.ChildCount; i++)
            if (parent.Child(i).Name == name) return parent.Child(i);
        return null;
    }
}
