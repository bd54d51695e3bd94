using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Aiming and firing. What a shot meets is in UnitPlayer.Hits.cs, what it costs in UnitPlayer.Bullets.cs.</summary>
public partial class UnitPlayer
{
    const int SpeechEmpty = 59, SpeechRecharging = 100;
    const float FoundDistance = 5, BoostedDelay = 0.666f, ComplaintSeconds = 3, Close = 0.7f;

    static readonly Color alarm = new(0.9f, 0.16f, 0.24f);
    static readonly (string Standing, string Ahead, string Back)[] shotShows =
        [.. Enumerable.Range(0, 10).Select(gun => ($"attack_gun0{gun}_idle", $"attack_gun0{gun}", $"attack_gun0{gun}_back"))];

    [Living] private protected static ui_InGameInfo? Display => Manager.Instance.Display;
    [Living] private protected static IconList? Icons => Manager.Instance.Icons;

    /// <summary>The last shot was at somebody right before the muzzle, whom a large flash would hide.</summary>
    internal bool ShootsClose { get; private set; }

    /// <summary>The end of the gun in his hand.</summary>
    [Living] internal SceneObject? Muzzle => tm_AimEnd[sc_ItemAttach && sc_ItemAttach.Equip == EQUIPWEAPON.Gun_1 ? 1 : 0];

    /// <summary>Fires a slot. The gun finds its own direction, so `_dir` changes nothing.</summary>
    public void Attack(int _weaponBtnNum, DIR _dir)
    {
        int gun = GunNum[_weaponBtnNum];
        if (gun < 0 || bAttack || !(MainState is UNITACTION.none or UNITACTION.idle or UNITACTION.run or UNITACTION.walk || isJump())) return;
        if (IsRecharging(_weaponBtnNum))
        {
            if (Speech_UiNum >= 0) return;
            Complain(SpeechRecharging);
            ShakeGauge(_weaponBtnNum, 0.5f);
            return;
        }
        bool jumpShot = isJump() && JumpShot[_weaponBtnNum];
        if (Type == UNITTYPE.Player)
        {
            OneShot_BulletCount = jumpShot ? GetJumpshot_BulletCount(gun) : ShotCount;
            if (!Bullet_Update(_weaponBtnNum, gun, OneShot_BulletCount))
            {
                Manager.Instance.OnBulletShake();
                if (Speech_UiNum < 0) Complain(SpeechEmpty);
                return;
            }
        }
        // his remark about a boss ends with the first shot at him
        if (Type == UNITTYPE.Player && Manager.Instance.Display is { } display && display.go_BossHp.On) EndRemark();
        KB_StopCoroutine(co_Attack);
        // off a front wall he faces neither side
        if (Dir is not (DIR.Left or DIR.Right)) SetDIr(GetUse_Dir(Dir, false) < 0 ? DIR.Left : DIR.Right);
        // the next one makes up for what this one is late, or a few percent of speed would be lost in whole frames
        float delay = GunDelay[_weaponBtnNum] * (Skill_Etc_SpeedMul ? BoostedDelay : 1) - Overdue;
        if (CtlType == CTLTYPE.None) ShootSideways(_weaponBtnNum, gun, delay, jumpShot);
        else ShootAlongLine(_weaponBtnNum, gun, delay);
    }

    /// <summary>Gives the bubble back too: it may be another's next.</summary>
    internal void EndRemark()
    {
        Hide_Speech();
        Speech_UiNum = -1;
    }

    void Complain(int speech) => ShowSpeech(alarm, speech, 1, Size.Y, ComplaintSeconds);

