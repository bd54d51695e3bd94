using System.Numerics;
using System.Text.RegularExpressions;

namespace Nightward.Engine;

/// <summary>Values by name that a surface is drawn with. Shared by all who refer to it; `Copy` gives one of its own.</summary>
public sealed class Material : DataAsset, INamesContent
{
    readonly Dictionary<string, Vector4> values = [];

    /// <summary>Name of the shader below content/shaders.</summary>
    public string Shader = "scenery";

    /// <summary>Words that the shader's source asks for by #ifdef, such as "WORN".</summary>
    public string Look = "";

    /// <summary>Found shaders by how they are used.</summary>
    internal readonly Engine.Shader?[] Found = new Engine.Shader?[4];
    internal int FoundVersion;

    [Authored]
    public Color Color
    {
        get => GetColor("_Color", Color.White);
        set => Set("_Color", value);
    }

    /// <summary>Of the sky where it meets the land.</summary>
    [Authored]
    public Color FogColor
    {
        get => GetColor("_FogColor");
        set => Set("_FogColor", value);
    }

    /// <summary>Numbers for the shader as authors write them: "_Wear=0.6".</summary>
    [Authored]
    public string Numbers
    {
        get => "";
        set
        {
            foreach (string part in value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                if (part.Split('=') is [var name, var text] && Num.Parse(text, out float number)) Set(name, number);
                else throw new FormatException($"\"{part}\" is no number of a shader: write name=value");
        }
    }

    /// <summary>In play a word that the shader doesn't know changes nothing.</summary>
    public string? Unresolved()
    {
        if (!Content.IsChecked) return null;
        if (!Content.Exists($"shaders/{Shader}.glsl")) return $"no shader \"{Shader}\"{Spelling.Hint(Shader, Content.Names("shaders", ".glsl"))}";
        HashSet<string> words = [.. Regex.Matches(File.ReadAllText(Content.PathOf($"shaders/{Shader}.glsl")), @"\w+").Select(match => match.Value)];
        return Look.Split(' ', StringSplitOptions.RemoveEmptyEntries).Concat(values.Keys).FirstOrDefault(word => !words.Contains(word)) is { } unknown
            ? $"the shader \"{Shader}\" asks for no \"{unknown}\"{Spelling.Hint(unknown, words)}"
            : null;
    }

    public void Set(string name, float value) => values[name] = new(value, 0, 0, 0);
    public void Set(string name, Vector4 value) => values[name] = value;
    public void Set(string name, Color value) => values[name] = new(value.R, value.G, value.B, value.A);
    public void SetOffset(string name, Vector2 offset) => values[name + "_Offset"] = new(offset, 0, 0);

    public float GetFloat(string name) => values.GetValueOrDefault(name).X;
    public Vector4 GetVector(string name) => values.GetValueOrDefault(name);
    public Vector2 GetOffset(string name) => new(GetVector(name + "_Offset").X, GetVector(name + "_Offset").Y);

    public Color GetColor(string name, Color otherwise = default) =>
        values.TryGetValue(name, out var v) ? new(v.X, v.Y, v.Z, v.W) : otherwise;

    public bool Has(string name) => values.ContainsKey(name);

    /// <summary>What a shader takes for a value that neither the material nor a global one gives.</summary>
    internal static bool Defaults(string name, out Vector4 value)
    {
        value = name is "_Color" or "_Alpha" or "_HDR" or "_Wear" ? Vector4.One : Vector4.Zero;
        return name.StartsWith('_');
    }

    internal bool Find(string name, out Vector4 value) => values.TryGetValue(name, out value);

    /// <summary>A material with the same values that changes alone.</summary>
    public Material Copy()
    {
        var copy = new Material { Name = Name, Shader = Shader, Look = Look };
        foreach (var (name, value) in values) copy.values[name] = value;
        return copy;
    }
}
