using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A mine that the gunner has laid: it hops, falls, lies there and waits for the first zombie.</summary>
public sealed partial class Item_Mine : TriggerBase
{
    const float Raised = 0.5f, Hop = 1, Gravity = 4, NoFloor = -1.5f, RayLength = 10, TestDelay = 1, Near = 2, Stun = 0.3f;

    public float AttackDist = 1;
    [NotAuthored] public Kb_BicInt Damage_Min = new(), Damage_Max = new();
    public int BoomCount = 1;
    [NotAuthored] public int BlockNum;
    [NotAuthored] public float BoomCheckTime;
    [NotAuthored] public bool bMove, bMove_Up = true;
    /// <summary>Upwards, units a second.</summary>
    [NotAuthored] public float MoveSpeed = Hop;
    [NotAuthored] public float FloorPosY;
    /// <summary>Pool of the explosion.</summary>
    public string Fx_Boom = "";
    /// <summary>The model, and the light that blinks once it lies on the floor.</summary>
    public SceneObject? go_MeshUi, go_Fx;
    /// <summary>Turns the model in the air.</summary>
    public TweenTurn? sc_TweenRotation;

    public void ShowMine(Kb_BicInt _powerMin, Kb_BicInt _powerMax, Vector3 _startPos)
    {
        var place = _startPos + new Vector3(0, Raised, 0);
        Tm.Position = place;
        FloorNum = Info.GetFloorNum(place.Y);
        Area_Init();
        Damage_Min.Set(_powerMin);
        Damage_Max.Set(_powerMax);
        BoomCheckTime = TestDelay;
        bMove = bMove_Up = true;
        MoveSpeed = Hop;
        if (sc_TweenRotation) sc_TweenRotation.Enabled = true;
        if (go_Fx) go_Fx.On = false;
        FloorPosY = Rays.Cast(place, -Vector3.UnitY, RayLength, Info.CollType_Bg, out var floor) ? floor.Point.Y : NoFloor;
        Object.On = true;
    }

    public override void Step()
    {
        BoomCheckTime += Clock.Delta;
        if (bMove) Fall();
        BlockNum = Manager.Instance.GetBlockNum(FloorNum, Tm.Position.X);
        if (BoomCheckTime < TestDelay) return;
        var manager = Manager.Instance;
        for (int i = 0; i < manager.GetZombieCount(); i++)
        {
            // the fallen lie there for a while
            if (manager.GetZombie(i).MainState == EnumList.UNITACTION.death || manager.GetZombieFloor(i) != FloorNum || !GetAreaEnter(manager.GetZombiePos_Vector2(i))) continue;
            OnBoom();
            BoomCheckTime = 0;
            return;
        }
    }

    void Fall()
    {
        MoveSpeed -= Gravity * Clock.Delta;
        if (MoveSpeed < 0) bMove_Up = false;
        Vector3 place = Tm.Position;
        if (bMove_Up || FloorPosY < place.Y)
        {
            Tm.Position = place with { Y = place.Y + MoveSpeed * Clock.Delta };
            return;
        }
        Area_Init();
        bMove = false;
        FloorNum = Info.GetFloorNum(place.Y);
        if (sc_TweenRotation) sc_TweenRotation.Enabled = false;
        if (go_MeshUi) go_MeshUi.LocalRotation = Quaternion.Identity;
        Tm.Position = new(place.X, FloorPosY, 0);
        if (go_Fx) go_Fx.On = true;
    }

    public void OnBoom()
    {
        Blast.Hurt(Tm.Position.X, AttackDist, FloorNum, BlockNum, Damage_Min, Damage_Max, Stun);
        Blast.Show(Fx_Boom, Tm.Position);
        BoomCount--;
        Object.On = false;
    }

    public bool PlayerCheck() => NearIcon.IsCameraWithin(Near, Tm.Position.X);
}
