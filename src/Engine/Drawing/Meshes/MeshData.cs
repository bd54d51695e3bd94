using System.Numerics;

namespace Nightward.Engine;

/// <summary>A rigid shape: its solid body, what shines through the air around it, and its lights. Shared by all models that show it.</summary>
public sealed class MeshData
{
    GpuMesh? body, glow;
    bool isScenery;

    /// <summary>What faces away by more than this isn't even seen at the edge of a very wide picture.</summary>
    const float Unseen = 0.5f;

    public MeshData(string name) => Name = name;

    public string Name { get; }
    public MeshPart Body { get; } = new();

    /// <summary>Light cones and halos: added to the picture, never lit. A corner that doesn't shine whole darkens what is behind it.</summary>
    public MeshPart Glow { get; } = new();

    public List<MeshLight> Lights { get; } = [];
    public List<MeshArc> Arcs { get; } = [];

    /// <summary>Later ones cover earlier ones.</summary>
    public List<MeshMark> Marks { get; } = [];

    /// <summary>The box around it, known once `Close` was called.</summary>
    public Vector3 Low { get; private set; }
    public Vector3 High { get; private set; }

    /// <summary>Light and shade are painted on it, or on something in it.</summary>
    internal bool IsToy { get; set; }

    public bool IsEmpty => Body.VertexCount + Glow.VertexCount + Lights.Count + Arcs.Count + Marks.Count == 0;

    /// <summary>Call it when the shape is complete. Scenery that is only seen from its front is drawn cheaper.</summary>
    public MeshData Close(bool scenery = false)
    {
        isScenery = scenery;
        if (scenery)
        {
            Body.LeaveOutBacks(Unseen);
            Body.SortByDepth();
        }
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        Body.Bounds(ref low, ref high);
        Glow.Bounds(ref low, ref high);
        foreach (var mark in Marks)
        {
            var half = new Vector3(mark.Half, mark.Half, 0);
            low = Vector3.Min(low, Vector3.Min(mark.From, mark.To) - half);
            high = Vector3.Max(high, Vector3.Max(mark.From, mark.To) + half);
        }
        if (Body.VertexCount + Glow.VertexCount + Marks.Count == 0) low = high = Vector3.Zero;
        Body.Close();
        Glow.Close();
        Low = low;
        High = high;
        return this;
    }

    /// <summary>The boxes around what of it touches the ground, from left to right: a row of things has many, and what is close together one.</summary>
    public List<(Vector3 Low, Vector3 High)> Feet()
    {
        const float Sole = 0.06f, Apart = 0.3f;
        var pieces = new List<(Vector3 Low, Vector3 High)>();
        var vertices = Body.VertexSpan;
        var corners = Body.TriangleSpan;
        for (int i = 0; i < corners.Length; i += 3)
        {
            Vector3 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (ushort corner in corners.Slice(i, 3))
                if (vertices[corner].At is var at && at.Y < Low.Y + Sole) (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
            if (low.X <= high.X) pieces.Add((low, high));
        }
        pieces.Sort((a, b) => a.Low.X.CompareTo(b.Low.X));
        var feet = new List<(Vector3 Low, Vector3 High)>();
        foreach (var (low, high) in pieces)
            if (feet.Count > 0 && feet[^1] is var last && low.X < last.High.X + Apart) feet[^1] = (Vector3.Min(last.Low, low), Vector3.Max(last.High, high));
            else feet.Add((low, high));
        return feet;
    }

    internal GpuMesh? OnDevice => body ??= Upload(Body);
    internal GpuMesh? GlowOnDevice => glow ??= Upload(Glow);

    GpuMesh? Upload(MeshPart part) => part.VertexSpan.Length == 0 ? null : Uploads.Keep(new GpuMesh(part.VertexSpan, part.TriangleSpan), this);

    /// <summary>A scene's own scenery goes with the scene: once the device has it, nobody else needs it.</summary>
    internal void MoveToDevice()
    {
        if (!isScenery) return;
        (body, glow) = (OnDevice, GlowOnDevice);
        Body.Give();
        Glow.Give();
    }

    /// <summary>Gives the device's memory back before the scene ends; the next drawing takes it anew.</summary>
    public void Release() => Uploads.Drop(this);

    internal void Unload()
    {
        body?.Unload();
        glow?.Unload();
        body = glow = null;
    }
}
