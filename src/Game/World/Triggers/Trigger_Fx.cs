using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Water: a splash for who steps in or out, ripples below who stands or wades in it.</summary>
public sealed partial class Trigger_Fx : Component
{
    const int MostZombies = 5;
    const float SamePlace = 0.1f, TestEvery = 0.1f, IdleEvery = 1;

    public bool Player = true, Zombie = true;
    public Box? Coll_DamageArea;
    public bool Fx_AreaIn;
    /// <summary>Pool of the splash.</summary>
    public string Fx_InName = "";
    public bool Fx_AreaIng = true;
    /// <summary>The gunner's ripples, then those of zombies: of who moves and of who stands.</summary>
    public Hide[] FxMoveList = [], FxIdleList = [];
    [NotAuthored] public int FloorNum;
    /// <summary>Where the gunner's last ripple was.</summary>
    [NotAuthored] public float PlayerPosX;
    [NotAuthored] public List<float> ZombieOldPosX = [], ZombiePosX = [];
    public Vector2 StartPos, EndPos;
    [NotAuthored] public float IngTime, InTime;
    [NotAuthored] public bool bPlayerIn;
    /// <summary>Dries up once this story event key is set.</summary>
    public int EventKeyNum;

    public SceneObject Tm => Object;

    public override void Shown()
    {
        if (Coll_DamageArea) Info.GetAreaPos(Coll_DamageArea, Tm, out StartPos, out EndPos);
        IngTime = InTime = 1;
        FloorNum = Info.GetFloorNum(Tm.Position.Y);
    }

    /// <summary>Nobody leaves with wet feet when the water goes.</summary>
    public override void Hidden()
    {
        if (bPlayerIn && Manager.Living is { } manager) manager.SetFootSound(Sound.SOUNDMENU.run_Pc);
        bPlayerIn = false;
    }

    public override void Step()
    {
        InTime += Clock.Delta;
        IngTime += Clock.Delta;
        var manager = Manager.Instance;
        if (manager.GetEventKey(EventKeyNum) > 0)
        {
            Object.On = false;
            return;
        }
        if (!manager.sc_Player) return;
        if (Fx_AreaIn && InTime > TestEvery) CheckEdge(manager);
        if (!Fx_AreaIng) return;
        if (Player && IsIn(manager.GetPlayerPos_Vector2())) RippleGunner(manager);
        if (Zombie) RippleZombies(manager);
    }

    bool IsIn(Vector2 point) => Info.GetBoxColl(StartPos, EndPos, point);

    void CheckEdge(Manager manager)
    {
        InTime = 0;
        bool inside = Player && IsIn(manager.GetPlayerPos_Vector2());
        // each time: the water beside this one may just have dried his feet
        if (inside) manager.SetFootSound(Sound.SOUNDMENU.run_Pc_Water);
        if (inside == bPlayerIn) return;
        bPlayerIn = inside;
        if (!inside) manager.SetFootSound(Sound.SOUNDMENU.run_Pc);
        PoolManager.Instance.Show_ObjectPool(Fx_InName, manager.GetPlayerPos() with { Y = Tm.Position.Y });
    }

    void RippleGunner(Manager manager)
    {
        var place = manager.GetPlayerPos() with { Y = Tm.Position.Y };
        if (place.X != PlayerPosX)
        {
            PlayerPosX = place.X;
            Ripple(FxMoveList[0], place);
        }
        else if (IngTime > IdleEvery)
        {
            IngTime = 0;
            Ripple(FxIdleList[0], place);
        }
    }

    /// <summary>Who stands close together shares a ripple.</summary>
    void RippleZombies(Manager manager)
    {
        ZombiePosX.Clear();
        for (int i = 0; i < manager.GetZombieCount(); i++)
            if (manager.GetZombieFloor(i) == FloorNum && manager.GetZombiePos_Vector2(i) is var at && IsIn(at) && !IsNear(ZombiePosX, at.X))
                ZombiePosX.Add(at.X);
        int idle = 1, moving = 1;
        for (int i = 0; i < ZombiePosX.Count && i < MostZombies; i++)
        {
            var place = Tm.Position with { X = ZombiePosX[i] };
            if (IsNear(ZombieOldPosX, place.X))
            {
                IngTime = 0;
                Ripple(FxIdleList[idle++], place);
            }
            else Ripple(FxMoveList[moving++], place);
        }
        (ZombieOldPosX, ZombiePosX) = (ZombiePosX, ZombieOldPosX);
    }

    static bool IsNear(List<float> places, float x)
    {
        foreach (float other in places)
            if (MathF.Abs(other - x) < SamePlace) return true;
        return false;
    }

    static void Ripple(Hide ripple, Vector3 place)
    {
        ripple.Object.On = true;
        ripple.Object.Position = place;
        ripple.currentTime = 0;
    }
}
