namespace Nightward.Engine;

/// Moves, turns, scales and switches named objects below its own by clips: lamps, lids, traps, pops of buttons.
public sealed class ClipPlayer : Component, IAnimated
{
    /// File below content/clips that holds its clips.
    public string Clips = "";

    /// Clip that starts each time the object is shown, or "".
    public string PlayOnShow = "";

    /// Hides the object when a clip that doesn't loop has ended.
    public bool HideAtEnd;

    public float Speed = 1;

    /// Goes on at time scale 0, as the interface does.
    public bool RealTime;

    public bool IsPlaying { get; private set; }

    /// Plays from the start at once; false when there is no such clip.
    public bool Play(string clip) => false;

    public bool CrossFade(string clip, float seconds) => false;

    /// Stops where it is.
    public void Stop() { }

    public bool Has(string clip) => false;

    /// In seconds; 0 for an unknown clip.
    public float Length(string clip) => 0;

    /// Stops and holds the pose that the clip has after so many seconds.
    public void Sample(string clip, float seconds) { }

    public void Animate(float delta, float realDelta) { }
}
