using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What buttons, joysticks, keys, the tutorial and shows press to move the gunner. The rules that let an input count are here.</summary>
public sealed partial class Manager
{
    const float CompanionWait = 11;
    const int CompanionLife = 5;
    const float LeadMemory = 1.2f, KneeHeight = 0.2f, ArmLength = 0.3f;

    /// <summary>Rows of talk: those with an odd place as she comes, the others as she leaves.</summary>
    static readonly int[] companionLines = [56, 53, 55, 57];
    int companionCalls;

    /// <summary>The direction that the move controls asked for last.</summary>
    [NotAuthored] public DIR MoveJoystickDir;

    /// <summary>Where a pointer led him last, whether on a wall, and when it let go.</summary>
    (int Pointer, DIR Dir, bool Climbs, double Time) lead = (-1, DIR.None, false, 0);

    /// <summary>The first stage, as long as he has won no other: every button fires the first gun, which may be lent.</summary>
    bool InOpening => GetBaseInfo(BASEINFOTYPE.Current_0_Stage) <= 0 && GetMaxStageNum(0) <= 1;

    bool PlayerBlocked => Gunner.MainState is UNITACTION.UpdateOff or UNITACTION.stop or UNITACTION.death;

    public bool GetCtlActive() => CtlActive;

    public void btn_GunAttack(DIR dir, int weaponBtnNum)
    {
        if (PlayerBlocked || Gunner.GetMoveLerpActive()) return;
        if (Gunner.isClimb())
        {
            btn_Down();
            return;
        }
        if (InOpening) weaponBtnNum = 0;
        else if (weaponBtnNum is 0 or 1 && GetItemEquipInfo((EQUIPWEAPON)weaponBtnNum) < 0) return;
        if (CurrentTuto is TUTOLIST.Attack_L or TUTOLIST.GetItemBox_Gun) EndLesson();
        Gunner.bBtnAttack = true;
        Gunner.Attack(weaponBtnNum, dir);
    }

    /// <summary>He has done what it asks for, by whichever button or key.</summary>
    void EndLesson()
    {
        Clock.Scale = 1;
        ShowTuto_Hide();
    }

    internal bool Reloads(int button) => Gunner.IsRecharging(InOpening ? 0 : button);

    /// <summary>Lets go of a wall.</summary>
    public void btn_Down()
    {
        if (Gunner.MainState != UNITACTION.UpdateOff) Gunner.OnClimb_Off();
    }

    [Agreed] public void btn_AutoNextAttack(int attackBtnNum) => Gunner.AutoNextAttack_Start(attackBtnNum);

    public void btn_Item()
    {
        if (PlayerBlocked || Gunner.GetMoveLerpActive()) return;
        Gunner.bBtnAttack = true;
        Gunner.OnItem();
    }

    public void btn_Hammer()
    {
        if (PlayerBlocked || Gunner.GetMoveLerpActive() || Gunner.MainState is UNITACTION.climb_ing or UNITACTION.dangle) return;
        SetWeaponEquip(EQUIPWEAPON.Hammer);
        Gunner.bBtnAttack = true;
        Gunner.OnHammer();
    }

    public void AttackStop() => Gunner.bBtnAttack = false;

    public void btn_Jump()
    {
        if (PlayerBlocked) return;
        DIR led = Lead();
        Gunner.OnJump(led == DIR.None ? MoveJoystickDir : led);
        if (led != DIR.None && Gunner.isJump()) OnClimbJump_Move(led);
    }

    /// <summary>The pointer that is being handled lets go of a move control. A mouse can't hold it and jump, so for a moment a jump still goes there.</summary>
    public void NoteLead()
    {
        if (Widgets.Pointer is { } pointer) lead = (pointer.Id, MoveJoystickDir, Gunner.isClimb(), Clock.Time);
    }

    /// <summary>Who was led to a wall doesn't mean to jump off it. Who stands before one may take his time, and still means to get over it.</summary>
    DIR Lead()
    {
        if (Widgets.Pointer is not { } pointer || pointer.Id != lead.Pointer || lead.Climbs != Gunner.isClimb()) return DIR.None;
        return Clock.Time - lead.Time < LeadMemory || !lead.Climbs && StandsBefore(lead.Dir) ? lead.Dir : DIR.None;
    }

    bool StandsBefore(DIR dir)
    {
        Vector3 knee = Gunner.Tm.Position + new Vector3(0, KneeHeight, 0);
        return MathF.Abs(Gunner.GetFrontX(dir, knee) - knee.X) < ArmLength;
    }

    public void Climb_Up()
    {
        if (!PlayerBlocked && !Gunner.GetMoveLerpActive()) Gunner.OnClimbUp(MoveJoystickDir);
    }

    /// <summary>From the floor onto a ladder or wall. Who is led to a side means the wall there.</summary>
    public void Climb_FromFloor(DIR side)
    {
        if (CtlActive) Gunner.ClimbFromFloor(side);
    }

    /// <summary>One frame of climbing down, as long as the key is held.</summary>
    public void Climb_Down()
    {
        if (CtlActive && !PlayerBlocked) Gunner.ClimbDown();
    }

    /// <summary>Jumps off a wall; `None` leaves the side to the gunner.</summary>
    public void ClimbJump_LR(DIR dir)
    {
        if (PlayerBlocked) return;
        if (Gunner.GetMoveLerpActive())
        {
            Gunner.LerpStop();
            Gunner.MainStateChange(UNITACTION.climb_ing, false, "");
        }
        Gunner.OnClimbJump_LR_Check(dir);
    }

