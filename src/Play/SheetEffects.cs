using System.Numerics;
using Nightward.Engine;

namespace Nightward.Play;

/// <summary>Every recipe of content/effects, moment by moment.</summary>
static class SheetEffects
{
    static readonly float[] moments = [0.017f, 0.05f, 0.1f, 0.18f, 0.3f, 0.5f, 0.8f];

    /// <summary>Only those whose name begins so, or all.</summary>
    internal static int Draw(string only, string file)
    {
        var gallery = new Gallery(2 * moments.Length, 6, 130);
        foreach (string name in Directory.GetFiles(Content.PathOf("effects"), "*.effect")
            .Select(f => Path.GetFileNameWithoutExtension(f)).Order(StringComparer.Ordinal))
        {
            if (!name.StartsWith(only, StringComparison.Ordinal)) continue;
            foreach (float moment in moments)
            {
                var stand = gallery.Add(0.72f, 0.94f);
                var effect = new SceneObject(name, stand.Parent) { LocalPosition = stand.LocalPosition + new Vector3(0, 0.2f, 0) }.Add<Effect>();
                effect.Recipe = name;
                effect.Advance(moment);
            }
            gallery.Write(name, moments.Length);
        }
        gallery.Save(file);
        return Log.Errors == 0 ? 0 : 1;
    }
}
