using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>One missing currency: a bundle of it for cash, and a pack of cash for whoever lacks that too.</summary>
public sealed class Store_MiniBar : Component, IHearsOfMoney
{
    const int Bundle = 0, CashPack = 1, NoStore = 2, FirstPack = 3, LastPack = 6;

    static readonly Color tooFew = Info.GetColor(255, 138, 148), enough = Info.GetColor(98, 210, 111);

    /// <summary>The bundle, the pack, and what stands in its place where there is no store.</summary>
    public SceneObject[] go_Root = null!;
    /// <summary>Money, bolts, red stones, stage keys, blue stones.</summary>
    public SceneObject[] go_Sale_Item = null!;
    /// <summary>Signs of the pack's price: Korean, others.</summary>
    public SceneObject[] go_Currency = null!;
    public Label[] Label_ItemCount = null!, Label_Price = null!;
    /// <summary>Leads back from the pack to the bundle.</summary>
    public SceneObject go_Close = null!;
    public SceneObject go_Alarm_Sale = null!, go_Alarm_BagInven = null!;
    public Shortage sc_Shortage = null!;
    /// <summary>How far the offer goes.</summary>
    public Label Label_After = null!;
    public Caption Text_Enough = null!, Text_After = null!;

    /// <summary>The bundle's size, less one.</summary>
    [NotAuthored] public int ViewNum;
    [NotAuthored] public int ItemNum, SaleItem_Count, SaleItem_Price, PurchaseNum;
    /// <summary>What is short is cash itself.</summary>
    [NotAuthored] public bool SaleCash;

    int needed, panel;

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
            ShowImg_Item(_itemType);
            ui_ItemCount_Price_Update(_itemType, _count);
            ShowPanel(Bundle);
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
        ui_Need_Update();
    }

    public void Show_PurchaseCash()
    {
        go_Close.On = !SaleCash;
        go_Alarm_Sale.On = go_Alarm_BagInven.On = false;
        ui_Currency_Update();
        ShowPanel(Packs.IsInitialized() ? CashPack : NoStore);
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
        if (_state != 1 || !this) return;
        if (SaleCash) ui_Need_Update();
        else btn_Purchase_Close();
    }

    public void btn_Purchase_Close()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        go_Close.On = go_Alarm_Sale.On = false;
        ShowPanel(Bundle);
    }

    void ShowPanel(int which)
    {
        panel = which;
        Info.SceneObjectArray_Active(which, go_Root);
        ui_Need_Update();
    }

    public void MoneyCame() => ui_Need_Update();

    /// <summary>Who lacks the cash for the bundle is told of the cash.</summary>
    void ui_Need_Update()
    {
        var (item, need) = panel == Bundle ? ((ETC_ITEMTYPE)ItemNum, needed) : (ETC_ITEMTYPE.Cash, SaleItem_Price);
        sc_Shortage.Show(item, need);
        int missing = need - Wallet.Held(item), after = missing - (panel == Bundle ? SaleItem_Count : Packs.ItemCount[PurchaseNum]);
        Label_After.Object.On = panel != NoStore && missing > 0;
        (Label_After.Text, Label_After.Tint) = after > 0 ? (Languages.Fill(Text_After.Text, Num.Grouped(after)), tooFew) : (Text_Enough.Text, enough);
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
