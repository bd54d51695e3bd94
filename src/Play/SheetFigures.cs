using Nightward.Engine;

namespace Nightward.Play;

/// <summary>Every body of content/figures, from the side as in a stage and turned to the viewer.</summary>
static class SheetFigures
{
    const int Few = 4;

    /// <summary>Only those whose name begins so, or all. A few are drawn larger.</summary>
    internal static int Draw(string only, string file)
    {
        var names = Directory.GetFiles(Content.PathOf("figures"), only + "*.figure")
            .Select(f => Path.GetFileNameWithoutExtension(f)).Order(StringComparer.Ordinal).ToList();
        if (names.Count == 0) throw new ArgumentException($"no figure's name begins with \"{only}\"");
        var gallery = names.Count > Few ? new Gallery(8, 6, 200) : new Gallery(2 * Math.Min(names.Count, 2), (names.Count + 1) / 2, 400);
        foreach (string name in names)
        {
            if (Content.Asset<FigureBody>("figures/" + name) is not { Mesh.VertexCount: > 0 } body) continue;
            float top = body.Mesh.Positions.Max(p => p.Y), bottom = Math.Min(body.Mesh.Positions.Min(p => p.Y), 0),
                wide = 2 * body.Mesh.Positions.Max(p => MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Z)));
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
