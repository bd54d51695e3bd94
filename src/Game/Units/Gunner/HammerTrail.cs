using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Leads a trail with the head of the gunner's hammer. From one picture to the next it is on its victim, and the trail shows how it came there:
/// from behind his back over his head, or up from the ground. It ends where the blow does.</summary>
public sealed class HammerTrail : Component
{
    const float Head = 0.16f, Behind = 0.06f, Low = 0.12f, Top = 0.6f, Least = 0.2f;
    static readonly Vector3 chest = new(0, 0.28f, 0);
    /// <summary>Where it came by, ahead of him and above his feet, and how long ago in parts of the trail's life.</summary>
    static readonly (float Ahead, float Up, float Ago)[] fromAbove = [(-0.34f, 0.42f, 0.6f), (-0.04f, 0.74f, 0.3f)], fromBelow = [(-0.12f, 0.03f, 0.6f), (0.2f, 0.04f, 0.3f)];

    int facing = 1;
    Trail? trail;
    SceneObject? hammer;
    bool rises, landed, begun;

    public override void Shown()
    {
        trail = Get<Trail>();
        var gunner = Manager.Instance.sc_Player;
        rises = gunner && gunner.StrikesUp;
        landed = false;
        hammer = gunner && gunner.sc_ItemAttach ? gunner.sc_ItemAttach.go_WeaponList[2] : null;
        if (trail && gunner && Object.Parent)
        {
            facing = gunner.Tm.Right.X < 0 ? -1 : 1;
            trail.Clear();
            Object.Position = Object.Parent.Position + new Vector3((rises ? fromBelow : fromAbove)[1].Ahead * facing, (rises ? fromBelow : fromAbove)[1].Up, Behind);
        }
        begun = false;
        Follow();
    }

    public override void LateStep() => Follow();

    void Follow()
    {
        // who struck behind his back turns round again, and would take it along
        if (Object.Parent && Object.Parent!.Right.X * facing < 0)
        {
            Object.On = false;
            return;
        }
        if (landed || !trail || !hammer || !Object.Parent) return;
        Vector3 feet = Object.Parent.Position, head = Vector3.Transform(new(0, 0, Head), hammer.Matrix);
        trail.Round = feet + chest;
        // first it is drawn back
        if (!begun)
        {
            if ((head.X - feet.X) * facing <= Least) return;
            begun = true;
            trail.Clear();
            foreach (var (ahead, up, ago) in rises ? fromBelow : fromAbove) trail.ComeBy(feet + new Vector3(ahead * facing, up, Behind), ago * trail.Life);
        }
        Object.Position = head + new Vector3(0, 0, Behind);
        landed = rises ? head.Y > feet.Y + Top : head.Y < feet.Y + Low;
    }
}
