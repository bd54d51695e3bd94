using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What would help most in the next try, by how he died and what he has: nobody shall die again and again without seeing why.</summary>
public sealed partial class YouDie
{
    const int Wear = 700, Upgrade = 701, OpenBox = 702, EarnMore = 703, WearBetter = 709, Learn = 710, JumpLater = 711, UseKeys = 712;

    public Label Label_Advice = null!;
    /// <summary>The way to the bag, where the advice is about something in it.</summary>
    public SceneObject go_btn_Go_Bag = null!;

    static bool KnowsNoKeys => Game.Display is { sc_KeyRow.MouseAlone: true } && !FileSaveLoad.GetTuto(TUTOLIST.PlayByKeys);

    static bool BoxWaits => IsFree(BAGMENU.Weapon, Info.AD_GACHA_WEAPON) || IsFree(BAGMENU.Armor, Info.AD_GACHA_ARMOR);

    static bool SkillWaits => !Menu.SkillsLocked && Skill_Manager.Instance.sc_Skill_View is { } skills && skills.Get_Alarm_SkillView();

    void Advice_Update()
    {
        int advice = drowned ? JumpLater : KnowsNoKeys ? UseKeys : Gain();
        if (advice == UseKeys) FileSaveLoad.SetTuto(TUTOLIST.PlayByKeys, true);
        Label_Advice.Text = SystemText(advice);
        go_btn_Go_Bag.On = advice is Wear or WearBetter or Upgrade && !Menu.BagLocked;
        if (Game.sc_Bag) Game.sc_Bag.MarksBetter |= advice == WearBetter;
    }

    /// <summary>The menu opens the bag as soon as it is there.</summary>
    public void btn_Go_Bag()
    {
        csKey.SetInt(csKey.PP_GO_BAG, 1);
        btn_ShowBlackScreen();
    }

    /// <summary>Gear before its steps, since a box holds more than a step gives, and what costs nothing before what does.</summary>
    static int Gain() =>
        Bag.Get_Alarm_Menu((int)BAGMENU.Weapon) || Bag.Get_Alarm_Menu((int)BAGMENU.Armor) ? Wear
        : Bag.Better.HasValue ? WearBetter
        : BoxWaits ? OpenBox
        : StepWaits() ? Upgrade
        : SkillWaits ? Learn
        : Bag.ui_Alarm_Upgrade_Update() ? Upgrade : EarnMore;

    static bool IsFree(BAGMENU bag, int video) =>
        (DailyAd.IsDue(video) || Wallet.Held(ETC_ITEMTYPE.Card_Cash) > 0) && Wallet.FreeSlots((int)bag) >= Store_GachaBtn.ItemsInBox;

    /// <summary>For something that he wears: one that he can pay, or a level that is free.</summary>
    static bool StepWaits()
    {
        for (var part = EQUIPWEAPON.Gun_0; part < EQUIPWEAPON.Etc; part++)
        {
            int bag = ZItem.GetItemInvenType((int)part), slot = Game.GetItemEquipInfo(part);
            if (slot >= 0 && (Bag.ui_Alarm_Upgrade_Update(bag, slot) || Bag.ui_Alarm_ItemLvUp(bag, slot))) return true;
        }
        return false;
    }
}
