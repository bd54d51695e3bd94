using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.MenuTest;

namespace Nightward.Game.Tests;

/// <summary>What he does in the shop.</summary>
sealed partial class SensiblePlayer
{
    static Store_View Store => ShopSteps.Shop;
    static bool ShopIsOpen => Widgets.FindShown(Shop);

    /// <summary>0 weapons, 1 armour.</summary>
    static int WeakerBag => Piece.Worn.Where(piece => piece.Part != EQUIPWEAPON.Hammer).MinBy(piece => (piece.Grade, piece.Worth))?.Bag ?? 0;

    static int MoneyPrice(ETC_ITEMTYPE item) => Store_Offer.Of(Store_Exchange.TYPE.Money, item, 0).Price;

    static bool HasRoom(int bag) => Wallet.FreeSlots(bag) >= Store_GachaBtn.ItemsInBox;

    bool OpenBoxes()
    {
        if (!ShopIsOpen) return false;
        var weaker = Store.sc_Store_GachaBtn[WeakerBag];
        if (watchesVideos && Array.Find(Store.sc_Store_GachaBtn, box => box.GetAd() && HasRoom((int)box.Type)) is { } free)
        {
            Open(ShopSteps.Boxes, free.go_BtnAd, "go_btn_GachaCash_Close");
            Leave();
            return true;
        }
        if (!HasRoom(WeakerBag)) return false;
        if (Held(ETC_ITEMTYPE.Card_Cash) > 0) Open(ShopSteps.Boxes, weaker.img_CardBg, "go_btn_GachaCash_Close");
        else if (Cash >= weaker.Price) Open(ShopSteps.Boxes, weaker.go_Btn, "go_btn_GachaCash_Close");
        else if (Blue >= Store_View.FreeLvHeightPrice) Open(ShopSteps.Free, Store.sc_Store_FreeBtn_LvHeight[WeakerBag].img_btn_bg, "go_btn_GachaFree_Close");
        else return false;
        return Paid();

        static void Open(int page, Widget box, string close)
        {
            ShopSteps.OpenShop(page);
            Press(box);
            GameRun.Until(() => Widgets.FindShown(close), 40, "what is in the box");
            Press(close);
        }
    }

    /// <summary>Gems only when he can't start another stage.</summary>
    static bool GetKeys() => Keys < KeysInHand && Buy(ETC_ITEMTYPE.StageKey, Money)
        || Keys < Info.StageKey_OnePlay && Store_Offer.Of(Store_Exchange.TYPE.Cash, ETC_ITEMTYPE.StageKey, 0).Price <= Cash
            && Take(ShopSteps.ForCash, Store.sc_Exchange_Cash, ETC_ITEMTYPE.StageKey);

    /// <summary>Bolts for the next step; red stones for the next level, with money that he can spare.</summary>
    static bool Exchange() => NextStep is { } piece && piece.StepPrice.Bolts > Held(ETC_ITEMTYPE.Bolt) && Buy(ETC_ITEMTYPE.Bolt, Money - piece.StepPrice.Money)
        || NextLevel is not null && Buy(ETC_ITEMTYPE.Ston_Red, NextStep is null ? Money : Money / 2);

    static bool Buy(ETC_ITEMTYPE item, int most) => MoneyPrice(item) <= most && Take(ShopSteps.ForMoney, Store.sc_Exchange_Money, item);

    static bool Take(int page, Store_Exchange[] offers, ETC_ITEMTYPE item)
    {
        if (!ShopIsOpen) return false;
        ShopSteps.OpenShop(page);
        Press(offers.Single(entry => entry.Item == item).go_Btn);
        Leave();
        return true;
    }
}
