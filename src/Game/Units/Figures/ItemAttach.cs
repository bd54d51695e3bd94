using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What a figure wears and carries: weapons in the hand and in their holsters, clothes and a bag that follow its bones.</summary>
public sealed class ItemAttach : Component
{
    public enum TYPE
    {
        /// <summary>The gunner.</summary>
        Chr,
        /// <summary>A human, whose display holds one of all guns or a hammer.</summary>
        Dummy
    }

    const int Weapons = 3, HumanHammer = 1;
    static readonly Vector3 aside = new(-100, 0, 0);
    static readonly Color shade = new(0.5f, 0.5f, 0.58f);

    public TYPE Type;
    /// <summary>The gunner's shots leave these guns. Not those of his picture in a window.</summary>
    public bool Aims = true;
    /// <summary>The weapon last put into the hand. A human whose template says none never shows any.</summary>
    public EQUIPWEAPON Equip = EQUIPWEAPON.None;

    [NotAuthored] public SceneObject? tm_Hand;
    /// <summary>Gun of slot 0, gun of slot 1, hammer.</summary>
    [NotAuthored] public SceneObject?[] go_WeaponList = new SceneObject?[4];
    /// <summary>Where each weapon hangs while it isn't in the hand.</summary>
    [NotAuthored] public List<SceneObject?> tm_WeaponAttackList = [];
    [NotAuthored] public List<SceneObject?> go_DummyItemGunList = [];
    /// <summary>Worn parts by their kind of equipment.</summary>
    [NotAuthored] public SceneObject?[] go_Part = new SceneObject?[10];
    [NotAuthored] public Dictionary<string, SceneObject> BoneList = [];
    /// <summary>All objects of clothes, which hang on the bones one by one.</summary>
    [NotAuthored] public List<SceneObject> SpawnHatGo_List = [], SpawnBodyGo_List = [], SpawnPantsGo_List = [];
    [NotAuthored] public bool bBoneList_Init;
    [NotAuthored] public int DummyEquipNum_Gun = -1;

    bool handsFree;

    public override void Created() => Bone_Init();

    /// <summary>Parts that are put on later never become bones.</summary>
    public void Bone_Init()
    {
        if (bBoneList_Init) return;
        BoneList.Clear();
        AddBoneList(Object);
        bBoneList_Init = true;
    }

    public void AddBoneList(SceneObject _tm)
    {
        if (!BoneList.TryAdd(_tm.Name, _tm)) Log.Info("BoneList.ContainsKey : " + _tm.Name);
        for (int i = 0; i < _tm.ChildCount; i++) AddBoneList(_tm.Child(i));
    }

    public SceneObject?[] GetAttachList(int _chrNum)
    {
        var guns = Info.GetFindTm("tm_GunAttach", Object);
        return [guns, guns, Info.GetFindTm("tm_HammerAttach", Object)];
    }

    /// <summary>Item numbers, -1 for none.</summary>
    public void Init(int _chrNum, int _gun0, int _gun1, int _hammer)
    {
        Bone_Init();
        Log.Info("ItemAttach Init");
        tm_Hand = Info.GetFindTm("Rig R Hand", Object);
        for (int i = 0; i < go_WeaponList.Length; i++) Remove(ref go_WeaponList[i]);
        tm_WeaponAttackList = [.. GetAttachList(_chrNum)];
        if (Type == TYPE.Dummy) MakeDummyWeapons();
        else MakeWeapons(_gun0, _gun1, _hammer);
    }

    void MakeWeapons(int _gun0, int _gun1, int _hammer)
    {
        SceneObject?[] muzzles = [null, null];
        go_WeaponList[0] = MakeGun(EQUIPWEAPON.Gun_0, _gun0, ref muzzles[0]);
        go_WeaponList[1] = MakeGun(EQUIPWEAPON.Gun_1, _gun1, ref muzzles[1]);
        if (Aims && Manager.Instance.sc_Player) Manager.Instance.sc_Player.tm_AimEnd = muzzles;
        // a hammer looks like the gun of slot 0
        if (_hammer != -1) go_WeaponList[2] = Make(EQUIPWEAPON.Hammer, _gun0 == -1 ? _hammer : _gun0);
        PlaceWeapons();
    }

    static SceneObject? MakeGun(EQUIPWEAPON _slot, int _num, ref SceneObject? _muzzle)
    {
        var gun = Make(_slot, _num);
        if (gun) _muzzle = Info.GetFindTm("LinePoint", gun);
        return gun;
    }

    public void Init_Dummy()
    {
        Bone_Init();
        Log.Info("ItemAttach Init - Dummy");
        tm_Hand = Info.GetFindTm("Rig R Hand", Object);
        Remove(ref go_WeaponList[2]);
        MakeDummyWeapons();
    }

    void MakeDummyWeapons()
    {
        if (go_DummyItemGunList.Count == 0)
            for (int i = 0; i < Info.GetItemType_ItemCount(0); i++) go_DummyItemGunList.Add(MakeHidden(EQUIPWEAPON.Gun_0, i));
        go_WeaponList[2] = MakeHidden(EQUIPWEAPON.Hammer, HumanHammer);
    }

    SceneObject? MakeHidden(EQUIPWEAPON _kind, int _num)
    {
        var weapon = Make(_kind, _num);
        if (!weapon) return null;
        PutOn(weapon, tm_Hand);
        weapon.On = false;
        return weapon;
    }

