/*
 * Lays out contact sheets in a grid of square cells and saves each as one picture. Figures shows
 * bodies at rest from three sides, scaled to fit their cells; Clips poses one body through a Stage
 * at several moments of each clip. Both work out the grid first, because the Painter's size is
 * fixed once it is made, then draw the ground before the figures and save last.
 */
using System.Numerics;

namespace Nightward.Engine;

/// Pictures of everything that authors made, on one sheet: for looking, not for the game.
public static class Sheets
{
    /// Every body, from the side as in a stage, from the front and half turned.
    public static void Figures(string path, string filter = "", int cell = 230)
    {
        var names = Directory.GetFiles(Content.PathOf("figures"), "*.figure").Select(f => Path.GetFileNameWithoutExtension(f)!)
            .Where(n => n.Contains(filter, StringComparison.Ordinal)).Order(StringComparer.Ordinal).ToList();
        // With cells of 230 up to 7 columns fit; 10 bodies then need (10 + 6) / 7 = 2 rows. Fewer
        // bodies make the sheet narrower.
        int columns = Math.Clamp(1800 / cell, 1, Math.Max(names.Count, 1)), rows = (names.Count + columns - 1) / columns;
        var painter = new Painter(columns * cell, rows * cell);
        for (int i = 0; i < names.Count; i++)
        {
            // A body that is skipped leaves its cell empty, since the place follows from i.
            if (Content.Asset<FigureBody>("figures/" + names[i]) is not { } body) continue;
            var points = body.Mesh.Positions;
            if (points.Length == 0) continue;
            // The width is measured from the upright axis, so the body fits its share of the cell
            // however it is turned.
            float x = i % columns * cell, y = i / columns * cell, high = points.Max(p => p.Y), low = points.Min(p => p.Y), wide = points.Max(p => MathF.Sqrt(p.X * p.X + p.Z * p.Z));
            // The tighter limit wins: in a cell of 230, a body 1.8 high and 0.5 wide gets
            // min(99.7, 138) pixels a unit. Where parts reach below zero, the ground moves up so
            // that the lowest point still lands at 0.86 of the cell.
            float unit = MathF.Min(cell * 0.78f / (high - low), cell * 0.3f / wide), ground = y + cell * 0.86f + MathF.Min(low, 0) * unit;
            painter.Ground(x + 4, ground, cell - 8);
            var bones = new Matrix4x4[body.Skeleton.Count];
            foreach (var (turn, at) in new[] { (74f, 0.2f), (180f, 0.52f), (125f, 0.83f) })
            {
                // The same rotation for all bones turns the body as a whole, in the pose it was
                // built in.
                for (int b = 0; b < bones.Length; b++) bones[b] = Matrix4x4.CreateFromQuaternion(Turn.Degrees(0, turn, 0));
                painter.Draw(body.Mesh, bones, x + cell * at, ground, unit);
            }
            painter.Write($"{names[i]}  {body.Mesh.Triangles.Length / 3}", x + 6, y + cell - 6, 13);
        }
        painter.Save(path);
    }

    /// Moments of every clip that a body knows, in a row each: from the start to the end.
    public static void Clips(string path, string body, string filter = "", int moments = 8, int cell = 110)
    {
        using var stage = new Stage(body);
        var clips = new List<string>();
        stage.Animator.AllClips(clips);
        // Commas separate alternatives, and one match is enough. An empty filter splits into one
        // empty string, which each name contains.
        clips.RemoveAll(c => !filter.Split(',').Any(f => c.Contains(f, StringComparison.Ordinal)));
        int perRow = Math.Max(1, 1800 / (moments * cell)), rows = (clips.Count + perRow - 1) / perRow;
        // At least one row, so that the picture has a height even when no clip is left.
        var painter = new Painter(perRow * moments * cell, Math.Max(rows, 1) * cell);
        for (int i = 0; i < clips.Count; i++)
        {
            float x = i % perRow * moments * cell, ground = i / perRow * cell + cell * 0.84f;
            painter.Ground(x + 2, ground, moments * cell - 4);
            bool loops = stage.Animator.Loops(clips[i]);
            for (int m = 0; m < moments; m++)
            {
                // A loop ends where it begins, so its end is left out: 8 moments run from 0 to
                // 0.875, while other clips go all the way to 1.
                stage.Pose(clips[i], m / (float)(loops ? moments : moments - 1));
                // The scale is the same for all clips and isn't fitted to the body.
                stage.Draw(painter, x + (m + 0.5f) * cell, ground, cell * 1.4f);
            }
            painter.Write($"{clips[i]}  {Num.Text(stage.Animator.Length(clips[i]))} s", x + 4, ground + cell * 0.13f, cell * 0.1f);
        }
        painter.Save(path);
    }
}
