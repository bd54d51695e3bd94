using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The rune window, played by its buttons.</summary>
public sealed class RuneWindowTests : MenuTest
{
    const string Open = "go_btn_MenuList@3", Use = "btn_Action@0", Upgrade = "btn_Action@1", Remove = "btn_Action@2", First = "sc_RuneListBox@0";

    static Rune_View Window => Game.sc_Menu!.sc_Rune_View!;
    static int[,] Sockets => Rune_Manager.Instance.RuneInfo;
    static int[] Colors => [.. Enumerable.Range(0, Rune_View.SocketCount).Select(socket => Sockets[socket, Info.RUNEINFO_Grade])];

    static string Socket(int number) => $"sc_Rune_Socket@{number}";

    [Fact]
    public void Two_runes_of_a_kind_go_into_open_sockets_and_come_back_when_there_is_room()
    {
        Reach(14);
        Assert.False(Window.Alarm_RuneView());
        Give(ETC_ITEMTYPE.Rune_Attack, 3, 2);
        Assert.Equal((true, false), (Window.Alarm_RuneView(), Window.Alarm_RuneUpgrade()));
        Press(Open, First, Socket(3), Use);
        Assert.Equal(("Locked\nStage : 30", 3), (Window.Label_RuneInfo.Text, Held(ETC_ITEMTYPE.Rune_Attack, 2)));

        Press(Socket(0), Use, Use, Socket(1), Use, Socket(2), Use);
        Assert.Equal((true, 1), (Window.go_Alarm_RuneEquip.On, Held(ETC_ITEMTYPE.Rune_Attack, 2)));
        Assert.Equal(("Lv 4(+1)", "Gun power : 23.0%"), (Window.sc_Rune_Socket[1].Label_Lv.Text, Window.Label_TotalInfo.Text));
        Hit(Key.Escape, Key.Escape);
        GameRun.WaitForMenu();
        Assert.False(Window.Object.On);

        Restart();
        Assert.Equal(0.23f, Rune_Manager.Instance.GetRuneTotalValue(Info.RuneNum_Attack), 4);
        Give(ETC_ITEMTYPE.Rune_Attack, -1, 2);
        for (int level = 0; level < 24; level++) Give(ETC_ITEMTYPE.Rune_Hp, 1, level);
        Press(Open, Socket(1), Remove);
        Assert.Equal((true, Info.RuneNum_Attack), (Window.go_Alarm_BagInven.On, Sockets[1, Info.RUNEINFO_Num]));
        Give(ETC_ITEMTYPE.Rune_Hp, -1);
        Press("btn_BagNoticeClose", Remove, Remove);

        Restart();
        Assert.Equal((1, -1, 1), (Held(ETC_ITEMTYPE.Rune_Attack, 2), Sockets[1, Info.RUNEINFO_Num], Colors[1]));
    }

    [Fact]
    public void Five_runes_become_one_and_a_stack_that_is_gone_is_no_longer_chosen()
    {
        Reach(14);
        for (int level = 0; level < 10; level++) Give(ETC_ITEMTYPE.Rune_Hp, 1, level);
        Give(ETC_ITEMTYPE.Rune_Def, 6);
        Give(ETC_ITEMTYPE.Bolt, 50);
        Assert.True(Window.Alarm_RuneUpgrade());
        Press(Open, "go_btn_RuneListChagne@1", First, Upgrade, Upgrade);
        Assert.Equal((1, 1, "[FF0000]1/[808080]5"), (Held(ETC_ITEMTYPE.Rune_Def), Held(ETC_ITEMTYPE.Rune_Def, 1), Window.Label_UpgradeRundCount.Text));

        Press(Socket(0), Use, Socket(1), Use, Upgrade);
        Assert.Equal((Info.RuneNum_Def, -1), (Sockets[0, Info.RUNEINFO_Num], Sockets[1, Info.RUNEINFO_Num]));
        Assert.Equal((0, 1, 50), (Held(ETC_ITEMTYPE.Rune_Def), Held(ETC_ITEMTYPE.Rune_Def, 1), Held(ETC_ITEMTYPE.Bolt)));
    }

    [Fact]
    public void Exactly_five_runes_take_the_choice_with_them_and_closing_ends_it()
    {
        Reach(14);
        Give(ETC_ITEMTYPE.Rune_Attack, 5);
        Give(ETC_ITEMTYPE.Rune_Def, 5);
        Press(Open, First, Upgrade, Upgrade);
        Assert.Equal((5, -1), (Held(ETC_ITEMTYPE.Rune_Attack) + Held(ETC_ITEMTYPE.Rune_Def), Window.Select_RuneSelectNum));
        Press(First, Socket(0), "go_btn_Close");
        GameRun.WaitForMenu();
        Press(Open);
        Assert.Equal((-1, -1), (Window.Select_SocketNum, Window.Select_RuneSelectNum));
    }

