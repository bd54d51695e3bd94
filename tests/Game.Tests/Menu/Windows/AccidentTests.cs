using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Nothing is lost by a press that nobody meant.</summary>
public sealed class AccidentTests : MenuTest
{
    const string Shop = "go_btn_MenuList@0", Skills = "go_btn_MenuList@1", TheBag = "go_btn_MenuList@2", Item = TheBag + " sc_Bag_ItemBox@0",
        Runes = "go_btn_MenuList@3", Costumes = "go_btn_MenuList@5";

    /// <summary>The way to every window that sells, changes or destroys something.</summary>
    static readonly string[] ways =
    [
        Shop, Shop + " go_Tap@1", Shop + " go_Tap@2", Shop + " go_Tap@3", Shop + " go_Tap@4", Shop + " go_Tap@5", Shop + " go_Tap@6",
        Skills, Skills + " go_Ui_List@0", Runes, Runes + " btn_Colors", Costumes, Costumes + " Costuem_Item_Array@4 img_btn_Open",
        Item, Item + " go_Btn@1", Item + " go_btn_LvUp", Item + " go_btn_Reset", Item + " btn_StatChange", TheBag + " btn_Upgrades", TheBag + " go_btn_Merge",
        TheBag + " img_Menu@1 btn_Dismantle sc_Bag_ItemBox@3", TheBag + " img_Menu@2 btn_Dismantle sc_Bag_ItemBox@0 btn_Disassemble",
        TheBag + " img_Menu@2 go_btn_Crafting", TheBag + " img_Menu@2 go_btn_Crafting go_btn_Upgrade", "btn_Options btn_AccessInfo tm_Logout"
    ];

    public AccidentTests() : base(25)
    {
        Costume_Manager.Instance.Grant(4);
        GivePass();
        ShopSteps.OpenStore();
        StopIdleMoney();
    }

    [Fact]
    public void A_double_press_loses_nothing_in_a_window_that_has_just_opened_and_pays_a_price_once()
    {
        foreach (string way in ways)
        {
            foreach (var key in new[] { Key.Enter, Key.PadA })
            {
                Open(way);
                int[] before = Owned();
                for (int press = 0; press < 2; press++) GameRun.Hit(key, held: 0.05f, after: 0.05f);
                AssertKept(before, $"{key} in {way}");
            }

            Open(way);
            List<Button> prices = [];
            Menu.go_UiRoot.AllBelow(prices);
            Game.sc_Bag!.Object.AllBelow(prices);
            foreach (var price in prices.Distinct().Where(button => button.Spends && IsOnTop(button)).ToList())
            {
                if (!IsOnTop(price)) continue;
                GameRun.Tap(price);
                int[] once = Owned();
                GameRun.Tap(price);
                AssertKept(once, $"{price.Object.Name} twice in {way}");
                GameRun.Run(1);
            }
        }
    }

    /// <summary>Who reads and presses on gets what he opened the window for, and never loses what he has by it.</summary>
    [Fact]
    public void Keys_alone_buy_the_one_thing_that_a_window_offers_and_leave_alone_what_destroys()
    {
        const string Question = TheBag + " img_Menu@2 go_btn_Crafting go_btn_Upgrade", LevelUp = Item + " go_btn_LvUp", Upgrade = Item + " go_Btn@1";
        // a new level takes the upgrades away, of which there are none at first
        int[] gun = Game.GetInventory(0, 0);
        gun[Info.ITEMINFO_UserLvUp] = 0;
        Game.SetInventoryItem(0, 0, gun);
        foreach (var (way, offers) in new[]
        {
            (Costumes + " Costuem_Item_Array@4 img_btn_Open", true), (Question, true), (LevelUp, true), (Upgrade, true), (LevelUp, false),
            (Runes + " btn_Colors", false), (Item + " go_btn_Reset", false), (Item + " btn_StatChange", false)
        })
        {
            Open(way);
            int[] before = Owned();
            GameRun.Hit(Key.Enter, held: 0.05f, after: 0.6f);
            AssertKept(before, $"the first press in {way}");
            GameRun.Hit(Key.Enter, held: 0.05f, after: 0.6f);
            Assert.True(offers != before.SequenceEqual(Owned()), $"two presses in {way}: {string.Join(' ', before)} became {string.Join(' ', Owned())}");
        }
    }

