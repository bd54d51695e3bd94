using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Coins, flying icons and item cubes.</summary>
public class GoodsTests : TheDead
{
    /// <summary>Coins give money in normal stages and health in hell. A mission turns them against the gunner.</summary>
    [Theory]
    [InlineData(0, false, 500)]
    [InlineData(1, false, 510)]
    [InlineData(0, true, 301)]
    [InlineData(1, true, 301)]
    [InlineData(5, false, 500)]
    public void A_coin_is_taken_by_touch(int group, bool mission, int health)
    {
        Game.SetBaseInfo(BASEINFOTYPE.Current_GroupNum, group, false);
        if (mission) (Game.StageMission, Game.StageMission_Type, Game.StageMission_TargetCount) = (true, Info.StageMission_DamageMoney, 20);
        var gunner = arena.Gunner;
        (gunner.Hp, gunner.CurrentHp, gunner.Def) = (1000, 500, 0);
        Money far = new SceneObject("coin") { Position = new(0.2f, 0.25f, 0) }.Add<Money>(), near = new SceneObject("coin") { Position = new(0.19f, 0.25f, 0) }.Add<Money>();
        arena.Frames(3);
        Assert.Equal((true, false, health), (far.Object.On, near.Object.On, gunner.CurrentHp));
    }

    [Fact]
    public void A_coin_is_seen_behind_who_stands_before_it_and_nowhere_else()
    {
        New(3);
        Money Coin(float x)
        {
            var o = new SceneObject("coin") { Position = new(x, 0.25f, 0) };
            var coin = o.Add<Money>();
            coin.tm_Mesh = new SceneObject("tm_Mesh", o);
            return coin;
        }
        Money hidden = Coin(3), free = Coin(5);
        arena.Seconds(0.4f);
        Assert.True(hidden.tm_Mesh!.Position.Z > free.tm_Mesh!.Position.Z + 0.3f);
        Assert.Equal(0, hidden.Object.Position.Z);
    }

    /// <summary>Each showing pays exactly once: on arrival, or when the icon is hidden on its way, alone or with all others.</summary>
    [Fact]
    public void A_flying_icon_pays_once_for_each_showing()
    {
        int paid = 0;
        SceneObject layer = new("icons"), carrier = new("carrier", layer), counter = new("counter") { Position = new(3, 3, 0) };
        var icon = new SceneObject("icon", carrier).Add<MoveMoney>();
        icon.SetMove(0.5f, counter, () => paid++);
        arena.Seconds(1);
        Assert.Equal((0, false), (paid, carrier.On));

        carrier.On = true;
        arena.Seconds(0.4f);
        Assert.Equal((0, true), (paid, icon.Object.Position.X > 1));
        arena.Seconds(0.2f);
        Assert.Equal((1, false), (paid, carrier.On));

        carrier.On = true;
        arena.Frames(2);
        layer.On = false;
        Assert.Equal(2, paid);
        layer.On = true;
        arena.Seconds(1);
        Assert.Equal((2, false), (paid, carrier.On));
    }

    [Fact]
    public void Icons_of_a_group_all_fly()
    {
        int paid = 0;
        var group = new SceneObject("group").Add<MoveMoneyCtl>();
        for (int i = 0; i < 3; i++) group.sc_ui_MoveMoneyList.Add(new SceneObject("icon", new SceneObject("carrier", group.Object)).Add<MoveMoney>());
        group.Show(default, new SceneObject("counter"), () => paid++);
        Assert.Equal(0, paid);
        arena.Seconds(1.1f);
        Assert.Equal(3, paid);
    }

    Item_Cube Cube(float x, Item_Cube.TYPE type = Item_Cube.TYPE.Down)
    {
        var cube = new SceneObject("cube") { Position = new(x, 0.3f, 0) }.Add<Item_Cube>();
        cube.Type = type;
        // a show that leaves the cube in play
        cube.sc_ShowPlay = cube.Object.Add<ShowPlay>();
        cube.Show_Death = new() { Length = 9 };
        cube.SetNewItem(false, (int)EQUIPWEAPON.Armor, 0, 1, 0);
        return cube;
    }

