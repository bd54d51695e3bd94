using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class SceneryTests : WorldTest
{
    static readonly string[] street =
    [
        "stage \"Street\"", "width 0.5 40", "floor -4 46 @0", "floor 7 11 @1", "ladder 11.3 @0 top=@1+0.5", "bar 12 13.5 @0+0.9", "block 4 4.5 @0 0.4",
        "climb 14 @0-1", "mass 14.3 20.7 @0-1", "climb 20.7 @0-1", "solid 30 31 -0.1 9", "light 2 1.3", "light 9.5 1.1", "light 17 2.8",
    ];

    public static TheoryData<string> Themes => [.. Directory.GetFiles(Content.PathOf("scenery"), "*.theme").Select(path => Path.GetFileNameWithoutExtension(path))];

    [Theory]
    [MemberData(nameof(Themes))]
    public void Every_theme_dresses_a_stage_the_same_way_each_time(string theme)
    {
        string[] first = Dress(theme, 3);
        Assert.Equal(first, Dress(theme, 3));
        Assert.NotEqual(first, Dress(theme, 4));
        // ground, houses, things and the town behind, in every block that the gunner sees; on the heights the sky is all that lies behind
        string[] kinds = [MapCombineCheck.strRoadName, MapCombineCheck.strWallName, MapCombineCheck.strObjName, MapCombineCheck.strBgBack];
        foreach (string kind in SceneryTheme.Read(theme).Heights is null ? kinds : kinds[..^1])
            for (int block = 0; block <= 3; block++) Assert.Contains(first, line => line.StartsWith(kind + block + " ", StringComparison.Ordinal));
    }

    [Fact]
    public void Neighbouring_stages_share_no_joke_on_their_walls()
    {
        SceneryTheme? last = null;
        for (int i = 0; Stages.Names.Contains($"NW2_Stage_{i}"); i++)
        {
            string line = File.ReadLines(Content.PathOf($"stages/NW2_Stage_{i}.stage")).First(l => l.StartsWith("scenery ", StringComparison.Ordinal));
            var theme = SceneryTheme.Read(line.Split(' ', StringSplitOptions.RemoveEmptyEntries)[1]);
            if (last is not null && last.Houses.Count > 0 && theme.Houses.Count > 0)
                Assert.True(!last.Looks.Concat(last.Stories).Intersect(theme.Looks.Concat(theme.Stories)).Any(),
                    $"NW2_Stage_{i}: {string.Join(' ', last.Looks.Concat(last.Stories).Intersect(theme.Looks.Concat(theme.Stories)))}");
            last = theme;
        }
    }

    static string[] Dress(string theme, int seed)
    {
        var models = new List<Model>();
        var (root, _) = Stages.Preview("Street", [.. street, $"scenery {theme} seed={seed}"]);
        root.AllBelow(models);
        string[] shapes = [.. models.Where(m => m.Data is not null).Select(m => $"{m.Object.Name} {m.Data!.Body.VertexCount} {m.Data.Low} {m.Data.High}")];
        root.Destroy();
        return shapes;
    }

    /// <summary>On the street, and on the slab above it.</summary>
    [Theory]
    [InlineData("alley", "fx_weapon0_hit", "fx_strike_metal")]
    [InlineData("harbour", "fx_strike_wood", "fx_strike_metal")]
    [InlineData("park", "fx_strike_snow", "fx_strike_wood")]
    [InlineData("hill", "fx_strike_soil", "fx_strike_wood")]
    public void A_shot_into_the_ground_tells_what_that_is_laid_with(string theme, string below, string above)
    {
        var stage = StageLoader.Build("Street", [.. street, $"scenery {theme} seed=3"]);
        Scenery.Dress(stage.Plan, stage.Root.Get<MapCombineCheck>()!);
        Assert.Equal((below, above), (Struck(0.5f), Struck(2)));
        stage.Root.Destroy();

        static string Struck(float height)
        {
            Assert.True(Rays.Cast(new(9, height, 0), -Vector3.UnitY, 1, Info.CollType_Bg, out var hit));
            return hit.Box!.Object.Get<Surface>()!.Struck;
        }
    }

    [Theory]
    [InlineData("harbour")]
    [InlineData("alley")]
    public void No_house_stands_in_an_open_stretch(string name)
    {
        for (int seed = 0; seed < 5; seed++)
        {
            var (root, plan) = Stages.Preview("Street", [.. street, "open 13 24.5", "open 26 28"]);
            var houses = new SceneryHouses(SceneryTheme.Read(name), new(root.GetBelow<MapCombineCheck>()!, seed), new(plan));
            houses.Draw();
            Assert.All(new[] { 13.01f, 17, 21, 24.49f, 26.01f, 27.99f }, x => Assert.True(houses.At(x).IsGap, $"seed {seed}, x {x}"));
            Assert.False(houses.At(25).IsGap);
            root.Destroy();
        }
    }

    [Theory, MemberData(nameof(BossFightTests.Bosses), MemberType = typeof(BossFightTests))]
    public void No_bars_stand_before_a_boss(string scene, float x, int floor)
    {
        const float Girth = 0.3f;
        using var building = World.Build();
        var root = StageLoader.Build(scene, File.ReadAllLines(Content.PathOf(StageLoader.FileOf(scene)))).Root;
        var gates = new List<Trigger_Wall>();
        root.AllBelow(gates);
        int open = gates.Single(gate => gate.ShutKeyNum != 0).EventKeyNum;
        foreach (var gate in gates.Where(gate => gate.EventKeyNum == open))
        {
            Assert.Equal(floor, Info.GetFloorNum(gate.Tm.Position.Y));
            var bars = gate.Object.Find("Closed")!;
            int outside = MathF.Sign(gate.Tm.Position.X - x);
            float edge = outside > 0 ? gate.Coll_WallBox!.WorldLow.X : gate.Coll_WallBox!.WorldHigh.X;
            Assert.All(Meshes.Find("gate")!.Body.Vertices.ToArray().Select(vertex => Vector3.Transform(vertex.At, bars.Matrix)).Where(at => at.Z < 0),
                at => Assert.True((at.X - edge) * outside > Girth, $"the gate at {gate.Tm.Position.X} hides who stands before it at {at.X}"));
        }
        root.Destroy();
    }

    [Fact]
    public void Snow_does_not_hang_over_the_end_of_a_floor()
    {
        int drifts = 0;
        for (int seed = 0; seed < 12; seed++)
        {
            var (root, _) = Stages.Preview("Street", [.. street[..3], "floor 17 20 @1", "light 18.4 2.8", "open -6 46", $"scenery park seed={seed}"]);
            var models = new List<Model>();
            root.AllBelow(models);
            foreach (var mesh in models.Where(m => m.Object.Name == MapCombineCheck.strObjName + 2 && m.Object.Position.Y == Info.FloorHeight).Select(m => m.Data!))
            {
                Assert.True(mesh.Low.X > 16.95f && mesh.High.X < 20.05f, $"seed {seed}: from {mesh.Low.X} to {mesh.High.X}");
                drifts += mesh.Body.VertexCount;
            }
            root.Destroy();
        }
        Assert.NotEqual(0, drifts);
    }

    [Theory, InlineData(""), InlineData(" bare")]
    public void Nothing_stands_in_the_hole_between_two_floors(string look)
    {
        int things = 0;
        for (int seed = 0; seed < 12; seed++)
        {
            var (root, _) = Stages.Preview("Street",
                [.. street[..3], $"floor 17 20 @1{look}", $"floor 20.5 24 @1{look}", "light 19.9 2.8", "open -6 46", $"scenery park seed={seed}"]);
            var models = new List<Model>();
            root.AllBelow(models);
            foreach (var mesh in models.Where(m => m.Object.Name.StartsWith(MapCombineCheck.strObjName, StringComparison.Ordinal) && m.Object.Position.Y == Info.FloorHeight).Select(m => m.Data!))
            {
                things += mesh.Body.VertexCount;
                foreach (var v in mesh.Body.Vertices) Assert.False(v.At is { X: > 20.05f and < 20.45f, Y: < 0.2f }, $"seed {seed}: {v.At}");
            }
            root.Destroy();
        }
        Assert.NotEqual(0, things);
    }

    [Fact]
    public void What_passes_before_the_viewer_hides_no_hole_and_is_seen_from_floors_that_are_there()
    {
        int count = 0;
        for (int seed = 0; seed < 6; seed++)
        {
            using var building = World.Build();
            var stage = StageLoader.Build("Street", ["stage \"Street\"", "width 0.5 60", "floor -4 20 @0", "floor 21.5 66 @0", "floor 36 50 @1", $"scenery tide seed={seed}"]);
            Scenery.Dress(stage.Plan, stage.Root.Get<MapCombineCheck>()!);
            var layers = new List<NearLayer>();
            stage.Root.AllBelow(layers);
            foreach (var (x, floors) in Assert.Single(layers).Places)
            {
                count++;
                if ((floors & 1) != 0) Assert.False(x is > 19 and < 22.5f, $"seed {seed}: {x}");
                Assert.True((floors & 2) == 0 || x is > 35 and < 51, $"seed {seed}: {x} is seen from a floor that isn't there");
            }
            stage.Root.Destroy();
        }
        Assert.NotEqual(0, count);
    }

    [Fact]
    public void A_window_is_not_hidden_by_what_hangs_before_the_wall()
    {
        var (root, plan) = Stages.Preview("Street", [.. street, "prop wall departure_board 26 @0+1.15 0.85"]);
        var shape = new SceneryOutline(plan);
        Assert.False(shape.IsFree(25.8f, 26.2f, 0, 1.2f));
        Assert.True(shape.IsFree(27.8f, 28.2f, 0, 1.2f));
        root.Destroy();
    }

    /// <summary>The town puts things where the stage has none: a string of lanterns leaves room below, a booth doesn't.</summary>
    [Theory]
    [InlineData("prop obj booth_masks 25 @0 0.9", 25, true)]
    [InlineData("prop obj booth_masks 25 @0 0.9", 26.5f, false)]
    [InlineData("prop obj booth_masks 25 @0 2.5", 25, false)]
    [InlineData("prop obj lantern_poles 25 @0 1", 25, false)]
    [InlineData("thing LuckyCat 25 @0", 25, true)]
    public void Nothing_is_put_into_a_prop_of_the_stage(string line, float x, bool taken)
    {
        var (root, plan) = Stages.Preview("Street", [.. street, line]);
        Assert.Equal(taken, new SceneryOutline(plan).HasProp(new(x - 0.2f, 0, 0.6f), new(x + 0.2f, 1, 0.8f)));
        root.Destroy();
    }

    [Fact]
    public void The_street_is_as_light_with_poles_in_the_places_of_its_lamps()
    {
        var (lamps, bare) = Lights();
        var (left, poles) = Lights("prop obj lantern_poles 2 @0 1 n=12 step=3.2");
        Assert.Equal(bare, poles);
        Assert.True(left < lamps, $"{left} of {lamps} cones");

        static (int Cones, Vector3[] Lights) Lights(params string[] props)
        {
            var (root, _) = Stages.Preview("Street", ["stage \"Street\"", "width 0.5 40", "floor -4 46 @0", "open -6 46", "scenery market_fair seed=3", .. props]);
            var models = new List<Model>();
            root.AllBelow(models);
            MeshData[] things = [.. models.Where(m => m.Object.Name.StartsWith(MapCombineCheck.strObjName, StringComparison.Ordinal) && m.Data is not null).Select(m => m.Data!)];
            root.Destroy();
            return (things.Sum(t => t.Glow.VertexCount), [.. things.SelectMany(t => t.Lights).Select(l => l.At).OrderBy(at => at.X)]);
        }
    }

    [Theory]
    [InlineData(10.5f, 1.2f, true)]
    [InlineData(8, 1.2f, false)]
    [InlineData(10.5f, 0.3f, false)]
    [InlineData(-4, 0, false)]
    public void Nothing_hangs_where_an_upper_floor_ends(float left, float bottom, bool ends)
    {
        var (root, plan) = Stages.Preview("Street", street);
        Assert.Equal(ends, new SceneryOutline(plan).HasBrink(new(left, bottom, 0.9f), new(left + 1.4f, bottom + 0.3f, 1)));
        root.Destroy();
    }

    /// <summary>Without a window no stage is dressed, so the bot never gets here.</summary>
    [Theory, InlineData("harbour", 0.32f), InlineData("alley", 0.9f)]
    public void Hells_cracks_end_with_the_floor_that_they_are_in(string name, float deepest)
    {
        var (root, plan) = Stages.Preview("Street", street);
        var map = root.Add<MapCombineCheck>();
        var pen = new SceneryPen(map, 1);
        var before = new List<Model>();
        root.AllBelow(before);
        var theme = SceneryTheme.Read(name);
        SceneryHell.Cracks(plan, theme, pen, new(plan, theme, pen));
        pen.Finish();
        var cracks = new List<Model>();
        root.AllBelow(cracks);
        const float Round = 0.01f;
        var places = cracks.Except(before).SelectMany(m => m.Data!.Body.Vertices.Take(m.Data.Body.VertexCount).Select(v => v.At + m.Object.Position)).ToList();
        Assert.InRange(places.Min(at => at.Y), -deepest - Round, -deepest + 0.1f);
        Assert.InRange(places.Where(at => at.X is > 6 and < 12 && at.Y > 0.3f).Min(at => at.Y), Info.FloorHeight - 0.13f - Round, Info.FloorHeight);
        root.Destroy();
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Every_stage_of_the_map_is_dressed_and_burns_only_in_hell(bool hell)
    {
        foreach (string scene in StageText.OfTheMap)
        {
            using var building = World.Build();
            var stage = StageLoader.Build(scene);
            stage.Plan.Hell = hell;
            Scenery.Dress(stage.Plan, stage.Root.Get<MapCombineCheck>()!);
            List<Renderer> drawn = [];
            stage.Root.AllBelow(drawn);
            var air = stage.Root.GetBelow<Atmosphere>()!;
            // over open water only the horizon burns
            var far = SceneryTheme.Read(stage.Plan.Theme).Sea is null ? air.Fog : air.Dusk;
            Assert.Equal((scene, hell), (scene, drawn.Count(thing => thing.Object.Name == "Hellfire") > 3 && far.R > 2 * far.B));
            foreach (var model in drawn.OfType<Model>().Where(model => model.Data is not null))
            {
                float size = (model.Data!.High - model.Data.Low).Length();
                Assert.True(float.IsFinite(size) && (size > 0 || model.Object.Name is not ("Lamps" or "Outline")), $"{scene}: {model.Object.Path}");
            }
            Assert.Null(Log.FirstError);
            stage.Root.Destroy();
        }
    }

    [Fact]
    public void Things_lie_in_the_ground_of_every_stage_apart_from_each_other_and_no_room_comes_twice_nor_in_the_next_stage()
    {
        var rooms = new Dictionary<int, string[]>();
        foreach (string scene in StageText.OfTheMap)
        {
            using var building = World.Build();
            var stage = StageLoader.Build(scene);
            var theme = SceneryTheme.Read(stage.Plan.Theme);
            var pen = new SceneryPen(stage.Root.Get<MapCombineCheck>()!, 1);
            var buried = new SceneryBuried(stage.Plan, theme, pen, new(stage.Plan, theme, pen));
            buried.Draw();
            var places = buried.Places.OrderBy(p => p.Left).ToArray();
            // hollows are narrow, and some of the ground lies behind what stands before it
            const float Stretch = 9;
            float street = stage.Plan.Boxes.Where(b => b.What == StageBox.Kind.Floor && b.Top - b.Bottom > 0.6f && !stage.Plan.Bare.Contains(b)).Sum(b => b.Right - b.Left);
            // few and large, or many and small
            float wide = places.Sum(p => p.Right - p.Left);
            Assert.True(wide >= street / Stretch, $"{scene}: {wide} below {street}");
            for (int i = 1; i < places.Length; i++) Assert.True(places[i].Left > places[i - 1].Right, $"{scene}: {places[i]}");
            foreach (var place in places) Assert.True(stage.Plan.Boxes.Exists(b => b.Left < place.Left && b.Right > place.Right && !stage.Plan.Bare.Contains(b)), $"{scene}: {place} hangs in the air");
            string[] own = rooms[Stages.NumberOf(scene)!.Value] = [.. places.Select(p => p.Mesh).Where(mesh => mesh.StartsWith("below_", StringComparison.Ordinal))];
            Assert.All(own.CountBy(mesh => mesh), room => Assert.True(room.Value == 1, $"{scene}: {room}"));
            stage.Root.Destroy();
        }
        Assert.Equal(30, rooms.Count);
        foreach (var (stage, own) in rooms.Where(r => r.Key > 0)) Assert.True(!own.Intersect(rooms[stage - 1]).Any(), $"{stage}: {string.Join(' ', own.Intersect(rooms[stage - 1]))}");
    }

    /// <summary>The horizon passes in layers, each at its own pace: what reached from one into the next would be drawn out across the sky.</summary>
    [Fact]
    public void Nothing_on_the_horizon_is_torn_between_two_distances()
    {
        float[] borders = [.. Regex.Matches(File.ReadAllText(Content.PathOf("shaders/skyline.glsl")), @"p\.z < ([\d.]+)").Select(m => float.Parse(m.Groups[1].Value, CultureInfo.InvariantCulture))];
        Assert.NotEmpty(borders);
        foreach (string name in Meshes.Names.Where(name => name.StartsWith("skyline_", StringComparison.Ordinal)))
        {
            var body = Meshes.Find(name)!.Body;
            foreach (ushort[] corners in body.Triangles.Chunk(3))
            {
                var at = corners.Select(corner => body.Vertices[corner].At);
                Assert.True(at.Select(p => borders.Count(border => p.Z >= border)).Distinct().Count() == 1, $"{name}: {string.Join(" ", at)}");
            }
        }
    }

    /// <summary>A gate's box takes in its near post, whatever that is built of.</summary>
    [Fact]
    public void Gates_of_every_kind_stand_where_their_box_is()
    {
        const float Head = 0.9f, Wider = 0.06f;
        var (left, right) = Reach("gate_posts");
        string[] kinds = [.. Meshes.Names.Where(name => name.StartsWith("gate_posts_", StringComparison.Ordinal))];
        Assert.NotEmpty(kinds);
        foreach (string kind in kinds)
        {
            var (from, to) = Reach(kind);
            Assert.True(from > left - Wider && to < right + Wider, $"{kind} reaches from {from} to {to}, its box is made for {left} to {right}");
            Assert.True(Meshes.Exists(kind.Replace("gate_posts", "lever_box")), $"{kind} has no lever");
        }

        static (float Left, float Right) Reach(string mesh)
        {
            var low = Meshes.Find(mesh)!.Body.Vertices.ToArray().Select(vertex => vertex.At).Where(at => at.Y < Head).ToList();
            return (low.Min(at => at.X), low.Max(at => at.X));
        }
    }

    [Fact]
    public void Every_mesh_can_be_built()
    {
        foreach (string name in Meshes.Names) Assert.False(Meshes.Find(name)!.IsEmpty, name);
    }

    [Fact]
    public void A_lamp_lays_its_pool_on_the_floor_right_below_it()
    {
        var (root, plan) = Stages.Preview("Street", ["width 0 40", "floor -4 44 @0", "floor 10 20 @1", "light 15 2.8", "light 15 1.1", "light 30 2.8", "scenery park seed=1"]);
        Assert.Equal([1.3f, 1.1f, 2.8f], plan.Lamps.Select(l => MathF.Round(l.W, 2)));
        root.Destroy();
    }

    [Fact]
    public void A_lamp_shines_in_the_colour_that_its_author_gives_it()
    {
        var (root, _) = Stages.Preview("Street", ["width 0 40", "floor -4 44 @0", "light 15 1.1 color=3040ff", "light 30 1.1", "scenery park seed=1"]);
        var models = new List<Model>();
        root.AllBelow(models);
        var shine = models.Where(m => m.Data is not null)
            .SelectMany(m => m.Data!.Glow.Vertices.Take(m.Data.Glow.VertexCount).Select(v => (At: Vector3.Transform(v.At, m.Object.Matrix), Blue: v.B - v.R))).ToList();
        int Blue(float x) => shine.Where(s => MathF.Abs(s.At.X - x) < 0.2f && MathF.Abs(s.At.Y - 1.1f) < 0.2f).Sum(s => s.Blue);
        Assert.True(Blue(15) > 0 && Blue(30) < 0, $"{Blue(15)} {Blue(30)}");
        root.Destroy();
    }
}
