using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>What the player sees of his controls with each device.</summary>
public sealed class KeyRowTests : DisplayTest
{
    KeyRow Row => Display.sc_KeyRow;
    string Shown => Row.Controls.Alpha == 1 && !Row.Row.Object.On ? "controls" : Row.Controls.Alpha == 0 && Row.Row.Alpha == 1 ? "row" : "both";

    /// <summary>What stands in the row: a key's sign, and what it tells.</summary>
    string Line => string.Join(", ", Engine.World.All<RowKey>().Where(key => key.Object.Active).OrderBy(key => key.Object.Position.X)
        .Select(key => $"{key.Cap.Object.GetBelow<Label>()!.Text} {key.Text.Text} {key.Total.Text}".Trim()));

    [Theory]
    [InlineData(Key.Right)]
    [InlineData(Key.PadRight)]
    public void Keys_hide_the_controls_and_the_pointer_brings_them_back(Key key)
    {
        // whose first stage begins without a click has no hand there yet
        Run(0.5f);
        Assert.Equal("row", Shown);
        Reach();
        Run(2);
        Assert.Equal("controls", Shown);
        Press(key);
        Run(0.5f);
        Assert.Equal(("row", true), (Shown, Window.HidesMouse));
        Assert.Equal(UNITACTION.run, Gunner.MainState);

        // a table that is knocked against brings nothing back, a hand that reaches for the mouse does
        Move(0, 0);
        Run(3);
        Assert.Equal("row", Shown);
        for (int i = 0; i < 10; i++) Move(i % 2 * 4, 0);
        Assert.Equal("row", Shown);
        // it may be on its way to the pause button
        Release(key);
        Reach();
        Run(0.2f);
        Assert.Equal(("row", false), (Shown, Window.HidesMouse));
        Run(3);
        Assert.Equal(("row", true), (Shown, Window.HidesMouse));
        for (int i = 0; i < 5; i++) Move(20 * i, 0);
        Run(3);
        Assert.Equal(("controls", false), (Shown, Window.HidesMouse));

        Press(key);
        Release(key);
        Run(3.5f);
        Assert.Equal("row", Shown);
        Reach();
        Run(0.2f);
        Assert.Equal("controls", Shown);
    }

    [Fact]
    public void A_click_into_the_stage_fires_and_brings_no_controls()
    {
        Display.go_Btn_Array[0].On = Display.go_Btn_Array[5].On = true;
        Reach();
        Assert.True(Fired(), "with the controls before him");
        var jump = Middle("go_Btn_Array@5");
        Down(jump.X, jump.Y);
        Up();
        Assert.False(Fired(), "a click on a button is for the button");
        Move(0, 100);
        Press(Key.E);
        Release(Key.E);
        Run(2);
        Assert.Equal("row", Shown);
        Down(0, 100);
        Assert.True(Fired(), "with the keys");
        Run(0.5f);
        Assert.True(Fired(), "as long as it is held");
        Up();
        Fired();
        Run(0.5f);
        Assert.Equal((false, "row"), (Fired(), Shown));

        bool Fired()
        {
            bool fired = Gunner.bBtnAttack;
            Manager.AttackStop();
            return fired;
        }
    }

    /// <summary>Wherever the mouse lies, also where it clicked on "Start": an unseen button is nothing to hit.</summary>
    [Fact]
    public void Who_walks_by_keys_and_fires_with_the_mouse_sees_the_row()
    {
        Display.go_Btn_Array[0].On = Display.go_Btn_Array[5].On = true;
        var jump = Middle("go_Btn_Array@5");
        Reach();
        Run(0.2f);
        Assert.Equal("controls", Shown);
        Press(Actions.MoveRight.Key);
        Run(2);
        Release(Actions.MoveRight.Key);
        for (int i = 0; i < 4; i++)
        {
            Manager.AttackStop();
            Down(i % 2 == 0 ? jump.X : 0, i % 2 == 0 ? jump.Y : 100);
            Frames(1);
            Assert.Equal((true, false), (Gunner.bBtnAttack, Gunner.isJump()));
            Up();
            Run(1);
            Assert.Equal("row", Shown);
        }
    }

    /// <summary>Else he could never walk again: his clicks on the stick that he no longer sees would go on as shots.</summary>
    [Fact]
    public void Who_plays_by_mouse_and_hits_a_key_gets_his_stick_back_however_often_he_clicks()
    {
        Reach();
        Run(2);
        Press(Key.E);
        Release(Key.E);
        for (int i = 0; i < 8; i++)
        {
            Down(-528 + i % 2 * 40, -248);
            Run(0.5f);
            Up();
            Run(0.5f);
        }
        Assert.Equal("controls", Shown);
        Down(-488, -248);
        Frames(2);
        Assert.Equal(UNITACTION.run, Gunner.MainState);
    }

