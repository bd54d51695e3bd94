using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// How shops, rewards and mail give currencies and items. Everything is saved at once.
public sealed partial class Store_View
{
    /// Only runes have levels. A negative count takes away. False when there was no room, or no such thing to give.
    public static bool AddStoreItem_Etc(ETC_ITEMTYPE _item, int _lv, int _count)
    {
        const int etc = (int)EQUIPWEAPON.Etc;
        switch (_item)
        {
            case ETC_ITEMTYPE.Bolt or ETC_ITEMTYPE.Ston_Blue or ETC_ITEMTYPE.Ston_Red: return Manager.Instance.AddItem_Etc(etc, _item, 0, _count);
            case ETC_ITEMTYPE.Cash: return Add(BASEINFOTYPE.CashCount, _count);
            case ETC_ITEMTYPE.Money: return Add(BASEINFOTYPE.Money, _count);
            case ETC_ITEMTYPE.StageKey: return Add(BASEINFOTYPE.StageKey, _count);
            case ETC_ITEMTYPE.Card_Cash: return Add(BASEINFOTYPE.Card_Cash, _count);
            case ETC_ITEMTYPE.Card_0: return Add(BASEINFOTYPE.CardMul2, _count);
            case ETC_ITEMTYPE.Card_1: return Add(BASEINFOTYPE.CardMul3, _count);
            case >= ETC_ITEMTYPE.Rune_Attack and <= ETC_ITEMTYPE.Rune_DoublePower when Enum.IsDefined(_item): return Manager.Instance.AddItem_Etc(etc, _item, _lv, _count);
            default: return false;
        }
    }

    static bool Add(BASEINFOTYPE counter, int count)
    {
        Manager.Instance.SetBaseInfo(counter, count, true);
        Data_Manager.Instance.Save_BaseInfo();
        return true;
    }
}
