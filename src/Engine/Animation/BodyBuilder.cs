using System.Numerics;

namespace Nightward.Engine;

/// <summary>Puts the shapes of a recipe together into one mesh.</summary>
sealed class BodyBuilder
{
    readonly FigureRecipe recipe;
    readonly Skeleton skeleton;
    readonly int[] otherSide;
    readonly float scale;
    readonly List<Vector3> positions = [], normals = [];
    readonly List<byte> colors = [], bones = [];
    readonly List<byte> weights = [];
    readonly List<ushort> triangles = [];
    readonly List<SkinnedMesh.Eye> eyes = [];
    FigureRecipe.Part part = null!;

    internal BodyBuilder(FigureRecipe recipe, Skeleton skeleton)
    {
        (this.recipe, this.skeleton, scale) = (recipe, skeleton, recipe.Size * 0.01f);
        otherSide = new int[skeleton.Count];
        for (int i = 0; i < otherSide.Length; i++)
        {
            int other = skeleton.Find(FigureRecipe.OtherSide(skeleton.Names[i]));
            otherSide[i] = other < 0 ? i : other;
        }
    }

    internal SkinnedMesh Build(string name)
    {
        foreach (var (shape, line) in Shapes())
        {
            if (recipe.Skull != (Vector3.One, 0, Quaternion.Identity)) Mould(shape);
            Add(shape, line);
            if (part.Name == "eyes" && shape.Paints[0].Color is { A: > 0.5f, R: > 0.1f }) eyes.Add(EyeOf(shape));
        }
        return new SkinnedMesh
        {
            Name = name,
            Positions = [.. positions],
            Normals = [.. normals],
            Colors = [.. colors],
            BoneIndices = [.. bones],
            BoneWeights = [.. weights],
            Triangles = [.. triangles],
            BoneNames = skeleton.Names,
            Eyes = [.. eyes],
            InverseBinds = [.. Enumerable.Range(0, skeleton.Count).Select(InverseBind)],
            Reach = positions.Count == 0 ? 0 : positions.Max(p => p.Length()),
        };
    }

    IEnumerable<(Shape, ContentLine)> Shapes()
    {
        foreach (var p in recipe.Parts)
        {
            part = p;
            var shapes = new List<(Shape Shape, ContentLine Line)>();
            foreach (var line in p.Shapes)
            {
                line.Rewind();
                bool both = line.Word == "both";
                string kind = both ? line.Text("shape") : line.Word;
                if (kind == "stain") Stain(shapes.ConvertAll(s => s.Shape), line, both);
                else
                {
                    var shape = Read(kind, line);
                    shapes.Add((shape, line));
                    if (both) shapes.Add((shape.Mirrored(otherSide), line));
                }
                line.End();
            }
            foreach (var shape in shapes) yield return shape;
        }
        foreach (var (body, bone, line) in recipe.Worn)
        {
            int holder = bone.Length == 0 ? 0 : recipe.Find(bone) + 1;
            if (holder == 0 && bone.Length > 0) throw line.Error(recipe.NoBone(bone));
            var own = FigureBody.MakeSkeleton(body);
            var hold = new int[own.Count];
            hold[0] = holder;
            // a hem of its own stays on the bone that it hangs on
            for (int i = 1; i < hold.Length; i++) hold[i] = holder > 0 ? holder : skeleton.Find(own.Names[i]) is >= 0 and var same ? same : hold[own.Parents[i]];
            var worn = new BodyBuilder(body, own);
            foreach (var (shape, from) in worn.Shapes())
            {
                part = worn.part;
                yield return (holder == 0 ? shape.Held(hold, Vector3.Zero, Quaternion.Identity)
                    : shape.Held(hold, skeleton.Joints[holder], skeleton.Turns[holder]), from);
            }
        }
    }

    /// <summary>Gives the head its own shape, and what is on it goes along: the bones stay, so that bodies whose heads differ move alike.</summary>
    void Mould(Shape shape)
    {
        const float Middle = 9;
        int head = skeleton.Find(Skeleton.FullName("Head"));
        if (head < 0) return;
        var (factors, taper, turn) = recipe.Skull;
        for (int i = 0; i < shape.Points.Count; i++)
        {
            var hold = shape.Holds[i];
            float share = (IsOn(hold.A) ? 1 - hold.ShareOfB : 0) + (IsOn(hold.B) ? hold.ShareOfB : 0);
            if (share == 0) continue;
            var from = shape.Points[i] - skeleton.Joints[head];
            float wide = 1 + taper * Math.Clamp(from.Y / (Middle * scale) - 1, -1, 1);
            shape.Points[i] += (Vector3.Transform(from * factors * new Vector3(wide, 1, wide), turn) - from) * share;
        }

        bool IsOn(int bone)
        {
            while (bone > 0 && bone != head) bone = skeleton.Parents[bone];
            return bone == head;
        }
    }

