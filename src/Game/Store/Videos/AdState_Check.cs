using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The sign on a button that asks for a video: another one for who has the ad pass.</summary>
public sealed class AdState_Check : Component
{
    /// <summary>Without the pass, and with it.</summary>
    public SceneObject[] go_Img = null!;

    public override void Shown() => Step();

    /// <summary>The pass can be bought while the sign is shown.</summary>
    public override void Step() => Info.SceneObjectArray_Active(AdsHelper.HasPass ? 1 : 0, go_Img);
}
