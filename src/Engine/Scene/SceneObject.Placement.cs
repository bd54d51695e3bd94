/*
 * Keeps an object's place relative to its parent and works out the world place only when it is
 * read. Changing a local value marks the object and all below it as moved and reports their boxes
 * to Rays. World getters go through Place, which brings the parents up to date and combines their
 * place with the local one; world setters convert to local values. The local properties first ask
 * the poser, if there is one, which announces movement with WillMove and delivers it with
 * WritePose.
 */
using System.Numerics;

namespace Nightward.Engine;

public sealed partial class SceneObject
{
    Vector3 localPosition, localScale = Vector3.One, position, scale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity, rotation = Quaternion.Identity;
    internal Box? FirstBox;
    internal IPoser? Poser;
    /// <summary>
    /// True from the start, so that the first read of a world value computes it.
    /// </summary>
    bool moved = true;   // a moved object's children are all moved too

    public Vector3 LocalPosition
    {
        get { AskPoser(); return localPosition; }
        set
        {
            // Asked first, so that a pose still due lands before the new value and not on top of
            // it.
            AskPoser();
            if (localPosition == value) return;
            localPosition = value;
            Moved();
        }
    }

    public Quaternion LocalRotation
    {
        get { AskPoser(); return localRotation; }
        set { AskPoser(); localRotation = Unit(value); Moved(); }
    }

    public Vector3 LocalScale
    {
        get { AskPoser(); return localScale; }
        set { AskPoser(); localScale = value; Moved(); }
    }

    public Vector3 Position
    {
        get { Place(); return position; }
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get { Place(); return rotation; }
        // Undoes the product in Place by taking the parent's turn off from the left; the conjugate
        // is the inverse only at length 1.
        set => LocalRotation = Parent is null ? value : Quaternion.Conjugate(Parent.Rotation) * Unit(value);
    }

    public Vector3 Scale
    {
        get { Place(); return scale; }
        set => LocalScale = Parent is null ? value : Divide(value, Parent.Scale);
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>From the object's own space into the world, for row vectors.</summary>
    public Matrix4x4 Matrix
    {
        get
        {
            Place();
            var m = Matrix4x4.CreateFromQuaternion(rotation);
            return new(
                m.M11 * scale.X, m.M12 * scale.X, m.M13 * scale.X, 0,
                m.M21 * scale.Y, m.M22 * scale.Y, m.M23 * scale.Y, 0,
                m.M31 * scale.Z, m.M32 * scale.Z, m.M33 * scale.Z, 0,
                position.X, position.Y, position.Z, 1);
        }
    }

    /// <summary>
    /// Scales, then turns, then shifts, as Matrix does: at position (10, 0, 0) with scale 2 and no
    /// turn, (1, 0, 0) becomes (12, 0, 0), and ToLocal leads back.
    /// </summary>
    public Vector3 ToWorld(Vector3 local)
    {
        Place();
        return position + Vector3.Transform(local * scale, rotation);
    }

    public Vector3 ToLocal(Vector3 world)
    {
        Place();
        return Divide(Vector3.Transform(world - position, Quaternion.Conjugate(rotation)), scale);
    }

    /// <summary>Position 0, no turn, scale 1, all relative to the parent.</summary>
    public void ResetLocal()
    {
        AskPoser();
        localPosition = Vector3.Zero;
        localRotation = Quaternion.Identity;
        localScale = Vector3.One;
        Moved();
    }

    /// <summary>Position and rotation in one go.</summary>
    public void SetLocal(Vector3 position, Quaternion rotation)
    {
        AskPoser();
        localPosition = position;
        localRotation = rotation;
        Moved();
    }

    /// <summary>For posers: tells that the object and all below it will have moved when somebody asks.</summary>
    internal void WillMove() => Moved();

    /// <summary>For posers, while they are asked. Rotation has length 1.</summary>
    internal void WritePose(Vector3 position, Quaternion rotation) => (localPosition, localRotation) = (position, rotation);

    /// <summary>
    /// Sets no mark, like WritePose: Place takes the value up only if the object is marked as
    /// moved, which WillMove sees to.
    /// </summary>
    internal void WriteScale(Vector3 scale) => localScale = scale;

    /// <summary>Turns the object so that its +z axis points there.</summary>
    public void LookAt(Vector3 point) => Rotation = Turn.Look(point - Position, Vector3.UnitY);

    /// <summary>Turns about the object's own axes, in degrees.</summary>
    public void TurnBy(float x, float y, float z) => LocalRotation = localRotation * Turn.Degrees(x, y, z);

    void AskPoser()
    {
        if (Poser is not null) Poser.Pose();
    }

    void Moved()
    {
        // Everything below a marked object is marked already, so the walk can stop here, and many
        // writes between two reads cost one walk.
        if (moved) return;
        moved = true;
        BoxesChanged();
        for (int i = 0; i < children.Count; i++) children[i].Moved();
    }

    void BoxesChanged()
    {
        for (var box = FirstBox; box is not null; box = box.NextOnObject) Rays.Changed(box);
    }

    void Place()
    {
        if (!moved) return;
        AskPoser();
        if (Parent is null)
        {
            position = localPosition;
            rotation = localRotation;
            scale = localScale;
        }
        else
        {
            // The parent comes first: its world fields are read below, and an unmarked child under
            // a marked parent would miss the next Moved.
            Parent.Place();
            position = Parent.position + Vector3.Transform(localPosition * Parent.scale, Parent.rotation);
            rotation = Parent.rotation * localRotation;
            scale = Parent.scale * localScale;
        }
        moved = false;
    }

    static Quaternion Unit(Quaternion q)
    {
        float length = q.Length();
        // A length near zero or not finite can't be scaled to 1 and gives no turn.
        return length < 1e-9f || !float.IsFinite(length) ? Quaternion.Identity : q * (1 / length);
    }

    /// <summary>
    /// An axis with divisor 0 gives 0 instead of infinity: (4, 3, 5) by (2, 0, 1) is (2, 0, 5).
    /// </summary>
    static Vector3 Divide(Vector3 a, Vector3 b) =>
        new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);
}
