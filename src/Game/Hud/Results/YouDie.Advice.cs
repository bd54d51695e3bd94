using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What would help in the next try, by what he has: nobody shall die again and again without seeing why.</summary>
public sealed partial class YouDie
{
    const int Wear = 700, Upgrade = 701, OpenBox = 702, EarnMore = 703;

    public Label Label_Advice = null!;

    void Advice_Update() => Label_Advice.Text = Text_Localization.GetLocalizationText(Text_Localization.TYPE.System, Advice(), -1);

    static int Advice()
    {
        if (Bag.Get_Alarm_Menu((int)BAGMENU.Weapon) || Bag.Get_Alarm_Menu((int)BAGMENU.Armor)) return Wear;
        for (var part = EQUIPWEAPON.Gun_0; part < EQUIPWEAPON.Etc; part++)
            if (Game.GetItemEquipInfo(part) is >= 0 and var slot && Bag.ui_Alarm_Upgrade_Update(ZItem.GetItemInvenType((int)part), slot)) return Upgrade;
        return DailyAd.IsDue(Info.AD_GACHA_WEAPON) || DailyAd.IsDue(Info.AD_GACHA_ARMOR) ? OpenBox : EarnMore;
    }
}
