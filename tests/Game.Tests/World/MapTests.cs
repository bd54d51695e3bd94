using Nightward.Engine;

namespace Nightward.Game.Tests;

public class MapTests : WorldTest
{
    static SceneObject Piece(float x, float y)
    {
        var o = At(x, y);
        o.Add<Model>().Mesh = "coin";
        return o;
    }

    [Fact]
    public void Scenery_is_filed_melted_and_shown_by_block()
    {
        MapCombineCheck map;
        using (World.Build())
        {
            map = new SceneObject("map").Add<MapCombineCheck>();
            foreach (float x in new[] { 17.4f, 17.6f, -3, 18, 70 }) map.File(Piece(x, x == 18 ? 1.5f : 0), MapCombineCheck.strObjName);
            map.File(Piece(17, 0), MapCombineCheck.strNearObj_Move);
            map.Check(9);
            var group = map.Combine_Obj_List[2];
            Assert.Equal(("Combine_Obj@2", 16f, 17.4f), (group.Name, group.Position.X, group.Child(0).Position.X));
        }
        Assert.Equal(Enumerable.Range(0, 10), map.Combine_Obj_List.Select(g => Info.GetSceneObjectNametoNum(g.Name)));
        // two floors make two meshes, which stand where the pieces stood
        var melted = map.Combine_Obj_List[2];
        Assert.Equal(2, melted.ChildCount);
        var mesh = melted.Child(0);
        Assert.Equal(17.5f, mesh.Position.X + (mesh.Get<Model>()!.Data!.Low.X + mesh.Get<Model>()!.Data!.High.X) / 2, 0.05);
        Assert.False(melted.On);
        Assert.True(map.tm_NearObjParent!.Active);

        map.OnShowMap(1);
        Assert.Equal([0, 1, 2, 3], Shown(map.Combine_Obj_List));
        map.OnShowMap(5);
        Assert.Equal([3, 4, 5, 6, 7], Shown(map.Bg_Coll_List));
        map.Bg_Coll_List[0].On = true;
        map.OnShowMap(5);
        Assert.Equal(0, Shown(map.Bg_Coll_List)[0]);
    }

    static int[] Shown(List<SceneObject> groups) => [.. groups.Select((g, i) => g.On ? i : -1).Where(i => i >= 0)];

    [Fact]
    public void Stars_are_numbered_by_place_and_the_rare_one_last()
    {
        var map = Map();
        var stars = new List<Star>();
        foreach (var (x, rare) in new[] { (9f, false), (2f, true), (5f, false), (30f, false) })
        {
            var star = At(x, 0).Add<Star>();
            star.Rare = rare;
            stars.Add(star);
        }
        map.Star_Check(stars);
        Assert.Equal([5, 9, 30, 2], map.StarList.Select(s => (int)s.Object.Position.X));
        Assert.Equal([0, 1, 2, 3], map.StarNumList);
    }
}
