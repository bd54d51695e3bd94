using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>What starts shows, effects and animations by itself.</summary>
public sealed class StarterTests : IDisposable
{
    readonly Arena arena = new();

    public void Dispose() => arena.Dispose();

    static Info_ShowInfo Sets(int key) => new() { Length = 0.5f, EventKey = [new() { EventKey = SHOWEVENTKEY.SetEventKey, Value1 = key, Value2 = 1 }] };

    T Asleep<T>(out ShowPlay player) where T : Component, new()
    {
        var o = new SceneObject("starter") { On = false };
        player = o.Add<ShowPlay>();
        return o.Add<T>();
    }

    [Fact]
    public void A_show_begins_with_the_scene_or_when_somebody_stands_in_its_area()
    {
        var start = Asleep<ShowCtl>(out _);
        (start.Type, start.Info_Show) = (ShowCtl.TYPE.Start, Sets(1));
        var area = Asleep<ShowCtl>(out _);
        area.Info_Show = Sets(2);
        area.CollBox = area.Object.Add<Box>();
        area.CollBox.Size = new(2, 2, 1);
        area.tm_Target = new SceneObject("who") { Position = new(1, 0, 0) };
        start.Object.On = area.Object.On = true;
        arena.Frames(4);
        Assert.Equal((1, 0), (arena.Manager.GetEventKey(1), arena.Manager.GetEventKey(2)));
        area.tm_Target.Position = new(0.9f, 0, 0);
        arena.Frames(4);
        Assert.Equal(1, arena.Manager.GetEventKey(2));
        arena.Manager.SetEventKey(2, 0);
        arena.Seconds(3);
        Assert.Equal(0, arena.Manager.GetEventKey(2));
    }

    [Fact]
    public void Each_showing_plays_the_show_anew()
    {
        var auto = Asleep<ShowPlay_AutoPlay>(out _);
        auto.ShowInfo = Sets(3);
        for (int i = 0; i < 2; i++)
        {
            arena.Manager.SetEventKey(3, 0);
            auto.Object.On = true;
            arena.Frames(4);
            Assert.Equal(1, arena.Manager.GetEventKey(3));
            auto.Object.On = false;
        }
    }

    [Fact]
    public void Effects_come_at_their_times_around_the_spawner_that_then_goes()
    {
        var template = new SceneObject("spark") { Position = new(50, 0, 0) };
        var spawner = new SceneObject("fx") { Position = new(3, 0, 0), Rotation = Turn.Degrees(0, 0, 90), On = false }.Add<ShowFx>();
        spawner.LifeTime = 0.5f;
        spawner.FxList = [new() { SpawnFx = template, SpawnPos = new(1, 0, 0) }, new() { SpawnFx = template, SpawnTime = 0.3f }, new() { SpawnFx = template, SpawnTime = 0.7f }];
        spawner.Object.On = true;
        arena.Frames(3);
        var first = Assert.Single(Sparks());
        Assert.True(Vector3.Distance(new(3, 1, 0), first.Position) < 1e-3f);
        arena.Seconds(1);
        Assert.Equal(2, Sparks().Length);
        Assert.False(spawner);

        SceneObject[] Sparks() => [.. World.Roots.Where(o => o.Name == "spark" && o != template)];
    }

    [Fact]
    public void A_costume_is_put_on_once_however_often_it_is_changed()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        Content.Template("templates/Catalogue")!.Copy(Vector3.Zero);
        var figure = new SceneObject("figure") { On = false };
        figure.Add<Figure>().Body = "gunner";
        var costume = figure.Add<ct_Costume>();
        costume.AutoUpdate = false;
        figure.On = true;
        (costume.HatNum, costume.BodyNum, costume.PantsNum, costume.BagNum) = (2, 2, 2, 1);
        costume.Costume_Update();
        int objects = CountBelow(figure);
        costume.Costume_Update();
        Assert.Equal(objects, CountBelow(figure));
        Assert.Equal("Rig Head", costume.PartList[0].Parent!.Name);
        costume.BagNum = -1;
        costume.Costume_Update();
        Assert.Equal("ct_Costume Num -1 : Bag", Log.FirstError);
        Assert.True(CountBelow(figure) < objects);
    }

    static int CountBelow(SceneObject o)
    {
        int count = o.ChildCount;
        for (int i = 0; i < o.ChildCount; i++) count += CountBelow(o.Child(i));
        return count;
    }
}
