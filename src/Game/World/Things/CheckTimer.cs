using Nightward.Engine;

namespace Nightward.Game;

/// The timing of a trap.
public sealed partial class CheckTimer : DataAsset
{
    public float[] TimeList = [];
    public float DeathCollBoxShowTime, DeathCollBoxLifeTime;
    public float[] CameraShakeTimeList = [];
    public EnumList.CAMERASHAKE[] CameraShakePower = [];
}
