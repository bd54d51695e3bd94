using Nightward.Engine;

namespace Nightward.Game;

/// What a trigger sets off, step by step.
public sealed class IngameEventList : DataAsset
{
    /// Seconds before each step.
    public float[] HitTime = [];
    public EnumList.EVENTLIST[] EventList = [];
    /// May be shorter: the steps beyond it are silent.
    public Sound.SOUNDMENU[] SoundList = [];
}
