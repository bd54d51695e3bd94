using Nightward.Engine;

namespace Nightward.Game;

/// Plays a clip.
public sealed partial class ShowData_Animation
{
    [NotAuthored] public SHOWPLAY_STATE State;
    public string Ani_Name = "";
    public EnumList.TARGETTPYE TargetType;
    public float StartTime, EndTime;
    public bool EndTimeMax, Layer, StartAniplay;
    public float Blend = 0.1f;
    public float JumpTime;
    public bool JumpTimeRandom;
}
