using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

public class HelperTests
{
    public HelperTests() => Loop.Reset();

    [Fact]
    public void A_shake_fades_in_real_time_and_ends_at_rest()
    {
        var shaken = new SceneObject("shaken");
        var shake = new ObjectShake();
        shake.OnCameraShake_UI((EnumList.CAMERASHAKE)7, true, shaken);
        Assert.False(shake.bCameraShake);

        Clock.Scale = 0;
        shake.OnCameraShake_UI(EnumList.CAMERASHAKE.weak, false, shaken);
        shake.OnCameraShake_UI(EnumList.CAMERASHAKE.middle, false, shaken);
        Assert.Equal(2, shake.fCameraShakeValue);
        float farthest = 0;
        for (float left = 0.29f; left > 0; left -= 0.01f)
        {
            Step();
            Assert.InRange(shaken.LocalPosition.Length(), 0, 2 * (left + 0.001f) / 0.3f);
            farthest = Math.Max(farthest, shaken.LocalPosition.Length());
        }
        Assert.True(farthest > 0.5f);

        shake.OnCameraShake_UI(EnumList.CAMERASHAKE.strong, true, shaken);
        Step();
        var other = new SceneObject("other");
        shake.OnCameraShake_UI(EnumList.CAMERASHAKE.weak, false, other);
        Assert.Equal(Vector3.Zero, shaken.LocalPosition);
        for (int i = 0; i < 52; i++) Step();
        Assert.False(shake.bCameraShake);
        Assert.Equal(Vector3.Zero, other.LocalPosition);

        void Step()
        {
            Loop.Frame(0.01f);
            shake.run_CameraShake();
        }
    }

    /// <summary>In Seoul it is nine hours later than for the service.</summary>
    [Theory]
    [InlineData(Kb_Notification.PUST_TIME.TIME12_10, "09:00", "1 12:10")]
    [InlineData(Kb_Notification.PUST_TIME.TIME12_10, "11:54", "1 12:10")]
    [InlineData(Kb_Notification.PUST_TIME.TIME12_10, "11:55", null)]
    [InlineData(Kb_Notification.PUST_TIME.TIME12_10, "12:30", null)]
    [InlineData(Kb_Notification.PUST_TIME.TIME12_10, "13:00", "2 12:10")]
    [InlineData(Kb_Notification.PUST_TIME.TIME19_10, "19:00", null)]
    [InlineData(Kb_Notification.PUST_TIME.TIME19_10, "21:00", "2 19:10")]
    public void Reminders_come_on_two_days_unless_their_time_is_close_or_just_past(Kb_Notification.PUST_TIME time, string now, string? first)
    {
        var start = new DateTime(2020, 12, 31);
        var asked = start + TimeSpan.Parse(now);
        Manager.Instance.ServerTime = asked.AddHours(-9);
        var shown = new Scheduled();
        Kb_Notification.Scheduler = shown;
        string? zone = Environment.GetEnvironmentVariable("TZ");
        SetZone("Asia/Seoul");
        Kb_Notification.Push(time, "A", "B");
        SetZone(zone);
        Kb_Notification.Scheduler = null;
        if (first is null)
        {
            Assert.Empty(shown);
            return;
        }
        DateTime expected = start.AddDays(first[0] - '1') + TimeSpan.Parse(first[2..]);
        Assert.Equal([$"A B {expected:yyyy-MM-dd HH:mm}", $"A B {expected.AddDays(1):yyyy-MM-dd HH:mm}"],
            shown.Select(n => $"{n.Title} {n.Text} {asked.AddSeconds(n.Delay):yyyy-MM-dd HH:mm}"));
    }

    static void SetZone(string? name)
    {
        Environment.SetEnvironmentVariable("TZ", name);
        TimeZoneInfo.ClearCachedData();
    }

