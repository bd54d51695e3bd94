using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>What the steps of a show do to a stage that was really entered.</summary>
public sealed class StageStepTests : MenuTest
{
    readonly ShowPlay player;
    readonly SceneObject thing;

    public StageStepTests()
    {
        StageVisit.Enter("Alley");
        GameRun.Run(1);
        GameRun.Until(() => Scenes.Current == "Alley" && Game.isGamePlay(), 10, "the stage");
        // far from its zombies
        StageVisit.Stand(23.5f, 0);
        GameRun.Run(1);
        player = Steps.NewPlayer(Gunner.Tm.Position.X + 1);
        thing = new SceneObject("thing") { Position = player.Object.Position };
        GameRun.Run(0.1f);
    }

    static UnitPlayer Gunner => Game.Gunner;

    void Play(string steps, float seconds)
    {
        player.OnShowPlay(Steps.Read(steps), thing);
        GameRun.Run(seconds);
    }

    [Fact]
    public void Each_step_does_what_its_word_says()
    {
        var group = player.Object.Add<ObjectGroup>();
        group.go_List = [new("member")];
        var glider = thing.Add<CutsceneObj>();
        (glider.Tm_Move, glider.Tm_AttachObj) = (new("moved"), new("dragged"));
        var hint = player.Object.Add<Hint>();
        (hint.go_Hint, hint.tm_UiPos, hint.tm_HintPoint) = (new("mark") { On = false }, thing, thing);
        Gunner.CurrentHp = 1;
        Game.ItemDropMul = 2;
        PoolManager.Instance.Create_ObjectPool_FilePath("Green_000", "Prefab/Chr/Green_000", 2);

        // one after the other: each finds what the one before has left
        (string Step, Func<object> Seen, object Then)[] table =
        [
            ("0 event CtlActive Value1=0", () => Game.GetCtlActive(), false),
            ("0 event CtlActive Value1=1", () => Game.GetCtlActive(), true),
            ("0 event GamePlay_State Value1=0", () => Game.isGamePlay(), false),
            ("0 event GamePlay_State Value1=1", () => Game.isGamePlay(), true),
            ("0 event GamePlay_Ui_Active Value1=0 Value2=0", () => Game.go_Ui[0]!.On, false),
            ("0 event GamePlay_Ui_Active Value1=0 Value2=1", () => Game.go_Ui[0]!.On, true),
            ("0-0.2 event TimeScale Value1=10 Value2=5", () => Clock.Scale, 0.5f),
            ("0-0.2 event TimeScale Value1=5 Value2=10", () => Clock.Scale, 1f),
            ("0 event Heal Value1=0 Value2=50", () => Gunner.CurrentHp, 1 + Gunner.Hp / 2),
            ($"0 event GetItem Value1=0 Value2={Info.GUNNUM_SMG} Value3=40", () => Things(), Things() + 1),
            // of these two only the one for the card that he has played
            ("0 event ShowItemCube Value1=-3 Value2=-1;0 event ShowItemCube Value1=-2 Value2=-1", () => Things(), Things() + 2),
            ("0 event ShowItemCubeDown Value1=-1 Value2=-1 v3_Value=\"-4 1 0\"", () => Shown("ItemCube_00_Down"), 1),
            ("0 event ObjectGroup_Active Value1=0", () => group.go_List[0].On, false),
            ("0 event Hint Value1=1", () => Game.sc_IconList!.sc_Hint_List[0].Object.Active, true),
            ("0 event Hint Value1=0", () => Game.sc_IconList!.sc_Hint_List[0].Object.Active, false),
            ("0-0.2 cutscene Lerp TargetType=Target v3_value2=\"2 1 0\"", () => glider.Tm_AttachObj.Position.X > 1.8f, true),
            ("0 event SceneObj_Active TargetType=Target Value1=0", () => thing.On, false),
            ("0 event SceneObj_ActiveDeley TargetType=Target Value1=1 Value2=2", () => thing.On, true),
            ("0 pool fx_Light_1", () => Shown("fx_Light_1"), 1),
            ("0-0.2 pool fx_Light_2;0 pool fx_Light_3", () => (Shown("fx_Light_2"), Shown("fx_Light_3")), (0, 1)),
            ("0 pc Pc_ShowActive Value=0", () => Gunner.sc_ShowPlay!.Enabled, false),
            ("0 pc Pc_ShowActive Value=1", () => Gunner.sc_ShowPlay!.Enabled, true),
            ("0 event GreenSpawn Value1=0 Show=zombie/spawn03 v3_Value=\"-5 0 0\"", () => Shown("Green_000"), 1),
            ("0 event BossName TargetType=Target Value1=1", () => Game.sc_BossName!.go_NameArray[1].Active, true),
            ($"0 event GameMode Value1={(int)MENU.Cutscene}", () => Game.GetMode(), MENU.Cutscene),
            ($"0 event GameMode Value1={(int)MENU.GamePlay}", () => Game.GetMode(), MENU.GamePlay),
            ("0 event StageEnd", () => Game.GetMode(), MENU.StageComplete),
        ];
        foreach (var (step, seen, then) in table)
        {
            Assert.False(seen().Equals(then), $"{step}: it is so before");
            Play(step, 1.2f);
            Assert.Equal((step, then), (step, seen()));
        }

        static int Things() => Enumerable.Range(0, 3 * 64).Count(slot => Game.GetInventory(slot / 64, slot % 64, Info.ITEMINFO_ItemType) >= 0);
        static int Shown(string name) =>
            World.All<Component>().Select(part => part.Object).Distinct().Count(o => o.Active && o.Name.StartsWith(name + "_", StringComparison.Ordinal));
    }

