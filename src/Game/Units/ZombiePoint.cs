using Nightward.Engine;

namespace Nightward.Game;

/// Where a zombie of the stage waits.
public sealed partial class ZombiePoint : Component
{
    public enum TYPE { Zombie, Green }

    public TYPE Type;
    public Info_ShowInfo? StartShow;
    public int ZombieNum;
    public SceneObject tm_SpawnPoint = null!;
    [NotAuthored] public SceneObject? go_ChildZombie;
    [NotAuthored] public UnitZombie? sc_Zombie;

    public void ZombieSpawn() => throw new NotImplementedException();
    public void Star_Check() { }
}