    static int Carried() => Enumerable.Range(0, Info.ItemCount).Count(slot => Game.GetInventory(1, slot, Info.ITEMINFO_ItemType) >= 0);

    void EmptyBags()
    {
        var bags = Data_Manager.Instance.Inventory;
        for (int bag = 0; bag < Info.InvenTypeCount; bag++)
            for (int slot = 0; slot < bags.GetLength(2); slot++) bags[0, bag, slot, Info.ITEMINFO_ItemType] = -1;
    }

    [Fact]
    public void A_cube_on_the_floor_is_picked_up_once()
    {
        EmptyBags();
        var cube = Cube(5);
        arena.Seconds(1.2f);
        Assert.Equal((false, 0), (cube.bMove, Carried()));
        arena.Gunner.SetUnitPos(new(cube.Tm.Position.X, 0, 0));
        arena.Seconds(0.5f);
        Assert.Equal(1, Carried());
        Assert.Equal(1, Game.GetInventory(1, 0, Info.ITEMINFO_Grade));
    }

    /// <summary>It would cover whom the gunner has to see.</summary>
    [Fact]
    public void The_picture_of_a_drop_is_small_beside_a_living_zombie()
    {
        // the interface is measured in pixels, each a small part of the world's unit
        const float Pixel = 0.0025f;
        var icons = Game.sc_IconList = new SceneObject("icons") { LocalScale = new(Pixel) }.Add<IconList>();
        while (icons.AttachUi_List.Count <= (int)IconList.TYPE.DropItem) icons.AttachUi_List.Add(new());
        var picture = new SceneObject("picture", icons.Object) { On = false };
        icons.AttachUi_List[(int)IconList.TYPE.DropItem].Add(picture.Add<AttachUi>());
        var kind = picture.Add<ui_DropItem_IconType>();
        kind.go_RearFx = new SceneObject("shine", picture);
        icons.sc_DropItem_IconType_List.Add(kind);

        var cube = Cube(1);
        arena.Seconds(1.2f);
        Assert.True(picture.On);
        Assert.Equal(Pixel, picture.Scale.Y, 0.0001f);
        var zombie = Range.NewZombie(cube.Tm.Position.X + 0.2f);
        Game.AddZombie(zombie);
        arena.Frames(2);
        Assert.True(picture.On);
        Assert.InRange(picture.Scale.Y / Pixel, 0.1f, 0.7f);
        zombie.Object.On = false;
        arena.Frames(2);
        Assert.True(picture.On);
        Assert.Equal(Pixel, picture.Scale.Y, 0.0001f);
    }

    /// <summary>With a full bag it jumps away again, with the same item.</summary>
    [Fact]
    public void Nothing_is_lost_with_a_full_bag()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        Game.sc_PoolManager = PoolManager.Instance;
        Game.sc_PoolManager.Create_ObjectPool_FilePath("ItemCube_00_Down", "Prefab/ItemCube_00_Down", 4);
        var cube = Cube(5);
        arena.Seconds(1.2f);
        int[] full = Range.Item((int)EQUIPWEAPON.cap, 0);
        for (int slot = 0; slot < Data_Manager.Instance.Inventory.GetLength(2); slot++) Game.SetInventoryItem(1, slot, full);
        Assert.False(cube.AddItem());
        Assert.False(cube.AddItem());
        var thrown = Assert.Single(World.All<Item_Cube>(), c => c != cube);
        Assert.Equal(((int)EQUIPWEAPON.Armor, 0, 1, true), (thrown.NewItemType, thrown.NewItemNum, thrown.Grade, thrown.bMove));
    }

    [Fact]
    public void A_cube_flies_to_the_gunner_unless_the_game_stands()
    {
        EmptyBags();
        var cube = Cube(2, Item_Cube.TYPE.Move_Player);
        Clock.Scale = 0;
        arena.Seconds(2);
        Assert.Equal((0f, 0), (cube.H_MoveTime, Carried()));
        Clock.Scale = 1;
        arena.Seconds(1.1f);
        Assert.Equal(1, Carried());
    }
}
