using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>An entry of the exchange counter.</summary>
public sealed class Store_Exchange : Component
{
    /// <summary>What it is paid with.</summary>
    public enum TYPE { Money, Cash }

    const int OwnedText = 440;

    public TYPE Type;
    public ETC_ITEMTYPE Item;
    public Store_Goods sc_Goods = null!;
    public Label Label_ItemCount = null!, Label_Price = null!, Label_Held = null!;
    /// <summary>The sign of each currency.</summary>
    public SceneObject[] go_Goods = null!;
    public SceneObject go_Alarm = null!;
    public Button go_Btn = null!;
    public Store_Gain go_fx_Get = null!;

    /// <summary>The bundle's size, less one.</summary>
    [NotAuthored] public int ViewNum;

    Store_Offer Offer => Store_Offer.Of(Type, Item, ViewNum);

    ETC_ITEMTYPE Currency => Type == TYPE.Money ? ETC_ITEMTYPE.Money : ETC_ITEMTYPE.Cash;

    public bool CanPay => Wallet.Has(Currency, Offer.Price);

    public void SetViewNum(int _n)
    {
        ViewNum = _n;
        Label_ItemCount.Object.Replay();
        Init();
    }

    public void Init()
    {
        var offer = Offer;
        sc_Goods.Show(Item);
        Info.SceneObjectArray_Active((int)Type, go_Goods);
        Label_ItemCount.Text = Store_View.WithBonus(offer.Plain, offer.Bonus);
        Label_Price.Text = Num.Grouped(offer.Price);
        Label_Held.Text = $"{SystemText(OwnedText)}{Languages.Colon}{Num.Grouped(Wallet.Held(Item))}";
        go_Alarm.On = CanPay;
        go_Btn.Grey = !CanPay;
    }

    public void btn_Parchase()
    {
        var shop = Object.GetAbove<Store_View>()!;
        var offer = Offer;
        if (!CanPay) shop.Show_Alarm_Lack(Currency, offer.Price);
        else if (!Wallet.Buy(Item, offer.Count, Currency, offer.Price)) shop.Show_Alarm_BagInven();
        else
        {
            Store_View.Click();
            Store_View.CountExchange(Type, Item);
            go_Btn.Object.Replay();
            go_fx_Get.Play(offer.Count);
            shop.ui_Money_Update();
        }
    }
}
