namespace Nightward.Game;

/// <summary>The zombies of one challenge round.</summary>
public sealed partial class Ingame_ChallengeSpawn_SpawnInfo
{
    public int[] SpawnNum = [];
}
