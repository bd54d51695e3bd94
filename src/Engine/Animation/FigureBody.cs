using System.Numerics;

namespace Nightward.Engine;

/// <summary>A body from content/figures, ready to be drawn and moved. All figures of one look share it.</summary>
public sealed class FigureBody : DataAsset
{
    /// <summary>Whose clips others may share.</summary>
    static readonly List<WeakReference<FigureBody>> baking = [];

    internal readonly Skeleton Skeleton;
    readonly List<string> clipFiles;
    readonly Puppeteer puppeteer;
    Dictionary<string, Motion>? motions;
    Dictionary<string, BakedMotion>? baked;
    /// <summary>Degrees by which the body and the head turn towards the viewer when seen from the side.</summary>
    internal readonly float Open, HeadOpen;
    /// <summary>How many times as big as a person.</summary>
    internal readonly float Size;
    /// <summary>As bosses are: whatever depends on a body's weight asks here.</summary>
    internal bool IsGiant => Size > 2;

    /// <summary>What its file calls each of them.</summary>
    internal readonly Dictionary<string, Color> Colors;

    FigureBody(FigureRecipe recipe, Skeleton skeleton, SkinnedMesh mesh) =>
        (Skeleton, Mesh, puppeteer, clipFiles, Open, HeadOpen, Size, Colors) =
        (skeleton, mesh, new(skeleton, mesh), recipe.Clips, recipe.Open, recipe.HeadOpen, recipe.Size, recipe.Colors);

    public SkinnedMesh Mesh { get; }

    /// <summary>A file of its clips can't be read. Known with the clips.</summary>
    public bool LacksClips { get; private set; }

    /// <summary>What this body can play.</summary>
    public IEnumerable<Motion> Clips => Motions.Values;

    /// <summary>The same by name; later files go before earlier ones.</summary>
    internal Dictionary<string, Motion> Motions => motions ??= FindMotions();

    Dictionary<string, Motion> FindMotions()
    {
        var found = new Dictionary<string, Motion>();
        if (!puppeteer.IsBody) return found;
        foreach (string name in clipFiles)
            if (Content.Asset<MotionFile>("clips/" + name, logsMissing: !Content.IsChecked) is { } file)
                foreach (var motion in file.All) found[motion.Name] = motion;
            else LacksClips = true;
        return found;
    }

    /// <summary>All clips get their room with the first, so that none asks for memory in a fight.</summary>
    internal BakedMotion? Clip(string name) => (baked ??= Bake()).GetValueOrDefault(name);

    /// <summary>Gives the clips their room before somebody puts the body on.</summary>
    public void Prepare() => Clip("");

    internal void Slim() => baked = null;

    Dictionary<string, BakedMotion> Bake()
    {
        baking.RemoveAll(other => !other.TryGetTarget(out var body) || body.baked is null);
        foreach (var other in baking)
            if (other.TryGetTarget(out var body) && body.baked is { } shared && MovesAs(body)) return shared;
        baking.Add(new(this));
        return Motions.ToDictionary(clip => clip.Key, clip => new BakedMotion(clip.Value, Skeleton, puppeteer, IsGiant));
    }

    /// <summary>Only its outfit differs.</summary>
    bool MovesAs(FigureBody other) =>
        Skeleton.IsLike(other.Skeleton) && Motions.Count == other.Motions.Count && Motions.All(clip => other.Motions.GetValueOrDefault(clip.Key) == clip.Value);

    /// <summary>The path starts with "figures/".</summary>
    internal static FigureBody? Load(string path)
    {
        string name = path[(path.IndexOf('/') + 1)..];
        if (!Content.Exists(path + ".figure")) return null;
        var recipe = FigureRecipe.Read(name);
        var skeleton = MakeSkeleton(recipe);
        return new(recipe, skeleton, new BodyBuilder(recipe, skeleton).Build(name));
    }

    internal static Skeleton MakeSkeleton(FigureRecipe recipe)
    {
        int count = recipe.Bones.Count + 1;
        if (count > SkinnedMesh.MostBones) throw recipe.Bones[^1].Line.Error($"a body may have {SkinnedMesh.MostBones - 1} bones, not {count - 1}");
        float scale = recipe.Size * 0.01f;
        var names = new string[count];
        var parents = new int[count];
        var joints = new Vector3[count];
        var tips = new Vector3[count];
        var turns = new Quaternion[count];
        names[0] = "";
        parents[0] = -1;
        turns[0] = Quaternion.Identity;
        tips[0] = Vector3.UnitY * 0.1f;
        for (int i = 1; i < count; i++)
        {
            var bone = recipe.Bones[i - 1];
            names[i] = bone.Name;
            parents[i] = bone.Parent.Length == 0 ? 0 : recipe.Find(bone.Parent) + 1;
            joints[i] = bone.At * scale;
            turns[i] = Turn.Degrees(bone.Turn);
            int child = recipe.Bones.FindIndex(b => b.Parent == bone.Name);
            tips[i] = (bone.Tip ?? (child >= 0 ? recipe.Bones[child].At : bone.At + Vector3.UnitY * 5)) * scale;
        }
        return new Skeleton(names, parents, joints, tips, turns);
    }
}
