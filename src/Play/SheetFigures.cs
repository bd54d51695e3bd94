using Nightward.Engine;

namespace Nightward.Play;

/// Every body of content/figures, from the side as in a stage and turned to the viewer.
static class SheetFigures
{
    /// Only those whose name begins so, or all.
    internal static int Draw(string only, string file)
    {
        var gallery = new Gallery(8, 6, 200);
        foreach (string name in Directory.GetFiles(Content.PathOf("figures"), "*.figure").Select(f => Path.GetFileNameWithoutExtension(f)).Order(StringComparer.Ordinal))
        {
            if (!name.StartsWith(only, StringComparison.Ordinal) || Content.Asset<FigureBody>("figures/" + name) is not { Mesh.VertexCount: > 0 } body) continue;
            float top = body.Mesh.Positions.Max(p => p.Y), bottom = Math.Min(body.Mesh.Positions.Min(p => p.Y), 0), wide = 2 * body.Mesh.Positions.Max(p => MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Z)));
            for (int view = 0; view < 2; view++)
            {
                var stand = gallery.Add(top - bottom, wide, view * 70);
                var figure = new SceneObject(name, stand) { LocalPosition = new(0, -bottom, 0) };
                figure.Add<Figure>().Body = name;
                var animator = figure.Add<FigureAnimator>();
                if (animator.Has("idle01")) animator.Play("idle01");
            }
            gallery.Write(name, 2);
        }
        gallery.Save(file);
        return 0;
    }
}
