using System.Text.RegularExpressions;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Nothing is built for nobody: who plays the map meets it.</summary>
public sealed class CastTests : MenuTest
{
    const int FirstNamed = 20, LastNamed = 34, TimeLimitRow = 492, NormalLimit = 4;

    static IEnumerable<string> Named(string file, string pattern) =>
        Regex.Matches(File.ReadAllText(Content.PathOf(file)), pattern, RegexOptions.Multiline).Select(match => match.Groups[1].Value);

    [Fact]
    public void Every_unit_keyword_trap_theme_and_dialogue_is_in_a_stage_of_the_map()
    {
        HashSet<string> met = [], built = [];
        foreach (string scene in StageText.OfTheMap)
        {
            using var building = World.Build();
            var stage = StageLoader.Build(scene);
            built.UnionWith(stage.Keywords);
            met.UnionWith(stage.Called.Select(kind => $"Zombie_{kind:000}"));
            stage.Root.Destroy();
            foreach (var line in StageText.Of(scene)) met.UnionWith([line.Keyword, .. Brings(line)]);
        }
        // the rooms of the challenges have words of their own
        met.UnionWith(["waves", "named", "round", .. Enumerable.Range(FirstNamed, LastNamed - FirstNamed + 1).Select(kind => $"Zombie_{kind:000}")]);

        built.UnionWith(Content.Names("templates/Prefab/Chr/", ".xml").Select(name => Regex.Match(name, @"^(Zombie|Green|Npc)_\d{3}").Value).Where(name => name != ""));
        built.UnionWith(Enum.GetValues<DAMAGETYPE>().Where(type => type >= DAMAGETYPE.Poison).Select(type => type.ToString()));
        built.UnionWith(Content.Names("scenery/", ".theme").Select(theme => "theme " + theme));
        built.UnionWith(Named("shows/talk.show", @"^show +(\w+)").Select(show => "talk/" + show));
        Assert.Superset(new HashSet<string> { "Zombie_019", "Npc_006", "theme ship", "talk/fuse" }, built);
        Assert.Empty(built.Except(met));

        static IEnumerable<string> Brings(StageLine line) => line.Keyword switch
        {
            "zombie" => [$"{(line.Flag("green") ? "Green" : "Zombie")}_{line.Take("kind", 0):000}"],
            "unit" => [$"Npc_{line.Take("num", 0):000}"],
            "hazard" or "hazardcycle" => [line.Peek("kind") ?? ""],
            "keyshow" => [line.Peek("on") ?? "", line.Peek("hell") ?? ""],
            "show" => [line.Peek("show") ?? ""],
            "scenery" => WithItsModels(line.Text("a theme")),
            _ => []
        };

        static IEnumerable<string> WithItsModels(string theme) => ["theme " + theme, .. Named($"scenery/{theme}.theme", @"^like +(\w+)").SelectMany(WithItsModels)];
    }

    [Fact]
    public void The_way_leads_past_danger_marks_a_gate_and_better_finds()
    {
        int last = StageText.OfTheMap.Count() - 1, gate = (int)Data_Manager.GetDataValue(501, 0);
        Assert.InRange(gate, 1, last);
        Assert.Contains(Enumerable.Range(0, 50), _ => ZItem.GetItemLv(StageVisit.Mark(last)) > 0);

        Visit(gate);
        // as if he had never been to hell
        Manager.Instance.SetStageMaxNum(1, 0);
        Menu.btn_GamePlayStart();
        Assert.True(Menu.sc_HellModeComplete_Check.Object.Active, "no gate");
        Menu.sc_HellModeComplete_Check.btn_Close();

        // with the gear of long ago the mark stands there, with that of the last stage it doesn't
        Assert.Equal((true, false), (IsMarked(gate / 2), IsMarked(last)));

        bool IsMarked(int gear)
        {
            TypicalPlayer.At(gear).Equip();
            Skill_Manager.Instance.EquipSkill_Update();
            Game.PlayerWeaponInfo_Init();
            Menu.ui_StageWarning_Init();
            GameRun.Run(1);
            return Menu.GetMeshStage(StageVisit.Mark(gate), 0)!.go_Warning!.On;
        }
    }

    /// <summary>Each switch of the chart Active limits its own mode, and a checkpoint keeps the time at which he came by.</summary>
    [Theory, InlineData(0), InlineData(1)]
    public void A_time_limit_that_is_switched_on_ends_the_stage(int group)
    {
        const int stage = 8, past = 10;
        Visit(stage);
        Data.Info_Active_Data[NormalLimit + 1 - group] = 1;
        Begin();
        Assert.Equal(0, Game.StageMission_Time);

        Game.ModeChange(MENU.Loading);
        Visit(stage);
        (Data.Info_Active_Data[NormalLimit + group], Data.Info_Active_Data[NormalLimit + 1 - group]) = (1, 0);
        Begin();
        int limit = (int)Data_Manager.GetDataValue(TimeLimitRow, group);
        Assert.InRange(Game.StageMission_Time, limit - 1, limit);
        GameRun.Until(() => Game.StageMission_Time == limit - past, past + 1, "the countdown");
        Assert.EndsWith($" : {limit - past}", Game.Display!.Label_StageMissionName[0].Text);

        var checkpoints = new List<Trigger_Resurrection>();
        Game.sc_MapCombineCheck!.Object.AllBelow(checkpoints);
        var (start, checkpoint) = (Game.GetPlayerPos(), checkpoints[0]);
        StageVisit.Stand(checkpoint.Object.Position.X, checkpoint.Object.Position.Y);
        GameRun.Until(() => checkpoint.Save, 2, "the checkpoint");
        Assert.InRange(checkpoint.Save_Time, limit - past - 2, limit - past);

        StageVisit.Stand(start.X, start.Y);
        Game.Gunner.SetResurrection_NoDamage(limit - past - 5);
        GameRun.Until(() => Game.GetMode() != MENU.GamePlay, limit, "the end");
        Assert.Equal((MENU.YouDie, 0), (Game.GetMode(), Game.StageMission_Time));

        void Begin()
        {
            (Menu.CurrentGroupNum, Menu.CurrentNum) = (group, StageVisit.Mark(stage));
            Menu.OnGamePlay();
            GameRun.Until(Game.isGamePlay, 20, "the stage");
        }
    }
}
