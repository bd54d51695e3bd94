/*
 * Turns layer names into numbers from 0 to 31, each the name's place in a list that only grows,
 * and joins them into bit masks such as Rays.Cast takes.
 */
namespace Nightward.Engine;

/// <summary>Up to 32 named layers; a name gets its number at first use.</summary>
public static class Layers
{
    public const int All = -1;

    static readonly List<string> names = ["Default"];

    internal static IReadOnlyCollection<string> Known => names;

    public static int Number(string name)
    {
        int n = names.IndexOf(name);
        if (n >= 0) return n;
        if (names.Count == 32) throw new InvalidOperationException($"no room for a layer \"{name}\": 32 exist");
        names.Add(name);
        return names.Count - 1;
    }

    /// <summary>
    /// A name not seen before takes a number here too; "Default" alone gives 1.
    /// </summary>
    public static int Mask(params string[] layers)
    {
        int mask = 0;
        foreach (string layer in layers) mask |= 1 << Number(layer);
        return mask;
    }
}
