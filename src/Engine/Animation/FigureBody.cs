using System.Numerics;

namespace Nightward.Engine;

/// A body from content/figures, ready to be drawn and moved. All figures of one look share it.
public sealed class FigureBody : DataAsset
{
    internal readonly Skeleton Skeleton;
    readonly List<string> clipFiles;
    readonly Dictionary<string, BakedMotion> clips = [];
    bool baked;
    /// Degrees by which the body and the head turn towards the viewer when seen from the side.
    internal readonly float Open, HeadOpen;

    FigureBody(FigureRecipe recipe, Skeleton skeleton, SkinnedMesh mesh) =>
        (Skeleton, Mesh, clipFiles, Open, HeadOpen) = (skeleton, mesh, recipe.Clips, recipe.Open, recipe.HeadOpen);

    public SkinnedMesh Mesh { get; }

    /// The clips that this body can play, by name; later files go before earlier ones.
    internal Dictionary<string, BakedMotion> Clips
    {
        get
        {
            if (!baked) Bake();
            return clips;
        }
    }

    void Bake()
    {
        baked = true;
        var puppeteer = new Puppeteer(Skeleton);
        if (!puppeteer.IsBody) return;
        var motions = new Dictionary<string, Motion>();
        foreach (string file in clipFiles)
            if (Content.Asset<MotionFile>("clips/" + file) is { } found)
                foreach (var motion in found.All) motions[motion.Name] = motion;
        foreach (var (name, motion) in motions) clips[name] = new BakedMotion(motion, Skeleton, puppeteer);
    }

    /// The path starts with "figures/".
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
