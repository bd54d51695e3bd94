using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The two packages of the season. Whoever lacks a pass gets it in place of a package's first item.</summary>
public sealed class Store_PackageView : Component
{
    const int BoughtText = 438;

    public Store_PackageViewBar[] sc_PackageViewBar = null!;
    /// <summary>Shown while nothing is on sale.</summary>
    public SceneObject go_SoldOut = null!;

    /// <summary>The first row of the chart that is on sale now, or -1.</summary>
    public static int RowOnSale
    {
        get
        {
            int now = Manager.Instance.GetCurrentTime_Second();
            return Array.FindIndex(Data_Manager.Instance.Info_Store_PackageData, row => row.Sale_Date_Start <= now && now < row.Sale_Date_End);
        }
    }

    public override void Shown()
    {
        Package_Check();
        Run(IE_Countdown());
    }

    public void Package_Check()
    {
        int row = RowOnSale;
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

    /// <summary>The row that was bought in this bar, or -1.</summary>
    public void EventState_Click(int _state, int _type)
    {
        if (_state >= 0) sc_PackageViewBar[_type].go_fx_Get.Play(SystemText(BoughtText));
        Package_Check();
    }
}
