using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>What a figure shows: its clips, weapons and clothes.</summary>
public sealed class FigureDisplayTests : IDisposable
{
    readonly List<string> lines = [];

    public FigureDisplayTests()
    {
        Loop.Reset();
        Log.Clear();
        Content.AddTypes(typeof(Manager).Assembly);
        Log.Written = lines.Add;
    }

    public void Dispose()
    {
        Log.Written = null;
        Loop.Reset();
    }

    static SceneObject NewGunner()
    {
        Content.Template("templates/Catalogue")!.Copy();
        var unit = new SceneObject("unit");
        var model = new SceneObject("model", unit) { LocalRotation = Turn.Degrees(0, 90, 0) };
        model.Add<Figure>().Body = "gunner";
        model.Add<FigureAnimator>();
        Manager.Instance.sc_Player = new SceneObject("player").Add<UnitPlayer>();
        return unit;
    }

    static void Frames(int count)
    {
        for (int i = 0; i < count; i++) Loop.Frame(0.02f);
    }

    [Fact]
    public void Clips_are_known_by_number_and_follow_each_other()
    {
        var ani = NewGunner().Add<UnitAnimation>();
        ani.Init();
        Assert.True(ani.AnimationLayerList.Count <= 10);
        Assert.Equal(ani.AnimationList.Select((clip, i) => (clip.Name, i + 10)), ani.AnimationNum.Select(n => (n.Key, n.Value)));

        Assert.Equal(-1, ani.Play("no such clip", "idle01", 0, 0, 0));
        Assert.Equal(-1, ani.PlayNum);
        Assert.Equal(-1, ani.Play("run01", 1, 0, 0));
        Assert.Equal(1, ani.Play("climb_start01", "climb_ing01", 0, 0, 0));
        Assert.Equal(ani.AnimationNum["climb_start01"], ani.PlayNum);
        Frames(9);
        Assert.Equal("climb_start01", ani.sc_Ani!.Playing());
        Frames(4);
        Assert.Equal("climb_ing01", ani.sc_Ani.Playing());

        ani.Play(ANIMATIONLIST.climb_start01, 0, 0.1f);
        ani.CutscenePlay("run01");
        Frames(13);
        Assert.Equal("climb_ing01", ani.sc_Ani.Playing());
        ani.Play(ANIMATIONLIST.climb_start01, 0, 0.1f);
        ani.Play("run01");
        Frames(13);
        Assert.Equal("run01", ani.sc_Ani.Playing());
        ani.Play("run01", "idle01", 0, 0, 0);
        Frames(40);
        Assert.Equal("run01", ani.sc_Ani.Playing());

        ani.PlayAttack("attack_gun03");
        Assert.Equal("attack_gun03", ani.sc_Ani.Playing(1));
        ani.Play("no such clip");
        Assert.Contains("error: Ani Null : no such clip", lines);
        Assert.Equal("run01", ani.sc_Ani.Playing());
    }

    [Fact]
    public void Every_clip_that_code_chooses_by_enumeration_exists()
    {
        var ani = NewGunner().Add<UnitAnimation>();
        foreach (var clip in Enum.GetValues<ANIMATIONLIST>())
        {
            if (clip is ANIMATIONLIST.None) continue;
            bool upper = clip is ANIMATIONLIST.hammer03;
            ani.PlayNum = -1;
            ani.Play(clip, upper ? 1 : 0, 0);
            Assert.True(upper || ani.PlayNum >= 10, $"no clip {clip}");
        }
        Frames(200);
        Assert.DoesNotContain(lines, l => l.Contains("Ani Null") || l.Contains("no clip"));
    }

