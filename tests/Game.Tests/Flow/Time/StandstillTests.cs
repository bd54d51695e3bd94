using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Behind the bag and the pause no time passes, whatever the stage and the player do.</summary>
public sealed class StandstillTests : MenuTest
{
    static bool IsBehindAWindow => Game.GetMode() == MENU.Bag_GamePlay || Game.sc_InGamePause!.Object.Active;

    static void Enter(string scene)
    {
        StageVisit.Enter(scene);
        GameRun.Until(() => Scenes.Current == scene && Game.isGamePlay(), 20, "the play");
    }

    [Fact]
    public void A_bag_that_opens_while_the_camera_shows_a_lever_is_that_of_a_stage_and_holds_it()
    {
        Enter("TestStage_");
        StageVisit.Stand(47.6f, 0);
        GameRun.Until(() => !Game.isGamePlay(), 5, "the pan");
        int health = Game.Gunner.CurrentHp = Game.Gunner.Hp / 2;
        Hit(InputAction.Named("Bag").Key);
        double time = Clock.Time;
        GameRun.Run(20);
        Assert.Equal((MENU.Bag_GamePlay, time, true), (Game.GetMode(), Clock.Time, Game.isGamePlay()));

        GameRun.Back();
        GameRun.Until(() => Game.GetMode() == MENU.GamePlay, 2, "the stage");
        Assert.Equal((false, health), (Game.isGamePlay(), Game.Gunner.h_CurrentHp));
        GameRun.Until(() => Game.isGamePlay() && Clock.Scale == 1, 10, "the end of the pan");
    }

    public enum Moment { CameraShowsALever, FirstBlow, BagCloses, BackKeyIsHeld, SlowMachineHearsTheKeyLater }

    [Theory]
    [InlineData(Moment.CameraShowsALever)]
    [InlineData(Moment.FirstBlow)]
    [InlineData(Moment.BagCloses)]
    [InlineData(Moment.BackKeyIsHeld)]
    [InlineData(Moment.SlowMachineHearsTheKeyLater)]
    public void Who_leaves_finds_the_pause_and_behind_it_his_controls(Moment moment)
    {
        FileSaveLoad.SetTuto(TUTOLIST.Prologue, true);
        Enter(moment == Moment.FirstBlow ? "NW2_Stage_0" : "TestStage_");
        switch (moment)
        {
            case Moment.CameraShowsALever:
                StageVisit.Stand(47.6f, 0);
                GameRun.Until(() => !Game.isGamePlay(), 5, "the pan");
                break;
            case Moment.FirstBlow:
                Game.ShowTuto(TUTOLIST.Hammer);
                Hit(Actions.Hammer.Key);
                GameRun.Until(() => Game.Gunner.bHammer, 2, "the blow");
                break;
            case Moment.BagCloses:
                Hit(InputAction.Named("Bag").Key);
                GameRun.Run(1);
                GameRun.Back();
                break;
            case Moment.BackKeyIsHeld:
                Input.Feed.KeyDown(Key.Escape);
                GameRun.Run(0.1f);
                Input.Feed.KeyUp(Key.Escape);   // the window lets go of it
                break;
            case Moment.SlowMachineHearsTheKeyLater:
                // Alt and Escape lead to the next window, within one frame that is played in two turns
                Loop.ReadDevices = () => Screen.Pause(true);
                Input.Feed.KeyDown(Key.Escape);
                Input.Feed.KeyUp(Key.Escape);
                GameRun.Run(GameRun.Frame);
                Loop.ReadDevices = null;
                break;
        }
        Screen.Pause(true);
        GameRun.Run(10);
        Screen.Pause(false);
        Assert.True(IsBehindAWindow && Clock.Held);
        GameRun.Tap("btn_Play");
        GameRun.Until(() => Game.go_Ui[0].Active && !Clock.Held, 2, "his controls");
    }

    [Fact]
    public void Time_stands_still_for_who_falls_just_as_the_camera_leaves_him()
    {
        Enter("TestStage_");
        StageVisit.Stand(47.6f, 0);
        GameRun.Until(() => !Game.isGamePlay(), 5, "the pan");
        Game.Gunner.DamageKill();
        GameRun.Until(Game.isGamePlay, 10, "the end of the pan");
        Assert.Equal((MENU.YouDie, 0), (Game.GetMode(), Clock.Scale));
    }

    /// <summary>The first stage has hints that set the speed, the workshop has everything else.</summary>
    [Theory]
    [InlineData("NW2_Stage_0", 2)]
    [InlineData("TestStage_", 47)]
    public void Random_presses_in_a_stage_break_nothing_and_leave_no_window_stuck(string scene, float x)
    {
        Key[] keys = [Actions.MoveLeft.Key, Actions.MoveRight.Key, Actions.MoveRight.Key, Actions.Climb.Key, Actions.LetGo.Key, Actions.Jump.Key, Actions.LeftGun.Key, Actions.RightGun.Key, Actions.Hammer.Key, Actions.UseItem.Key,
            Actions.NextItem.Key, Actions.Companion.Key, InputAction.Named("Bag").Key, InputAction.Named("Bag").Key, Key.Escape, Key.Escape, Key.Enter, Key.Right];
        var chance = new Random(4);
        (bool Behind, double Time) last = default;
        int framesBehind = 0;
        GameRun.Watcher = () =>
        {
            if (last.Behind && IsBehindAWindow) Assert.True(Clock.Time == last.Time, $"time runs in mode {Game.GetMode()}");
            last = (IsBehindAWindow, Clock.Time);
            if (last.Behind) framesBehind++;
        };
        try
        {
            for (int round = 0; round < 12; round++)
            {
                if (Scenes.Current != scene || Game.GetMode() != MENU.GamePlay)
                {
                    if (Game.GetMode() is MENU.YouDie or MENU.StageComplete) GameRun.LeaveResult();
                    GameRun.WaitForMenu();
                    Enter(scene);
                    StageVisit.Stand(x, 0);
                }
                for (int press = 0; press < 40 && Scenes.Current == scene; press++)
                {
                    if (chance.Next(4) > 0) GameRun.Hit(keys[chance.Next(keys.Length)], held: 0.05f * chance.Next(1, 8), after: 0.05f);
                    else if (World.All<Button>().Where(button => button.Object.Active).ToList() is { Count: > 0 } buttons)
                        GameRun.Tap(buttons[chance.Next(buttons.Count)]);
                }
                GameRun.Run(1.5f);
                for (int tries = 0; IsBehindAWindow; tries++)
                {
                    Assert.True(tries < 20, $"no way out of mode {Game.GetMode()} in round {round}");
                    GameRun.Back();
                    GameRun.Run(1.2f);
                }
                Assert.False(Clock.Held);
            }
        }
        finally { GameRun.Watcher = null; }
        Assert.True(framesBehind > 100);
    }
}
