using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Plays a clip.</summary>
[Reads("plays the clip of this name, which all who play the show need", "Layer on: for the upper body", "Blend how long it blends in, as a part of the clip", "TargetType who moves", "JumpTime where the clip begins",
    "JumpTimeRandom on: anywhere up to there", "StartAniplay on: also at each start of the show")]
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
