using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Plays a sound.</summary>
public sealed class ShowData_Sound : ShowStep
{
    public Sound.SOUNDMENU SoundFx;
    public bool PlayerDist_Check = true;
}
