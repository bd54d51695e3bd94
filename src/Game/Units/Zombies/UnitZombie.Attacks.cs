using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Choosing an attack, and what it hits.</summary>
public sealed partial class UnitZombie
{
    const int ArcSamples = 5, BossPhases = 3;
    const string PhaseShow = "phase01";
    const float PoisonEvery = 1, PoisonTime = 4;
    const float ThrowSeconds = 0.7f, Beside = 0.3f;

    [NotAuthored] public int ActionPage, AttackType_SelectNum;
    /// <summary>Numbers of the attacks that are possible now.</summary>
    [NotAuthored] public List<int> EnemyAttackType_DistCheckList = new(4);
    /// <summary>Whether the running blow has struck the gunner, and humans.</summary>
    [NotAuthored] public bool[] HitState = new bool[2];
    /// <summary>How often it hurt the gunner.</summary>
    [NotAuthored] public int Strikes;
    [NotAuthored] public float AttackHitLoopTime;
    /// <summary>Corners of the blow from the feet, by facing.</summary>
    [NotAuthored] public Vector2 CurrentStartArea_R, CurrentEndArea_R, CurrentStartArea_L, CurrentEndArea_L;
    [NotAuthored] public bool bNoDamageCheck = true;
    [NotAuthored] public Vector2 Attack_TargetPos;

    /// <summary>The attack under way has its blow or shot still to come.</summary>
    internal bool IsAboutToStrike => threatens && bAttack;

    bool threatens;

    public void run_Attack_Check()
    {
        if (MainState is not (UNITACTION.idle or UNITACTION.run)) return;
        var possible = EnemyAttackType_DistCheckList;
        possible.Clear();
        int best = int.MaxValue;
        for (int i = 0; i < AttackType.Length; i++)
        {
            var attack = AttackType[i];
            if (attack.Rank > best || attack.ActionPage > ActionPage || attack.ActionType != ENEMYACTION.TargetDist) continue;
            if (attack.InAir && Manager.Instance.sc_Player is not { MainState: UNITACTION.jump }) continue;
            if (!GetAttackActive_Dist(attack.Dist) || !GetAttackActive_Ray(attack.AttackType)) continue;
            if (attack.Rank < best) possible.Clear();
            best = attack.Rank;
            possible.Add(i);
        }
        if (possible.Count == 0) return;
        AttackType_SelectNum = possible[possible.Count == 1 ? 0 : Rng.Int(0, possible.Count)];
        if (!bTurn) SetDIr(Dir);
        OnAttack(AttackType_SelectNum);
    }

    /// <summary>Whether somebody is that far in front.</summary>
    public bool GetAttackActive_Dist(Vector2 _dist)
    {
        var manager = Manager.Instance;
        if (manager.sc_Player && manager.GetPlayerFloorNum() == FloorNum && IsWithin(manager.GetPlayerPosX(), _dist)) return true;
        for (int i = manager.GetNpcCount(NPCTYPE.Human) - 1; i >= 0; i--)
            if (manager.GetNpcActive(NPCTYPE.Human, i) && manager.GetNpcFloorNum(NPCTYPE.Human, i) == FloorNum
                && IsWithin(manager.GetNpcPosX(NPCTYPE.Human, i), _dist)) return true;
        return false;
    }

    bool IsWithin(float x, Vector2 dist)
    {
        float ahead = (x - Tm.Position.X) * (Dir == DIR.Left ? -1 : 1);
        return ahead > dist.X && ahead < dist.Y;
    }

    public bool GetAttackActive_Ray(ENEMYATTACK _type)
    {
        switch (_type)
        {
            case ENEMYATTACK.Short or ENEMYATTACK.TargetMove or ENEMYATTACK.Dash:
                return SeesSomebody();
            case ENEMYATTACK.Jump:
                OnTargetPos_Update();
                return IsArcFree();
            case ENEMYATTACK.Dash_Dash:
                OnTargetPos_Update();
                return false;
            default:
                return _type == ENEMYATTACK.Magic;
        }
    }

    bool SeesSomebody()
    {
        var manager = Manager.Instance;
        if (manager.sc_Player && manager.sc_Player.BlockNum == BlockNum && Sees(manager.sc_Player)) return true;
        for (int i = manager.GetNpcCount(NPCTYPE.Human) - 1; i >= 0; i--)
            if (manager.GetNpcBlockNum(NPCTYPE.Human, i) == BlockNum && Sees(manager.GetNpc(NPCTYPE.Human, i))) return true;
        return false;
    }

