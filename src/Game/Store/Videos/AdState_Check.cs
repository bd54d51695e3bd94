using Nightward.Engine;

namespace Nightward.Game;

/// The sign on a button that asks for a video: another one for who has the ad pass.
public sealed class AdState_Check : Component
{
    /// Without the pass, and with it.
    public SceneObject[] go_Img = null!;

    public override void Shown() => Step();

    /// The pass can be bought while the sign is shown.
    public override void Step() => Info.SceneObjectArray_Active(AdsHelper.HasPass ? 1 : 0, go_Img);
}
