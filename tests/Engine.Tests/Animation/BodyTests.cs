namespace Nightward.Engine.Tests;

/// <summary>What the files of bodies and clips are read as.</summary>
public class BodyTests : EngineTest
{
    [Fact]
    public void A_head_of_another_shape_takes_hat_and_eyes_along_and_leaves_the_bones_and_all_below()
    {
        using var folder = new AuthoredFolder();
        folder.Write("figures/round.figure", """
            bone Spine 0 20 0
            bone Head in Spine 0 30 0
            bone Jaw in Head 0 34 2
            colour skin 808080
            colour fire ff8000 glow=1
            part all
              ball skin Spine 0 0 0 5
              ball skin Head 0 9 0 8
              ball skin Jaw 0 0 0 4
            part eyes
              ball fire Head 3 9 7 1
            """);
        folder.Write("figures/long.figure", "like round\nskull .5 1.5 1 taper=-.2");
        FigureBody round = Content.Asset<FigureBody>("figures/round")!, longer = Content.Asset<FigureBody>("figures/long")!;
        Assert.True(longer.Skeleton.IsLike(round.Skeleton));
        Assert.Equal(0.30f + 1.5f * 0.17f, longer.Mesh.Positions.Max(p => p.Y), 3);
        Assert.Equal(round.Mesh.Positions.Min(p => p.Y), longer.Mesh.Positions.Min(p => p.Y));
        Assert.Equal(0.30f + 1.5f * 0.09f, longer.Mesh.Eyes[0].At.Y, 3);
        Assert.Equal(0.5f * 0.03f, longer.Mesh.Eyes[0].At.X, 3);

        folder.Write("figures/askew.figure", "like round\nskull 1 2 1 turn=0,0,90");
        var askew = Content.Asset<FigureBody>("figures/askew")!;
        Assert.True(askew.Skeleton.IsLike(round.Skeleton));
        Assert.Equal(-2 * 0.09f, askew.Mesh.Eyes[0].At.X, 3);
        Assert.Equal(0.30f + 0.03f, askew.Mesh.Eyes[0].At.Y, 3);
    }

