using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Events of a stage, one after the other.</summary>
public sealed partial class IngameEventList : DataAsset
{
    /// <summary>Seconds before each event, counted from the one before.</summary>
    public float[] HitTime = [0];
    public EnumList.EVENTLIST[] EventList = [];
    public Sound.SOUNDMENU[] SoundList = [];
}
