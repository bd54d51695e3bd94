using Nightward.Engine;

namespace Nightward.Game;

/// The shop's costumes: a closer look at one, and whether a package is about to end.
public sealed partial class Store_View
{
    public Store_Costume sc_Store_Costume = null!;
    public Store_Purchase_Costume[] sc_Store_Purchase_Costume = null!;
    public SceneObject go_win_CostumeInfo = null!, go_CostumeBought = null!;
    public Costume_Card sc_CostumeInfo = null!;

    public void win_CostumeInfo_Open(int _costumeNum)
    {
        Click();
        go_CostumeBought.On = false;
        go_win_CostumeInfo.On = true;
        sc_CostumeInfo.Show(_costumeNum);
    }

    /// It covers the list, in which the next costume has moved under his finger.
    public void ShowBoughtCostume(int number)
    {
        win_CostumeInfo_Open(number);
        go_CostumeBought.On = true;
        Sound.Instance.Play(Sound.SOUNDMENU.Gacha_End);
    }

    public void win_CostumeInfo_Close()
    {
        Click();
        go_win_CostumeInfo.On = false;
    }

    public bool Pachage_Costume_DeadLine()
    {
        if (!InAppPurchaser.Instance.IsInitialized()) return false;
        foreach (var (number, package) in sc_Store_Purchase_Costume.Index())
        {
            package.Num = number;
            package.ui_Date_Update();
            if (package.GetDeadline()) return true;
        }
        return false;
    }
}