    void ShootSideways(int slot, int gun, float delay, bool jumpShot)
    {
        DIR dir = Dir;
        if (!GetAttackDir(gun, ref dir)) dir = Dir;
        SetWeaponEquip(slot == 1 ? EQUIPWEAPON.Gun_1 : EQUIPWEAPON.Gun_0);
        bool stands = SubState == UNITACTION.idle && !isJump();
        if (stands) SetDIr(dir == DIR.Right ? DIR.Right : DIR.Left);
        Vector3 aim = AimPoint();
        // the flash of the show comes from here; it would turn with him
        SetCastPoint_PosAndDir(0, aim + new Vector3(aside, 0, 0), dir);
        if (sc_UnitAnimation) sc_UnitAnimation.EndTurn();
        var way = new Vector3(Info.GetRayDirToInt(dir, false), 0, 0);
        // from behind the shooter, so that it also meets who touches him
        Vector3 start = aim - way * Size.X;
        ShootsClose = Rays.Cast(start, way, Size.X + Close, Info.CollType_Zombie);
        if (stands)
        {
            SetAttackState(true, delay, 1, 0);
            // from its start, however fast the shots follow each other
            OnShowPlay(shotShows[gun].Standing, true);
        }
        else
        {
            SetAttackState(true, delay, 1, 1);
            if (sc_LayerShowPlay) sc_LayerShowPlay.ShowStop(false);
            OnShowLayerPlay(dir == Dir ? shotShows[gun].Ahead : shotShows[gun].Back);
            if (jumpShot) ShowFx_JumpShot();
        }
        PlayShot(gun);
        MoveParts(slot, gun);

        int shots = Rng.Int(1, 100) <= DoubleAttackValue[slot] ? 2 : 1;
        for (int k = 0; k < shots; k++) Shoot(slot, gun, k, start, way);
    }

    /// <summary>Fore-end, drum or rod of the gun in his hand go with what his hands do.</summary>
    void MoveParts(int slot, int gun)
    {
        if (sc_ItemAttach && sc_ItemAttach.go_WeaponList[slot] is { } held && held && held.Get<ClipPlayer>() is { } parts) parts.Play(shotShows[gun].Ahead);
    }

    void Shoot(int slot, int gun, int shot, Vector3 start, Vector3 way)
    {
        float reach = ZItem.GetGunDist(gun);
        switch (gun)
        {
            case 0 or 1:
                OneHit_AttackType_Detail(shot * 0.03f, shot, slot, start, way, reach);
                break;
            case 2:
                PowerShotHit_AttackType_Detail(shot * 0.1f, shot, slot, start, way, reach);
                break;
            case 3:
                if (shot == ATTACK_TYPE_SHADOW && Rng.Int(1, 101) <= ThreeAttackValue[slot])
                    ShotgunHit_AttackType_Detail(0.2f, ATTACK_TYPE_SHADOW, slot, start, way, reach);
                ShotgunHit_AttackType_Detail(shot * 0.1f, shot, slot, start, way, reach);
                break;
            case 4:
                LaserHit_AttackType_Detail(shot, slot, start, way, reach);
                break;
        }
    }

    /// <summary>Where the player points at things himself, every gun shoots one ray along the drawn line.</summary>
    void ShootAlongLine(int slot, int gun, float delay)
    {
        SetAttackState(true, delay);
        PlayShot(gun);
        OnShowLayerPlay("attack_gun01");
        if (!tm_AimStart || tm_AimEnd[slot] is not { } end || !end || gun > 4) return;
        Vector3 start = tm_AimStart.Position, way = Vector3.Normalize(end.Position - start);
        OneHit_AttackType_Detail(0, ATTACK_TYPE_NORMAL, slot, start with { Z = 0 }, way with { Z = 0 }, FoundDistance);
    }

    static void PlayShot(int gun) => Sound.Instance.Play(Sound.SOUNDMENU.Weapon0_Cast + gun);

    /// <summary>The shoulder, which every pose holds at about the same height. No blow spoils the aim.</summary>
    private protected virtual Vector3 AimPoint()
    {
        Vector3 place = GetPosition();
        if (GetTm(BIP.AimPoint) is not { } bone || !bone) return place + new Vector3(0, Size.Y * 0.7f, 0);
        return SteadyPos(BIP.AimPoint) with { Z = place.Z };
    }

    /// <summary>Finds the nearer side with a target. True when it is near enough to turn to.</summary>
    public bool GetAttackDir(int _gunNum, ref DIR _dir)
    {
        float reach = ZItem.GetGunDist(_gunNum) + 1;
        float left = NearestTarget(-1, reach), right = NearestTarget(1, reach);
        _dir = left < right ? DIR.Left : DIR.Right;
        return MathF.Min(left, right) <= FoundDistance;
    }

