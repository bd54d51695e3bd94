using Nightward.Engine;

namespace Nightward.Game;

/// Opens and closes the bag over a stage, where time stands still meanwhile, and over the menu.
public sealed partial class Manager
{
    public Bag? sc_Bag;
    [NotAuthored] public Delegate_Void? Event_bagClose_Menu;

    public void btn_Open_Bag()
    {
        if (!sc_Bag) return;
        TimeScale_Init();   // no ramp may set the stage going behind the bag
        Clock.Scale = 0;
        ModeChange(EnumList.MENU.Bag_GamePlay);
        Icons?.Active(false);
        sc_Bag.Open_GamePlay();
    }

    public void btn_Close_Bag()
    {
        ModeChange(EnumList.MENU.GamePlay);
        ui_IngameBtnUpdate();
        PlayerWeaponInfo_Init();
        Icons?.Active(true);
        WeaponEquip_Init();
        TimeScale_Init();
    }

    public void btn_Open_Bag_Menu(Delegate_Void onClose)
    {
        Event_bagClose_Menu = onClose;
        ModeChange(EnumList.MENU.Bag_Menu);
        if (sc_Bag) sc_Bag.Open_Menu();
    }

    public void btn_Close_Bag_Menu()
    {
        Event_bagClose_Menu?.Invoke();
        ModeChange(EnumList.MENU.Map);
    }

    public void Bag_Tuto()
    {
        if (sc_Bag) sc_Bag.Tuto_GunEquip();
    }
}
