using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class ClosingTests() : MenuTest(25)
{
    [Fact]
    public void A_window_on_its_way_out_uncovers_the_town_but_takes_no_press_and_takes_them_again_when_it_is_back()
    {
        string[] windows = ["Store_View", "Skill_View", "Bag_View", "Rune_View", "Quest_View", "Costume_View", "Rank_View"];
        Data.SecretData.NicknameActive = 1;
        foreach (var (place, name) in windows.Index())
            for (int visit = 0; visit < 2; visit++)
            {
                Press($"go_btn_MenuList@{place}");
                GameRun.Until(() => Widgets.FindShown("go_btn_Close"), 5, name);
                GameRun.Run(0.5f);
                var close = (Button)Widgets.FindShown("go_btn_Close")!;
                var window = close.Object.GetAbove<Panel>()!.Object;
                List<Button> buttons = [];
                window.AllBelow(buttons);
                Assert.Contains(buttons, button => button != close && button.Answers);

                close.Click.Call(close.Object);
                Assert.True(window.Active, name);
                Assert.DoesNotContain(buttons, button => button.Answers);
                GameRun.Run(0.3f);
                Assert.Equal((true, false, 0), (Menu.MenuRay_Camera.Object.On, Menu.go_Backdrop.On, window.Find("Shade")!.Get<Sprite>()!.Tint.A));
                GameRun.Until(() => !window.Active, 3, "the end of " + name);
                GameRun.Run(0.5f);
            }
    }
}
