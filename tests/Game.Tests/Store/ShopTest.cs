using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// A new player in the menu, on his way into the shop.
public abstract class ShopTest : IDisposable
{
    protected const int Boxes = 0, Free = 1, ForMoney = 2, ForCash = 3, Packs = 4, Packages = 5;

    private protected readonly GameRun game = new();

    protected ShopTest()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
    }

    public void Dispose()
    {
        string? error = Log.FirstError;
        game.Dispose();
        GC.SuppressFinalize(this);
        Assert.Null(error);
    }

    protected static Manager Game => Manager.Instance;

    protected static Data_Manager Data => Data_Manager.Instance;

    protected static Store_View Shop => Game.sc_Menu!.sc_Store_View!;

    protected static int Cash => Held(ETC_ITEMTYPE.Cash);

    protected static int Held(ETC_ITEMTYPE item) => Wallet.Held(item);

    protected static void Own(ETC_ITEMTYPE item, int count) => Store_View.AddStoreItem_Etc(item, 0, count - Held(item));

    /// With stacks to which nothing that the shop sells can be added.
    protected static void FillItemBag()
    {
        while (Game.AddItem_Etc((int)EQUIPWEAPON.Etc, ETC_ITEMTYPE.Mine, 0, Info.ItemOverlapCount)) { }
    }

    protected static void OpenStore() => InAppPurchaser.Instance.InitializePurchasing(InAppPurchaser.Instance.sc_TrialStore!);

    protected static void WaitForMenu()
    {
        GameRun.Until(() => Game.GetMode() == MENU.Map && Game.sc_Menu, 60, "the menu");
        GameRun.Run(1);
    }

    protected void Restart()
    {
        Assert.Null(Log.FirstError);
        game.Quit();
        game.Start();
        WaitForMenu();
    }

    protected static void OpenShop(int page = Boxes)
    {
        GameRun.Tap("go_btn_MenuList@0");
        GameRun.Run(0.5f);
        Turn(page);
    }

    protected static void Turn(int page)
    {
        GameRun.Tap("go_Tap@" + page);
        GameRun.Run(0.8f);
    }

    /// The first button of an offer.
    protected static void Press(Component offer) => GameRun.Tap(offer.Object.GetBelow<Button>()!);

    protected static void Watch()
    {
        Assert.True(AdsHelper.Instance.Showing);
        GameRun.Until(() => !AdsHelper.Instance.Showing, 10, "the end of the video");
    }

    protected static void Hit(Key key) => GameRun.Hit(key, held: 0.1f, after: 0.1f);
}
