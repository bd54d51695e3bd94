using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The gunner's life and its step in each frame.</summary>
public partial class UnitPlayer
{
    const float FallDeathY = -2, PushDistance = 1.5f, PushSpeed = 3;

    /// <summary>How fast the figure of who died in the air falls on.</summary>
    float plunge;

    public int CurrentHp
    {
        get => h_CurrentHp;
        set => h_CurrentHp = IsLimited ? Math.Min(value, MostHp) : value;
    }

    /// <summary>A mission lets him have a part of his health only.</summary>
    internal static bool IsLimited => OnMission(Info.StageMission_HpDecrease);

    internal int MostHp => IsLimited ? (int)((long)Hp * Manager.Instance.StageMission_TargetCount / 100) : Hp;

    public override void Shown()
    {
        if (sc_UnitAnimation) sc_UnitAnimation.Play("idle01");
    }

    public override void Started() => SitRayNum_Init();

    public void SitRayNum_Init()
    {
        for (int i = 0; i < FrontRayList.Length; i++)
            if (FrontRayList[i] < 0.29f) RaySitNum = i;
    }

    /// <summary>At the start of a stage.</summary>
    public new void Init()
    {
        base.Init();
        KB_StopCoroutine(co_Hammer);
        KB_StopCoroutine(co_HammerObjHit);
        KB_StopCoroutine(co_Item);
        AutoNextAttack_Init();
        bHammer = bItem = Skill_Etc_SpeedMul = false;
        H_MoveSpeed = MoveSpeed_Run.X;
        H_MoveAddSpeed = 0;
        SubStateChange(UNITACTION.idle);
        OnShowPlay("idle01", false);
        LayerWeight_Init();
        // he may have died in the air, and given up
        FigureTime_Update();
        standsDeep = StandsBack;
        if (tm_Chr) PlaceFigure(0);
        // the last stage may have ended on a ladder, and the first steps of this one come only with its fight
        run_FigurePlace();
    }

    public override void Step()
    {
        if (MainState == UNITACTION.UpdateOff) return;
        var manager = Manager.Instance;
        run_Stance(manager.isGamePlay());
        run_Face(manager.isGamePlay() && MainState != UNITACTION.death);
        if (!manager.isGamePlay())
        {
            if (!manager.IsWon) return;
            if (manager.EndMoveDir != DIR.None) Move_Update(manager.EndMoveDir);
        }
        run_SpeechNum_Check();
        run_Zombie_PlayerPosCheck();
        run_Link_Check();
        if (MainState == UNITACTION.death)
        {
            SinkToFloor();
            return;
        }
        run_State();
        run_JumpPatience();
        run_NoDamage_Update();
        run_Resurrection_NoDamage_Update();
        PositionUpdate();
        run_FigurePlace();
        run_UpperBody();
        run_HeightDeath_Check();
        run_AutoHeal();
        run_New_GunRecharge();
        run_AttackSpeedMul();
        if (go_fx_Move) go_fx_Move.On = MainState == UNITACTION.run;
        run_IngameCameraPosUpdate();
    }

    void run_State()
    {
        // a throw that something else has ended must not go on at the next stop
        if (MainState != UNITACTION.stop) bDamageFly = false;
        switch (MainState)
        {
            case UNITACTION.moveLerp:
                run_MoveLerp();
                run_MoveLerp_Bezier();
                break;
            case UNITACTION.stop:
                run_DamageFly();
                break;
            default:
                run_Jump();
                run_Fall();
                run_Floor_Check();
                run_AttackState_Update();
                run_ClimbFront_Check();
                run_FrontClimbOb_ActiveCheck();
                run_ClimbEnd();
                run_SIt_Check();
                break;
        }
    }

    /// <summary>A body that died in the air comes to lie on the ground. When the time stands still before, the figure alone falls on: he rises from where he was.</summary>
    private protected void SinkToFloor()
    {
        Vector3 place = Tm.Position;
        float depth = Rays.Cast(place + new Vector3(0, 0.5f, 0), -Vector3.UnitY, 10, Info.CollType_Bg, out RayHit3D) ? place.Y - RayHit3D.Point.Y : 0;
        if (depth > 0)
        {
            float sunk = MathF.Min(Clock.Delta, depth);
            place.Y -= sunk;
            depth -= sunk;
            H_jumpHeight = 0;
            UnitPos = Tm.Position = place;
        }
        DropFigure(MathF.Max(depth, 0));
    }

    /// <summary>Who was killed in a leap over the sea rises beside the hole: over it he would be lost at once.</summary>
    internal void LeaveHole()
    {
        Vector3 place = Tm.Position;
        for (int i = 0; i < 20 && !(HasGround(-SizeHalf.X) && HasGround(SizeHalf.X)); i++) place.X += i * (i % 2 == 0 ? 0.1f : -0.1f);
        if (place.X == Tm.Position.X) return;
        SetUnitPos(place);
        Tm.Position = place;

        bool HasGround(float aside) => Rays.Cast(place + new Vector3(aside, 0.5f, 0), -Vector3.UnitY, RayLength, Info.CollType_Bg);
    }

