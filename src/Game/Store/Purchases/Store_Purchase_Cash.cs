using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A pack of cash, with its discount while one runs. The number in its name is the pack.</summary>
public sealed class Store_Purchase_Cash : Store_Purchase
{
    const int SmallestPack = 2400, TimeLeftText = 222, CashText = 117;

    /// <summary>How many of the smallest pack each one is worth without its bonus.</summary>
    static readonly int[] multiples = [1, 2, 5, 10];

    public Label Label_ItemCount = null!, Label_OldPrice = null!, Label_DiscountDate = null!;
    /// <summary>The usual price, struck out by the line, and the time left.</summary>
    public SceneObject go_DiscountPrice = null!;
    public Sprite go_DiscountLine = null!;
    public Store_Gain go_fx_Get = null!;

    [NotAuthored] public int SaleNum, Discount_PriceNum, DiscountEndTime;
    [NotAuthored] public bool bDiscount;

    public override void Shown()
    {
        SaleNum = Info.GetSceneObjectNametoNum(Object.Name);
        Search_Script_StoreView();
        ui_MeshUiGoods_Update();
        ui_ItemCount_Update();
        Discount_Check();
        Run(loop_DiscountDate_Update());
    }

    public int GetProductNum() => SaleNum + (int)InAppPurchaser.INAPP.Cash_2400;

    public static int GetSaleCash(int _saleNum) => InAppPurchaser.Instance.ItemCount[_saleNum];

    public static string NameOf(int slot) => CashName(GetSaleCash(slot));

    internal static string CashName(int cash) => $"{SystemText(CashText)} × {Num.Grouped(cash)}";

    void ui_ItemCount_Update()
    {
        int cash = GetSaleCash(GetProductNum()), plain = cash > SmallestPack ? Math.Min(multiples[SaleNum] * SmallestPack, cash) : cash;
        Label_ItemCount.Text = Store_View.WithBonus(plain, cash - plain);
    }

    /// <summary>The first row of the chart that runs now.</summary>
    void Discount_Check()
    {
        int now = Manager.Instance.GetCurrentTime_Second();
        var row = Data_Manager.Instance.Info_Store_Cash_Discount
            .FirstOrDefault(r => r.Cash_Discount_Start[SaleNum] is > 0 and var start && start <= now && now < r.Cash_Discount_End[SaleNum]);
        bDiscount = row is not null;
        if (row is not null) (Discount_PriceNum, DiscountEndTime) = (row.Cash_Num[SaleNum], row.Cash_Discount_End[SaleNum]);
        ui_Discount_Update();
    }

    /// <summary>The button always bears the price that it asks.</summary>
    void ui_Discount_Update()
    {
        PriceNum = bDiscount ? Discount_PriceNum : GetProductNum();
        ui_Price_Update();
        go_DiscountPrice.On = bDiscount;
        if (!bDiscount) return;
        Label_OldPrice.Text = $"{go_MeshUiGoods[InAppPurchaser.Currency].Get<Label>()!.Text} {InAppPurchaser.Instance.PriceText(GetProductNum())}";
        go_DiscountLine.Width = Label_OldPrice.Width + 16;
        ui_DiscountDate_Update();
    }

    void ui_DiscountDate_Update()
    {
        int left = DiscountEndTime - Manager.Instance.GetCurrentTime_Second();
        Label_DiscountDate.Text = $"{SystemText(TimeLeftText)}{Languages.Colon}{Info.GetTime_SecondToTimeTxt(left, true)}";
    }

    IEnumerator<Wait> loop_DiscountDate_Update()
    {
        while (true)
        {
            yield return Manager.WaitForSecondsIgnoreTimeScale(1);
            Discount_Check();
        }
    }

    /// <summary>A discount gives as much as the pack itself.</summary>
    public void btn_Purchase() => Buy(PriceNum, Store_Order.Cash(GetProductNum()), NameOf(GetProductNum()), Purchase_State);

    void Purchase_State(int _state)
    {
        if (_state == 1) go_fx_Get.Play(GetSaleCash(GetProductNum()));
    }
}
