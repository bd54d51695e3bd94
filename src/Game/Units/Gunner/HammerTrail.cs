using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Leads a trail with the head of the gunner's hammer: from above his shoulders until the blow has landed, or from below up over his head.</summary>
public sealed class HammerTrail : Component
{
    const float Head = 0.16f, Behind = 0.06f, High = 0.4f, Low = 0.2f, Top = 0.5f;
    static readonly Vector3 chest = new(0, 0.28f, 0);

    Trail? trail;
    SceneObject? hammer;
    bool rises, raised, landed;

    public override void Shown()
    {
        trail = Get<Trail>();
        var gunner = Manager.Instance.sc_Player;
        rises = raised = gunner && gunner.StrikesUp;
        landed = false;
        hammer = gunner && gunner.sc_ItemAttach ? gunner.sc_ItemAttach.go_WeaponList[2] : null;
        Follow();
    }

    public override void LateStep() => Follow();

    void Follow()
    {
        if (landed || !trail || !hammer || !Object.Parent) return;
        Vector3 feet = Object.Parent.Position, head = Vector3.Transform(new(0, 0, Head), hammer.Matrix);
        trail.Round = feet + chest;
        Object.Position = head + new Vector3(0, 0, Behind);
        raised |= head.Y > feet.Y + High;
        if (!raised) trail.Clear();
        landed = rises ? head.Y > feet.Y + Top : raised && head.Y < feet.Y + Low;
    }
}
