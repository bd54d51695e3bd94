using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>One package: up to three lots of goods, which can be bought once.</summary>
public sealed class Store_PackageViewBar : Store_Purchase
{
    public enum PASS { None, AdDel, MoneyX2, Key30 }

    const int Offer = 0, Sold = 1, GradeText = 45;

    /// <summary>The offer, and what is left when it is sold.</summary>
    public SceneObject[] go_Root = null!;
    /// <summary>The three places.</summary>
    public Store_Goods[] go_Root_List = null!;
    public Label[] Label_Count = null!, Label_Lv = null!;
    public Label Title = null!, Label_DeathTime = null!;
    public SceneObject go_AdDel = null!, go_MoneyX2 = null!, go_Key30 = null!;
    public Store_Gain go_fx_Get = null!;

    [NotAuthored] public Delegate_Void_SetInt2? Event_Click;
    /// <summary>The bar, and the row of the chart.</summary>
    [NotAuthored] public int Type, PackageNum;
    /// <summary>A pass is on offer: it has no deadline.</summary>
    [NotAuthored] public bool PackageShow;

    static Data_Manager Data => Data_Manager.Instance;

    Store_PackageData Row => Data.Info_Store_PackageData[PackageNum];

    public static BASEINFOTYPE LastBought(int bar) => bar == 0 ? BASEINFOTYPE.Store_PackageSaleNum_0 : BASEINFOTYPE.Store_PackageSaleNum_1;

    /// <summary>The pass that this bar sells next.</summary>
    public static PASS PackageCheck(int _typeNum)
    {
        if (_typeNum == 0) return AdsHelper.HasPass ? PASS.None : PASS.AdDel;
        if (Data.GetBaseInfo(BASEINFOTYPE.MoneyX2) != 1) return PASS.MoneyX2;
        return Data.GetPackageInfo(PACKAGEINFO.Day_Key_0) == 1 ? PASS.None : PASS.Key30;
    }

    /// <summary>What the three places hold for this player: the first one is empty while a pass takes it.</summary>
    public static Lot?[] Lots(Store_PackageData row, int bar)
    {
        var first = PackageCheck(bar) == PASS.None ? At(row.ItemNum_0, row.ItemLv_0, row.ItemCount_0) : null;
        return [first, At(row.ItemNum_1, row.ItemLv_1, row.ItemCount_1), At(row.ItemNum_2, row.ItemLv_2, row.ItemCount_2)];

        Lot? At(int[] item, int[] lv, int[] count) => item[bar] < 0 ? null : new((ETC_ITEMTYPE)item[bar], count[bar], lv[bar]);
    }

    public void SetEvent_Click(Delegate_Void_SetInt2 _event) => Event_Click = _event;

    public void Init(int _typeNum, int _packageNum)
    {
        (Type, PackageNum) = (_typeNum, _packageNum);
        var pass = PackageCheck(Type);
        (go_AdDel.On, go_MoneyX2.On, go_Key30.On) = (pass == PASS.AdDel, pass == PASS.MoneyX2, pass == PASS.Key30);
        PackageShow = pass != PASS.None;
        Info.SceneObjectArray_Active(!PackageShow && Data.GetBaseInfo(LastBought(Type)) == Row.PackageNum[Type] ? Sold : Offer, go_Root);
        PriceNum = Row.Price[Type];
        Search_Script_StoreView();
        ui_Price_Update();
        ui_MeshUiGoods_Update();
        var lots = Lots(Row, Type);
        for (int place = 0; place < lots.Length; place++)
        {
            go_Root_List[place].Object.On = lots[place] is not null;
            if (lots[place] is not var (item, count, lv)) continue;
            go_Root_List[place].Show(item);
            Label_Count[place].Text = Num.Grouped(count);
            Label_Lv[place].Text = lv > 0 ? $"{SystemText(GradeText)}{Languages.Colon}{lv + 1}" : "";
        }
        run_TimeUpdate();
    }

    void run_TimeUpdate()
    {
        Label_DeathTime.Object.Parent!.On = !PackageShow;
        if (PackageShow) Label_DeathTime.Text = "";
        else ShowDeadline(Label_DeathTime, Row.Sale_Date_End - Manager.Instance.GetCurrentTime_Second());
    }

    /// <summary>No money is asked for what wouldn't fit into the bag.</summary>
    public void btn_Click()
    {
        Lot[] goods = [.. Lots(Row, Type).OfType<Lot>()];
        if (!Wallet.Fits(goods)) sc_StoreView!.Show_Alarm_BagInven(needed: Wallet.SlotsFor(goods));
        else Buy(PriceNum, new(Store_Order.KIND.Package, PackageNum, Type), Title.Text, PurchaseComplete);
    }

    void PurchaseComplete(int _state) => Event_Click?.Invoke(_state >= 0 ? PackageNum : _state, Type);
}
