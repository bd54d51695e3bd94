using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A costume with cash on top for real money, while its sale runs. The number in its name is the package, which sells every third costume.</summary>
public sealed class Store_Purchase_Costume : Store_Purchase
{
    const int Packages = 3, Candidates = 30, BonusRow = 457;

    public Label Label_Date = null!, Label_Name = null!, Label_Bonus = null!;
    /// <summary>The offer, what stands in its place for who has the costume, and for when nothing is on sale.</summary>
    public SceneObject go_Main = null!, go_Have = null!, go_None = null!;
    public SceneObject tm_MeshUi_Costume = null!;
    public ui_Shake Shake_My = null!;

    /// <summary>The costume is -1 while none is on sale.</summary>
    [NotAuthored] public int Num, CostumeNum = -1;

    static Costume_Data[] Rows => Data_Manager.Instance.Info_Costume_Data;

    static int Now => Manager.Instance.GetCurrentTime_Second();

    internal static int Bonus => (int)Data_Manager.GetDataValue(BonusRow, 0);

    int Remaining => Rows[CostumeNum].Sale_Date_End - Now;

    public override void Shown()
    {
        PriceNum = Num = Info.GetSceneObjectNametoNum(Object.Name);
        if (!Data_Manager.Instance) return;
        Search_Script_StoreView();
        ui_Price_Update();
        ui_MeshUiGoods_Update();
        Label_Bonus.Text = "+ " + Engine.Num.Grouped(Bonus);
        ui_Date_Update();
        ui_Create_MeshUi_Costume();
        CostumeHave_Check();
        Run(loop_Date_Update());
    }

    /// <summary>The costume that a package sells now, or -1.</summary>
    public static int OnSale(int package) => Enumerable.Range(0, Candidates).Select(turn => package + 1 + Packages * turn)
        .FirstOrDefault(number => number < Rows.Length && Rows[number].Sale_Date_Start <= Now && Now < Rows[number].Sale_Date_End, -1);

    public void ui_Date_Update()
    {
        CostumeNum = OnSale(Num);
        if (CostumeNum >= 0) ShowDeadline(Label_Date, Remaining);
    }

    IEnumerator<Wait> loop_Date_Update()
    {
        while (true)
        {
            yield return Manager.WaitForSecondsIgnoreTimeScale(1);
            int before = CostumeNum;
            ui_Date_Update();
            if (CostumeNum != before) ui_Create_MeshUi_Costume();
            CostumeHave_Check();
            if (GetDeadline()) Shake_My.OnShake(0.3f, 15);
        }
    }

    public void ui_Create_MeshUi_Costume()
    {
        Info.HangCopy(tm_MeshUi_Costume, Costume_Manager.GetModel(Costume_View.COSTUMETYPE_Cloth, CostumeNum));
        Label_Name.Text = Costume_Manager.GetName(Costume_View.COSTUMETYPE_Cloth, CostumeNum);
    }

    /// <summary>Whether he has the costume that is on sale.</summary>
    public bool GetSaleCostume() => CostumeNum >= 0 && Costume_Manager.IsOwned(Costume_View.COSTUMETYPE_Cloth, CostumeNum);

    public void CostumeHave_Check()
    {
        go_None.On = CostumeNum < 0;
        go_Have.On = GetSaleCostume();
        go_Main.On = !go_None.On && !go_Have.On;
    }

    public bool GetDeadline() => CostumeNum >= 0 && !GetSaleCostume() && Remaining is > 0 and < LastSeconds;

    public void btn_Purchase()
    {
        int costume = CostumeNum;
        if (costume < 0) return;
        string goods = $"{Label_Name.Text} + {Store_Purchase_Cash.CashName(Bonus)}";
        Buy(Num, new(Store_Order.KIND.Costume, costume), goods, state => PurchaseComplete(state, costume));
    }

    void PurchaseComplete(int _state, int costume)
    {
        if (_state != 1) return;
        CostumeHave_Check();
        sc_StoreView!.ShowBoughtCostume(costume);
    }

    public void btn_CostumeInfo() => sc_StoreView!.win_CostumeInfo_Open(CostumeNum);
}
