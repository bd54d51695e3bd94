namespace Nightward.Game;

/// Something that happens at its time in a show.
public abstract class ShowStep
{
    public EnumList.TARGETTPYE TargetType;
    /// Seconds of play time.
    public float StartTime, EndTime;
    /// For authoring: the end moves with that of the show.
    public bool EndTimeMax;

    internal float Duration => EndTime - StartTime;
}
