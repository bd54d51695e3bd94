using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The window that the authors' guide shows, put into a copy of content/ and played.</summary>
public sealed class MenuWindowTests : IDisposable
{
    readonly string own = Content.Folder, copy = Directory.CreateTempSubdirectory("nightward-content").FullName;
    readonly GameRun run;

    public sealed class Stall_View : MenuWindow
    {
        public void btn_Buy() => Wallet.Buy(ETC_ITEMTYPE.Bolt, 5, ETC_ITEMTYPE.Money, 300);
    }

    public MenuWindowTests()
    {
        foreach (string file in Directory.EnumerateFiles(own, "*", SearchOption.AllDirectories))
        {
            string to = Path.Combine(copy, Path.GetRelativePath(own, file));
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            File.Copy(file, to);
        }
        File.WriteAllText(Path.Combine(copy, "windows/Menu/Stall_View.xml"), File.ReadAllText(Content.PathOf("windows/README.md")).Split("```")[1]["xml".Length..]);
        Content.Folder = copy;
        Content.Forget();
        run = new GameRun();
        Content.AddTypes(typeof(Stall_View).Assembly);
        GameRun.LogIn();
    }

    static (int Money, int Bolts) Owned => (Manager.Instance.GetBaseInfo(BASEINFOTYPE.Money), ZItem.GetBoltCount());

    [Fact]
    public void A_file_in_the_folder_is_a_window_that_opens_speaks_sells_and_closes()
    {
        Manager.Instance.Text_LanguageNum = Info.LANGUAGE_RUSSIAN;
        Menu menu = Manager.Instance.sc_Menu!;
        SceneObject window = menu.go_UiRoot.Find("Stall_View")!;
        GameRun.Tap(window.Get<Stall_View>()!.go_MenuButton!.Get<Button>()!);
        GameRun.Run(0.5f);
        Assert.Equal("Пять болтов", window.Find("Title")!.Get<Label>()!.Text);
        for (int i = 0; i < 4; i++) MenuTest.Press("btn_Buy");
        Assert.Equal((100, 15), Owned);
        GameRun.Back();
        Assert.Equal((false, true, "100"), (window.On, menu.go_ui_Menu.On, menu.Label_GoodsCount[0].Text));
        Assert.Equal(0, Log.Errors);

        run.Quit();
        run.Start();
        GameRun.WaitForMenu();
        Assert.Equal((100, 15), Owned);
    }

    /// <summary>The menu has moved them all into one row.</summary>
    [Fact]
    public void Scripts_name_a_button_by_the_window_that_it_opens()
    {
        StageVisit.EnterMenu(12);
        GameRun.Run(0.2f);
        GameRun.WaitForMenu();
        var buttons = Widgets.AllShown("go_MenuButton").ToList();
        Assert.Equal(["Past_View/go_MenuButton", "Stall_View/go_MenuButton"], buttons.Select(button => Widgets.NameAmong(button, buttons)).Order());
        Assert.Same(Manager.Instance.sc_Menu!.go_UiRoot.Find("Stall_View")!.Get<Stall_View>()!.go_MenuButton, Widgets.FindShown("Stall_View/go_MenuButton")!.Object);
        Assert.Null(Widgets.FindShown("Bag_View/go_MenuButton"));
    }

    [Fact]
    public void What_finds_room_only_in_part_is_neither_given_nor_paid()
    {
        Assert.False(Wallet.Buy(ETC_ITEMTYPE.Bolt, int.MaxValue, ETC_ITEMTYPE.Money, 300));
        Assert.Equal((1000, 0), Owned);
    }

    [Fact]
    public void A_set_of_goods_is_granted_or_paid_whole_or_not_at_all()
    {
        int room = Wallet.FreeSlots((int)BAGMENU.Etc) * Info.ItemOverlapCount;
        Assert.True(Wallet.Grant(ETC_ITEMTYPE.Bolt, room - Info.ItemOverlapCount - 1));
        Lot bolt = new(ETC_ITEMTYPE.Bolt, 1), blue = new(ETC_ITEMTYPE.Ston_Blue, 1), red = new(ETC_ITEMTYPE.Ston_Red, 1), coin = new(ETC_ITEMTYPE.Money, 1);
        var before = Owned;

        Assert.False(Wallet.Grant(coin, blue, red));
        Assert.False(Wallet.Grant(bolt, bolt, red));
        Assert.False(Wallet.Pay(coin, bolt, red));
        Assert.Equal((before, 0), (Owned, Wallet.Held(ETC_ITEMTYPE.Ston_Blue)));
        Assert.True(Wallet.Grant(bolt, red, red));
    }

    public void Dispose()
    {
        run.Dispose();
        Content.Folder = own;
        Content.Forget();
        Directory.Delete(copy, true);
    }
}