    /// <summary>Shows and the rules ask for these by name.</summary>
    [Fact]
    public void Every_body_and_clip_loads_and_every_zombie_knows_what_it_needs()
    {
        string[] needed = ["idle01", "run01", "attack01", "damage01", "death01", "stun01", "fall", "land", "down01", "jump01", "finish", "contgo01", "contgo02",
            "climb_start01", "climb_ing01", "climb_up01", "climb_end01", "climb_end01_delay", "climb_end02", "climb_end02_delay"];
        foreach (string file in Directory.GetFiles(Content.PathOf("figures"), "*.figure"))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            var body = Content.Asset<FigureBody>("figures/" + name);
            Assert.True(body is not null, name);
            Assert.All(body.Mesh.Positions, p => Assert.True(float.IsFinite(p.X + p.Y + p.Z)));
            if (name.StartsWith("zombie", StringComparison.Ordinal) || name.StartsWith("named", StringComparison.Ordinal) || name.StartsWith("green", StringComparison.Ordinal))
                Assert.Empty(needed.Except(body.Clips.Select(c => c.Name)));
        }
        foreach (string file in Directory.GetFiles(Content.PathOf("clips")).Where(f => !f.EndsWith(".md", StringComparison.Ordinal)))
            Assert.True(Content.Asset<DataAsset>("clips/" + Path.GetFileNameWithoutExtension(file)) is not null, file);
        Assert.Empty(Lines);
    }

    [Fact]
    public void Of_all_that_glows_only_eyes_are_lights_whoever_wears_them()
    {
        using var folder = new AuthoredFolder();
        folder.Write("figures/lamp.figure", "colour light ffffff glow=1\npart lamp\nball light . 0 0 0 1");
        folder.Write("figures/mask.figure", "colour light ffffff glow=1\npart eyes\nball light . 0 0 0 1");
        folder.Write("figures/dead.figure", """
            node Rig 0 0 0
            bone Head in Rig 0 9 0
            colour eye ff0000 glow=.9
            colour lid 000000
            part eyes
            both ball eye Head 3 0 5 1
            ball lid Head 0 0 5 1
            with lamp in Head
            with mask in Head
            """);
        Assert.Equal(3, Content.Asset<FigureBody>("figures/dead")!.Mesh.Eyes.Length);
    }

    [Fact]
    public void A_stain_colours_what_its_part_has_there_and_no_other_part()
    {
        using var folder = new AuthoredFolder();
        folder.Write("figures/dirty.figure", """
            node Rig 0 0 0
            colour coat ffffff
            colour dirt 000000
            part hat
            ball coat . 0 30 0 1
            part coat
            both ball coat . 20 0 0 1
            ball coat . 0 0 0 1
            both stain dirt . 20 0 0 4 strong=1
            ball coat . 20 0 0 1
            stain dirt . 0 30 0 4
            """);
        var mesh = Content.Asset<FigureBody>("figures/dirty")!.Mesh;
        int each = mesh.VertexCount / 5;
        // the last ball lies over the dirt
        Assert.Equal([255, 0, 0, 255, 255], Enumerable.Range(0, 5).Select(ball => (int)mesh.Colors[ball * each * 4]));
    }

    [Fact]
    public void A_colours_name_tells_what_the_thing_is_made_of_unless_it_says_so_itself_and_stains_change_that_too()
    {
        using var folder = new AuthoredFolder();
        folder.Write("stuffs.list", "metal steel iron\nskin skin");
        folder.Write("figures/smith.figure", """
            node Rig 0 0 0
            colour steel ffffff
            colour skin ffffff
            colour coat ffffff
            colour helmet ffffff of=metal
            part all
            ball steel . 0 0 0 1
            ball skin . 10 0 0 1
            ball coat . 20 0 0 1
            ball helmet . 30 0 0 1
            ball coat . 40 0 0 1
            stain steel . 40 0 0 9 strong=1
            """);
        folder.Write("figures/apprentice.figure", "like smith\ncolour helmet 808080\ncolour coat 808080 of=skin");
        Assert.Equal([(255, 255), (76, 0), (0, 128), (255, 255), (255, 255)], Stuffs("smith"));
        Assert.Equal([(255, 255), (76, 0), (76, 0), (255, 255), (255, 255)], Stuffs("apprentice"));

        static IEnumerable<(int Shine, int Nature)> Stuffs(string body)
        {
            var mesh = Content.Asset<FigureBody>("figures/" + body)!.Mesh;
            int each = mesh.VertexCount / 5;
            return Enumerable.Range(0, 5).Select(ball => ((int)mesh.BoneIndices[ball * each * 4 + 2], (int)mesh.BoneIndices[ball * each * 4 + 3]));
        }
    }

    [Theory]
    [InlineData("figures/a.figure", "colour blade ff0000 of=mettle", "content/figures/a.figure:1: no stuff \"mettle\" (metal?)")]
    [InlineData("figures/a.figure", "node Rig 0 0 0\nbone Head in Neck 0 1 0", "content/figures/a.figure:2: no bone \"Neck\"")]
    [InlineData("figures/a.figure", "colour red ff0000\npart x\nball read . 0 0 0 1", "content/figures/a.figure:3: no colour \"read\" (red?)")]
    [InlineData("figures/a.figure", "colour red ff0000\npart x\n\nball red . 0 0 0 1 round=2", "content/figures/a.figure:4: unknown key \"round\" of \"ball\"")]
    [InlineData("clips/a.clip", "clip x 1\n0 arms 1\n2 arms 2", "content/clips/a.clip:3: the key lies outside of the clip, which is 1 s long")]
    [InlineData("clips/a.clip", "clip x like y", "content/clips/a.clip:1: no clip \"y\" above or in the files taken over")]
    [InlineData("clips/a.moves", "clip x 1\nLid turn 0 1 2", "content/clips/a.moves:2: 2 numbers after the time, not 3")]
    public void Mistakes_are_named_with_their_place(string file, string text, string message)
    {
        using var folder = new AuthoredFolder();
        folder.Write(file, text);
        Assert.Null(Content.Asset<DataAsset>(file[..file.IndexOf('.')]));
        Assert.Equal("error: " + message, Assert.Single(Lines));
    }
}
