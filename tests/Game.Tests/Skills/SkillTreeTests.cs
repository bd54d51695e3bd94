using Nightward.Engine;
using static Nightward.Game.EnumList;
using SKILL = Nightward.Game.Skill_Manager.SKILL;

namespace Nightward.Game.Tests;

/// The skill tree as a player uses it, from the hint that leads to it on.
public sealed class SkillTreeTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    static Manager Game => Manager.Instance;
    static Skill_View Tree => Skill_Manager.Instance.sc_Skill_View!;
    static (string, string) Stars => (Tree.Label_NorStar.Text, Tree.Label_RearStar.Text);

    static void WaitForMenu()
    {
        GameRun.Until(() => Game.GetMode() == MENU.Map && Game.sc_Menu, 60, "the menu");
        GameRun.Run(1);
    }

    static void Tap(params string[] widgets)
    {
        foreach (string widget in widgets)
        {
            GameRun.Tap(widget);
            GameRun.Run(0.4f);
        }
    }

    static int Health()
    {
        Game.Reequip();
        return Game.sc_Player.Hp;
    }

    [Fact]
    public void Stars_buy_levels_that_count_and_last_as_long_as_there_are_enough()
    {
        Tap("btn_Login_SetDeviceId");
        WaitForMenu();
        Game.SetStageMaxNum(0, 2);
        for (int stage = 0; stage < 2; stage++) Data_Manager.Instance.Local_Save_StageStar(0, stage, Info.GetStar_Int([true, true, true, true]));
        Scenes.Load("1_Menu");
        WaitForMenu();
        int weak = Health();

        // the first visit buys the bag's first level
        Tap("btn_HintSkill", "btn_TutoBag", "btn_TutoUpgrade");
        Assert.Equal(("5 / 6", "2 / 2"), Stars);
        Assert.Equal(28, ZItem.GetBag_Inventory_ItemCount(Skill_Manager.GetTotalLv((int)SKILL.Bag)));

        // nothing hangs under a skill without a level
        Tap("Def", "btn_Upgrade");
        Assert.False(Tree.go_win_Upgrade.On);
        Tap("Hp", "btn_Upgrade", "btn_Buy", "Hp", "btn_Buy");
        Assert.Equal(("0 / 6", "2 / 2"), Stars);
        Tap("btn_Upgrade", "btn_Buy");
        Tap("Def", "btn_Upgrade", "btn_Buy");
        Assert.Equal((2, 0), (Skill_Manager.GetSkill_Lv(SKILL.Hp), Skill_Manager.GetSkill_Lv(SKILL.Def)));
        GameRun.Back();
        WaitForMenu();
        int strong = Health();
        Assert.True(strong > weak, $"{strong} after {weak}");
        game.Quit();

        game.Start();
        WaitForMenu();
        Assert.Equal(strong, Health());
        Tap("go_btn_MenuList@1");
        Assert.Equal(("0 / 6", "2 / 2"), Stars);
        Assert.Equal(0, Log.Errors);
    }
}