    [Fact]
    public void A_double_press_does_what_one_does_where_the_next_press_would_take_it_back()
    {
        Give(ETC_ITEMTYPE.Card_0, 1);
        (string Way, Func<object> State)[] switches =
        [
            ("btn_Options go_btn_Bgm", () => csKey.GetInt(csKey.PP_SOUNDBGM)), ("btn_Options btn_Language", () => (bool)Widgets.FindShown("img_btn_Language@4")),
            ("btn_Options btn_GriphicLv", () => (bool)Widgets.FindShown("img_btn_GriphicLv_Bg@0")), (Item + " go_btn_Lock", () => Game.GetInventory(0, 0, Info.ITEMINFO_ItemLock)),
            (Item + " go_Btn@0", () => string.Join(' ', BagSteps.Worn)), ("btn_Start btn_Card@0", () => Game.ItemDropMul)
        ];
        foreach (var (way, state) in switches)
        {
            int last = way.LastIndexOf(' ');
            Open(way[..last]);
            object before = state();
            for (int press = 0; press < 2; press++) GameRun.Tap(way[(last + 1)..]);
            Assert.False(before.Equals(state()), way);
        }
    }

    /// <summary>The last press of each opens a list, a card or a question over what was there before.</summary>
    [Fact]
    public void Back_closes_one_layer_and_leaves_the_keys_where_it_was_opened()
    {
        Data.SecretData.NicknameActive = 1;
        // a tab or a chosen item is no layer
        foreach (string way in ways.Where(way => !way.Contains("go_Tap") && !way.Contains("btn_Dismantle") && way != Item).Concat(
        [
            "btn_Options", "btn_Options btn_GriphicLv", "btn_Options go_Ctl", "btn_Options btn_Language", "btn_Options btn_AccessInfo", "btn_Options btn_Keys",
            "go_btn_MenuList@4", "go_btn_MenuList@4 btn_QuestType@3 go_Start@0", TheBag + " img_Menu@2 btn_Dismantle", "btn_Mailbox", "btn_Calendar", TheBag + " btn_Overview"
        ]))
        {
            int last = way.LastIndexOf(' ');
            Open(last < 0 ? "" : way[..last]);
            var before = Widgets.NamesToPress();
            foreach (var back in new[] { Key.Escape, Key.PadB })
            {
                Press(way[(last + 1)..]);
                Assert.False(before.SequenceEqual(Widgets.NamesToPress()), $"{way} opens nothing");
                Hit(back);
                GameRun.Run(1.2f);
                Assert.True(before.SequenceEqual(Widgets.NamesToPress()), $"{back} in {way}: {string.Join(' ', before)} became {string.Join(' ', Widgets.NamesToPress())}");
            }
        }
    }