    /// <summary>At most so far below its place.</summary>
    void DropFigure(float depth)
    {
        const float Gravity = 9;
        plunge = depth > 0 ? plunge + Gravity * Clock.RealDelta : 0;
        if (!tm_Chr) return;
        Vector3 place = tm_Chr.LocalPosition;
        float y = MathF.Max(MathF.Min(place.Y, 0) - plunge * Clock.RealDelta, -depth);
        if (y != place.Y) tm_Chr.LocalPosition = place with { Y = y };
    }

    /// <summary>Who stands on the same floor: guns, hammer and pushes ask only these.</summary>
    public void run_Zombie_PlayerPosCheck()
    {
        ZombieNearCheckList.Clear();
        var manager = Manager.Instance;
        int count = manager.GetZombieCount();
        for (int i = 0; i < count; i++)
        {
            var zombie = manager.GetZombie(i);
            if (zombie.Object.On && zombie.MainState != UNITACTION.sleep && zombie.FloorNum == FloorNum) ZombieNearCheckList.Add(zombie);
        }
    }

    public void run_HeightDeath_Check()
    {
        if (MainState == UNITACTION.death || GetPosition_Y() >= FallDeathY || !Manager.Instance.isGamePlay()) return;
        Manager.Instance.Drown(this);
    }

    public void run_AutoHeal()
    {
        if (ArmorType != ARMORTYPE.AutoHeal) return;
        AutoHealTime += Clock.Delta;
        if (AutoHealTime <= Info.AutoHealTime) return;
        AutoHealTime = 0;
        Heal(AutoHeal, false);
    }

    /// <summary>While it runs, the move button leads the camera.</summary>
    public void run_IngameCameraPosUpdate()
    {
        if (Type == UNITTYPE.Player && MainState != UNITACTION.run) Manager.Instance.IngameCameraPosUpdate();
    }

    /// <summary>Off freezes the unit where it is. No scene gets the dead up.</summary>
    public void SetUpdateActive(bool _state)
    {
        if (MainState == UNITACTION.death) return;
        if (_state) MainStateChange(UNITACTION.idle, true, "");
        else MainState = UNITACTION.UpdateOff;
        // scenes are acted with empty hands
        if (sc_ItemAttach) sc_ItemAttach.FreeHands(!_state);
    }

    /// <summary>A weapon that isn't there changes nothing; `None` puts away the one in hand.</summary>
    public void SetWeaponEquip(EQUIPWEAPON _type)
    {
        bool applies = _type switch
        {
            EQUIPWEAPON.Hammer => HammerType != HAMMERTYPE.None,
            EQUIPWEAPON.Gun_0 or EQUIPWEAPON.Gun_1 => GunNum[(int)_type] >= 0,
            _ => _type == EQUIPWEAPON.None
        };
        if (applies && sc_ItemAttach) sc_ItemAttach.WeaponEquip_Change(_type);
    }

    public Kb_BicInt GetGunPowerMin(int _weaponBtnNum) => Power_Min[_weaponBtnNum];
    public Kb_BicInt GetGunPowerMax(int _weaponBtnNum) => Power_Max[_weaponBtnNum];
    public int GetGunNum(int _weaponBtnNum) => GunNum[_weaponBtnNum];

    [Agreed] public void SetAttackTag(NPCTYPE _type) => TargetTag = _type;

    public bool GetAction_Attack() =>
        MainState is UNITACTION.idle or UNITACTION.run or UNITACTION.attack or UNITACTION.fall or UNITACTION.down or UNITACTION.jump;

    public void OnShowLayerPlay(string _showName)
    {
        if (sc_LayerShowPlay && ShowList.TryGetValue(_showName, out var show)) sc_LayerShowPlay.OnShowPlay(show);
    }

    [Agreed]
    public void OnShowLayer_Stop(string _showName)
    {
        if (sc_LayerShowPlay && GetShowListContainsKey(_showName)) sc_LayerShowPlay.ShowStop(true);
    }

    public void LayerWeight_Init()
    {
        if (!sc_UnitAnimation) return;
        sc_UnitAnimation.SetLayerWeight(1, 0);
        sc_UnitAnimation.SetLayerWeight(2, 0);
    }

    /// <summary>Makes room around the gunner.</summary>
    public void NearZombiePush()
    {
        for (int i = 0; i < ZombieNearCheckList.Count; i++)
        {
            var zombie = ZombieNearCheckList[i];
            if (zombie.GetDist(UnitPos.X) < PushDistance && zombie.MainState != UNITACTION.sleep) zombie.OnDamageMove(UnitPos.X, PushSpeed, false, true);
        }
    }
}
