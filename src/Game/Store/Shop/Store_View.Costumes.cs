using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The shop's costumes: a closer look at one, and whether a package is about to end.</summary>
public sealed partial class Store_View
{
    const float PackagePitch = 375;

    public Store_Costume sc_Store_Costume = null!;
    public Store_Purchase_Costume[] sc_Store_Purchase_Costume = null!;
    public SceneObject go_win_CostumeInfo = null!, go_CostumeBought = null!;
    /// <summary>The page of the packages.</summary>
    public SceneObject go_NewLooks = null!;
    public Costume_Card sc_CostumeInfo = null!;

    public void win_CostumeInfo_Open(int _costumeNum)
    {
        Click();
        go_CostumeBought.On = false;
        go_win_CostumeInfo.On = true;
        sc_CostumeInfo.Show(_costumeNum);
    }

    /// <summary>It covers the list, in which the next costume has moved under his finger.</summary>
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
        // the next costume stands where he paid: one more press of the same key would buy it
        if (go_CostumeBought.On) go_Tap[SelectStoreTapNum].TakeKeys();
    }

    /// <summary>Only those that have a costume on sale, around the middle. False when there is none.</summary>
    bool LayCostumePackages()
    {
        foreach (var (number, package) in sc_Store_Purchase_Costume.Index()) package.Object.On = Store_Purchase_Costume.OnSale(number) >= 0;
        Store_Purchase_Costume[] shown = [.. sc_Store_Purchase_Costume.Where(package => package.Object.On)];
        foreach (var (place, package) in shown.Index()) package.Object.LocalPosition = new((place - (shown.Length - 1) / 2f) * PackagePitch, 0, 0);
        return shown.Length > 0;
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
