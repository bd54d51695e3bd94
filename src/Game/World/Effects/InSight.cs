using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Keeps a boss's name whole in the picture, off what stands along its upper edge and in its corners, and off his face.</summary>
[Runs(Late = RunsAttribute.Attached)]
public sealed class InSight : Component
{
    /// <summary>What the display takes at the sides and above, in interface units.</summary>
    const float Side = 104, Top = 108;

    /// <summary>Between his hat and the name, and how long the name takes to come after his head: it walks with him, but doesn't nod.</summary>
    const float Gap = 0.12f, Behind = 0.1f;

    /// <summary>The rectangle, in the object's own space.</summary>
    public Vector2 Middle, Size;
    /// <summary>Where the small name hangs, from his feet.</summary>
    Vector2 overHim;
    SceneObject? boss, head;
    /// <summary>The top of the tallest thing on his head, in its own space.</summary>
    Vector3 crown;

    public override void LateStep()
    {
        if (Manager.Instance.go_Camera is not [{ } camera, ..]) return;
        float unit = 2 * camera.Size / Interface.Height;
        Vector3 home = Object.Parent!.Position, seen = camera.Object.Position;
        var label = Object.GetAbove<BossName>();
        float size = label ? label.Size : 1;
        Object.LocalScale = new(size);
        Vector2 stands = new(home.X - seen.X + size * Middle.X, home.Y - seen.Y + size * Middle.Y), name = stands;
        float wide = Math.Max(camera.Size * camera.Aspect - Side * unit - size * Size.X / 2, 0), high = camera.Size - Top * unit - size * Size.Y / 2;
        // the big name leaves his face free; the small one belongs over his head, wherever he leans
        float small = label ? label.Introduced : 0, beside = label ? (1 - small) * label.PosOffset.X : 0;
        if (label && label.tm_Target && FindHead(label.tm_Target))
        {
            Vector3 at = head!.Position, top = Vector3.Transform(crown, head.Matrix);
            Vector2 goal = new(top.X, at.Y + (top - at).Length() + Gap + size * Size.Y / 2);
            // who rises so high that the picture has no room above his hat has it beside him
            if (high + seen.Y < goal.Y - Gap)
            {
                float aside = label.PosOffset.X - MathF.Sign(label.PosOffset.X) * (1 - size) * Size.X / 2;
                goal.X += aside;
                beside += small * aside;
            }
            Vector2 feet = new(label.tm_Target.Position.X, label.tm_Target.Position.Y);
            goal -= feet;
            overHim = small > 0 ? goal + (overHim - goal) * MathF.Exp(-Clock.Delta / Behind) : goal;
            name = Vector2.Lerp(stands, feet + overHim - new Vector2(seen.X, seen.Y), small);
        }
        float x = Math.Clamp(name.X, -wide, wide);
        // at the edge a name that hangs beside him changes sides: pushed back it would lie on his face
        if (x != name.X && name.X - 2 * beside is var other && Math.Abs(other) <= wide) x = other;
        Object.LocalPosition = new(x - stands.X, Math.Min(name.Y, high) - stands.Y, 0);
    }

    bool FindHead(SceneObject target)
    {
        if (boss == target) return head;
        (boss, head) = (target, null);
        if (target.GetBelow<Figure>() is not { Mesh: { } mesh } body || body.Bone("Rig Head") is not { } bone) return false;
        head = bone;
        crown = Vector3.Transform(mesh.Bounds.High with { X = 0, Z = 0 }, mesh.InverseBinds[Array.IndexOf(mesh.BoneNames, "Rig Head")]);
        return true;
    }
}
