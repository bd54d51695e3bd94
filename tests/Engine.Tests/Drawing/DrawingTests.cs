using System.Numerics;

namespace Nightward.Engine.Tests;

/// <summary>What is drawn, without a window.</summary>
public sealed class DrawingTests : EngineTest
{
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(12, 1.5f, 0)]
    [InlineData(12, 1.5f, 25)]
    public void A_camera_finds_points_where_it_draws_them(float distance, float height, float turn)
    {
        var camera = new SceneObject("camera") { Position = new(3, 1, -20), Rotation = Turn.Degrees(turn / 2, turn, 0) }.Add<Camera>();
        (camera.EyeDistance, camera.EyeHeight) = (distance, height);
        var projection = camera.Projection(camera.Aspect);
        foreach (var at in new Vector3[] { new(0.5f, 0.5f, 20), new(0, 1, 24), new(0.9f, 0.2f, 16), new(0.3f, 0.1f, 35) })
        {
            Vector3 world = camera.FromViewport(at), back = camera.ToViewport(world);
            Assert.True(Vector3.Distance(at, back) < 1e-3f, $"{at} comes back as {back}");
            Vector4 drawn = Vector4.Transform(world, projection);
            Assert.Equal(at.X, drawn.X / drawn.W / 2 + 0.5f, 3);
            Assert.Equal(at.Y, drawn.Y / drawn.W / 2 + 0.5f, 3);
            Assert.InRange(drawn.Z / drawn.W, -1, 1);
        }
        // what is in focus stands where a camera without a lens shows it
        Assert.Equal(1 / (2 * camera.Size), camera.ToViewport(camera.Object.Position + Vector3.Transform(new(0, 1, camera.Focus), camera.Object.Rotation)).Y - 0.5f, 4);
    }

    [Fact]
    public void Scenery_keeps_every_triangle_that_can_be_seen_and_puts_the_nearest_first()
    {
        var mesh = new MeshData("wall");
        float[] depths = [3, -0.25f, 700, 0, -12, 0.001f, 3.0001f, -0.26f];
        foreach (float z in depths) new MeshBuilder(mesh).Flat(new(0, 0, z), new(1, 0, z), new(1, 1, z), new(0, 1, z), -Vector3.UnitZ);
        foreach (float z in depths) new MeshBuilder(mesh).Flat(new(0, 0, z), new(2, 0, z), new(2, 2, z), new(0, 2, z), Vector3.UnitZ);
        var body = mesh.Close(scenery: true).Body;
        Assert.Equal(4 * depths.Length, body.VertexCount);
        Assert.Equal(depths.Order().SelectMany(z => Enumerable.Repeat(z, 6)), body.Triangles.Select(corner => body.Vertices[corner].At.Z));
        Assert.Equal((new Vector3(0, 0, -12), new Vector3(1, 1, 700)), (mesh.Low, mesh.High));
    }

    [Fact]
    public void Lights_that_touch_or_lie_on_each_other_throw_no_beams_between_them()
    {
        const float Radius = 0.75f;
        var mesh = new MeshData("windows");
        var builder = new MeshBuilder(mesh) { Paint = Color.White };
        foreach (var (x, y) in new[] { (0f, 0f), (0f, 2 * Radius), (0f, 0f), (9f, 4f) }) builder.Halo(new(x, y, 0), Radius);
        for (int i = 0; i < 2; i++) builder.Beam(new(20, 1, 0), new(20, 0, 0), 0.1f, 1);
        var glow = mesh.Close().Glow;
        var corners = glow.Triangles.Select(corner => glow.Vertices[corner].At).ToList();
        Assert.All(corners.Chunk(3), t => Assert.InRange(Vector3.Distance(t[0], t[1]) + Vector3.Distance(t[1], t[2]), 0, Radius));
    }

    [Theory]
    [InlineData(-0.6f, 0.2f, -1, 0)]   // a fire on his left
    [InlineData(0.6f, 0.2f, 1, 0)]
    [InlineData(0, 1.3f, 0, 1)]        // a lamp above him
    [InlineData(0, 0.2f, 0, 0)]        // right behind him
    public void A_body_is_lit_from_where_the_nearest_light_is(float x, float y, float wayX, float wayY)
    {
        Lights.Begin();
        Lights.Add(new(0, 0.25f, 0), new(0, 9, 0), 3);                     // what heals him
        Lights.Add(new(0.1f, 0.5f, -0.4f), Color.White, 3, hasSide: false);   // what follows him everywhere
        Lights.Add(new(2.2f, 0.3f, 0.3f), new(0, 0, 1), 2);                // another one, far off
        Lights.Add(new(x, y, 0.3f), new(1, 0.3f, 0), 2);
        var (way, color) = Lights.Beside(Vector3.Zero, 0.5f);
        Lights.Begin();
        Assert.True(Vector2.Distance(new(wayX, wayY), new(way.X, way.Y)) < 0.1f, $"it comes from {way}");
        Assert.True(color is { X: > 0.9f, Y: < 0.4f, Z: < 0.1f, W: > 0.5f }, $"it is {color}");
    }

    [Fact]
    public void Meshes_are_closed_however_they_are_built()
    {
        using var folder = new AuthoredFolder();
        folder.Write("meshes/x.mesh", """
            mesh part
            paint ff8040 glow=0.5
            box 0 0 0 1 1 1 bevel=0.1
            plate 0 2 0 0.2  0 1  0.2 0.2  1 0.2  0.4 -0.2  0.6 -1  0 -0.4  -0.6 -1  -0.4 -0.2  -1 0.2  -0.2 0.2
            mesh whole
            mirror
            use part 3 0 0 turn=20,30,40
            use part 3 0 0 turn=20,30,40
            end
            repeat 2 0 3 0
            ball 0 0 0 0.5
            lathe 2 0 0 0 0 0.5 0 0.3 1 0 1.2
            tube 4 0 0 5 1 0 0.2 0.1
            end
            """);
        foreach (string name in new[] { "part", "whole" })
        {
            var mesh = Meshes.Find(name)!.Body;
            // the volume that the outward sides enclose; equal corners are kept once, so wrong numbers would tear it
            float volume = 0;
            for (int i = 0; i < mesh.Triangles.Count; i += 3)
            {
                var (a, b, c) = (mesh.Vertices[mesh.Triangles[i]], mesh.Vertices[mesh.Triangles[i + 1]], mesh.Vertices[mesh.Triangles[i + 2]]);
                Vector3 side = Vector3.Cross(b.At - a.At, c.At - a.At);
                if (side.Length() > 1e-6f) Assert.True(Vector3.Dot(Vector3.Normalize(side), a.Normal + b.Normal + c.Normal) > 0, $"a side of {name} looks inward");
                volume += Vector3.Dot(a.At, Vector3.Cross(b.At, c.At)) / 6;
            }
            Assert.InRange(volume, name == "part" ? 1.1f : 5.5f, name == "part" ? 1.4f : 8);
        }
    }

    /// <summary>Its front closes also where the outline is too narrow for a cushion's edge.</summary>
    [Theory]
    [InlineData("ball 0 0 0 1 1 0.2", 3.1f)]
    [InlineData("plate 0 0 0 0.2  -1 -1  1 -1  1 1  -1 1", 4)]
    [InlineData("plate 0 0 0 0.2  0 1  0.2 0.2  1 0.2  0.4 -0.2  0.6 -1  0 -0.4  -0.6 -1  -0.4 -0.2  -1 0.2  -0.2 0.2", 1.16f)]
    [InlineData("plate 0 0 0 0  -1 -1  1 -1  1 1  0.02 1  0.02 -0.9  -0.02 -0.9  -0.02 1  -1 1", 3.92f)]
    public void A_toy_is_whole_from_before_and_brighter_above_than_below(string shape, float front)
    {
        using var folder = new AuthoredFolder();
        folder.Write("meshes/x.mesh", $"mesh toy toy=yes\npaint 808080\n{shape}");
        var toy = Meshes.Find("toy")!.Body;
        Assert.InRange(Front(toy), 0.97f * front, 1.03f * front);
        Assert.True(toy.Vertices.MaxBy(v => v.At.Y - v.At.X).Color.R > 1.25f * toy.Vertices.MinBy(v => v.At.Y - v.At.X).Color.R);
    }

    /// <summary>Half a unit from its middle to its outline, and so 0.785 large as a circle.</summary>
    [Theory]
    [InlineData("ball 0 0 0 0.5 sides=8", 0.785f)]
    [InlineData("ball 0 0 0 0.25 sides=8 scale=2,2,2", 0.785f)]
    [InlineData("tube 0 0 0  0 0 0.1  0.5 sides=8", 0.785f)]
    [InlineData("lathe 0 0 0  0.5 0  0 0.1 turn=-90,0,0", 0.785f)]
    [InlineData("plate 0 0 0 0.1  0.5 0  0.433 0.25  0.25 0.433  3.062e-17 0.5  -0.25 0.433  -0.433 0.25  -0.5 6.123e-17  -0.433 -0.25  -0.25 -0.433  -9.185e-17 -0.5  0.25 -0.433  0.433 -0.25", 0.785f)]
    [InlineData("tube 0 0 0  0 0 0.1  0.5 sides=6", 0.65f)]
    [InlineData("tube 0 0 0  0 0 0.1  0.5 sides=8 smooth=no", 0.707f)]
    [InlineData("plate 0 0 0 0.1  0.5 0  0.3536 0.3536  3.062e-17 0.5  -0.3536 0.3536  -0.5 6.123e-17  -0.3536 -0.3536  -9.185e-17 -0.5  0.3536 -0.3536", 0.707f)]
    public void What_is_round_shows_no_corners_but_those_that_are_meant(string shape, float front)
    {
        using var folder = new AuthoredFolder();
        folder.Write("meshes/x.mesh", $"mesh round\n{shape}");
        Assert.Equal(front, Front(Meshes.Find("round")!.Body), 0.01f);
    }

    /// <summary>How much of the picture the sides towards the viewer take.</summary>
    static float Front(MeshPart part)
    {
        float seen = 0;
        for (int i = 0; i < part.Triangles.Count; i += 3)
        {
            var (a, b, c) = (part.Vertices[part.Triangles[i]].At, part.Vertices[part.Triangles[i + 1]].At, part.Vertices[part.Triangles[i + 2]].At);
            seen += MathF.Max(-Vector3.Cross(b - a, c - a).Z, 0) / 2;
        }
        return seen;
    }

    [Fact]
    public void A_row_can_mix_shapes_of_many_sizes_and_never_shows_one_twice_running()
    {
        using var folder = new AuthoredFolder();
        folder.Write("meshes/x.mesh", """
            mesh row
            repeat 20 10 0 0 sizes=0.5,1.5 mix=yes
            box 0 0 0 1 1 1
            repeat 2 0 1 0
            box 0 2 0 1 1 1
            end
            box 0 5 0 1 1 1
            end
            """);
        var corners = Meshes.Find("row")!.Body.Vertices;
        var places = Enumerable.Range(0, 20).Select(n => corners.Where(c => MathF.Abs(c.At.X - 10 * n) < 2).ToList()).ToList();
        // a box is as wide as its size, and its lower side tells which one it is
        float[] sizes = [.. places.Select(place => place.Max(c => c.At.X) - place.Min(c => c.At.X))];
        int[] kinds = [.. places.Zip(sizes, (place, size) => (int)MathF.Round(place.Min(c => c.At.Y) / size + 0.5f))];
        Assert.All(sizes, size => Assert.InRange(size, 0.5f, 1.5f));
        Assert.True(sizes.Max() - sizes.Min() > 0.4f);
        Assert.Equal([0, 2, 5], kinds.Distinct().Order());
        Assert.DoesNotContain(true, kinds.Zip(kinds.Skip(1), (one, next) => one == next));
    }

    /// <summary>Each scene builds anew what it shows.</summary>
    [Fact]
    public void A_mesh_is_built_for_the_next_scene_as_for_the_first()
    {
        using var folder = new AuthoredFolder();
        folder.Write("meshes/x.mesh", "mesh a\nbox 0 0 0 1 1 1\npaint ff8040 vary=0.5\nbox 0 2 0 1 1 1");
        var first = Meshes.Find("a")!.Body.Vertices;
        Content.Slim();
        Assert.Equal(first, Meshes.Find("a")!.Body.Vertices);
    }

    [Theory]
    [InlineData("mesh a\nbox 0 0 0 1 1", "x.mesh:2: \"box\" lacks its size")]
    [InlineData("mesh a\nboxx 0 0 0", "x.mesh:2: unknown shape \"boxx\"")]
    [InlineData("mesh a\nball 0 0 0 1 siides=4", "x.mesh:2: unknown key \"siides\" of \"ball\"")]
    [InlineData("mesh a\nuse b", "x.mesh:2: no mesh \"b\"")]
    [InlineData("mesh a toy=yes\nuse b\nmesh b\nuse c\nmesh c toy=yes\nball 0 0 0 1", "x.mesh:2: \"b\" is a toy itself")]
    [InlineData("mesh a\nrepeat 2 0 1 0\nball 0 0 0 1", "x.mesh:2: \"repeat\" has no \"end\"")]
    public void Mistakes_in_recipes_are_named(string text, string message)
    {
        using var folder = new AuthoredFolder();
        folder.Write("meshes/x.mesh", text);
        Assert.Contains(message, Assert.Throws<ContentError>(() => Meshes.Find("a")).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void An_effect_ends_by_itself_and_starts_anew_when_shown()
    {
        using var folder = new AuthoredFolder();
        folder.Write("effects/short.effect", "emit spark count=3 life=0.2,0.5\nemit glow from=0.1 life=0.3");
        folder.Write("effects/endless.effect", "light ff8000\nemit smoke rate=20 life=1 stays=yes");
        var once = new SceneObject("once").Add<Effect>();
        var endless = new SceneObject("endless").Add<Effect>();
        (once.Recipe, endless.Recipe) = ("short", "endless");
        Assert.Equal((0.5f, 0.2f, 0f), (once.Duration, once.StartLifetime, endless.Duration));
        Clock.Scale = 0;
        Frames(60);
        Assert.True(once.Object.On);
        Clock.Scale = 1;
        Frames(26);
        Assert.False(once.Object.On);
        once.Object.On = true;
        Assert.Equal(0, once.Time);
        Frames(100);
        Assert.True(endless.Object.On);
        // where it was a moment ago, for the particles that stay behind
        for (int i = 0; i < 20; i++)
        {
            endless.Object.Position += new Vector3(0.1f, 0, 0);
            Frames(1, 1 / 30f);
        }
        Assert.Equal(-1, endless.Moved(1 / 3f).X, 1);
        // one that is told to leave melts first, and is whole when it comes again
        endless.Leave(0.2f);
        Frames(6);
        Assert.True(endless.Object.On && endless.Left is > 0.1f and < 0.9f);
        Frames(10);
        Assert.False(endless.Object.On);
        endless.Object.On = true;
        Frames(30);
        Assert.Equal((true, 1f), (endless.Object.On, endless.Left));
    }

    [Fact]
    public void A_materials_copy_changes_alone()
    {
        var shared = new Material { Look = "WORN" };
        shared.Set("_Wear", 0.5f);
        var own = shared.Copy();
        own.Set("_Wear", 1);
        Assert.Equal((0.5f, 1f, "WORN"), (shared.GetFloat("_Wear"), own.GetFloat("_Wear"), own.Look));
    }
}