    static SkinnedMesh.Eye EyeOf(Shape shape)
    {
        Vector3 low = shape.Points.Aggregate(Vector3.Min), high = shape.Points.Aggregate(Vector3.Max);
        return new(shape.Holds[0].A, (low + high) / 2, (high.Y - low.Y) / 2, shape.Paints[0].Color);
    }

    Matrix4x4 InverseBind(int bone) =>
        Matrix4x4.CreateTranslation(-skeleton.Joints[bone]) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(skeleton.Turns[bone]));

    void Add(Shape shape, ContentLine line)
    {
        int first = positions.Count;
        if (first + shape.Points.Count > ushort.MaxValue) throw line.Error("the body has too many points");
        positions.AddRange(shape.Points);
        normals.AddRange(shape.Normals());
        for (int i = 0; i < shape.Points.Count; i++)
        {
            var ((color, stuff), hold) = (shape.Paints[i], shape.Holds[i]);
            colors.AddRange([Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A)]);
            bones.AddRange([(byte)hold.A, (byte)hold.B, Byte(stuff.Shine), Byte((stuff.Nature + 1) / 2)]);
            weights.Add(Byte(hold.ShareOfB));
        }
        foreach (int i in shape.Triangles) triangles.Add((ushort)(first + i));
    }

    static byte Byte(float v) => (byte)Math.Clamp(MathF.Round(v * 255), 0, 255);

    /// <summary>Dirt, wear, heat: colours what the part already has near a place, without a vertex more.</summary>
    void Stain(List<Shape> shapes, ContentLine line, bool both)
    {
        var paint = PaintOf(line, line.Text("colour"));
        var center = skeleton.Joints[BoneOf(line)] + line.Point("place") * scale;
        float x = line.Value("radius"), y = line.TryValue(out float up) ? up : x, z = line.TryValue(out float deep) ? deep : x;
        var radii = new Vector3(x, y, z) * scale;
        float strong = line.Value("strong", 0.8f);
        foreach (var shape in shapes)
        {
            shape.Stain(center, radii, paint, strong);
            if (both) shape.Stain(center with { X = -center.X }, radii, paint, strong);
        }
    }

    Shape Read(string kind, ContentLine line)
    {
        var paint = PaintOf(line, line.Text("colour"));
        int sides = (int)line.Value("sides", 8);
        var shape = kind switch
        {
            "limb" => ReadLimb(line, paint, sides),
            "tube" => ReadTube(line, paint, sides),
            "ball" => ReadBall(line, paint, sides),
            "box" => ReadBox(line, paint),
            _ => ReadSlab(line, paint),
        };
        return line.Value("flat", 0) > 0 ? shape.Split() : shape;
    }

    Paint PaintOf(ContentLine line, string name) => recipe.Colors.TryGetValue(name, out var color) ? new(color, recipe.Stuffs[name]) : throw line.Error($"no colour \"{name}\"{Spelling.Choices(name, recipe.Colors.Keys)}");

    int BoneOf(ContentLine line)
    {
        string written = line.Text("bone");
        if (written == ".") return 0;
        int found = recipe.Find(written);
        return found >= 0 ? found + 1 : throw line.Error(recipe.NoBone(written));
    }

    static bool Next(ContentLine line) => line.Skip("|");

    Shape ReadLimb(ContentLine line, Paint paint, int sides)
    {
        var (from, to) = (paint, line.Has("to") ? PaintOf(line, line.Text("to", "")) : paint);
        var stations = new List<(int Bone, float T, float Width, float Depth, Vector3 Offset)>();
        do
        {
            int bone = BoneOf(line);
            float t = line.Value("place on the bone"), width = line.Value("radius"), depth = width;
            var offset = Vector3.Zero;
            var more = new List<float>();
            while (line.TryValue(out float value)) more.Add(value);
            if (more.Count is 1 or 4) depth = more[0];
            if (more.Count is 3 or 4) offset = new(more[^3], more[^2], more[^1]);
            if (more.Count is 2 or > 4) throw line.Error("a ring is written: bone place radius [depth] [x y z]");
            stations.Add((bone, t, width * part.Width * scale, depth * part.Depth * scale, offset * scale));
        }
        while (Next(line));
        if (stations.Count < 2) throw line.Error("a limb needs two rings at least");

        var chain = stations.Select(s => s.Bone).Distinct().ToList();
        var starts = new float[chain.Count + 1];
        for (int i = 0; i < chain.Count; i++) starts[i + 1] = starts[i] + Vector3.Distance(skeleton.Joints[chain[i]], End(chain, i));
        var rings = stations.ConvertAll(s =>
        {
            int i = chain.IndexOf(s.Bone);
            return new Sculptor.Ring(Vector3.Lerp(skeleton.Joints[s.Bone], End(chain, i), s.T) + s.Offset,
                s.Width, s.Depth, starts[i] + s.T * (starts[i + 1] - starts[i]));
        });
        return Sculptor.Limb(rings, ring => HoldAt(chain, starts, ring), from, to, sides, line.Value("start", 0.4f), line.Value("end", 0.4f));
    }

    Vector3 End(List<int> chain, int i) => i + 1 < chain.Count ? skeleton.Joints[chain[i + 1]] : skeleton.Tips[chain[i]];

    /// <summary>Near a joint both bones hold the ring, so that the limb bends smoothly.</summary>
    static Shape.Hold HoldAt(List<int> chain, float[] starts, Sculptor.Ring ring)
    {
        int i = 0;
        while (i + 1 < chain.Count && ring.Along >= starts[i + 1]) i++;
        float soft = Math.Max((ring.Width + ring.Depth) / 2, 1e-4f);
        float since = ring.Along - starts[i], until = starts[i + 1] - ring.Along;
        if (i > 0 && since < soft && since <= until) return new() { A = chain[i], B = chain[i - 1], ShareOfB = 0.5f * (1 - since / soft) };
        if (i + 1 < chain.Count && until < soft) return new() { A = chain[i], B = chain[i + 1], ShareOfB = 0.5f * (1 - until / soft) };
        return new() { A = chain[i], B = chain[i] };
    }

    Shape ReadTube(ContentLine line, Paint paint, int sides)
    {
        var to = line.Has("to") ? PaintOf(line, line.Text("to", "")) : paint;
        int bone = BoneOf(line);
        var rings = new List<Sculptor.Ring>();
        do
        {
            var center = line.Point("place") * scale + skeleton.Joints[bone];
            float width = line.Value("radius"), depth = line.TryValue(out float d) ? d : width;
            rings.Add(new(center, width * part.Width * scale, depth * part.Depth * scale, 0));
        }
        while (Next(line));
        if (rings.Count < 2) throw line.Error("a tube needs two rings at least");
        var hold = new Shape.Hold { A = bone, B = bone };
        return Sculptor.Limb(rings, _ => hold, paint, to, sides, line.Value("start", 0.4f), line.Value("end", 0.4f));
    }

    Shape ReadBall(ContentLine line, Paint paint, int sides)
    {
        int bone = BoneOf(line);
        var center = line.Point("place") * scale + skeleton.Joints[bone];
        float x = line.Value("radius"), y = line.TryValue(out float up) ? up : x, z = line.TryValue(out float deep) ? deep : x;
        var radii = new Vector3(x * part.Width, y, z * part.Depth) * scale;
        var turn = Turn.Degrees(line.Point("turn", default));
        return Sculptor.Ball(center, radii, turn, new() { A = bone, B = bone }, paint, sides,
            line.Value("square", 1), line.Value("taper", 0), line.Value("bottom", -1), line.Value("top", 1), line.Value("open", 0) > 0);
    }

    Shape ReadBox(ContentLine line, Paint paint)
    {
        int bone = BoneOf(line);
        var center = line.Point("place") * scale + skeleton.Joints[bone];
        float width = line.Value("width") * part.Width, height = line.Value("height"), depth = line.Value("depth") * part.Depth, top = line.Value("taper", 1);
        float z = depth / 2 * scale, y = height / 2 * scale;
        float bevel = line.Value("bevel", MathF.Min(width, MathF.Min(height, depth)) * 0.15f) * scale;
        return Sculptor.Slab(center, [new(-z, -y), new(z, -y), new(z * top, y), new(-z * top, y)], width * scale, bevel,
            Turn.Degrees(line.Point("turn", default)), new() { A = bone, B = bone }, paint);
    }

    Shape ReadSlab(ContentLine line, Paint paint)
    {
        int bone = BoneOf(line);
        var center = line.Point("place") * scale + skeleton.Joints[bone];
        float width = line.Value("width") * part.Width * scale;
        var outline = new List<Vector2>();
        while (Next(line)) outline.Add(new Vector2(line.Value("z") * part.Depth, line.Value("y")) * scale);
        if (outline.Count < 3) throw line.Error("an outline needs three points at least");
        float bevel = line.Value("bevel", 0.25f) * scale;
        return Sculptor.Slab(center, [.. outline], width, MathF.Min(bevel, width * 0.4f),
            Turn.Degrees(line.Point("turn", default)), new() { A = bone, B = bone }, paint);
    }
}