    /// <summary>Each opens over the map, by a button or by itself. The network may fail under it, and then the map's buttons come anew.</summary>
    [Fact]
    public void Back_opens_the_options_on_the_bare_map_and_never_over_a_window()
    {
        Data.SecretData.NicknameActive = 1;
        Open("");
        Dictionary<string, Action> windows = new()
        {
            ["notice"] = Menu.btn_Notice_Open, ["no more stages"] = Menu.btn_win_StageEnd_Open, ["too few keys"] = () => Start(keys: 2),
            ["hell first"] = () => Menu.sc_HellModeComplete_Check.Open(30, 0), ["hell"] = () => Menu.ShowTuto(3), ["chat"] = () => Menu.sc_Chatting_View!.go_Warning_Lv.On = true,
            ["after the story"] = () => Menu.ShowTuto(2), ["rating"] = Menu.Tuto_Review_Open, ["name"] = Menu.btn_Nickname_View_Open,
            ["start"] = () => Start(keys: 60)
        };
        foreach (string button in new[] { Shop, Skills, TheBag, Runes, Costumes, "go_btn_MenuList@4", "go_btn_MenuList@6", "Past_View/go_MenuButton", "btn_Mailbox", "btn_Calendar" })
            windows[button] = () => Press(button);
        foreach (string popup in new[] { "notice", "no more stages", "too few keys", "hell first", "hell" })
        {
            Action open = windows[popup];
            windows[popup + " without a network"] = () =>
            {
                open();
                foreach (var error in new[] { ERROR.Internet, ERROR.None })
                {
                    Menu.ShowError(error);
                    GameRun.Run(0.1f);
                }
            };
        }
        Hit(Key.Escape, Key.Escape);
        var map = Widgets.NamesToPress();
        foreach (var (name, open) in windows)
        {
            open();
            GameRun.Run(0.5f);
            Assert.False(map.SequenceEqual(Widgets.NamesToPress()), $"{name} opens nothing");
            Hit(Key.Escape);
            GameRun.Run(1.2f);
            Assert.True(map.SequenceEqual(Widgets.NamesToPress()), $"{name}: {string.Join(' ', Widgets.NamesToPress())}");
            Hit(Key.Escape);
            Assert.True(Widgets.FindShown("btn_Keys"), $"no options after {name}");
            Hit(Key.Escape);
            Assert.True(map.SequenceEqual(Widgets.NamesToPress()), $"no map after {name} and the options");
        }
    }

    [Fact]
    public void Back_closes_the_list_of_a_paused_stage_before_the_stage_goes_on()
    {
        BagSteps.EnterStage();
        Press("go_btn_Pause", "btn_GriphicLv");
        foreach (bool paused in new[] { true, false })
        {
            Assert.True(Widgets.FindShown("btn_Play"));
            Hit(Key.Escape);
            Assert.Equal((false, paused), ((bool)Widgets.FindShown("Level@0"), (bool)Widgets.FindShown("btn_Play")));
        }
    }

    static void Start(int keys)
    {
        SetHeld(ETC_ITEMTYPE.StageKey, keys);
        Press("btn_Start");
    }

    static bool IsOnTop(Button button) => Widgets.CenterOf(button) is { X: not float.NaN } at && Widgets.At(at.X, at.Y) == button;

    static void Open(string way)
    {
        for (int layer = 0; layer < 9 && !(Menu.go_ui_Menu.Active && Menu.go_UiRoot.On && Game.GetMode() == MENU.Map); layer++)
        {
            GameRun.Back();
            GameRun.Run(1.2f);
        }
        foreach (var item in new[] { ETC_ITEMTYPE.Money, ETC_ITEMTYPE.Cash, ETC_ITEMTYPE.Ston_Blue, ETC_ITEMTYPE.Ston_Red }) SetHeld(item, 900_000);
        SetHeld(ETC_ITEMTYPE.Bolt, Info.ItemOverlapCount);
        Press(way.Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }

    /// <summary>All counted goods, and the pieces in each bag.</summary>
    static int[] Owned() =>
    [
        .. Enum.GetValues<ETC_ITEMTYPE>().Where(item => item != ETC_ITEMTYPE.None).Select(item => Held(item)),
        .. Enumerable.Range(0, 3).Select(bag => Enumerable.Range(0, 64).Count(slot => Game.GetInventory(bag, slot, Info.ITEMINFO_ItemType) >= 0))
    ];

    static void AssertKept(int[] before, string when) =>
        Assert.True(before.Zip(Owned()).All(pair => pair.First <= pair.Second), $"{when}: {string.Join(' ', before)} became {string.Join(' ', Owned())}");
}
