using Nightward.Engine;

namespace Nightward.Play;

/// <summary>Moments of every clip in a row each, from its start to its end.</summary>
static class SheetClips
{
    const int Moments = 8;

    static readonly string[] bodies = ["gunner_0", "zombie_000_00", "zombie_002", "zombie_003", "zombie_004", "zombie_005", "zombie_006",
        "zombie_007", "zombie_008", "zombie_009", "zombie_010", "zombie_011", "zombie_012", "zombie_013", "zombie_014"];

    /// <summary>Those of one body, or of one body of each kind: "zombie_003", "gunner_0+run01+jump01".</summary>
    internal static int Draw(string only, string file)
    {
        var wanted = only.Split('+');
        var gallery = wanted.Length == 1 ? new Gallery(2 * Moments, 9, 110) : new Gallery(Moments, 4, 220);
        var drawn = new HashSet<Motion>();
        foreach (string name in wanted[0] == "" ? bodies : [wanted[0]])
        {
            if (Content.Asset<FigureBody>("figures/" + name) is not { } body) return 1;
            float height = body.Mesh.Positions.Max(p => p.Y);
            foreach (var clip in body.Clips)
                if ((wanted.Length == 1 || wanted.Contains(clip.Name)) && drawn.Add(clip)) Draw(gallery, name, height, clip);
            gallery.NewRow();
        }
        gallery.Save(file);
        return 0;
    }

    static void Draw(Gallery gallery, string name, float height, Motion clip)
    {
        for (int i = 0; i < Moments; i++)
        {
            // on a wall behind him he turns his back to the viewer
            var figure = gallery.Add(height, height * 0.9f, clip.Name.StartsWith("climbfront", StringComparison.Ordinal) ? -90 : 0);
            figure.Add<Figure>().Body = name;
            var animator = figure.Add<FigureAnimator>();
            animator.Speed = 0;
            animator.Play(clip.Name, 0, 0, i / (clip.Loops ? Moments : Moments - 1f));
            if (clip.Prop.Length > 0) new SceneObject("prop", figure.Find("Rig R Hand")).Add<Figure>().Body = clip.Prop;
        }
        gallery.Write($"{name}  {clip.Name}  {Num.Text(clip.Length)} s", Moments);
    }
}
