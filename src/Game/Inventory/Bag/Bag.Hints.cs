using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Leads a beginner by the hand. Every hint is a button that lies on what it points at, and does the same.</summary>
public sealed partial class Bag
{
    enum Hint { FirstBox, EquipFirst, SpareGun, EquipSpare, Scrap, Dismantle, Confirm }

    const int ThirdBox = 2;

    public SceneObject[] go_Tuto_Array = null!;

    int spareBox = ThirdBox;
    /// <summary>The hint that is shown, or about to be.</summary>
    Hint? pointed;
    Sequence? co_Tuto;

    /// <summary>Hides the hints, and those that were about to come.</summary>
    public void Tuto_Check()
    {
        Stop(co_Tuto);
        pointed = null;
        Info.SceneObjectArray_Active(-1, go_Tuto_Array);
    }

    /// <summary>Once, and only with a gun to put on.</summary>
    public void Tuto_GunEquip()
    {
        if (FileSaveLoad.GetTuto(EnumList.TUTOLIST.Equip_Gun_1)) return;
        FileSaveLoad.SetTuto(EnumList.TUTOLIST.Equip_Gun_1, true);
        MenuSelect(Weapons);
        PointAtSpare();
    }

    /// <summary>At the first thing in this bag that would fill an empty place.</summary>
    void PointAtSpare()
    {
        if (GoToSpare() is not { } box) return;
        spareBox = box;
        go_Tuto_Array[(int)Hint.SpareGun].LocalPosition = sc_Bag_ItemBox[box].Object.LocalPosition;
        PointAt(Hint.SpareGun, 0.7f);
    }

    /// <summary>Keys begin at what would fill an empty place, and not at what he wears: there the next press takes it off.</summary>
    int? GoToSpare()
    {
        for (int box = 0; box < sc_Bag_ItemBox.Length; box++)
        {
            if (!IsSpare(MenuSelectNum, SlotOf(box))) continue;
            sc_Bag_ItemBox[box].Get<Button>()!.TakeKeys();
            return box;
        }
        return null;
    }

    /// <summary>With its card open, where the next press puts it on.</summary>
    void GoToAdvised()
    {
        if (Advised is not var (bag, slot)) return;
        MenuPage = slot / Info.ItemCount;
        MenuSelect(bag);
        sc_Bag_ItemBox[slot % Info.ItemCount].Get<Button>()!.TakeKeys();
        Choose(slot % Info.ItemCount);
    }

    /// <summary>Once he has the gun on, the lesson goes on with what he could wear, piece by piece.</summary>
    IEnumerator<Wait> IE_GoOnWithArmour()
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(0.8f);
        co_Tuto = null;
        MenuPage = 0;
        if (MenuSelectNum != Armour) MenuSelect(Armour);
        PointAtSpare();
    }

    static bool IsSpare(int bag, int slot)
    {
        int type = Game.GetInventory(bag, slot, Info.ITEMINFO_ItemType);
        return (bag == Armour || type is 0 or 1) && ui_Alarm_Equip_Update(slot, type, Game.GetInventory(bag, slot, Info.ITEMINFO_ItemNum));
    }

    static bool IsSpareGun(int slot) => IsSpare(Weapons, slot);

    /// <summary>A gun in the bag that would fill an empty hand.</summary>
    public static bool HasSpareGun => Game.sc_Bag && Enumerable.Range(0, UsableSlots).Any(IsSpareGun);

    public static bool HandsAreEmpty => Game.GetItemEquipInfo(0) is [< 0, < 0, ..];

    /// <summary>For who would go out with no gun at all.</summary>
    public static void WearSpareGun()
    {
        if (!HasSpareGun) return;
        Game.GetItemEquipInfo(0)[0] = Enumerable.Range(0, UsableSlots).First(IsSpareGun);
        Save(Weapons);
    }

    public void btn_Tuto(SceneObject _go)
    {
        _go.On = false;
        switch ((Hint)Info.GetSceneObjectNametoNum(_go.Name))
        {
            case Hint.FirstBox: Lead(0, Hint.EquipFirst); break;
            case Hint.EquipFirst:
                btn_Use();
                Sound.Instance.Play(Sound.SOUNDMENU.SpeechBubbleOpen);
                break;
            case Hint.SpareGun: Lead(spareBox, Hint.EquipSpare); break;
            case Hint.EquipSpare: btn_Use(); break;
            case Hint.Scrap: Lead(ThirdBox, Hint.Dismantle); break;
            case Hint.Dismantle:
                int chosen = ItemSelectNum;
                btn_Win_Disassemble_Open();
                if (chosen >= 0) ItemSelect(chosen);
                PointAt(Hint.Confirm, 0.2f);
                break;
            case Hint.Confirm:
                btn_Disassemble();
                FileSaveLoad.SetTuto(EnumList.TUTOLIST.Disassemble, true);
                break;
        }

        void Lead(int box, Hint next)
        {
            ItemSelect(box);
            PointAt(next, 0.3f);
        }
    }

    /// <summary>Keys press the box below the hint, and a player may choose another.</summary>
    void Tuto_Select(int slot)
    {
        if (pointed is Hint.SpareGun or Hint.EquipSpare && IsSpare(MenuSelectNum, slot))
        {
            PointAt(Hint.EquipSpare, 0.3f);
            sc_Bag_ItemInfo.go_Btn[0].TakeKeys();
        }
        else if (pointed == Hint.EquipSpare) Tuto_Check();
    }

    void PointAt(Hint hint, float delay)
    {
        Tuto_Check();
        pointed = hint;
        co_Tuto = Run(IE_PointAt(hint, delay));
    }

    IEnumerator<Wait> IE_PointAt(Hint hint, float delay)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(delay);
        go_Tuto_Array[(int)hint].On = true;
        Sound.Instance.Play(Sound.SOUNDMENU.SpeechBubbleOpen);
    }
}
