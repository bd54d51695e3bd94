namespace Nightward.Game;

/// <summary>A speech bubble of a cutscene.</summary>
public sealed class st_ShowSpeechBubbleInfo
{
    /// <summary>Seconds from the one before.</summary>
    public float ShowTime;
    /// <summary>Above the head that it follows.</summary>
    public float Hegiht;
    public EnumList.SPEECHBUBBLETYPE Type;
    public EnumList.TALK Talk;
    public EnumList.DIR Dir = EnumList.DIR.Up;
}
