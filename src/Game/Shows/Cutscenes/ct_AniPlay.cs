using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Plays animations of a model one after the other, each after its wait.</summary>
[Agreed]
public sealed class ct_AniPlay : Component
{
    public enum ANITYPE { Legacy, Humanoid }

    public ANITYPE Type;
    public ClipPlayer? Ani_Legacy;
    public UnitAnimation? Ani_Humanoid;
    /// <summary>Seconds from the one before.</summary>
    public float[] PlayStartTime = [];
    public string[] PlayAnimation = [];
    [NotAuthored] public int PlayNum;
    [NotAuthored] public float StartTime;
    /// <summary>All have been played.</summary>
    [NotAuthored] public bool bPlay;

    public override void Shown()
    {
        PlayNum = 0;
        StartTime = 0;
        bPlay = false;
    }

    public override void Step()
    {
        if (bPlay) return;
        if (PlayNum >= PlayAnimation.Length || PlayNum >= PlayStartTime.Length)
        {
            bPlay = true;
            return;
        }
        StartTime += Clock.Delta;
        if (StartTime <= PlayStartTime[PlayNum]) return;
        StartTime = 0;
        string name = PlayAnimation[PlayNum++];
        bPlay = PlayNum == PlayAnimation.Length;
        if (Type == ANITYPE.Legacy && Ani_Legacy) Ani_Legacy.Play(name);
        else if (Type == ANITYPE.Humanoid && Ani_Humanoid) Ani_Humanoid.CutscenePlay(name);
    }
}
