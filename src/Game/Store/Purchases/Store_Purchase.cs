using Nightward.Engine;

namespace Nightward.Game;

/// <summary>An offer for real money.</summary>
public class Store_Purchase : Component
{
    public enum SALE { Cash, Money, Costume }

    /// <summary>The last two days of a sale.</summary>
    protected const int LastSeconds = 48 * 3600;

    static readonly Color noHurry = Info.GetColor(154, 168, 200);

    public SALE Sale;
    /// <summary>The product whose price is shown.</summary>
    public int PriceNum;
    public Label Label_Price = null!;
    /// <summary>The signs of the won and of the other currency.</summary>
    public SceneObject[] go_MeshUiGoods = null!;

    /// <summary>None for an offer outside the shop window.</summary>
    [NotAuthored] public Store_View? sc_StoreView;

    public void ui_Price_Update()
    {
        if (Sale == SALE.Cash) Label_Price.Text = InAppPurchaser.Instance.PriceText(PriceNum);
    }

    /// <summary>Red while it ends soon, and quiet as long as nobody has to hurry.</summary>
    protected static void ShowDeadline(Label label, int left)
    {
        bool soon = left < LastSeconds;
        label.Text = (soon ? "[FF2F2F]" : "") + Info.GetTime_SecondToTimeTxt(left, true);
        label.Tint = soon ? Color.White : noHurry;
    }

    public void ui_MeshUiGoods_Update() => Info.SceneObjectArray_Active(InAppPurchaser.Currency, go_MeshUiGoods);

    public void Search_Script_StoreView() => sc_StoreView = Object.GetAbove<Store_View>();

    public void LoadingActive(bool _state)
    {
        if (sc_StoreView) sc_StoreView.go_InAppLoading.On = _state;
    }

    /// <summary>The shop waits, and can't be closed, until it is told 1 or -1.</summary>
    protected void Buy(int product, Store_Order order, string goods, Delegate_Void_SetInt answered)
    {
        var purchaser = InAppPurchaser.Instance;
        Store_View.Click();
        LoadingActive(true);
        Manager.Instance.SetAndroid_Back_Active(false);
        purchaser.SetPurchaseEvent(state =>
        {
            Manager.Instance.SetAndroid_Back_Active(true);
            if (!this) return;
            LoadingActive(false);
            answered(state);
            if (sc_StoreView) sc_StoreView.ui_Money_Update();
        });
        purchaser.BuyProductID(purchaser.ProductID[product], order, goods);
    }
}
