namespace Nightward.Game;

/// <summary>A reminder text for players who are away.</summary>
public sealed class LocalPush_Data
{
    public string Ko_PushText = "", En_PushText = "";
}