    /// <summary>The next change to a weapon always applies.</summary>
    public void OnWeaponEquip_Init() => Equip = EQUIPWEAPON.None;

    public void WeaponEquip_Change(EQUIPWEAPON _equip)
    {
        if (_equip == Equip) return;
        Equip = _equip;
        PlaceWeapons();
    }

    /// <summary>While the gunner needs both hands, the weapon that he held hangs with the others.</summary>
    public void FreeHands(bool free)
    {
        if (free == handsFree || Type != TYPE.Chr) return;
        handsFree = free;
        PlaceWeapons();
    }

    void PlaceWeapons()
    {
        int held = (handsFree ? EQUIPWEAPON.None : Equip) switch
        {
            EQUIPWEAPON.Gun_1 => 1,
            EQUIPWEAPON.Hammer => 2,
            EQUIPWEAPON.None => -1,
            _ => 0,
        };
        for (int i = 0; i < Weapons; i++)
        {
            var weapon = go_WeaponList[i];
            if (!weapon) continue;
            PutOn(weapon, i == held ? tm_Hand : tm_WeaponAttackList[i]);
            Sling(weapon, i != held, i == (int)EQUIPWEAPON.Hammer);
        }
    }

    /// <summary>What hangs on his back keeps out of his outline: smaller, and guns in the shade of his body.</summary>
    static void Sling(SceneObject weapon, bool slung, bool hammer)
    {
        const float Gun = 0.74f, Hammer = 0.86f;
        weapon.LocalScale = new(!slung ? 1 : hammer ? Hammer : Gun);
        if (weapon.Get<Figure>() is { } figure && figure) figure.Tint = slung && !hammer ? shade : Color.White;
    }

    public void SetEquipItem_Dummy(EQUIPWEAPON _equip, int _gunNum)
    {
        if (Equip == EQUIPWEAPON.None || _equip is not (EQUIPWEAPON.Hammer or EQUIPWEAPON.Gun_0)) return;
        bool hammer = _equip == EQUIPWEAPON.Hammer;
        if (!hammer) DummyEquipNum_Gun = _gunNum;
        for (int i = 0; i < go_DummyItemGunList.Count; i++)
        {
            var gun = go_DummyItemGunList[i];
            if (gun) gun.On = !hammer && i == _gunNum;
        }
        var model = go_WeaponList[2];
        if (!model) return;
        if (hammer) PutOn(model, tm_Hand);
        model.On = hammer;
    }

    public SceneObject? GetEquipItem_Dummy() =>
        DummyEquipNum_Gun >= 0 && DummyEquipNum_Gun < go_DummyItemGunList.Count ? go_DummyItemGunList[DummyEquipNum_Gun] : null;

    public void OnPart_Change(EQUIPWEAPON _part, int _num)
    {
        if (_num < 0) Log.Info("OnPart_Change Num -1 : " + _part);
        int num = Math.Max(_num, 0);
        switch (_part)
        {
            case EQUIPWEAPON.cap:
                Clear(SpawnHatGo_List);
                Wear(_part, num, "Rig Head");
                break;
            case EQUIPWEAPON.Armor: Dress(_part, num, SpawnBodyGo_List); break;
            case EQUIPWEAPON.pants: Dress(_part, num, SpawnPantsGo_List); break;
            case EQUIPWEAPON.Bag:
                if (_num < 0) Remove(ref go_Part[(int)_part]);
                else Wear(_part, num, "Rig Spine2");
                break;
        }
    }

    /// <summary>Something stiff that one bone carries.</summary>
    void Wear(EQUIPWEAPON _part, int _num, string _bone)
    {
        ref var worn = ref go_Part[(int)_part];
        Remove(ref worn);
        if (!BoneList.TryGetValue(_bone, out var bone)) return;
        worn = Make(_part, _num);
        if (worn) PutOn(worn, bone);
    }

    /// <summary>Clothes that bend with the body.</summary>
    void Dress(EQUIPWEAPON _part, int _num, List<SceneObject> _list)
    {
        Clear(_list);
        ref var worn = ref go_Part[(int)_part];
        Remove(ref worn);
        worn = Make(_part, _num);
        if (!worn) return;
        PutOn(worn, Object);
        loop_AttachBone(worn, _list);
    }

    /// <summary>Moves the object and all below it onto the bones of the same names. What moves leaves its parent, so the walk goes backwards.</summary>
    public void loop_AttachBone(SceneObject _tm, List<SceneObject> _list)
    {
        _list.Add(_tm);
        if (BoneList.TryGetValue(_tm.Name, out var bone)) PutOn(_tm, bone);
        for (int i = _tm.ChildCount - 1; i >= 0; i--) loop_AttachBone(_tm.Child(i), _list);
    }

    static SceneObject? Make(EQUIPWEAPON _kind, int _num)
    {
        var template = SpawnPfList.Instance.GetEquiiItem((int)_kind, _num);
        return template ? template.Copy(aside) : null;
    }

    static void PutOn(SceneObject _model, SceneObject? _bone)
    {
        _model.SetParent(_bone);
        Info.TransformLocalReset(_model);
    }

    static void Remove(ref SceneObject? _model)
    {
        if (_model) _model.Destroy();
        _model = null;
    }

    static void Clear(List<SceneObject> _list)
    {
        foreach (var part in _list)
            if (part) part.Destroy();
        _list.Clear();
    }
}
