using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>A program of the graphics device from content/shaders. Its values are found by name: the material's first, then the global ones.</summary>
sealed unsafe partial class Shader
{
    readonly record struct Value(string Name, int Place, int Length, int Kind);

    const int Float = 0, Vector = 3, Int = 4;

    static readonly Dictionary<(string, string), Shader> loaded = [];

    static int version = 1;

    readonly uint id;
    readonly Dictionary<string, int> places = [], slots = [];
    readonly List<Value> named = [];
    long frame = -1;
    Material? applied;

    Shader(uint id, string source)
    {
        this.id = id;
        int slot = 0;
        Rlgl.EnableShader(id);
        foreach (Match m in Declaration().Matches(source))
        {
            string type = m.Groups[1].Value, name = m.Groups[2].Value;
            int place = PlaceOf(name);
            if (!places.TryAdd(name, place) || place < 0) continue;
            if (type == "sampler2D")
            {
                int s = slot++;
                Rlgl.SetUniform(place, &s, Int, 1);
                slots[name] = s;
            }
            else if (type is "float" or "vec4" or "int")
                named.Add(new(name, place, m.Groups[3].Success ? int.Parse(m.Groups[3].Value) : 1, type == "float" ? Float : type == "int" ? Int : Vector));
        }
    }

    /// <summary>The program "name" with words that its source asks for by #ifdef, such as "SKINNED WORN", or "".</summary>
    internal static Shader Get(string name, string word = "")
    {
        return loaded.TryGetValue((name, word), out var shader) ? shader : loaded[(name, word)] = Load(name, word);
    }

    /// <summary>The program of a material: for a figure, which has a light of its own, or a rigid mesh, in the world ("") or in the picture that the words name.</summary>
    internal static Shader Get(Material material, string words, bool skinned)
    {
        if (material.FoundVersion != version)
        {
            Array.Clear(material.Found);
            material.FoundVersion = version;
        }
        return material.Found[(words.Length > 0 ? 2 : 0) + (skinned ? 1 : 0)] ??= Get(skinned && IsLit(material) ? "body" : material.Shader, $"{words} {(skinned ? "SKINNED" : "")} {material.Look}");
    }

    /// <summary>Other programs ask for no lamps.</summary>
    internal static bool IsLit(Material material) => material.Shader == "scenery";

    internal static void Forget()
    {
        version++;
        foreach (var shader in loaded.Values) Rlgl.UnloadShaderProgram(shader.id);
        loaded.Clear();
    }

    /// <summary>Takes over the global values, once a frame, and the material's.</summary>
    internal void Use(Material material, long frameNumber)
    {
        Rlgl.EnableShader(id);
        if (frame == frameNumber && applied == material) return;
        frame = frameNumber;
        applied = material;
        Texture("_Noise", Noise.Texture);
        foreach (var v in named)
        {
            if (material.Find(v.Name, out var own)) Set(v.Place, own, v.Kind);
            else if (ShaderGlobals.Find(v.Name) is { } global)
                fixed (float* p = global) Rlgl.SetUniform(v.Place, p, v.Kind, Math.Min(v.Length, v.Kind == Vector ? global.Length / 4 : global.Length));
            else if (Material.Defaults(v.Name, out var otherwise)) Set(v.Place, otherwise, v.Kind);
        }
    }

    static void Set(int place, Vector4 value, int kind)
    {
        int whole = (int)value.X;
        if (kind == Int) Rlgl.SetUniform(place, &whole, Int, 1);
        else Rlgl.SetUniform(place, &value, kind, 1);
    }

    internal void Set(string name, Vector4 value) => Rlgl.SetUniform(places.GetValueOrDefault(name, -1), &value, Vector, 1);
    internal void Set(string name, Vector4[] value, int count)
    {
        fixed (Vector4* v = value) Rlgl.SetUniform(places.GetValueOrDefault(name, -1), v, Vector, count);
    }

    internal void Texture(string name, uint texture)
    {
        if (!slots.TryGetValue(name, out int slot)) return;
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.ActiveTextureSlot(0);
    }

    int PlaceOf(string name)
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(name + "\0")) return Rlgl.GetLocationUniform(id, (sbyte*)text);
    }

    static Shader Load(string name, string word)
    {
        string file = $"shaders/{name}.glsl", source = Read(file);
        string start = "#version 330\n" + string.Concat(word.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(w => $"#define {w.Replace('=', ' ')}\n"));
        fixed (byte* vertex = Encoding.UTF8.GetBytes(start + "#define VERTEX\n" + source + "\0"),
            fragment = Encoding.UTF8.GetBytes(start + "#define FRAGMENT\n" + source + "\0"))
        {
            uint v = Rlgl.CompileShader((sbyte*)vertex, 0x8B31), f = Rlgl.CompileShader((sbyte*)fragment, 0x8B30);
            uint id = v == 0 || f == 0 ? 0 : Rlgl.LoadShaderProgram(v, f);
            return id == 0 ? throw new ContentError(file, 0, "the shader does not compile: the lines above say where") : new Shader(id, source);
        }
    }

    static string Read(string file)
    {
        if (!Content.Exists(file)) throw new ContentError(file, 0, "the file is missing");
        return Include().Replace(File.ReadAllText(Content.PathOf(file)), m => Read($"shaders/{m.Groups[1].Value}.glsl"));
    }

    [GeneratedRegex(@"^uniform\s+(\w+)\s+(\w+)(?:\[(\d+)\])?\s*;", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    [GeneratedRegex("^#include \"(\\w+)\"", RegexOptions.Multiline)]
    private static partial Regex Include();
}
