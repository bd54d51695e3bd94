using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

public class LookAtConstraintTests
{
    static readonly Vector3 CameraPlace = new(3, 0, -4);

    static LookAtConstraint NewSign()
    {
        var camera = new SceneObject("camera") { Position = CameraPlace }.Add<Camera>();
        Manager.Instance.go_Camera = [camera];
        return new SceneObject("sign").Add<LookAtConstraint>();
    }

    [Fact]
    public void Faces_the_camera_or_away_from_it()
    {
        using var arena = new Arena();
        var sign = NewSign();
        Vector3 ahead = Vector3.Normalize(CameraPlace);
        Expect(ahead, Vector3.UnitY);
        sign.lookAtFilp = true;
        Expect(-ahead, Vector3.UnitY);
        sign.lookAtFilp = false;
        sign.sourceFilp = true;
        Expect(ahead, -Vector3.UnitY);

        void Expect(Vector3 forward, Vector3 up)
        {
            arena.Frames(1);
            Assert.True(Vector3.Distance(forward, sign.Object.Forward) < 1e-4f, $"{sign.Object.Forward}");
            Assert.True(Vector3.Distance(up, sign.Object.Up) < 1e-4f, $"{sign.Object.Up}");
        }
    }

    [Fact]
    public void Keeps_its_rotation_with_nothing_to_look_at()
    {
        using var arena = new Arena();
        var sign = NewSign();
        arena.Frames(1);
        var before = sign.Object.Rotation;
        sign.lookAtType = LookAtConstraint.lookType.Nodes;
        arena.Frames(1);
        Assert.Equal(before, sign.Object.Rotation);
        var node = new SceneObject("node") { Position = new(0, 5, 0) };
        sign.lookAtNodeList.Add(node);
        arena.Frames(1);
        Assert.Equal(before, sign.Object.Rotation);
        sign.lookAtNodeList.Add(new("other") { Position = new(10, -5, 0) });
        arena.Frames(1);
        Assert.True(Vector3.Distance(Vector3.UnitX, sign.Object.Forward) < 1e-4f);
    }
}
