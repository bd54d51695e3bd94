using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>A human's strength and health, and the short life of the companion who is called.</summary>
public sealed partial class UnitNpc
{
    const float HpBarDistance = 3, HitProtection = 0.1f;
    /// <summary>Tenths of a second before she goes that a called companion says so.</summary>
    const int GoodbyeTenths = 22;

    /// <summary>From the neck to above the hat.</summary>
    float HpBarHeight
    {
        get
        {
            const float Clear = 0.06f, Bare = 0.5f;
            return Body is { } seen && seen ? seen.Crown + Clear : Bare * Size.Y;
        }
    }

    public void SetGunStat(int _gunNum, Kb_BicInt _min, Kb_BicInt _max, float _delay)
    {
        GunNum[0] = _gunNum;
        for (int slot = 0; slot < GunDelay.Length; slot++)
        {
            Power_Min[slot] = new(_min);
            Power_Max[slot] = new(_max);
            GunDelay[slot] = _delay;
            GunStun[slot] = 0;
        }
        PlayerRandomPower_Update();
    }

    public void SetArmorStat(int _hp, int _def)
    {
        Hp = _hp;
        Def = _def;
        AutoHeal = 0;
        CurrentHp = _hp;
        HpAmount = 1f / Hp;
    }

    public override void Damage(int _damage, DIR _targetDir, bool _noDamageCheck)
    {
        if (Invincible || !bUpdate || MainState == UNITACTION.death) return;
        if (_damage > Def) CurrentHp = h_CurrentHp - (_damage - Def);
        OnInvincible(HitProtection);
        ui_HpUpdate();
        if (h_CurrentHp > 0)
        {
            Flinch(_targetDir, _damage - Def);
            ShowDamageFx(_targetDir);
        }
        else if (SkillNpc) Manager.Instance.D_Hide();
        else Death();
    }

    public void ui_HpUpdate()
    {
        if (MathF.Abs(Manager.Instance.GetPlayerPosX() - UnitPos.X) > HpBarDistance) return;
        // over its head, wherever its figure stands or crouches
        if (GetTm(BIP.Head) is not { } seen || !seen) return;
        if (!sc_HpBar || !sc_HpBar.IsOf(seen))
        {
            int bar = HpList.Instance.NpcHpInit(seen, HpBarHeight);
            if (bar < 0) return;
            sc_HpBar = HpList.Instance.GetNpcHpBar(bar);
        }
        sc_HpBar.HpUpdate(ui_HpBar.TYPE.LV, seen, HpBarHeight, HpAmount * h_CurrentHp, -1);
    }

    /// <summary>Lets the human stay for so many seconds.</summary>
    public void SpawnDuration(int _time)
    {
        SkillNpc_CreateTreeBtn = false;
        bSpawn = true;
        CurrentHp = Hp;
        HpAmount = 1f / Hp;
        SpawnNpc_TimeDamage = Math.Max((int)(Hp * 0.1f / _time), 1);
        ui_CreateBtnNum = -1;
    }

    /// <summary>True when the time is up.</summary>
    bool run_SpawnTime()
    {
        if (!SkillNpc || !bSpawn) return false;
        SpawnTime += 10 * Clock.Delta;
        if (SpawnTime >= 1)
        {
            SpawnTime -= 1;
            bool stays = h_CurrentHp > SpawnNpc_TimeDamage * GoodbyeTenths;
            CurrentHp = h_CurrentHp - SpawnNpc_TimeDamage;
            if (stays && h_CurrentHp <= SpawnNpc_TimeDamage * GoodbyeTenths && h_CurrentHp > 0) Manager.Instance.CompanionTalk(comes: false);
        }
        if (h_CurrentHp <= 0)
        {
            Manager.Instance.D_Hide();
            return true;
        }
        ui_HpUpdate();
        return false;
    }

    /// <summary>Burns until death.</summary>
    public void OnFireDamage(int _power, float _delay)
    {
        KB_StopCoroutine(co_FIreDamage);
        co_FIreDamage = KB_StartCoroutine(IE_FireDamage(_power, _delay));
    }

    public IEnumerator<Wait> IE_FireDamage(int _power, float _delay)
    {
        do
        {
            yield return Wait.Seconds(_delay);
            Damage(_power, Dir, true);
            if (PoolManager.Instance.Show_ObjectPool_Go("fx_FireDamage_01", Tm.Position) is not { } flame) continue;
            flame.SetParent(Tm);
            flame.ResetLocal();
        }
        while (h_CurrentHp > 0);
    }

    /// <summary>Builds a ladder for the gunner, as soon as the feet are on the ground.</summary>
    public void btn_Create_LadderUp(float _delay)
    {
        KB_StopCoroutine(co_CreateTree);
        co_CreateTree = KB_StartCoroutine(IE_Create_LadderUp(_delay));
    }

    public IEnumerator<Wait> IE_Create_LadderUp(float _delay)
    {
        yield return Wait.Seconds(_delay);
        while (isJump()) yield return Wait.Seconds(0.2f);
        MainStateChange(UNITACTION.sleep, true, "create01");
        if (Manager.Instance.sc_D is { } builder && builder) PoolManager.Instance.Show_ObjectPool("Create_ladder_00", builder.GetPosition() - new Vector3(builder.Beside, 0, 0));
        if (ui_CreateBtnNum >= 0) Icons?.IconHide(IconList.TYPE.NpcSkillBtn, ui_CreateBtnNum, false);
    }
}
