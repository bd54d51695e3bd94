using Nightward.Engine;

namespace Nightward.Game;

/// <summary>How long its object has been shown.</summary>
[Agreed]
public sealed class RunEvent : Component
{
    [NotAuthored] public float PlayTime;
    [NotAuthored] public int PlayNum;

    public override void Shown()
    {
        PlayTime = 0;
        PlayNum = 0;
    }

    public override void Step() => PlayTime += Clock.Delta;
}
