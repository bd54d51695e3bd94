namespace Nightward.Game;

/// <summary>Something that happens at its time in a show.</summary>
public abstract class ShowStep
{
    public EnumList.TARGETTPYE TargetType;
    /// <summary>Seconds of play time.</summary>
    public float StartTime, EndTime;
    /// <summary>For authoring: the end moves with that of the show.</summary>
    [Agreed] public bool EndTimeMax;

    internal float Duration => EndTime - StartTime;
}