    bool Sees(UnitBase somebody)
    {
        Vector3 start = Tm.Position + new Vector3(Dir == DIR.Left ? 0.1f : -0.1f, FrontRayList[0], 0);
        // on a ladder only the figure hangs deeper in the picture, and a blow carries off only the figure
        Vector3 body = somebody.SteadyPos(BIP.Pelvis) with { Z = somebody.Tm.Position.Z };
        return Rays.Cast(start, body - start, RayLength, Info.Colltype_Human_Bg, out RayHit3D) && RayHit3D.Tag == "Human";
    }

    /// <summary>Nothing in the way of a leap, from its feet over all points of the arc.</summary>
    bool IsArcFree()
    {
        Vector3 from = Tm.Position + new Vector3(Dir == DIR.Right ? -Size.X : Size.X, FrontRayList[0], 0);
        for (int i = 1; i <= ArcSamples; i++)
        {
            Vector2 point = Info.GetBezier_Dir(new(Tm.Position.X, Tm.Position.Y), Vector2.UnitY, Attack_TargetPos, Vector2.UnitY, i * 0.16666f);
            var to = new Vector3(point, from.Z);
            if (Rays.Cast(from, to - from, Vector3.Distance(from, to), Info.CollType_Bg, out RayHit3D)) return false;
            from = to;
        }
        return true;
    }

    /// <summary>The ground below the gunner.</summary>
    public void OnTargetPos_Update()
    {
        var manager = Manager.Instance;
        if (manager.sc_Player && Rays.Cast(manager.GetPlayerPos() + new Vector3(0, 0.3f, 0), -Vector3.UnitY, RayLength, Info.CollType_Bg, out RayHit3D))
            Attack_TargetPos = new(RayHit3D.Point.X, RayHit3D.Point.Y);
    }

    /// <summary>A boss has new attacks after each third of its health that it loses, and says so as soon as it stands.</summary>
    void Phase_Check()
    {
        if (MainState is not (UNITACTION.idle or UNITACTION.run or UNITACTION.attack) || GetMoveLerpActive()) return;
        int page = Math.Min((int)((1 - HpAmount * CurrentHp.GetHp()) * BossPhases), BossPhases - 1);
        if (page <= ActionPage) return;
        ActionPage = page;
        if (!GetShowListContainsKey(PhaseShow)) return;
        ForgetAttack();
        SetAttackState(true, GetShowLength(PhaseShow));
        OnShowPlay(PhaseShow, true);
    }

    public void OnAttack(int _num)
    {
        var attack = AttackType[_num];
        AttackType_SelectNum = _num;
        ForgetAttack();
        SetAttackBox(attack.HitBoxOffset, attack.HitBoxSize);
        bNoDamageCheck = !attack.Ignore_NoDamageCheck;
        threatens = attack.Shot.Length > 0 || attack.HitBoxSize != default;
        PlayAttack(attack.Show_Main);
        Figure.Threaten();
    }

    /// <summary>From its start, even when the same attack has only just ended.</summary>
    void PlayAttack(Info_ShowInfo show)
    {
        SetAttackState(true, show.Length);
        if (sc_ShowPlay) sc_ShowPlay.ShowStop(false);
        OnShowPlay(show);
    }

    /// <summary>An attack that was interrupted leaves its blow, its dash and its throw behind.</summary>
    void ForgetAttack()
    {
        AttackHitLoopTime = 0;
        HitState_Init();
        DashStop();
        threatens = bAttackMove = bDashStop_DamageMove = false;
        TargetDamageType = UNITACTION.none;
    }

    public void SetAttackBox(Vector2 _pos, Vector2 _size)
    {
        HitState_Init();
        Vector2 half = _size * 0.5f;
        CurrentStartArea_R = _pos - half;
        CurrentEndArea_R = _pos + half;
        CurrentStartArea_L = CurrentStartArea_R with { X = -CurrentEndArea_R.X };
        CurrentEndArea_L = CurrentEndArea_R with { X = -CurrentStartArea_R.X };
    }

    public void HitState_Init() => HitState[0] = HitState[1] = false;

    /// <summary>For so many seconds the blow hits who comes into its way; or the shot is thrown.</summary>
    public void SetAttackTime(float _time)
    {
        threatens = false;
        if (ShotAttack is { } attack) ThrowShot(attack);
        else AttackHitLoopTime = _time;
    }

    /// <summary>The attack chosen last, if it throws something.</summary>
    internal EnemyAttackType? ShotAttack =>
        (uint)AttackType_SelectNum < (uint)AttackType.Length && AttackType[AttackType_SelectNum] is { Shot.Length: > 0 } attack ? attack : null;