    /// <summary>One frame of moving, as long as the control is held.</summary>
    public void btn_Move(DIR dir)
    {
        if (!CtlActive || Gunner.MainState is UNITACTION.UpdateOff or UNITACTION.stop) return;
        MoveJoystickDir = dir;
        if (Gunner.GetMoveLerpActive()) return;
        if (CurrentTuto == TUTOLIST.Move) EndLesson();
        float speed = Gunner.Move_Update(dir);
        if (sc_Camera) sc_Camera.CameraUpdate(Gunner.FloorNum, dir == DIR.Right ? speed : -speed);
    }

    /// <summary>The move control was let go.</summary>
    public void btn_PlayerIdle()
    {
        switch (Gunner.MainState)
        {
            case UNITACTION.run or UNITACTION.push or UNITACTION.sit_move:
                Gunner.MoveStop();
                break;
            case UNITACTION.climb_ing:
                Gunner.OnShowPlay("climb_ing01", false);
                MoveJostickDir_Init();
                break;
            case UNITACTION.climbFront_ing:
                Gunner.OnShowPlay("climbfront_ing", false);
                MoveJostickDir_Init();
                break;
            case UNITACTION.climbFront_dangle or UNITACTION.climbFront_LR_dangle:
                Gunner.OnClimbFront_LR_Idle();
                break;
        }
    }

    public void MoveJostickDir_Init() => MoveJoystickDir = Gunner.Dir;

    public void SetWeaponEquip(EQUIPWEAPON type) => Gunner.SetWeaponEquip(type);

    /// <summary>Type 0 heals the gunner, type 1 refills the guns, both by percent.</summary>
    public void Heal(int type, int amount)
    {
        if (type == 0) Gunner.Heal(Math.Max((int)((long)amount * Gunner.Hp / 100), 1), false);
        else if (type == 1)
            for (int slot = 0; slot < 2; slot++) Gunner.GunReload_Percent(slot, amount, true);
    }

    public void IngameCameraPosUpdate()
    {
        if (sc_Camera) sc_Camera.CameraUpdate(Gunner.FloorNum, 0);
    }

    /// <summary>Follows the gunner's climbing: the row of buttons by one direction, the joystick by the other.</summary>
    public void ui_btn_ClimbActive(DIR moveDir, DIR btnDir)
    {
        Display?.ui_btn_ClimbActive(btnDir);
        Display?.ui_btn_Move_Active(moveDir);
    }

    /// <summary>A jump off a wall carries on sideways by itself.</summary>
    public void OnClimbJump_Move(DIR dir)
    {
        bClimbJumpMove = dir != DIR.None;
        if (bClimbJumpMove) ClimbJumpMove_Dir = dir;
    }

    /// <summary>Calls the companion, who builds a ladder and leaves again.</summary>
    public void btn_D()
    {
        if (!bBtnD_Active || !sc_D) return;
        bBtnD_Active = false;
        bNpcActive = true;
        var place = Gunner.GetPosition();
        sc_D.ComeTo(place, Gunner.Dir);
        sc_D.MainStateChange(UNITACTION.idle, true, "");
        if (sc_D.sc_UnitNpcInfo) sc_D.sc_UnitNpcInfo.SetStat();
        sc_D.SpawnDuration(CompanionLife);
        sc_D.Object.On = true;
        sc_D.OnJump(Gunner.Dir);
        sc_D.btn_Create_LadderUp(0);
        Display?.OnDTimer(CompanionWait);
        companionCalls++;
        CompanionTalk(comes: true);
        if (sc_PoolManager) sc_PoolManager.Show_ObjectPool("fx_GetChr", sc_D.SeenAt);
    }

    /// <summary>One line a call, in turn as she comes and shortly before she leaves.</summary>
    internal void CompanionTalk(bool comes)
    {
        if (companionCalls % 2 == 1 == comes) Display?.DeeSays(companionLines[companionCalls % companionLines.Length]);
    }

    public void btn_D_CreateTree(SceneObject go)
    {
        go.On = false;
        if (sc_D) sc_D.btn_Create_LadderUp(0);
    }

    [Agreed] public void IE_D_btn_Show(float _duration, float _delay) => Run(IE_CompanionWait(_duration, _delay));

    IEnumerator<Wait> IE_CompanionWait(float duration, float delay)
    {
        yield return Wait.Seconds(delay);
        Display?.OnDTimer(duration);
    }

    /// <summary>What he carries and wears in the first stage, whatever is his.</summary>
    public void Tuto_WeaponEquip_Init()
    {
        if (!sc_Player || !sc_Player.sc_ItemAttach) return;
        ItemAttach models = sc_Player.sc_ItemAttach;
        if (InOpening) models.Init(PlayerNum, Info.GUNNUM_SMG, -1, 0);
        // who comes back later fires both of his guns, and they are to be seen
        else GiveWorn(models);
        models.OnPart_Change(EQUIPWEAPON.cap, 0);
        models.OnPart_Change(EQUIPWEAPON.Armor, 0);
        models.OnPart_Change(EQUIPWEAPON.pants, 0);
        models.OnPart_Change(EQUIPWEAPON.Bag, 0);
    }
}
