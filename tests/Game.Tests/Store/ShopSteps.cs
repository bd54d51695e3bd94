using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>The way through the shop's pages.</summary>
static class ShopSteps
{
    public const int Boxes = 0, Free = 1, ForMoney = 2, ForCash = 3, Packs = 4, Packages = 5;

    public static Store_View Shop => MenuTest.Menu.sc_Store_View!;

    public static void OpenStore() => InAppPurchaser.Instance.InitializePurchasing(InAppPurchaser.Instance.sc_TrialStore!);

    public static void OpenShop(int page = Boxes)
    {
        MenuTest.Press("go_btn_MenuList@0");
        Turn(page);
    }

    public static void Turn(int page)
    {
        GameRun.Tap("go_Tap@" + page);
        GameRun.Run(0.8f);
    }

    /// <summary>The first button of an offer.</summary>
    public static void Take(Component offer) => GameRun.Tap(offer.Object.GetBelow<Button>()!);
}