    float NearestTarget(int side, float reach)
    {
        bool humans = TargetTag == NPCTYPE.All;
        if (!humans && TargetTag != NPCTYPE.Enemy) return 10;
        int layers = humans ? Info.CollType_Bg | Info.Colltype_Human_Zombie : Info.CollType_Zombie;
        Vector3 place = GetPosition();
        for (int i = 0; i < FrontRayList.Length; i++)
        {
            if (!Rays.Cast(place + new Vector3(0, FrontRayList[i], 0), new(side, 0, 0), reach, layers, out RayHit3D)) continue;
            if (RayHit3D.Tag is "Body" or "WeakPoint" || humans && RayHit3D.Tag == "Human") return MathF.Abs(RayHit3D.Point.X - place.X);
        }
        return 10;
    }

    /// <summary>Whether a target stands on that side.</summary>
    [Agreed]
    public bool Attack_Check(DIR _dir)
    {
        var way = new Vector3(Info.GetRayDirToInt(_dir, false), 0, 0);
        for (int i = 0; i < FrontRayList.Length; i++)
        {
            Vector3 start = GetPosition() + new Vector3(0, FrontRayList[i], 0);
            if (TargetTag == NPCTYPE.All && Rays.Cast(start, way, FoundDistance, Info.Colltype_Human_Zombie, out RayHit3D)) return true;
            if (TargetTag == NPCTYPE.Enemy && Rays.Cast(start, way, FoundDistance, Info.CollType_Enemy, out RayHit3D) && RayHit3D.Tag == "Enemy") return true;
        }
        return false;
    }

    public int GetJumpshot_BulletCount(int _gunNum) => _gunNum switch
    {
        Info.GUNNUM_SMG => 3,
        Info.GUNNUM_SHOTGUN or Info.GUNNUM_LAZER => 2,
        _ => 1
    };

    public void ShowFx_JumpShot()
    {
        Vector3 foot = GetTm_Pos(BIP.Foot_R);
        PoolManager.Instance.Show_ObjectPool("fx_JumpShot", foot + new Vector3(0.15f * Info.GetRayDirToInt(Dir, false), 0, 0));
    }

    public void SetCastPoint_PosAndDir(int _num, Vector3 _pos, DIR _dir)
    {
        if (GetTm(BIP.CastPoint_0) is not { } point || !point) return;
        point.Position = _pos;
        point.Rotation = Info.GetRotationDir(_dir);
    }

    /// <summary>Light and heavy guns are held differently.</summary>
    [Agreed]
    public void PlayGunAttackAnimation(GUNATTACKTYPE _type, int _gunNum)
    {
        if (_gunNum is < 0 or > 6) return;
        string hold = _gunNum is 2 or 3 ? "01" : "02";
        switch (_type)
        {
            case GUNATTACKTYPE.Idle: OnShowPlay("idle_attack" + hold, false); break;
            case GUNATTACKTYPE.Front: OnShowLayerPlay("attack" + hold); break;
            case GUNATTACKTYPE.Back: OnShowLayerPlay("attackback01"); break;
        }
    }

    /// <summary>One more shot of the submachine gun, as soon as the running one is over.</summary>
    public void AutoNextAttack_Start(int _attackBtnNum)
    {
        if (GunNum[_attackBtnNum] != Info.GUNNUM_SMG) return;
        bAutoNextAttack = true;
        AutoNextCount = 1;
        AutoNextBtnNum = _attackBtnNum;
    }

    public void AutoNextAttack_Init()
    {
        bAutoNextAttack = false;
        event_AttackStateEnd = AutoNextAttack;
    }

    public void AutoNextAttack()
    {
        if (bAutoNextAttack) KB_StartCoroutine(IE_AutoNextAttack());
    }

    public IEnumerator<Wait> IE_AutoNextAttack()
    {
        yield return Wait.Frame;
        if (AutoNextCount <= 0)
        {
            AutoNextAttack_Stop();
            yield break;
        }
        Attack(AutoNextBtnNum, DIR.None);
        AutoNextCount--;
    }

    public void AutoNextAttack_Stop() => bAutoNextAttack = false;
}
