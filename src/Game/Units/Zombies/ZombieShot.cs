using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What a zombie spits or throws: it flies in an arc to where its target stood, and bursts on the first thing that it meets.</summary>
[Runs(Step = RunsAttribute.Units)]
public sealed class ZombieShot : Component
{
    const float LongestLife = 4, LeastTime = 0.3f, ChestHeight = 0.25f;

    public float Speed = 3, Gravity = 5;
    /// <summary>Half its width.</summary>
    public float Size = 0.08f;
    /// <summary>Degrees a second.</summary>
    public float Spin;
    /// <summary>Pool of the effect with which it bursts.</summary>
    public string fx_Hit = "";
    public SceneObject? tm_Model;
    /// <summary>On a line, whose end the thrower's body marks as LinePoint, it stays in whom it caught until he lands.</summary>
    public Line? Line;

    UnitZombie? thrower;
    UnitPlayer? caught;
    SceneObject? rod;
    Vector3 speed;
    float life;

    /// <summary>Aimed at the chest, as the target stands now.</summary>
    public void Fly(UnitZombie _thrower, Vector3 _target)
    {
        thrower = _thrower;
        caught = null;
        if (Line) rod = Info.GetFindTm("LinePoint", thrower.Object);
        life = 0;
        Vector3 way = _target + new Vector3(0, ChestHeight, 0) - Object.Position;
        float time = MathF.Max(MathF.Abs(way.X) / Speed, LeastTime);
        speed = new(way.X / time, way.Y / time + Gravity * time / 2, way.Z / time);
    }

    public override void Step()
    {
        if (caught) Hang(caught);
        else Fly();
    }

    public override void LateStep()
    {
        if (Line) Line.SetPoints(rod && rod.Active ? rod.Position : Object.Position, Object.Position);
    }

    void Hang(UnitPlayer gunner)
    {
        Object.Position = gunner.GetPosition() + new Vector3(0, ChestHeight, 0);
        if (!gunner.bDamageFly) Object.On = false;
    }

    /// <summary>What spins shows its sides as well.</summary>
    Quaternion Tumbled()
    {
        const float Sways = 24, Swings = 9;
        if (Spin == 0) return Quaternion.Identity;
        (float sin, float cos) = MathF.SinCos(life * Swings);
        return Turn.Degrees(Sways * sin, Sways * cos, -MathF.Sign(speed.X) * Spin * life);
    }

    void Fly()
    {
        Vector3 from = Object.Position;
        speed.Y -= Gravity * Clock.Delta;
        Vector3 step = speed * Clock.Delta, to = from + step;
        life += Clock.Delta;
        if (tm_Model) tm_Model.LocalRotation = Tumbled();
        bool struck = thrower
            && thrower.StrikeAll(new Vector4(to.X - Size, to.Y - Size, to.X + Size, to.Y + Size), speed.X < 0 ? EnumList.DIR.Left : EnumList.DIR.Right);
        if (!struck && life < LongestLife && !Rays.Cast(from, step, step.Length(), Info.CollType_Bg))
        {
            Object.Position = to;
            return;
        }
        if (fx_Hit.Length > 0) PoolManager.Instance.Show_ObjectPool(fx_Hit, from);
        if (struck && Line && Manager.Instance.sc_Player is { bDamageFly: true } gunner) caught = gunner;
        else Object.On = false;
    }
}
