using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The timing of a trap.</summary>
public sealed partial class CheckTimer : DataAsset
{
    public float[] TimeList = [];
    public float DeathCollBoxShowTime, DeathCollBoxLifeTime;
    public float[] CameraShakeTimeList = [];
    public EnumList.CAMERASHAKE[] CameraShakePower = [];
}
