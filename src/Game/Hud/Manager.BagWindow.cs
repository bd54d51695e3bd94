using System.Diagnostics.CodeAnalysis;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Opens and closes the bag over a stage, where time stands still meanwhile, and over the menu.</summary>
public sealed partial class Manager
{
    [DisallowNull] public Bag? sc_Bag;
    [NotAuthored] public Delegate_Void? Event_bagClose_Menu;

    bool playedBeforeBag;

    public void btn_Open_Bag()
    {
        if (!sc_Bag || Mode == EnumList.MENU.Bag_GamePlay) return;
        // a camera's pan has stopped the play, but the bag is still that of a stage
        (playedBeforeBag, bGamePlay) = (bGamePlay, true);
        ModeChange(EnumList.MENU.Bag_GamePlay);
        Icons?.Active(false);
        sc_Bag.Open_GamePlay();
    }

    public void btn_Close_Bag()
    {
        ModeChange(EnumList.MENU.GamePlay);
        Gunner.FitMagazines();
        Reequip();
        // he may have paid in the bag, or got stones there
        CurrentStoneRedCount = StoneRedHeld;
        ui_IngameGoodsUpdate();
        ui_IngameCashUpdate();
        ui_IngameBtnUpdate();
        // he has seen what is new; what is still full goes on saying so
        Display?.ui_BagItemGet_Active(false);
        if (Enum.GetValues<EnumList.BAGMENU>().All(bag => GetEmpty(0, (int)bag))) Display?.ui_BagFull_Active(false);
        Icons?.Active(true);
        WeaponEquip_Init();
        bGamePlay = playedBeforeBag;
    }

    /// <summary>A look into the bag brings back no consumable that was used, and ends no wait.</summary>
    internal void Reequip()
    {
        // worn items strengthen runes too
        Rune_Manager.Instance.RuneValue_Init();
        if (!bGamePlay)
        {
            PlayerWeaponInfo_Init();
            return;
        }
        var items = Gunner.EtcItem_List.Select((skill, i) => (Item: Consumable.Of(skill)!, Wait: Gunner.EtcItem_Time_List[i], Left: Consumable.Of(skill)!.Left(Gunner))).ToList();
        PlayerWeaponInfo_Init();
        foreach (var (item, wait, left) in items)
        {
            int now = Gunner.EtcItem_List.IndexOf(item.Skill);
            if (now < 0) continue;
            Gunner.EtcItem_Time_List[now] = wait;
            item.Left(Gunner) = Math.Min(item.Left(Gunner), left);
        }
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
