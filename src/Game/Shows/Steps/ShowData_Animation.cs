using Nightward.Engine;

namespace Nightward.Game;

/// Plays a clip.
public sealed class ShowData_Animation : ShowStep
{
    public string Ani_Name = "";
    public bool Layer, StartAniplay;
    public float Blend = 0.1f;
    public float JumpTime;
    public bool JumpTimeRandom;
    /// Where it is written, to tell its author of a body that lacks the clip.
    internal StageLine? Line;
}
