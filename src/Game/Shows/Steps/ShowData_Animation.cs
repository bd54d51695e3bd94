using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Plays a clip.</summary>
public sealed class ShowData_Animation : ShowStep
{
    public string Ani_Name = "";
    public bool Layer, StartAniplay;
    public float Blend = 0.1f;
    public float JumpTime;
    public bool JumpTimeRandom;
    /// <summary>Where it is written, to tell its author of a body that lacks the clip.</summary>
    internal StageLine? Line;
}