    void ThrowShot(EnemyAttackType attack)
    {
        var manager = Manager.Instance;
        HitState_Init();
        // neither a hit that shakes its hand nor a step aside spoils its aim
        Vector3 hand = SteadyPos(attack.ShotBone);
        if (manager.sc_Player && PoolManager.Instance.Show_ObjectPool_Go(attack.Shot, hand) is { } thrown)
            thrown.Get<ZombieShot>()!.Fly(this, manager.GetPlayerPos());
    }

    public void run_Hit()
    {
        if (AttackHitLoopTime <= 0) return;
        AttackHitLoopTime -= Clock.Delta;
        OnHit();
        if (AttackHitLoopTime <= 0) HitState_Init();
    }

    /// <summary>Everybody is hit once a blow.</summary>
    public void OnHit()
    {
        if (!Object.Active || Dir is not (DIR.Left or DIR.Right)) return;
        var place = new Vector2(Tm.Position.X, Tm.Position.Y);
        Vector2 low = place + (Dir == DIR.Left ? CurrentStartArea_L : CurrentStartArea_R),
            high = place + (Dir == DIR.Left ? CurrentEndArea_L : CurrentEndArea_R);
        var box = new Vector4(low, high.X, high.Y);
        if (!HitState[0])
        {
            HitState[0] = HitGunner(box, Dir);
            if (HitState[0] && IsOneKill) return;
        }
        if (!HitState[1]) HitState[1] = HitHumans(box, Dir);
    }

    /// <summary>Whether anybody is in the box: who is takes its damage.</summary>
    internal bool StrikeAll(Vector4 box, DIR way) => HitGunner(box, way) | HitHumans(box, way);

    static bool IsOneKill => Manager.Instance.StageMission && Manager.Instance.StageMission_Type == Info.StageMission_OneKill;

    bool HitGunner(Vector4 box, DIR way)
    {
        var manager = Manager.Instance;
        if (!manager.sc_Player || !Info.GetBoxColl(box, manager.GetPlayerCollBoxSize())) return false;
        if (IsOneKill)
        {
            if (!manager.IsWon) manager.sc_Player.Death();
            return true;
        }
        int health = manager.sc_Player.CurrentHp;
        manager.Damage(RollPower(), way, bNoDamageCheck);
        bool hurt = manager.sc_Player.CurrentHp < health;
        if (hurt) Strikes++;
        if (TargetDamageType == UNITACTION.DamageFly) Throw(manager.sc_Player);
        if (hurt && bBoss) manager.sc_Player.Reel(way);
        if (bPosionAttack) manager.DotDamage(DAMAGETYPE.Poison, PosionPower, PoisonEvery, PoisonTime);
        return true;
    }

    /// <summary>Away from it, or with a negative speed towards it, but not past it.</summary>
    void Throw(UnitPlayer gunner)
    {
        float from = Tm.Position.X, to = gunner.Tm.Position.X, speed = TargetDamageType_Value.X;
        if (speed < 0)
        {
            speed = Math.Min(-speed, Math.Max(MathF.Abs(to - from) - Beside, 0) / ThrowSeconds);
            from = 2 * to - from;
        }
        gunner.OnDamageFly(from, speed, TargetDamageType_Value.Y, false);
        if (Size.X > Broad && PoolManager.Instance.Show_ObjectPool_Go("fx_toss", gunner.Tm.Position) is { } blow)
            blow.LocalRotation = Info.GetRotationDir(from < to ? DIR.Right : DIR.Left);
    }

    bool HitHumans(Vector4 box, DIR way) => HitHumans(NPCTYPE.Human, box, way) | HitHumans(NPCTYPE.Enemy, box, way);

    bool HitHumans(NPCTYPE kind, Vector4 box, DIR way)
    {
        var manager = Manager.Instance;
        bool hit = false;
        for (int i = manager.GetNpcCount(kind) - 1; i >= 0; i--)
        {
            if (!manager.GetNpcActive(kind, i) || !Info.GetBoxColl(box, manager.GetNpcCollBoxSize(kind, i))) continue;
            manager.NpcDamage(kind, i, RollPower(), way);
            hit = true;
        }
        return hit;
    }

    int RollPower() => Rng.Int(Power_Min, Math.Max(Power_Max, Power_Min) + 1);

    /// <summary>Some attack instead of turning round.</summary>
    public override void SetDIr(DIR _dir)
    {
        if (MainState is UNITACTION.sleep or UNITACTION.death || !TurnAttack || _dir == Dir) base.SetDIr(_dir);
        else if (!bAttack) OnAttack(TurnAttack_ShowNum);
    }

    public void SetDIr_IgnoreAction(DIR _dir) => base.SetDIr(_dir);
}
