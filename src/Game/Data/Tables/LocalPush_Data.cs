namespace Nightward.Game;

/// A reminder text for players who are away.
public sealed class LocalPush_Data
{
    public string Ko_PushText = "", En_PushText = "";
}