    [Fact]
    public void Who_holds_a_gun_with_the_mouse_while_he_walks_by_keys_sees_the_row()
    {
        Reach();
        Run(2);
        Down(0, 100);
        Press(Actions.MoveRight.Key);
        Run(0.5f);
        for (int i = 0; i < 10; i++)
        {
            Move(i % 2 * 200, 100);
            Run(1);
            Assert.Equal("row", Shown);
        }
    }

    /// <summary>Else they would flicker under his hand.</summary>
    [Fact]
    public void Who_walks_by_keys_and_clicks_on_the_buttons_keeps_them()
    {
        Display.go_Btn_Array[0].On = true;
        var gun = Middle("go_Btn_Array@0");
        Reach();
        for (int i = 0; i < 5; i++)
        {
            Down(gun.X, gun.Y);
            Up();
            if (i == 0) Press(Actions.MoveRight.Key);
            Run(1);
            Assert.Equal("controls", Shown);
        }
        Run(1);
        Assert.Equal("row", Shown);
    }

    [Fact]
    public void A_click_on_Start_is_no_hand_on_the_controls()
    {
        Press(Key.Right);
        Release(Key.Right);
        Run(0.5f);
        Row.Object.On = false;
        Reach();
        Run(0.2f);
        Row.Object.On = true;
        Run(0.2f);
        Assert.Equal("row", Shown);
        Reach();
        Run(0.2f);
        Assert.Equal("controls", Shown);
    }

    /// <summary>Beside the row, in each language, and for the gamepad too.</summary>
    [Theory]
    [InlineData("ladder", 0, "W Climb", "↑ Climb")]
    [InlineData("wall", 3, "W Лезть", "↑ Лезть")]
    [InlineData("hole", 0, "S Climb down", "↓ Climb down")]
    [InlineData("bar", 2, "Space つかまる", "A つかまる")]
    [InlineData("nothing", 0, "", "")]
    public void The_row_names_the_key_for_what_he_stands_before(string before, int language, string keys, string pad)
    {
        if (before == "ladder") FrontWallTests.Wall(Trigger_climb.TYPE.ClimbFront1, 0.1f, 0.2f, 0, 2);
        else if (before == "wall") Arena.Box(0.15f, 0, 3, 1.5f, "CLIMB");
        else if (before == "bar") FrontWallTests.Wall(Trigger_climb.TYPE.ClimbFront2, 1.3f, 2, 0.65f, 0.95f);
        else if (before == "hole")
        {
            Arena.Box(-3, 1.4f, 0.1f, 1.5f);
            FrontWallTests.Wall(Trigger_climb.TYPE.ClimbFront1, 0.4f, 0.2f, 0, 2);
            Gunner.SetUnitPos(new(0, 1.5f, 0));
            Gunner.Object.Position = new(0, 1.5f, 0);
        }
        Manager.Text_LanguageNum = language;
        Assert.Equal(keys, Way(Key.E));
        Assert.Equal(pad, Way(Key.PadL1));

        string Way(Key device)
        {
            var way = Row.Way;
            Input.Feed.KeyDown(device);
            for (int i = 0; i < 10; i++)
            {
                Frames(1);
                if (i == 0) Input.Feed.KeyUp(device);
                if (way.Plate.Object.Active) Assert.InRange(way.Cap.Object.LocalPosition.X + way.Cap.Width / 2, -500, way.Word.Object.LocalPosition.X - way.Word.Width / 2);
            }
            return way.Plate.Object.Active ? $"{way.Cap.Object.GetBelow<Label>()!.Text} {way.Word.Text}" : "";
        }
    }

