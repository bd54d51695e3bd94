using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A box of the bag window: the thing in one slot, and the marks on it.</summary>
public sealed class Bag_ItemBox : Component
{
    static readonly Color doomed = new(1, 0.3f, 0.3f);

    /// <summary>What the free boxes of each bag are for. They take turns.</summary>
    static readonly string[][] outlines = [["Gun", "Hammer"], ["Part_Cap", "Costumes", "Part_Trousers"], ["Bandage", "RuneOf", "Gem"]];

    public ItemPicture sc_Picture = null!;
    public SceneObject go_Lock = null!, go_Chack = null!, go_Item_Equip = null!,
        go_ItemBox_EquipAlarm = null!, go_Alarm_LvHeight = null!, Img_ItemCountBg = null!;
    /// <summary>Lies over an item that is about to be used up.</summary>
    public SceneObject go_Picked = null!;
    /// <summary>Greys an item that can't join those chosen for a merge.</summary>
    public SceneObject go_Unfit = null!;
    /// <summary>Dims a box of another kind than the chosen one's.</summary>
    public SceneObject go_Other = null!;
    /// <summary>Holds the picture.</summary>
    public SceneObject tm_Item = null!;
    public Label Label_Into = null!, Label_ItemCount = null!;
    public ui_Shake sc_ui_Shake = null!;
    [NotAuthored] public Delegate_Void_SetInt? Event_Select, Event_Reach;

    int shown = -1;
    Color grade;

    public void SetEvent_Click(Delegate_Void_SetInt _event) => Event_Select = _event;

    public void btn_Select(SceneObject _go) => Event_Select?.Invoke(Info.GetSceneObjectNametoNum(_go.Name));

    public void btn_Reach(SceneObject _go) => Event_Reach?.Invoke(Info.GetSceneObjectNametoNum(_go.Name));

    public void Item_Update(int bagLv, int bag, int slot)
    {
        shown = slot;
        int[] item = Manager.Instance.GetInventory(bag, slot);
        int number = item[Info.ITEMINFO_ItemNum];
        sc_Picture.Show(item);
        grade = Get<Button>()!.Tint;
        sc_Picture.img_Empty!.Image = outlines[bag][slot % outlines[bag].Length];
        Label_Into.Text = Bag.GetItem_LV_Update(bagLv, bag, slot);
        // a bandage shows the level of its skill
        Label_Into.Object.On = BagWords.HasLevel(item[Info.ITEMINFO_ItemType], number) || number == (int)EnumList.ETC_ITEMTYPE.Bandage;
        Label_ItemCount.Text = Bag.CountText(Bag.GetItem_Count_Update(bagLv, bag, slot));
        Img_ItemCountBg.On = Label_ItemCount.Text.Length > 0;
        Equip_Update(bag);
        Lock_Update(bag, slot);
    }

    public void Equip_Update(int bag) => go_Item_Equip.On = shown >= 0 && Bag.GetItemEquip(bag, shown);

    public void Lock_Update(int bag, int slot) =>
        go_Lock.On = Manager.Instance.GetInventory(bag, slot, Info.ITEMINFO_ItemType) >= 0
            && Manager.Instance.GetInventory(bag, slot, Info.ITEMINFO_ItemLock) == 1;

    /// <summary>It is the one in the item panel, or one of many to be dismantled or merged.</summary>
    public void Choice_Update(bool chosen, bool picked)
    {
        go_Chack.On = chosen || picked;
        go_Picked.On = picked;
        Get<Button>()!.Tint = picked ? doomed : grade;
    }

    /// <summary>A small box is filled to its edges.</summary>
    internal void Resize(float size, float largest)
    {
        const float PictureGrows = 0.5f, LevelGrows = 0.7f;
        float lost = largest / size - 1;
        Object.LocalScale = new(size, size, 1);
        tm_Item.LocalScale = new(1 + lost * PictureGrows);
        Label_Into.Object.LocalScale = new(1 + lost * LevelGrows);
    }

    internal static Color GradeColor(int grade) => grade switch
    {
        1 => Info.Color_Bag_Magic,
        2 => Info.Color_Bag_Rare,
        _ => Info.Color_Bag_Nor
    };
}
