namespace Nightward.Game;

/// A speech bubble of a cutscene.
public sealed class st_ShowSpeechBubbleInfo
{
    /// Seconds from the one before.
    public float ShowTime;
    /// Above the head that it follows.
    public float Hegiht;
    public EnumList.SPEECHBUBBLETYPE Type;
    public EnumList.TALK Talk;
    public EnumList.DIR Dir = EnumList.DIR.Up;
}