    [Fact]
    public void The_row_tells_what_the_controls_tell()
    {
        foreach (int slot in new[] { 0, 2, 3, 4, 5 }) Display.go_Btn_Array[slot].On = true;
        foreach (int slot in new[] { 1, 6, 7 }) Display.go_Btn_Array[slot].On = false;
        Display.Bullet_Init(0, 30, 12);
        Display.ui_EtcItemCount_Update(true, 3);
        Press(Actions.Climb.Key);
        Release(Actions.Climb.Key);
        Run(0.5f);
        Assert.Equal($"{Actions.UseItem.Key} 3, {Actions.Companion.Key}, {Actions.Jump.Key}, {Actions.LeftGun.Key} 12 / 30, {Actions.Hammer.Key}", Line);
        Display.SetItemTimer(0, 4.2f);
        Display.OnDTimer(11);
        Display.Bullet_Update(0, 30, 11, false);
        Frames(1);
        Assert.Equal($"{Actions.UseItem.Key} 4.2, {Actions.Companion.Key} 11.0, {Actions.Jump.Key}, {Actions.LeftGun.Key} 11 / 30, {Actions.Hammer.Key}", Line.Replace("10.9", "11.0", StringComparison.Ordinal));
        // on a wall other controls take their turn
        Manager.ui_btn_ClimbActive(DIR.Up, DIR.Up);
        Press(Key.PadUp);
        Frames(2);
        Assert.Equal("L1 4.2, R2", Line[..10]);
        Assert.EndsWith("A, X 11 / 30, ↓", Line, StringComparison.Ordinal);
    }

    /// <summary>Light lies around a key that he knows only while he needs it.</summary>
    [Fact]
    public void Who_is_hurt_is_called_to_a_bandage_that_he_can_use()
    {
        Gunner.EtcItem_List = [Skill_Manager.SKILL.Bandage, Skill_Manager.SKILL.EtcItem_Mine];
        Gunner.EtcItem_Time_List = [0, 0];
        Content.Template("templates/Catalogue")!.Copy();
        foreach (var item in new[] { ETC_ITEMTYPE.Bandage, ETC_ITEMTYPE.Mine }) Display.ui_btn_MeshUi_Update(BTNLIST.btn_Item, (int)item);
        Display.go_Btn_Array[3].On = true;
        // a whole game that ran before this has read the keys anew
        Display.go_Btn_Array[3].GetBelow<KeyHint>()!.Action = Actions.UseItem;
        for (int i = 0; i < 5; i++)
        {
            Press(Actions.UseItem.Key);
            Release(Actions.UseItem.Key);
        }
        Assert.Equal([true, false, false, false, false], new[] { Calls(0, 1), Calls(0, 0), Calls(1, 1), Calls(0, 1, Info.StageMission_NoBandage), Calls(0, 1, health: 90) });

        bool Calls(int item, int left, int mission = 0, int health = 30)
        {
            (Manager.StageMission, Manager.StageMission_Type) = (mission > 0, mission);
            (Gunner.EtcItem, Gunner.EtcItem_BandageCount, Gunner.EtcItem_MineCount) = (item - 1, left, 1);
            (Gunner.Hp, Gunner.CurrentHp) = (100, health);
            Manager.btn_EtcItem_Change();
            Run(0.6f);
            return Engine.World.All<RowKey>().Single(key => key.Object.Active && key.Cap.Action == Actions.UseItem).Light.Alpha > 0;
        }
    }

    /// <summary>Else each ladder would tell of something new.</summary>
    [Fact]
    public void Only_what_can_be_used_again_leaps_in_the_row()
    {
        Display.go_Btn_Array[4].On = Display.go_Btn_Array[5].On = true;
        Press(Actions.Jump.Key);
        Release(Actions.Jump.Key);
        Run(1);
        Manager.ui_btn_ClimbActive(DIR.Up, DIR.Up);
        Frames(1);
        Assert.Equal(1, Largest());
        Display.OnDTimer(0.5f);
        Frames(2);
        Assert.Equal(1, Largest());
        for (int i = 0; i < 20 && Largest() == 1; i++) Frames(1);
        Assert.InRange(Largest(), 1.01f, 1.7f);
        Run(0.5f);
        Assert.Equal(1, Largest());

        static float Largest() => Engine.World.All<RowKey>().Where(key => key.Object.Active).Max(key => key.Picture.Object.LocalScale.X);
    }

    /// <summary>It says "jump and shoot", so no other key may be needed to go on.</summary>
    [Fact]
    public void The_lesson_about_heads_ends_with_the_jump_it_asks_for()
    {
        Manager.sc_Tuto = Content.Template("windows/Tuto_View")!.Copy(Canvas).Get<Tuto>()!;
        Manager.ShowTuto(TUTOLIST.WeakPoint);
        Run(0.5f);
        Press(Actions.Jump.Key);
        Release(Actions.Jump.Key);
        Assert.Equal((0, 1f), (Manager.sc_Tuto.go_TutoList.Count(lesson => lesson.On), Clock.Scale));
    }
}
