using Nightward.Engine;

namespace Nightward.Game;

/// Events of a stage, one after the other.
public sealed partial class IngameEventList : DataAsset
{
    /// Seconds before each event, counted from the one before.
    public float[] HitTime = [0];
    public EnumList.EVENTLIST[] EventList = [];
    public Sound.SOUNDMENU[] SoundList = [];
}