    [Fact]
    public void The_list_has_as_many_pages_as_the_stacks_need()
    {
        Reach(14);
        Press(Open);
        Assert.Equal(("", false), (Window.Label_Page.Text, Window.go_btn_RuneListChagne[1].On));
        Skill_Manager.Instance.SetSkill_Lv((int)Skill_Manager.SKILL.Bag, 10);
        for (int level = 0; level < 64; level++) Give(ETC_ITEMTYPE.Rune_Hp, 1, level);
        Window.Init();
        for (int page = 1; page < 7; page++) Press("go_btn_RuneListChagne@1");
        Assert.Equal(("7 / 7", 4, false), (Window.Label_Page.Text, Window.InvenNum.Length, Window.go_btn_RuneListChagne[1].On));
        // who comes again finds it where he left it
        Press("go_btn_Close");
        GameRun.WaitForMenu();
        Press(Open);
        Assert.Equal("7 / 7", Window.Label_Page.Text);
    }

    [Fact]
    public void A_dull_rune_from_the_workbench_says_that_it_does_nothing_and_is_merged_as_any_other()
    {
        Reach(14);
        Game.AddItem_Etc((int)EQUIPWEAPON.Etc, Info.RuneNum_Cri, 0, 6);
        for (int level = 0; level < 23; level++) Give(ETC_ITEMTYPE.Rune_Hp, 1, level);
        Press(Open, First);
        Assert.Equal("Dull rune\nIt has no effect.", Window.Label_RuneInfo.Text);
        Press(Upgrade);
        Assert.Equal((true, 6), (Window.go_Alarm_BagInven.On, Held((ETC_ITEMTYPE)Info.RuneNum_Cri)));
    }

    [Fact]
    public void New_colours_cost_red_stones_or_the_video_of_the_day()
    {
        Reach(14);
        GivePass();
        Give(ETC_ITEMTYPE.Ston_Red, 50);
        Press(Open, "btn_Colors");
        Sockets[0, Info.RUNEINFO_Grade] = 9;
        Press("btn_Change");
        int[] drawn = Colors;
        Press("btn_Colors", "btn_Change");
        LeaveShop(Window.sc_Store_Mini);
        Restart();
        Assert.Equal(20, Red);
        Assert.Equal(drawn, Colors);
        Assert.InRange(drawn[0], 0, 2);

        GivePass();
        Sockets[0, Info.RUNEINFO_Grade] = 9;
        Press(Open, "btn_Colors", "img_RuneViewChangeBg");
        Assert.Equal((20, false), (Red, Window.go_Alarm_RuneViewChange.On));
        Assert.InRange(Colors[0], 0, 2);
        Sockets[0, Info.RUNEINFO_Grade] = 9;
        Press("btn_Colors", "img_RuneViewChangeBg");
        Assert.Equal(9, Colors[0]);
        Data.AdTime[Info.AD_RUNECHANGE]--;
        GameRun.Until(() => Window.bRuneViewChange_Ad, 1.1f, "the next day's video");
    }

    [Fact]
    public void A_draw_ends_at_the_first_locked_socket_and_is_never_all_plain()
    {
        Reach(1);
        Game.Info_StageType = new() { Type = [.. Enumerable.Repeat(Menu_MeshStageNum.TYPE.Stage, 500)] };
        foreach (var (stage, open, drawn, price) in new[] { (9, 2, 2, 20), (60, 5, 5, 55), (320, 9, 8, 100), (450, 12, 12, 150) })
        {
            Game.SetStageMaxNum(0, stage);
            Assert.Equal((open, price), (Enumerable.Range(0, Rune_View.SocketCount).Count(Rune_View.GetUnLock), Rune_View.GetRuneViewChnage_Price()));
            for (int draw = 0; draw < 30; draw++)
            {
                for (int socket = 0; socket < Rune_View.SocketCount; socket++) Sockets[socket, Info.RUNEINFO_Grade] = -1;
                Rune_View.OnRuneView_Change();
                Assert.Equal(drawn, Colors.TakeWhile(color => color >= 0).Count());
                Assert.Equal(drawn, Colors.Count(color => color >= 0));
                Assert.Contains(Colors, color => color > 0);
            }
        }
    }
}
