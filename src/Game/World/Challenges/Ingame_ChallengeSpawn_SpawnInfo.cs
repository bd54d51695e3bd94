namespace Nightward.Game;

/// The zombies of one challenge round.
public sealed partial class Ingame_ChallengeSpawn_SpawnInfo
{
    public int[] SpawnNum = [];
}
