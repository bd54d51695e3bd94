namespace Nightward.Game;

/// The operators' notice of the day.
public sealed class NoticeInfo
{
    public bool Active;
    public string Text = "";
}