    [Fact]
    public void Numbers_stand_as_digits()
    {
        var number = new SceneObject("number").Add<Kb_MeshNum>();
        number.tm_SpawnPoint = new("spawn", number.Object);
        number.go_Lock = new("lock", number.Object) { On = false };
        number.go_Pf_MeshNum = [.. Enumerable.Range(0, 12).Select(Digit)];
        number.CharDist = [.. Enumerable.Range(0, 10).Select(i => 0.5f + i * 0.1f)];
        (number.Mtl_Select, number.Mtl_None, number.Mtl_Lock) = (new(), new(), new());

        Assert.Equal("1 0, 0 0.5, 5 1.5", Shown(105, Menu_MeshStageNum.TYPE.Stage));
        number.Pivot = Kb_MeshNum.PIVOT.Center;
        Assert.Equal("1 -0.35, 2 0.35", Shown(12, Menu_MeshStageNum.TYPE.Challenge));
        Assert.Equal("7 0", Shown(7, Menu_MeshStageNum.TYPE.Stage));

        number.OnState(Menu_MeshStageNum.STATE.Lock);
        Assert.True(number.tm_SpawnPoint.On);
        number.SeachMtl();
        number.OnState(Menu_MeshStageNum.STATE.Lock);
        Assert.Equal((false, true), (number.tm_SpawnPoint.On, number.go_Lock.On));
        number.OnState(Menu_MeshStageNum.STATE.Select);
        number.OnState(Menu_MeshStageNum.STATE.Cutscene);
        Assert.Equal((true, false), (number.tm_SpawnPoint.On, number.go_Lock.On));
        Assert.Same(number.Mtl_Select, Assert.Single(number.RendererList).Material);

        Assert.Equal("11 0", Shown(7, Menu_MeshStageNum.TYPE.Random));
        Assert.Equal("", Shown(7, Menu_MeshStageNum.TYPE.Main));

        string Shown(int value, Menu_MeshStageNum.TYPE type)
        {
            number.OnShowNum(value, (int)type);
            return string.Join(", ", Enumerable.Range(0, number.tm_SpawnPoint.ChildCount).Select(number.tm_SpawnPoint.Child)
                .Select(o => $"{o.Name} {o.LocalPosition.X:0.##}"));
        }

        static SceneObject Digit(int n)
        {
            var digit = new SceneObject($"{n}") { LocalPosition = new(9, 9, 9) };
            digit.Add<Model>();
            return digit;
        }
    }

    [Fact]
    public void An_object_is_put_on_the_effects_layer_with_all_below()
    {
        var root = new SceneObject("root") { On = false };
        var leaf = new SceneObject("leaf", new SceneObject("branch", root));
        root.Add<Object_SetLeyer>();
        Assert.Equal(0, leaf.Layer);
        root.On = true;
        Assert.Equal((Info.LayerType_Fx, Info.LayerType_Fx), (root.Layer, leaf.Layer));
    }

    [Fact]
    public void A_row_is_dragged_where_its_box_is()
    {
        Screen.Resize(1000, 500);
        var camera = new SceneObject("camera") { Position = new(0, 0, -10) }.Add<Camera>();
        camera.Size = 5;
        var row = new SceneObject("row") { On = false };
        for (int i = 2; i >= 0; i--) _ = new SceneObject($"Slot@{i}", row);
        row.Add<Box>().Size = new(4, 4, 1);
        var view = row.Add<Kb_ScrollView>();
        (view.Cam, view.Size, view.MoveSpeed) = (camera, 20, -2);
        row.On = true;
        Assert.Equal([-10, 0, 10], Places());

        Drag(() => Input.Feed.PointerDown(0, 100, 250));
        Drag(() => Input.Feed.PointerMove(0, 450, 250));
        Assert.Equal([-10, 0, 10], Places());
        Drag(() => Input.Feed.PointerMove(0, 500, 250));
        Assert.Equal([-9, 1, 11], Places());
        Drag(() => Input.Feed.PointerUp(0));
        Drag(() => Input.Feed.PointerDown(0, 450, 250));
        Assert.Equal([-9, 1, 11], Places());
        row.On = false;
        row.On = true;
        Assert.Equal([-10, 0, 10], Places());

        float[] Places() => [.. view.ItemList.Select(item => MathF.Round(item.LocalPosition.X, 3))];

        static void Drag(Action input)
        {
            input();
            Loop.Frame(0.02f);
        }
    }

    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(0.5f, 1, 2, 1)]
    [InlineData(1, 0, 4, 4)]
    [InlineData(2, -8, 8, 16)]
    public void Curves_bend_towards_their_handles_and_go_on_beyond_their_ends(float t, float startY, float startX, float bothX)
    {
        Vector3 from = Vector3.Zero, to = new(4, 0, 0), up = new(0, 4, 0);
        Assert.Equal(new(startX, startY, 0), Kb_BezierCurve.StartBezier(from, up, to, t));
        Assert.Equal(new(4 * t * (1 - t), 4 * t * t, 0), Kb_BezierCurve.EndBezier(from, to, up, t));
        Assert.Equal(new(bothX, startY, 0), Kb_BezierCurve.BezierCurve(from, up, from, to, t));
    }
}
