using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Plays a sound.</summary>
[Reads("plays the sound of this name", "PlayerDist_Check off: heard from anywhere")]
public sealed class ShowData_Sound : ShowStep
{
    public Sound.SOUNDMENU SoundFx;
    public bool PlayerDist_Check = true;
}
