using System.Text.RegularExpressions;
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>Finds what a stage of the map lacks: several files have an entry for each.</summary>
static class MapCheck
{
    internal static void Run()
    {
        var map = Content.Asset<info_StageType>("assets/Info_StageType")!;
        var levels = Content.Asset<StageLevel>("assets/StageLevel_0")!;
        int marks = map.Type.Count, stages = map.Type.Count(type => type == Menu_MeshStageNum.TYPE.Stage);
        (string File, string Entries, int Count, int Needed)[] tables =
        [
            ("assets/Info_StageType.xml", "marks in Boss=", map.Boss.Count, marks),
            ("assets/Info_StageType.xml", "marks in Money=", map.Money.Count, marks),
            ("scenes/1_Menu.xml", "markers MeshStageNum@", Named("scenes/1_Menu.xml", "MeshStageNum@"), marks),
            // the lighthouse shines behind the last marker
            ("templates/menu/World.xml", "places sc_Mesh_AniCtl_List_0@", Named("templates/menu/World.xml", "sc_Mesh_AniCtl_List_0@"), marks + 1),
            ("stages", "files NW2_Stage_", Content.Names("stages", ".stage").Count(name => name.StartsWith("NW2_Stage_", StringComparison.Ordinal)), stages),
            ("assets/Info_Star.xml", "stages in RareStart=", Content.Asset<Info_Star>("assets/Info_Star")!.RareStart.Count, stages),
            ("assets/StageLevel_0.xml", "stages in Lv0=", levels.Lv0.Count, stages),
            ("assets/StageLevel_0.xml", "stages in Lv1=", levels.Lv1.Count, stages),
            ("assets/StageLevel_0.xml", "stages in Lv2=", levels.Lv2.Count, stages),
            ("assets/StageLevel_0.xml", "stages in Lv3=", levels.Lv3.Count, stages),
            ("charts/Stage_Mission.csv", "rows", Sheet.Read(Content.PathOf("charts/Stage_Mission.csv")).Count, stages),
            ("charts/ZombieCount.csv", "rows", Sheet.Read(Content.PathOf("charts/ZombieCount.csv")).Count, stages)
        ];
        foreach (var (file, entries, count, needed) in tables)
            if (count != needed) Log.Error($"content/{file}: {count} {entries}, but Type= of content/assets/Info_StageType.xml asks for {needed}");

        static int Named(string file, string name) => Regex.Count(File.ReadAllText(Content.PathOf(file)), $"name=\"{name}");
    }
}
