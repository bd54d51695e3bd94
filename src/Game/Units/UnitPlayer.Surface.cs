using static Nightward.Game.EnumList;

namespace Nightward.Game;

public partial class UnitPlayer
{
    static Exception Soon() => new NotImplementedException();

    public int CurrentHp { get => throw Soon(); set => throw Soon(); }

    public override void Step() => throw Soon();
    public new void Init() => throw Soon();
    public void SetUpdateActive(bool _state) => throw Soon();
    public void SetWeaponEquip(EQUIPWEAPON _type) => throw Soon();
    public Kb_BicInt GetGunPowerMin(int _weaponBtnNum) => throw Soon();
    public Kb_BicInt GetGunPowerMax(int _weaponBtnNum) => throw Soon();
    public int GetGunNum(int _weaponBtnNum) => throw Soon();
    public void SetAttackTag(NPCTYPE _type) => throw Soon();
    public bool GetAction_Attack() => throw Soon();
    public void OnShowLayerPlay(string _showName) => throw Soon();
    public void OnShowLayer_Stop(string _showName) => throw Soon();
    public void LayerWeight_Init() => throw Soon();
    public void NearZombiePush() => throw Soon();

    public float Move_Update(DIR _dir) => throw Soon();
    public UNITACTION Front_Check(DIR _dir) => throw Soon();
    public float Move_Sit(DIR _dir) => throw Soon();
    public UNITACTION FrontSit_Check(DIR _dir) => throw Soon();
    public float Push() => throw Soon();
    public UNITACTION SetClimbState(bool[] _check, int _checkCount, float _wallX) => throw Soon();
}
