using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The pools that every stage needs.</summary>
public sealed partial class PoolManager
{
    [NotAuthored] public bool bInit;
    [NotAuthored] public int TotalCount;
    [NotAuthored] public readonly List<string> CreateName = [], CreatePath = [];
    [NotAuthored] public readonly List<int> CreateCount = [];

    public void Init_Pool()
    {
        CreateName.Clear();
        CreatePath.Clear();
        CreateCount.Clear();
        TotalCount = 0;
        for (int look = 0; look < 4; look++)
        {
            Add("Prefab/Chr/", 30, $"Zombie_000_0{look}");
            Add("Prefab/Chr/", 30, $"Zombie_001_0{look}");
        }
        Add("Prefab/Chr/", 3, "Zombie_014_EffectMesh");
        Add("Prefab/", 5, "Create_ladder_00");
        Add("Fx/", 10, "fx_JumpShot");
        Add("Fx/", 2, "fx_GetChr");
        Add("Fx/", 30, "fx_money_Hit");
        Add("Fx/", 20, "fx_money_Hit02");
        Add("Fx/", 5, "fx_StoneRed_Hit01");
        Add("Fx/", 20, "fx_money_Coll_01", "fx_money_Coll_02");
        Add("Fx/", 10, "fx_Cash_Hit01");
        Add("Fx/", 30, "fx_FireDamage_01", "fx_death01");
        Add("Fx/", 3, "fx_death02");
        Add("Fx/Zombie/", 30, "fx_death01_Base");
        Add("Fx/", 30, "fx_hammer03");
        Add("Fx/", 10, "fx_ChrDamage_01", "fx_ChrDamage_02");
        Add("Fx/", 3, "fx_Heal01");
        Add("Fx/", 20, "fx_ElectricDamage_01", "fx_ElectricDamage_02");
        Add("Fx/", 5, "fx_PosionDamage_01");
        Add("Fx/", 30, "fx_WaterIng_01");
        Add("Fx/", 20, "fx_WaterIn_01");
        Add("Fx/", 25, "fx_weapon0_cast");
        Add("Fx/", 20, "fx_weapon0_hit");
        Add("Fx/", 10, "fx_weapon1_cast");
        Add("Fx/", 20, "fx_weapon2_cast", "fx_weapon3_cast");
        Add("Fx/", 25, "fx_weapon4_cast");
        Add("Fx/Obj/", 3, "fx_LO#002#Boom01_R", "fx_LO#002#Boom01_L");
        // these two have always worn each other's look
        AddCreatePoolInfo("fx_LO#002#Damage01", "Fx/Obj/fx_LO#009#Damage01", 3);
        Add("Fx/Obj/", 3, "fx_LO#009#Boom01");
        AddCreatePoolInfo("fx_LO#009#Damage01", "Fx/Obj/fx_LO#002#Damage01", 3);
        Add("Fx/Obj/", 5, "fx_LO#020#Close", "fx_LO#023#Boom01");
        Add("Fx/Obj/", 3, "fx_LO#022#Damage01");
        Add("Fx/Obj/", 10, "fx_Trap_02_Play");
        Add("Prefab/", 5, "BulletCube_00");
        Add("Prefab/", 15, "ItemCube_00");
        Add("Prefab/", 20, "ItemCube_00_Down");
        Add("Fx/", 5, "fx_ItemCube01_Death");
        Add("Fx/", 3, "fx_Pang_008_LifeObj018_R");
        Add("Fx/", 20, "fx_stun01");
        Add("Fx/", 10, "fx_WaterSpawn_01", "fx_Boom_0");
        Add("Fx/", 3, "fx_DoorOpen_01", "fx_DoorOpen_02", "fx_DoorOpen_03", "fx_DoorOpen_04", "fx_DoorOpen_05", "fx_LockOpen_01", "fx_PlayerSpawn");
        Add("Prefab/Item/", 6, "Item_Mine_0");
        Add("Prefab/Item/", 3, "Item_Boom_1");
        Add("Prefab/Chr/", 6, "SkillMesh_ZombieBoom_01", "SkillMesh_ZombieBoom_02");
        bInit = true;
        InitNum = 0;
    }

    public void AddCreatePoolInfo(string _name, string _path, int _count)
    {
        CreateName.Add(_name);
        CreatePath.Add(_path);
        CreateCount.Add(_count);
        TotalCount += _count;
    }

    void Add(string folder, int count, params ReadOnlySpan<string> names)
    {
        foreach (string name in names) AddCreatePoolInfo(name, folder + name, count);
    }
}
