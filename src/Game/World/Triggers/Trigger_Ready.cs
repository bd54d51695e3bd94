using Nightward.Engine;

namespace Nightward.Game;

/// Holds zombies back until it is set off.
public sealed partial class Trigger_Ready : TriggerBase
{
    public enum TYPE { Coll, EventKey, None = 999 }

    public TYPE Type = TYPE.None;
    public EventKey_Check? EventKey;
    public EnumList.UNITTYPE UnitType;
    public SceneObject[] tm_SpawnPoint = [];
    public int[] SpawnZombieNum = [];
    public Info_ShowInfo[] SpawnZombie_StartShow = [], SpawnZombie_PlaySpawn = [];
    public Info_ShowInfo? Obj_PlayShow;
    public ShowPlay? sc_ShowPlay;
}
