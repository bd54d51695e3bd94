namespace Nightward.Game;

/// <summary>The operators' notice of the day.</summary>
public sealed class NoticeInfo
{
    public bool Active;
    public string Text = "";
}
