using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// The two packages of the season. Whoever lacks a pass gets it in place of a package's first item.
public sealed class Store_PackageView : Component
{
    const int KeyPassDays = 30, BoughtText = 438;

    public Store_PackageViewBar[] sc_PackageViewBar = null!;
    /// Shown while nothing is on sale.
    public SceneObject go_SoldOut = null!;

    static Data_Manager Data => Data_Manager.Instance;

    public override void Shown()
    {
        Package_Check();
        Run(IE_Countdown());
    }

    /// The first row of the chart that is on sale now.
    public void Package_Check()
    {
        int now = Manager.Instance.GetCurrentTime_Second();
        int row = Array.FindIndex(Data.Info_Store_PackageData, r => r.Sale_Date_Start <= now && now < r.Sale_Date_End);
        go_SoldOut.On = row < 0;
        for (int bar = 0; bar < sc_PackageViewBar.Length; bar++)
        {
            sc_PackageViewBar[bar].Object.On = row >= 0;
            sc_PackageViewBar[bar].SetEvent_Click(EventState_Click);
            if (row >= 0) sc_PackageViewBar[bar].Init(bar, row);
        }
    }

    IEnumerator<Wait> IE_Countdown()
    {
        while (true)
        {
            yield return Manager.WaitForSecondsIgnoreTimeScale(1);
            Package_Check();
        }
    }

    /// The row that was bought in this bar, or -1.
    public void EventState_Click(int _state, int _type)
    {
        if (_state >= 0)
        {
            var row = Data.Info_Store_PackageData[_state];
            foreach (var lot in Store_PackageViewBar.Lots(row, _type))
                if (lot is var (item, count, lv)) Store_View.AddStoreItem_Etc(item, lv, count);
            Give(Store_PackageViewBar.PackageCheck(_type));
            Data.SetBaseInfo(Store_PackageViewBar.LastBought(_type), row.PackageNum[_type], false);
            Data.Save_BaseInfo();
            sc_PackageViewBar[_type].go_fx_Get.Play(Store_View.SystemText(BoughtText));
        }
        Package_Check();
    }

    static void Give(Store_PackageViewBar.PASS pass)
    {
        switch (pass)
        {
            case Store_PackageViewBar.PASS.AdDel: Data.SetBaseInfo(BASEINFOTYPE.AdPass, 1, false); break;
            case Store_PackageViewBar.PASS.MoneyX2: Data.SetBaseInfo(BASEINFOTYPE.MoneyX2, 1, false); break;
            case Store_PackageViewBar.PASS.Key30:
                Data.SetPackageInfo(PACKAGEINFO.Day_Key_0, 1, false);
                Data.SetPackageInfo(PACKAGEINFO.Day_Key_Deadline_0, KeyPassDays, false);
                Data.Save_PackageInfo();
                break;
        }
    }
}
