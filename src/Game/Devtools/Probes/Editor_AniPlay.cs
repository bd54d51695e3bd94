using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Holds a figure in one pose of a clip, to look at it.</summary>
[Agreed]
public sealed class Editor_AniPlay : Component
{
    public FigureAnimator? animator;
    public string PlayAniName = "";
    /// <summary>From 0, the clip's start, to 1.</summary>
    public float PlayTimePos;

    public override void Step()
    {
        if (PlayAniName.Length > 1) setAnimationFrame();
    }

    public void setAnimationFrame()
    {
        if (!animator) return;
        animator.Speed = 0;
        animator.Play(PlayAniName, start: PlayTimePos);
    }
}
