using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>One missing currency: a bundle of it for cash, and a pack of cash for whoever lacks that too.</summary>
public sealed class Store_MiniBar : Component
{
    const int Bundle = 0, CashPack = 1, NoStore = 2, FirstPack = 3, LastPack = 6;

    /// <summary>The bundle, the pack, and where there is no store how much cash is short.</summary>
    public SceneObject[] go_Root = null!;
    /// <summary>Money, bolts, red stones, stage keys, blue stones.</summary>
    public SceneObject[] go_Sale_Item = null!;
    /// <summary>Signs of the pack's price: Korean, others.</summary>
    public SceneObject[] go_Currency = null!;
    public Label[] Label_ItemCount = null!, Label_Price = null!;
    /// <summary>Leads back from the pack to the bundle.</summary>
    public SceneObject go_Close = null!;
    public SceneObject go_Alarm_Sale = null!, go_Alarm_BagInven = null!;
    public Label Label_CashShort = null!;

    /// <summary>The bundle's size, less one.</summary>
    [NotAuthored] public int ViewNum;
    [NotAuthored] public int ItemNum, SaleItem_Count, SaleItem_Price, PurchaseNum;
    /// <summary>What is short is cash itself.</summary>
    [NotAuthored] public bool SaleCash;

    int needed;

    static InAppPurchaser Packs => InAppPurchaser.Instance;

    public bool IsShort => !Wallet.Has((ETC_ITEMTYPE)ItemNum, needed);

    public void Show(int _itemType, int _count)
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        (ItemNum, needed) = (_itemType, _count);
        go_Close.On = go_Alarm_Sale.On = go_Alarm_BagInven.On = false;
        SaleCash = _itemType == (int)ETC_ITEMTYPE.Cash;
        if (SaleCash)
        {
            SaleItem_Price = _count;
            Show_PurchaseCash();
        }
        else
        {
            Info.SceneObjectArray_Active(Bundle, go_Root);
            ShowImg_Item(_itemType);
            ui_ItemCount_Price_Update(_itemType, _count);
        }
        Info.SceneObjectArray_Active(InAppPurchaser.Currency, go_Currency);
    }

    /// <summary>The smallest bundle that holds more than what is needed, or the largest one.</summary>
    public void ui_ItemCount_Price_Update(int _itemType, int _count)
    {
        Store_View.ExchangeDay_Check();
        for (int step = 0; step < Store_View.Exchange_Cash_ViewMax; step++)
        {
            var offer = Store_Offer.Of(Store_Exchange.TYPE.Cash, (ETC_ITEMTYPE)_itemType, step);
            (ViewNum, SaleItem_Count, SaleItem_Price) = (step, offer.Count, offer.Price);
            if (SaleItem_Count > _count) break;
        }
        Label_ItemCount[Bundle].Text = Num.Grouped(SaleItem_Count);
        Label_Price[Bundle].Text = Num.Grouped(SaleItem_Price);
    }

    public void btn_SaleItem()
    {
        if (!Wallet.Has(ETC_ITEMTYPE.Cash, SaleItem_Price))
        {
            Show_PurchaseCash();
            return;
        }
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        go_Root[Bundle].Replay();
        go_Alarm_Sale.On = go_Alarm_BagInven.On = false;
        bool bought = Wallet.Buy((ETC_ITEMTYPE)ItemNum, SaleItem_Count, ETC_ITEMTYPE.Cash, SaleItem_Price);
        (bought ? go_Alarm_Sale : go_Alarm_BagInven).On = true;
    }

    public void Show_PurchaseCash()
    {
        go_Close.On = !SaleCash;
        go_Alarm_Sale.On = go_Alarm_BagInven.On = false;
        Info.SceneObjectArray_Active(Packs.IsInitialized() ? CashPack : NoStore, go_Root);
        Label_CashShort.Text = $"[FF5A6A]{Num.Grouped(Wallet.Held(ETC_ITEMTYPE.Cash))}[FFFFFF] / {Num.Grouped(SaleItem_Price)}";
        ui_Currency_Update();
    }

    /// <summary>The smallest pack that holds more than what is needed, or the largest one.</summary>
    public void ui_Currency_Update()
    {
        PurchaseNum = FirstPack;
        while (PurchaseNum < LastPack && Packs.ItemCount[PurchaseNum] <= SaleItem_Price) PurchaseNum++;
        Label_ItemCount[CashPack].Text = Num.Grouped(Packs.ItemCount[PurchaseNum]);
        Label_Price[CashPack].Text = Packs.PriceText(PurchaseNum);
    }

    public void btn_Purchase_Cash()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        Packs.SetPurchaseEvent(EventState_Purchase);
        Packs.BuyProductID(Packs.ProductID[PurchaseNum]);
    }

    public void EventState_Purchase(int _state)
    {
        if (_state == 1 && this && !SaleCash) btn_Purchase_Close();
    }

    public void btn_Purchase_Close()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        Info.SceneObjectArray_Active(Bundle, go_Root);
        go_Close.On = go_Alarm_Sale.On = false;
    }

    public void ShowImg_Item(int _itemType) => Info.SceneObjectArray_Active(GetItem_Num(_itemType), go_Sale_Item);

    public int GetItem_Num(int _itemType) => (ETC_ITEMTYPE)_itemType switch
    {
        ETC_ITEMTYPE.Bolt => 1,
        ETC_ITEMTYPE.Ston_Red => 2,
        ETC_ITEMTYPE.StageKey => 3,
        ETC_ITEMTYPE.Ston_Blue => 4,
        _ => 0
    };
}
