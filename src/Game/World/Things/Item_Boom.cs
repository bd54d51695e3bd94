using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>A thrown bomb. It goes off a second after the throw, or at the first touch.</summary>
public sealed partial class Item_Boom : Component
{
    const float Fuse = 1, OnFloor = 0.05f, RayLength = 10, Farthest = 100, Stun = 0.3f;

    /// <summary>Sideways and downwards, units a second.</summary>
    public float MoveSpeed = 5, DownSpeed = 5;
    /// <summary>Pool of the explosion.</summary>
    public string fx_Boom = "";
    [NotAuthored] public bool bMove = true;
    /// <summary>Seconds since the throw.</summary>
    [NotAuthored] public float BoomDelay;
    public float AttackDist = 2;
    [NotAuthored] public Kb_BicInt PowerMin = new(), PowerMax = new();
    [NotAuthored] public int BlockNum, FloorNum;
    [NotAuthored] public DIR Dir = DIR.Right;
    /// <summary>Goes off as soon as it touches floor or wall.</summary>
    [NotAuthored] public bool CollBoom;
    /// <summary>The nearest wall found so far.</summary>
    [NotAuthored] public float CollPosX;
    [NotAuthored] public bool bDeath;

    public SceneObject Tm => Object;

    public void ShowBoom(DIR _dir, Kb_BicInt _powerMin, Kb_BicInt _powerMax, Vector3 _pos, bool _collBoom)
    {
        int way = Info.GetRayDirToInt(_dir, false);
        CollPosX = way == 0 ? 0 : _pos.X + way * Farthest;
        Dir = _dir;
        Tm.Position = _pos;
        BoomDelay = 0;
        bMove = true;
        bDeath = false;
        CollBoom = _collBoom;
        PowerMin.Set(_powerMin);
        PowerMax.Set(_powerMax);
    }

    /// <summary>Drops straight down.</summary>
    [Agreed] public void ShowGrenade(Kb_BicInt _powerMin, Kb_BicInt _powerMax, Vector3 _pos) => ShowBoom(DIR.None, _powerMin, _powerMax, _pos, false);

    public override void Step()
    {
        // it may go off while it travels
        FloorNum = Info.GetFloorNum(Tm.Position.Y);
        BlockNum = Manager.Instance.GetBlockNum(FloorNum, Tm.Position.X);
        if (bMove) Travel();
        BoomDelay += Clock.Delta;
        if (!bDeath && BoomDelay > Fuse) OnBoom();
    }

    void Travel()
    {
        Vector3 place = Tm.Position;
        float fall = DownSpeed * Clock.Delta;
        if (Rays.Cast(place, -Vector3.UnitY, RayLength, Info.CollType_Bg, out var floor))
        {
            if (floor.Distance < OnFloor)
            {
                Land();
                return;
            }
            // a long frame doesn't carry it through
            fall = MathF.Min(fall, floor.Distance);
        }
        int way = Info.GetRayDirToInt(Dir, false);
        if (way != 0)
        {
            if (Rays.Cast(place, new(way, 0, 0), RayLength, Layers.All & ~Info.CollType_IgnoreRay, out var wall))
                CollPosX = way < 0 ? MathF.Max(CollPosX, wall.Point.X) : MathF.Min(CollPosX, wall.Point.X);
            if ((place.X - CollPosX) * way > 0)
            {
                Land();
                return;
            }
        }
        Tm.Position = place + new Vector3(way * MoveSpeed * Clock.Delta, -fall, 0);
    }

    void Land()
    {
        bMove = false;
        if (CollBoom) OnBoom();
    }

    public void OnBoom()
    {
        if (!bDeath)
        {
            bDeath = true;
            Blast.Hurt(Tm.Position.X, AttackDist, Info.GetFloorNum(Tm.Position.Y), BlockNum, PowerMin, PowerMax, Stun);
            Blast.Show(fx_Boom, Tm.Position);
        }
        Object.On = false;
    }
}
