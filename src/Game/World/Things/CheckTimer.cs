using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The timing of a trap.</summary>
public sealed partial class CheckTimer : DataAsset
{
    public float[] TimeList = [];
    public float DeathCollBoxShowTime, DeathCollBoxLifeTime;
    /// <summary>Each from the one before. With a first one of less than a fixed step it shakes before the trap goes off.</summary>
    public float[] CameraShakeTimeList = [];
    public EnumList.CAMERASHAKE[] CameraShakePower = [];
}