    [Fact]
    public void A_boss_keeps_his_name_until_another_comes()
    {
        Play("0 event BossName TargetType=Target Value1=1", 6);
        thing.Position += Vector3.UnitX;
        GameRun.Run(0.1f);
        var name = Game.sc_BossName!;
        Assert.Equal((true, thing.Position), (name.go_NameArray[1].Active, name.Object.Position));
        Play("0 event BossName TargetType=Target Value1=2", 2.5f);
        Assert.Equal((false, true), (name.go_NameArray[1].Active, name.go_NameArray[2].Active));
    }

    [Fact]
    public void A_boss_has_his_name_at_the_top_of_the_picture_wherever_he_goes()
    {
        var name = Game.sc_BossName!.Object.GetBelow<InSight>()!.Object;
        for (int kind = 12; kind <= 18; kind++)
        {
            var boss = Scenes.Add($"templates/Prefab/Chr/Zombie_0{kind}");
            boss.Position = thing.Position;
            player.OnShowPlay(Steps.Read("0 event BossName TargetType=Target Value1=3 v3_Value=\"-0.9 1.2 0\""), boss);
            GameRun.Run(1);
            for (int i = 0; i < 5; i++)
            {
                Vector3 seen = Game.go_Camera[0].ToViewport(name.Position);
                Assert.True(MathF.Abs(seen.X - 0.463f) < 0.01f && seen.Y is > 0.9f and < 1, $"{kind} {i}: {seen}");
                boss.Position += 0.1f * Vector3.UnitX;
                GameRun.Run(0.02f);
            }
            boss.On = false;
        }
    }

    [Fact]
    public void A_human_says_his_line_for_three_seconds()
    {
        var human = Scenes.Add("templates/Prefab/Chr/Npc_001");
        human.Position = thing.Position;
        string line = Text_Localization.GetLocalizationText(Text_Localization.TYPE.Talk, 5, -1);
        bool IsSaid() => World.All<SpeechBubble>().Any(bubble => bubble.Label_Speech.Object.Active && bubble.Label_Speech.Text == line);
        player.OnShowPlay(Steps.Read("0 npc Npc_Speech TargetType=Target Value=5"), human);
        GameRun.Run(2.5f);
        Assert.True(IsSaid());
        GameRun.Run(1.5f);
        Assert.False(IsSaid());
    }

    /// <summary>Its next line takes the place of the last, and other bubbles are free for others.</summary>
    [Fact]
    public void Dee_speaks_from_her_picture_where_there_is_one()
    {
        string[] Said() => [.. World.All<SpeechBubble>().Where(bubble => bubble.Object.Active).Select(bubble => bubble.Label_Speech.Text)];
        static string Line(int row) => Text_Localization.GetLocalizationText(Text_Localization.TYPE.Talk, row, -1);
        Play("0 say 54 dee", 0.5f);
        Assert.Empty(Said());
        Game.Display!.ui_Img_NpcActive(true);
        Play("0 say 58 dee", 0.5f);
        Play("0 say 48 dee", 0.5f);
        Assert.Equal([Line(48)], Said());
    }

    [Fact]
    public void A_banner_shows_its_card_and_then_ends_the_stage_as_won()
    {
        Play("0 event Logo Value1=0", 1);
        Assert.Equal((MENU.Logo, true), (Game.GetMode(), Game.sc_Logo!.go_Logo[0].Active));
        GameRun.Run(2);
        Assert.Equal((MENU.StageComplete, false), (Game.GetMode(), Game.sc_Logo.Object.On));
    }

    [Fact]
    public void A_button_over_a_thing_ends_the_stage_as_won()
    {
        Assert.False(Widgets.FindShown("btn_StageEnd"));
        Play("0 event ui_StageEndShow TargetType=Target Value1=5", 0.5f);
        float x = Widgets.CenterOf(Widgets.FindShown("btn_StageEnd")!).X;
        thing.Position -= Vector3.UnitX;
        GameRun.Run(0.2f);
        Assert.True(Widgets.CenterOf(Widgets.FindShown("btn_StageEnd")!).X < x - 50);
        Press("btn_StageEnd");
        Assert.Equal(MENU.StageComplete, Game.GetMode());
        Assert.False(Widgets.FindShown("btn_StageEnd"));
    }

    [Fact]
    public void The_button_does_not_outlast_its_stage()
    {
        Play("0 event ui_StageEndShow TargetType=Target", 0.5f);
        Game.btn_GoMenu();
        GameRun.WaitForMenu();
        StageVisit.Enter("Alley");
        GameRun.Until(() => Scenes.Current == "Alley" && Game.isGamePlay(), 10, "the stage");
        GameRun.Run(0.5f);
        Assert.False(Widgets.FindShown("btn_StageEnd"));
    }

    [Fact]
    public void A_lamp_borrows_one_light_while_it_is_shown()
    {
        IngameLightFx lamp;
        using (World.Build())
        {
            lamp = new SceneObject("lamp").Add<IngameLightFx>();
            lamp.tm_AttachPoint = thing;
        }
        // more often than there are lights to borrow
        for (int time = 0; time < 48; time++)
        {
            var light = lamp.go_SpawnLight!;
            Assert.Equal((true, thing.Position, $"fx_Light_{time % 4}"), (light.Active, light.Position, light.Get<Effect>()!.Recipe));
            lamp.Object.On = false;
            Assert.False(light.On);
            lamp.LightNum = (time + 1) % 4;
            lamp.Object.On = true;
        }
    }
}
