using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The gunner in the bag window: what he carries, his health and what his guns do.</summary>
public sealed partial class Bag_ChrInfo : Component
{
    static readonly Color empty = new(0.45f, 0.45f, 0.45f), chosen = new(0.3f, 1, 0.4f);

    /// <summary>One for each place, in their order, and on each its sign or the model of what he wears there.</summary>
    public Sprite[] img_Parts = null!, img_Empty = null!;
    public SceneObject[] tm_Worn = null!;
    public Sprite img_HpAmount = null!;
    public Label Label_Hp = null!;
    public Label[] Label_EquipGunName = null!, Label_GunTotalPower = null!;
    public ItemAttach sc_Model = null!;
    public SceneObject go_fx_Equip = null!;
    [NotAuthored] public int[] Part = new int[Info.EquipCount];
    /// <summary>The place that stands out, or -1.</summary>
    [NotAuthored] public int SelectParts = -1;

    static UnitPlayer Gunner => Manager.Instance.Gunner;

    public void Active(bool _state)
    {
        Object.On = _state;
        // the figure dresses anew whenever it is shown
        if (_state) SetLayer(sc_Model.Object);
    }

    /// <summary>Something new was put on.</summary>
    public void Shine()
    {
        go_fx_Equip.Replay();
        Sound.Instance.Play(Sound.SOUNDMENU.ItemGet_Cloth);
    }

    public override void Hidden() => go_fx_Equip.On = false;

    public void Equip_Update()
    {
        Manager.Instance.GetItemEquipInfo(0).CopyTo(Part, 0);
        Skill_Manager.Instance.EquipSkill_Update();
        EquipStat_Update();
        Hp_Update();
        Color_Update();
        Model_Update();
    }

    public void EquipStat_Update()
    {
        Manager.Instance.Reequip();
        for (int gun = 0; gun < Label_EquipGunName.Length; gun++)
        {
            bool worn = Part[gun] >= 0;
            Label_EquipGunName[gun].Text = worn ? ZItem.GetItemName(0, Number(gun)) + " :" : "";
            Label_GunTotalPower[gun].Text = worn
                ? $"{Gunner.GetGunPowerMin(gun).GetString_WorldUnit(2)} ~ {Gunner.GetGunPowerMax(gun).GetString_WorldUnit(2)}"
                : "";
        }
    }

    void Hp_Update()
    {
        Label_Hp.Text = $"{Num.Grouped(Gunner.CurrentHp)}/{Num.Grouped(Gunner.Hp)}";
        img_HpAmount.Fill = (float)Gunner.CurrentHp / Math.Max(Gunner.Hp, 1);
    }

    public void Select_Equip(int _invenType, int _invenNum)
    {
        SelectParts = -1;
        for (int place = 0; place < img_Parts.Length; place++)
            if (_invenNum >= 0 && Part[place] == _invenNum && ZItem.GetItemInvenType(place) == _invenType) SelectParts = place;
        Color_Update();
    }

    void Color_Update()
    {
        for (int place = 0; place < img_Parts.Length; place++)
        {
            bool worn = Part[place] >= 0;
            img_Parts[place].Tint = place == SelectParts ? chosen : worn ? Color.White : empty;
            img_Empty[place].Object.On = !worn;
        }
    }

    /// <summary>The number of what he wears there, -1 for nothing.</summary>
    int Number(int place) => Part[place] < 0 ? -1 : Manager.Instance.GetInventory(ZItem.GetItemInvenType(place), Part[place], Info.ITEMINFO_ItemNum);

    void Model_Update()
    {
        for (int place = 0; place < tm_Worn.Length; place++) ItemPicture.Place(SpawnPfList.Instance.GetItemModel(place, Number(place)), tm_Worn[place]);
        sc_Model.Init(0, Number(0), Number(1), Number(2));
        sc_Model.OnWeaponEquip_Init();
        sc_Model.WeaponEquip_Change(Part[0] >= 0 ? EQUIPWEAPON.Gun_0 : Part[1] >= 0 ? EQUIPWEAPON.Gun_1 : EQUIPWEAPON.Hammer);
        SetLayer(sc_Model.Object);
    }

    /// <summary>What he puts on comes from the world and is to be seen among the widgets.</summary>
    void SetLayer(SceneObject model)
    {
        model.Layer = Object.Layer;
        for (int i = 0; i < model.ChildCount; i++) SetLayer(model.Child(i));
    }
}
