using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Who stands in the stage. Units, triggers and shows find each other here, by their place in these lists; it changes whenever one leaves.</summary>
public sealed partial class Manager
{
    const int ZombieStats = 3;
    const float BoomSpread = 0.1f, BoomStun = 0.5f;

    [NotAuthored] public List<UnitNpc> sc_NpcList = [], sc_NpcEnemyList = [];
    [NotAuthored] public List<UnitZombie> ZombieList = [];
    [NotAuthored] public Dictionary<SceneObject, UnitZombie> dic_TransforToZombie = [];
    public float LightSizeX = 1, LightSizeY = 1;

    /// <summary>Power and health of ordinary, stronger and strongest zombies: the first one of a stage works them out for the others.</summary>
    [NotAuthored] public bool[] bZombieBase = new bool[ZombieStats];
    [NotAuthored] public int[] ZombieBase_Power_Min = new int[ZombieStats], ZombieBase_Power_Max = new int[ZombieStats];
    [NotAuthored] public Kb_BicInt[] ZombieBase_Hp = [new(), new(), new()];

    // the gunner
    public int GetPlayerFloorNum() => Gunner.FloorNum;
    public int GetPlayerBlockNum() => PlayerBlockNum;
    public Vector3 GetPlayerPos() => Gunner.Tm.Position;
    public Vector2 GetPlayerPos_Vector2() => Flat(Gunner);
    public float GetPlayerPosX() => Gunner.Tm.Position.X;
    public Vector4 GetPlayerCollBoxSize() => Gunner.GetCollBoxSize();
    public bool GetPlayerEnter(float _x, float _y) => Gunner.GetPlayerEnter(_x, _y);
    [Agreed] public float GetZombieTarget(int _floorNum) => _floorNum == Gunner.FloorNum ? GetPlayerPosX() : -1;

    /// <summary>Opens what is locked in front of the gunner, if he has the key.</summary>
    public void btn_Key()
    {
        if (Gunner.MainState != EnumList.UNITACTION.stop) Gunner.TriggerItemAction();
    }

    public Sound.SOUNDMENU GetFootSound() => sound_FootSound;
    public void SetFootSound(Sound.SOUNDMENU _sound) => sound_FootSound = _sound;

    // the zombies
    public int GetZombieCount() => ZombieList.Count;
    public UnitZombie GetZombie(int _n) => ZombieList[_n];
    public int GetZombieFloor(int _n) => ZombieList[_n].FloorNum;
    public Vector2 GetZombiePos_Vector2(int _n) => Flat(ZombieList[_n]);
    public Vector4 GetZombieCollBoxSize(int _n) => ZombieList[_n].GetCollBoxSize();

    public void AddZombie(UnitZombie _zombie)
    {
        if (!ZombieList.Contains(_zombie)) ZombieList.Add(_zombie);
    }

    public void DelZombie(UnitZombie _zombie) => ZombieList.Remove(_zombie);

    [Agreed] public UnitZombie? GetTransforToZombie(SceneObject _tm) => dic_TransforToZombie.GetValueOrDefault(_tm);
    [Agreed] public void dic_TransforToZombie_Add(SceneObject _tm, UnitZombie _zombie) => dic_TransforToZombie.TryAdd(_tm, _zombie);
    [Agreed] public void dic_TransforToZombie_Del(SceneObject _tm) => dic_TransforToZombie.Remove(_tm);

    // the humans
    List<UnitNpc> Humans(EnumList.NPCTYPE type) => type == EnumList.NPCTYPE.Enemy ? sc_NpcEnemyList : sc_NpcList;

    public int GetNpcCount(EnumList.NPCTYPE _type) => Humans(_type).Count;
    public UnitNpc GetNpc(EnumList.NPCTYPE _type, int _npcNum) => Humans(_type)[_npcNum];
    public int GetNpcFloorNum(EnumList.NPCTYPE _type, int _npcNum) => GetNpc(_type, _npcNum).FloorNum;
    public int GetNpcBlockNum(EnumList.NPCTYPE _type, int _npcNum) => GetNpc(_type, _npcNum).BlockNum;
    [Agreed] public Vector3 GetNpcPos(EnumList.NPCTYPE _type, int _npcNum) => GetNpc(_type, _npcNum).Tm.Position;
    [Agreed] public Vector2 GetNpcPos_Vector2(EnumList.NPCTYPE _type, int _npcNum) => Flat(GetNpc(_type, _npcNum));
    public float GetNpcPosX(EnumList.NPCTYPE _type, int _npcNum) => GetNpc(_type, _npcNum).Tm.Position.X;
    public Vector4 GetNpcCollBoxSize(EnumList.NPCTYPE _type, int _npcNum) => GetNpc(_type, _npcNum).GetCollBoxSize();
    public bool GetNpcActive(EnumList.NPCTYPE _type, int _npcNum) => GetNpc(_type, _npcNum).Object.Active;

    public void AddNpc(EnumList.NPCTYPE _type, UnitNpc _npc)
    {
        if (!Humans(_type).Contains(_npc)) Humans(_type).Add(_npc);
    }

    public void DelNpc(EnumList.NPCTYPE _type, UnitNpc _npc) => Humans(_type).Remove(_npc);

    // damage
    public void Damage(int _n, EnumList.DIR _dir, bool _damageCheck) => Gunner.Damage(_n, _dir, _damageCheck);
    public void DotDamage(EnumList.DAMAGETYPE _type, int _power, float _damageTime, float _duration) =>
        Gunner.DotDamage(_type, _power, _damageTime, _duration);
    public void DamageKill() => Gunner.DamageKill();
    public void NpcDamage(EnumList.NPCTYPE _type, int _npcNum, int _damage, EnumList.DIR _dir) => GetNpc(_type, _npcNum).Damage(_damage, _dir, true);
    public void ZombieDamageKill(int _n) => ZombieList[_n].DamageKill();

    /// <summary>Hits every zombie that is nearer than this along the stage, on whatever floor.</summary>
    public void OnBoom(Vector3 _pos, float _dist, Kb_BicInt _power)
    {
        var least = new Kb_BicInt(_power);
        least.SetMul_float(BoomSpread);
        // whoever dies leaves the list
        foreach (UnitZombie zombie in ZombieList.ToArray())
            if (zombie.GetDist(_pos.X) < _dist) zombie.ZombieDamage(_pos.X, Kb_BicInt.GetRandom(_power, least), BoomStun, IconList.TYPE.Damage, false);
    }

    public void OnZombieStat_Init()
    {
        for (int i = 0; i < ZombieStats; i++)
        {
            bZombieBase[i] = false;
            ZombieBase_Power_Min[i] = ZombieBase_Power_Max[i] = 0;
        }
    }

    public bool GetZombieStat(int _n) => bZombieBase[_n];
    public int GetZombieStat_PowerMin(int _n) => ZombieBase_Power_Min[_n];
    public int GetZombieStat_PowerMax(int _n) => ZombieBase_Power_Max[_n];
    public Kb_BicInt GetZombieStat_Hp(int _n) => ZombieBase_Hp[_n];

    public void SetZombieStat(int _n, int _powerMin, int _powerMax, Kb_BicInt _hp)
    {
        bZombieBase[_n] = true;
        ZombieBase_Power_Min[_n] = _powerMin;
        ZombieBase_Power_Max[_n] = _powerMax;
        ZombieBase_Hp[_n].Set(_hp);
    }

    static Vector2 Flat(UnitBase unit)
    {
        Vector3 place = unit.Tm.Position;
        return new(place.X, place.Y);
    }
}
