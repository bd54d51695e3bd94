/*
 * Keeps one animated body in a small scene of its own, so that clips can be painted one after the
 * other. Pose puts the clip's prop into the hand and sets the moment; Draw then paints the body
 * and prop as they stand. Dispose destroys the root when the sheet is done.
 */
using System.Numerics;

namespace Nightward.Engine;

/// One figure that holds poses to be painted, seen from the side as in the game.
sealed class Stage : IDisposable
{
    readonly SceneObject root;
    readonly List<Figure> figures = [];
    string held = "";
    /// <summary>
    /// Room for the largest body, filled anew for each figure and used up by the painter before the
    /// next one.
    /// </summary>
    readonly Matrix4x4[] bones = new Matrix4x4[SkinnedMesh.MostBones];

    internal Stage(string body)
    {
        root = new SceneObject("sheet") { LocalRotation = Turn.Degrees(0, 90, 0) };
        root.Add<Figure>().Body = body;
        Animator = root.Add<FigureAnimator>();
    }

    internal FigureAnimator Animator { get; }

    internal void Pose(string clip, float moment)
    {
        Hold(root.Get<Figure>()!.Shared!.Clips[clip].Motion.Prop);
        Animator.Play(clip, 0, 0, moment);
        Animator.Animate(0, 0);
    }

    /// <summary>
    /// Does nothing if the prop is already held or the body has no such hand. Otherwise it empties
    /// the hand first, and an empty name leaves it so.
    /// </summary>
    void Hold(string prop)
    {
        if (prop == held || root.Find("Rig R Hand") is not { } hand) return;
        hand.DestroyChildren();
        held = prop;
        if (prop.Length > 0) new SceneObject("prop", hand).Add<Figure>().Body = prop;
    }

    internal void Draw(Painter painter, float x, float y, float unit)
    {
        figures.Clear();
        root.AllBelow(figures);
        foreach (var figure in figures)
        {
            if (figure.Mesh is not { } mesh) continue;
            figure.WriteMatrices(bones);
            painter.Draw(mesh, bones, x, y, unit);
        }
    }

    public void Dispose() => root.Destroy();
}
