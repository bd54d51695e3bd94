using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A gate stands across the way, with one post close to the viewer: its frame is thin while the gunner is behind that.</summary>
public sealed class NearPost : Component
{
    const float Thin = 0.25f, Fade = 0.12f, Reach = 0.5f, Height = 1.4f;

    /// <summary>From the middle of the gate's foot.</summary>
    static readonly Vector3 post = new(0.42f, 0, -0.68f);

    Model? frame;
    Camera? camera;
    float shown = 1;

    public override void LateStep()
    {
        var game = Manager.Instance;
        if (!game.sc_Camera || !game.sc_Player) return;
        if (!frame) frame = Get<Model>();
        if (!camera) camera = game.StageCamera.tm_Camer.Get<Camera>();
        if (!frame || !camera) return;
        float wanted = Hides(game.Gunner.Tm.Position) ? Thin : 1, step = Clock.Delta / Fade;
        if (shown == wanted) return;
        shown = Math.Clamp(wanted, shown - step, shown + step);
        frame!.Tint = frame.Tint.WithAlpha(shown);
    }

    bool Hides(Vector3 feet)
    {
        Vector3 foot = Object.Position, off = Vector3.Transform(post, Object.Rotation);
        if (MathF.Abs(feet.Y - foot.Y) > Height) return false;
        // turned round, the other post is the near one
        if (off.Z > 0) off = -off;
        float eye = camera!.Object.Position.X, seen = eye + (foot.X + off.X - eye) / (1 + off.Z / camera.EyeDistance);
        return MathF.Abs(feet.X - seen) < Reach;
    }
}
