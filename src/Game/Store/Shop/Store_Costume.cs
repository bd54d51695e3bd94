using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The shop's list of the costumes that the player lacks, three at a time.</summary>
public sealed class Store_Costume : Component
{
    /// <summary>What a bar tells in place of a costume's number when the player can't pay.</summary>
    public const int TooDear = -2;

    public Store_CostumeBar[] sc_CostumeBar = null!;
    public SceneObject go_Root = null!, go_SoldOut = null!, go_btn_Back = null!, go_btn_Next = null!;
    /// <summary>One for each bar.</summary>
    public SceneObject[] go_Fx_Purchase = null!;

    [NotAuthored] public List<int> CostumeNum_List = [];
    [NotAuthored] public int ViewNum;

    Store_View Shop => Object.GetAbove<Store_View>()!;

    int LastPage => Math.Max(CostumeNum_List.Count - 1, 0) / sc_CostumeBar.Length;

    public override void Shown()
    {
        Info.SceneObjectArray_Active(-1, go_Fx_Purchase);
        if (Data_Manager.Instance) Init(0);
    }

    public void Init(int _viewNum)
    {
        ViewNum = _viewNum;
        foreach (var bar in sc_CostumeBar) bar.SetClickEvent(Event_Click);
        SaleCostume_Check();
        ui_btn_ViewChange_Update();
    }

    /// <summary>A costume comes here when its time as a package is over. Where no packages are sold, it comes at once.</summary>
    public void SaleCostume_Check()
    {
        int now = Manager.Instance.GetCurrentTime_Second();
        bool packages = InAppPurchaser.Instance.IsInitialized();
        int listed = Data_Manager.Instance.Info_Costume_Data
            .TakeWhile(row => row.Sale_Date_Start != -1 && (packages ? row.Sale_Date_End : row.Sale_Date_Start) <= now).Count();
        CostumeNum_List = [.. Enumerable.Range(0, listed).Where(number => !Costume_Manager.IsOwned(Costume_View.COSTUMETYPE_Cloth, number))];
        go_Root.On = CostumeNum_List.Count > 0;
        go_SoldOut.On = !go_Root.On;
    }

    public void ShowCostume()
    {
        for (int bar = 0; bar < sc_CostumeBar.Length; bar++)
        {
            int entry = ViewNum * sc_CostumeBar.Length + bar;
            sc_CostumeBar[bar].Object.On = entry < CostumeNum_List.Count;
            if (entry < CostumeNum_List.Count) sc_CostumeBar[bar].Init(bar, CostumeNum_List[entry]);
        }
    }

    public void ui_btn_ViewChange_Update()
    {
        ViewNum = Math.Clamp(ViewNum, 0, LastPage);
        go_btn_Back.On = ViewNum > 0;
        go_btn_Next.On = ViewNum < LastPage;
        ShowCostume();
    }

    public void btn_View_Next() => TurnPage(1);

    public void btn_View_Back() => TurnPage(-1);

    void TurnPage(int pages)
    {
        Store_View.Click();
        Init(ViewNum + pages);
    }

    public void Event_Click(int _barNum, int _state)
    {
        if (_state == TooDear)
        {
            var price = sc_CostumeBar[_barNum].Asked;
            Shop.Show_Alarm_Lack(price.Item, price.Count);
            return;
        }
        Costume_Manager.Instance.Grant(_state);
        go_Fx_Purchase[_barNum].Replay();
        Shop.ui_Money_Update();
        Shop.ShowBoughtCostume(_state);
    }
}
