using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public sealed class TownTests : MenuTest
{
    static List<Mesh_AniCtl> Places => Menu.sc_TreeMeshCtl.sc_Mesh_AniCtl_List_0;

    static bool IsDark(int place) => Places[place].Object.GetBelow<Model>()!.Dark;

    static float FarthestLamp() => Menu.sc_PixelLight_Ctl.Shader_PosX.Where((_, i) => Menu.sc_PixelLight_Ctl.Shader_Power[i] > 0).Max();

    [Fact]
    public void The_town_is_lit_as_far_as_he_has_come_and_a_new_place_wakes_before_his_eyes()
    {
        Assert.Equal(Game.Info_StageType.Type.Count + 1, Places.Count);
        Assert.Equal((false, true), (IsDark(0), IsDark(1)));

        Game.SetCurrentStageNum(12);
        Reach(12);
        GameRun.Run(1);
        Assert.Equal((false, false, true), (IsDark(11), IsDark(12), IsDark(13)));
        Assert.InRange(FarthestLamp(), Menu.MeshStageNum[11].Object.Position.X, Menu.MeshStageNum[13].Object.Position.X);

        // only the new place, and only once
        foreach (bool wakes in new[] { true, false })
        {
            Game.SetStageMaxNum(0, 13);
            Scenes.Load("1_Menu");
            GameRun.Run(0.5f);
            Assert.Equal((false, wakes), (IsDark(12), IsDark(13)));
            GameRun.Run(2);
            Assert.Equal((false, true), (IsDark(13), IsDark(14)));
        }
    }

    [Theory, InlineData(1), InlineData(28)]
    public void The_moon_stands_in_open_sky_below_the_counters_all_over_the_town(int progress)
    {
        Visit(progress);
        GameRun.Run(2);
        var moon = Menu.go_Mode_MeshUi[0].GetBelow<Menu_Moon>()!;
        var place = Menu.MenuRay_Camera.ToViewport(moon.Object.Position);
        Assert.InRange(place.X, 0.58f, 0.68f);
        Assert.InRange(place.Y, 0.76f, 0.84f);
    }

    [Fact]
    public void A_rebirth_takes_stages_stars_gear_and_skills_for_good_and_leaves_the_coins()
    {
        Visit(12);
        Give(ETC_ITEMTYPE.Ston_Red, 5);
        int coins = Money;
        var rebirth = new SceneObject("rebirth").Add<Menu_Reincarnation>();
        rebirth.go_Loading = new("cover");
        rebirth.Label_StarCount = [rebirth.Object.Add<Label>(), rebirth.Object.Add<Label>()];
        rebirth.Open();
        rebirth.btn_Recarnation_Start();
        rebirth.Recarnation_State(0);
        Assert.Equal(("0", true), (rebirth.Label_StarCount[1].Text, rebirth.go_Loading.On));
        Assert.DoesNotContain(0, Owned());

        rebirth.Recarnation_State(1);
        rebirth.Recarnation_End(1);
        GameRun.Run(3);
        Assert.Equal((0, true), (Menu.CurrentNum, IsDark(1)));
        Restart();
        Assert.Equal([0, 0, 0, 0, 0], Owned());
        Assert.Equal(coins, Money);

        static int[] Owned() =>
        [
            Game.GetMaxStageNum(0), Game.GetStageStar(0, 1), Red, Data.equipinfo.Count(worn => worn >= 0),
            Enum.GetValues<Skill_Manager.SKILL>().Where(skill => skill >= 0).Sum(skill => Skill_Manager.GetTotalLv((int)skill))
        ];
    }

    [Fact]
    public void A_bare_marker_grows_and_shakes_when_it_is_chosen()
    {
        var digits = Menu.MeshStageNum[0].sc_MeshNum!;
        var marker = new SceneObject("marker").Add<Menu_MeshStageNum_Challenge>();
        (marker.sc_MeshNum, marker.go_fx_Select) = (digits, new SceneObject("effect"));
        digits.OnShowNum(27, (int)Menu_MeshStageNum.TYPE.Stage);
        GameRun.Run(0.05f);
        marker.Init(null, null, marker.Object.Add<ui_Shake>());
        marker.SetStage(Menu_MeshStageNum.STATE.Lock);
        Assert.Equal((true, false, false), (digits.go_Lock.On, marker.go_fx_Select.On, marker.sc_Shake!.bShake));
        marker.SetStage(Menu_MeshStageNum.STATE.Select);
        Assert.Equal((1.5f, true, true), (marker.Object.LocalScale.X, marker.go_fx_Select.On, marker.sc_Shake.bShake));
        Assert.Equal([digits.Mtl_Select, digits.Mtl_Select], digits.RendererList.Select(digit => digit.Material));
    }
}
