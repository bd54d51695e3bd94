using System.Numerics;

namespace Nightward.Engine;

/// <summary>A rigid mesh by its name in the recipes of content/meshes, or one that code has built.</summary>
public sealed class Model : Renderer, INamesContent
{
    string mesh = "";
    MeshData? data;
    bool found;

    /// <summary>Its lamps and windows are out. Only for models without a material of their own.</summary>
    public bool Dark;

    [Authored]
    public string Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            data = null;
            found = false;
        }
    }

    /// <summary>Whether its mesh was needed already, as one that code has built is.</summary>
    internal bool HasData => data is not null;

    /// <summary>None when there is no such mesh.</summary>
    public MeshData? Data
    {
        get
        {
            if (!found) Find();
            return data;
        }
        set
        {
            data = value;
            mesh = value?.Name ?? "";
            found = true;
        }
    }

    public string? Unresolved() => mesh.Length == 0 || Meshes.Exists(mesh) ? null : $"no mesh \"{mesh}\"{Spelling.Hint(mesh, Meshes.Names)} in content/meshes";

    internal override void AddLights()
    {
        if (Dark || Data is not { Lights.Count: > 0 } mesh) return;
        var place = Object.Matrix;
        float scale = Object.Scale.Y;
        foreach (var light in mesh.Lights) Lights.Add(Vector3.Transform(light.At, place), light.Color * Tint, light.Reach * scale, light.Flicker, onScenery: !light.OnBodies, high: light.High * scale);
    }

    internal override void AddQuads()
    {
        var place = Object.Matrix;
        foreach (var arc in Data!.Arcs) Arc.Add(arc, place, Object.Scale.Y);
        foreach (var mark in Data.Marks)
        {
            Vector3 from = Vector3.Transform(mark.From, place), to = Vector3.Transform(mark.To, place), way = to - from;
            Vector3 side = new Vector3(way.Y, -way.X, 0) * (mark.Half * Object.Scale.Y / MathF.Max(way.Length(), 1e-5f));
            var color = mark.Color * Tint;
            LooseQuads.Add(from - side, from + side, to + side, to - side, mark.Number, color, color, mark.Shine);
        }
    }

    void Find()
    {
        found = true;
        if (mesh.Length == 0) return;
        try
        {
            data = Meshes.Find(mesh);
            if (data is null) Log.Error($"no mesh \"{mesh}\"");
        }
        catch (ContentError error) { Log.Error(error.Message); }
    }
}