    [Fact]
    public void Weapons_move_between_hand_and_holster()
    {
        var attach = NewGunner().Add<ItemAttach>();
        attach.Init(0, 1, 3, 0);
        Assert.Equal("Bone: tm_GunAttach tm_GunAttach tm_HammerAttach", "Bone: " + string.Join(' ', attach.tm_WeaponAttackList.Select(b => b!.Name)));
        attach.WeaponEquip_Change(EQUIPWEAPON.Gun_1);
        Assert.Equal(["tm_GunAttach", "Rig R Hand", "tm_HammerAttach"], attach.go_WeaponList.Take(3).Select(w => w!.Parent!.Name));
        Assert.Equal(Vector3.Zero, attach.go_WeaponList[1]!.LocalPosition);
        attach.Object.GetBelow<FigureAnimator>()!.Play("attack_gun03_idle");
        Assert.InRange(Manager.Instance.Gunner.tm_AimEnd[1]!.Position.Y, 0.25f, 0.4f);

        attach.go_WeaponList[1]!.LocalPosition = Vector3.One;
        attach.WeaponEquip_Change(EQUIPWEAPON.Gun_1);
        Assert.Equal(Vector3.One, attach.go_WeaponList[1]!.LocalPosition);
        attach.OnWeaponEquip_Init();
        attach.WeaponEquip_Change(EQUIPWEAPON.Gun_1);
        Assert.Equal(Vector3.Zero, attach.go_WeaponList[1]!.LocalPosition);

        // new models, as after a look into the bag, hang where the old ones did
        attach.Init(0, 2, 4, 0);
        Assert.Equal(["tm_GunAttach", "Rig R Hand", "tm_HammerAttach"], attach.go_WeaponList.Take(3).Select(w => w!.Parent!.Name));
        Assert.All(attach.go_WeaponList.Take(3), weapon => Assert.Equal(Vector3.Zero, weapon!.LocalPosition));
        attach.FreeHands(true);
        Assert.Equal("tm_GunAttach", attach.go_WeaponList[1]!.Parent!.Name);
        attach.FreeHands(false);
        Assert.Equal("Rig R Hand", attach.go_WeaponList[1]!.Parent!.Name);

        var old = attach.go_WeaponList[0]!;
        attach.Init(0, -1, -1, 2);
        Assert.False(old);
        Assert.Equal([null, null, "go_Item_Hammer@2", null], attach.go_WeaponList.Select(w => w ? w.Name : null));
        Assert.Equal([null, null], Manager.Instance.Gunner.tm_AimEnd);
    }

    [Fact]
    public void Humans_show_one_weapon_and_only_when_they_carry_one()
    {
        var attach = NewGunner().Add<ItemAttach>();
        attach.Type = ItemAttach.TYPE.Dummy;
        attach.Init_Dummy();
        attach.SetEquipItem_Dummy(EQUIPWEAPON.Gun_0, 2);
        Assert.Null(attach.GetEquipItem_Dummy());
        attach.Equip = EQUIPWEAPON.Gun_0;
        attach.SetEquipItem_Dummy(EQUIPWEAPON.Gun_0, 2);
        Assert.Equal([false, false, true, false, false], attach.go_DummyItemGunList.Select(g => g!.Active));
        Assert.Equal("go_Item_Gun@2", attach.GetEquipItem_Dummy()!.Name);
        attach.SetEquipItem_Dummy(EQUIPWEAPON.Hammer, 0);
        Assert.True(attach.go_WeaponList[2]!.Active);
        Assert.DoesNotContain(true, attach.go_DummyItemGunList.Select(g => g!.Active));
        attach.Init_Dummy();
        Assert.Equal(5, attach.go_DummyItemGunList.Count);
    }

    [Fact]
    public void Clothes_follow_the_bones_and_leave_nothing_behind()
    {
        var unit = NewGunner();
        var attach = unit.Add<ItemAttach>();
        int plain = Count(unit);
        attach.OnPart_Change(EQUIPWEAPON.Armor, 0);
        int dressed = Count(unit);
        Assert.True(dressed > plain + 10);
        unit.Get<ItemAttach>()!.OnPart_Change(EQUIPWEAPON.Armor, 3);
        Assert.Equal(dressed, Count(unit));

        unit.GetBelow<FigureAnimator>()!.Play("death01");
        Frames(60);
        var matrices = new Matrix4x4[SkinnedMesh.MostBones];
        var jacket = attach.go_Part[(int)EQUIPWEAPON.Armor]!.Get<Figure>()!;
        jacket.WriteMatrices(matrices);
        int chest = Array.IndexOf(jacket.Mesh!.BoneNames, "Rig Spine2");
        Matrix4x4.Invert(jacket.Mesh.InverseBinds[chest], out var bind);
        Assert.True(Vector3.Distance((bind * matrices[chest]).Translation, unit.Find("Rig Spine2")!.Position) < 1e-4f);

        attach.OnPart_Change(EQUIPWEAPON.Bag, 1);
        Assert.Equal("Rig Spine2", attach.go_Part[(int)EQUIPWEAPON.Bag]!.Parent!.Name);
        attach.OnPart_Change(EQUIPWEAPON.Bag, -1);
        Assert.False(attach.go_Part[(int)EQUIPWEAPON.Bag]);
        attach.OnPart_Change(EQUIPWEAPON.cap, -1);
        Assert.Equal("go_Item_Hat@0", attach.go_Part[(int)EQUIPWEAPON.cap]!.Name);
        Assert.Contains("OnPart_Change Num -1 : cap", lines);
    }

    static int Count(SceneObject o)
    {
        int count = 1;
        for (int i = 0; i < o.ChildCount; i++) count += Count(o.Child(i));
        return count;
    }
}
