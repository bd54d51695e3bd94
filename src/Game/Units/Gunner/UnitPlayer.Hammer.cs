using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The hammer strikes zombies close by, else doors and switches in the back wall.</summary>
public partial class UnitPlayer
{
    const float SwingReach = 0.5f, BlowDelay = 0.5f, BlowTime = 1, HammerPush = 3;
    const float FacingDepth = 0.3f;
    /// <summary>So long after the press the hammer is down on its victim, in real time: until then nothing is seen of a hit that counts already. Its sound
    /// begins with the press: it takes about as long until it is heard.</summary>
    const float Falls = 0.064f;

    /// <summary>The last blow struck somebody on the side to which he looks.</summary>
    bool struckAhead;
    /// <summary>Seconds until he turns round again from a blow behind his back.</summary>
    float looksBack;

    /// <summary>One press of the button.</summary>
    public void OnHammer()
    {
        if (bHammer || MainState > UNITACTION.walk || MainState == UNITACTION.runLoop)
        {
            // drawn for nothing, it goes back as after a blow, and the next one comes down
            if (!hasStruck) (hasStruck, holdsHigh) = (true, true);
            spared = 0;
            return;
        }
        bHammer = true;
        KB_StopCoroutine(co_Hammer);
        co_Hammer = KB_StartCoroutine(IE_HammerState(false, ZItem.GetHammerDelay(HammerNum)));
        GetFinishAction();
        if (GetHammerAttack(out bool hint, out int side))
        {
            if (hint)
            {
                SetDIr(side == 0 ? DIR.Left : DIR.Right);
                Swing("hammer02", "hammer02_run", 0.9f);
                (hasStruck, holdsHigh) = (true, false);
            }
            else
            {
                Sound.Instance.Play(Sound.SOUNDMENU.Door_Hit_Tree);
                if (!struckAhead) LookBack();
                HammerAttack();
                if (Type == UNITTYPE.Player) Manager.Instance.OnCameraShake(CAMERASHAKE.weak, true);
                HitStop(Falls + 0.07f);
            }
        }
        else if (!HammerAction())
        {
            Sound.Instance.Play(Sound.SOUNDMENU.HammerAttack);
            HammerAttack();
        }
        Manager.Instance.ui_OnHammerTimer();
    }

    /// <summary>Who is struck behind his back is struck there. He still faces where he did, as to his guns.</summary>
    void LookBack()
    {
        if (MainState != UNITACTION.idle || Dir is not (DIR.Left or DIR.Right)) return;
        SetDIr(Dir, Info.GetRotationDir(Dir == DIR.Left ? DIR.Right : DIR.Left));
        if (sc_UnitAnimation) sc_UnitAnimation.EndTurn();
        looksBack = 0.35f;
    }

    /// <summary>Also in a leap, unless he has turned otherwise meanwhile.</summary>
    void run_LookBack()
    {
        if (looksBack > 0 && (looksBack -= Clock.Delta) <= 0 && Tm.Right.X * GetUse_Dir(Dir, false) < -0.9f) SetDIr(Dir);
    }

    /// <summary>Strikes every zombie within reach on both sides; one that shows a hint is finished
    /// instead. `_dir`: 0 when it stands on the left, 1 on the right.</summary>
    public bool GetHammerAttack(out bool _hint, out int _dir)
    {
        _hint = false;
        _dir = -1;
        if (HammerType == HAMMERTYPE.None) return false;
        bool struck = struckAhead = false;
        for (int side = 0; side < 2; side++)
            for (int height = 2; height <= 4; height += 2)
            {
                int way = side == 0 ? -1 : 1;
                Vector3 start = GetPosition() + new Vector3(-way * SwingReach, FrontRayList[height], 0), along = new(way, 0, 0);
                if (Rays.Cast(start, along, 2 * SwingReach, Info.CollType_Hint, out RayHit3D) && OwnerOfHit<UnitZombie>() is { } dazed
                    && dazed.MainState != UNITACTION.death)
                {
                    if (dazed.GetShowListContainsKey("stun01")) KB_StartCoroutine(IE_HintAttack(dazed, BlowDelay));
                    _hint = true;
                    _dir = dazed.UnitPos.X < UnitPos.X ? 0 : 1;
                    return true;
                }
                if (Rays.Cast(start, along, 2 * SwingReach, shotLayers, out RayHit3D)) struck |= StrikeWithHammer();
            }
        return struck;
    }

    bool StrikeWithHammer()
    {
        if (RayHit3D.Tag is not ("Body" or "WeakPoint")) return false;
        if (ZombieHit() is not { } zombie)
        {
            Log.Error("Tm UnitZombie Null");
            return false;
        }
        if (zombie.MainState == UNITACTION.death) return false;
        struckAhead |= (zombie.UnitPos.X - UnitPos.X) * GetUse_Dir(Dir, false) >= 0;
        var power = new Kb_BicInt(Rng.Int(HammerPower_Min, HammerPower_Max + 1));
        HammerAttack(zombie, power);
        HammerEtc(zombie, HammerType, power);
        return true;
    }

    /// <summary>The same after a moment, for shows.</summary>
    public void GetHammerAttack(float _time) => KB_StartCoroutine(IE_GetHammerAttack(_time));

    public IEnumerator<Wait> IE_GetHammerAttack(float _delay)
    {
        yield return Wait.Seconds(_delay);
        GetHammerAttack(out _, out _);
    }

    public IEnumerator<Wait> IE_HammerState(bool _state, float _delay)
    {
        yield return Wait.Seconds(_delay);
        bHammer = _state;
    }

    /// <summary>The finishing blow lands while the hammer is still swung.</summary>
    public IEnumerator<Wait> IE_HintAttack(UnitZombie _zombie, float _delay)
    {
        yield return Wait.Seconds(_delay);
        if (!bHammer || !_zombie || !_zombie.Object.Active || !_zombie.isLife() || _zombie.bTree) yield break;
        _zombie.OnStun(_zombie.GetShowLength("stun01"), true, false);
        _zombie.SetDIr_IgnoreAction(_zombie.UnitPos.X < UnitPos.X ? DIR.Left : DIR.Right);
        _zombie.OnDamageMove(UnitPos.X, HammerPush, false, false);
        _zombie.OnShowPlay("stun01", false);
        _zombie.ShowStunFx(_zombie.GetShowLength("stun01"));
        ShowHeavyBlow(_zombie);
        HitStop(0.08f);
    }

    /// <summary>Where the hammer meets the shield.</summary>
    void ShowHeavyBlow(UnitZombie zombie)
    {
        Vector3 place = zombie.Tm.Position;
        float side = MathF.CopySign(zombie.SizeHalf.X, UnitPos.X - place.X);
        PoolManager.Instance.Show_ObjectPool("fx_hammer03", place + new Vector3(side, 0.3f, -0.2f));
        Manager.Instance.Show_Fx("ShowFx_hammer02", Tm);
        HitFlash.Show(zombie.Object, HitFlash.Struck);
    }

    /// <summary>Looks for a door or switch behind the gunner and strikes it.</summary>
    public bool HammerAction()
    {
        var start = GetPosition() + new Vector3(Dir == DIR.Right ? -0.1f : 0.1f, FrontRayList[4], 1);
        if (!Rays.Cast(start, Vector3.UnitZ, 10, Info.CollType_CheckBox, out RayHit3D)) return false;
        if (OwnerOfHit<LifeObj>() is { Hp: >= 1 } obstacle)
        {
            if (obstacle.Type is LIFEOBJTYPE.Door or LIFEOBJTYPE.HammerFront or LIFEOBJTYPE.HammerDown or LIFEOBJTYPE.HammerUp
                && HammerType == HAMMERTYPE.None) return false;
            // locks have no button of their own: the one that works doors turns the key too
            if (obstacle.Type == LIFEOBJTYPE.Key && obstacle.ItemKeyCheck()) Manager.Instance.btn_Key();
            SetLayerWeight(1, 0);
            TurnToObstacle(obstacle);
            HoldForBlow();
            co_HammerObjHit = KB_StartCoroutine(IE_HammerObjHit(obstacle, HammerDoorPower, BlowDelay));
            return true;
        }
        if (OwnerOfHit<Trigger_EventKey>() is not { Type: TRIGGERITEMKEY.Switch } objSwitch) return false;
        TurnInto(objSwitch.Object.Position.X);
        OnShowPlay("hammer01", false);
        HammerObjSwitch(objSwitch);
        HoldForBlow();
        return true;
    }

    void TurnToObstacle(LifeObj obstacle)
    {
        float center = obstacle.tm_Center is { } middle && middle ? middle.Position.X : obstacle.GetPosX();
        switch (obstacle.Type)
        {
            case LIFEOBJTYPE.Door or LIFEOBJTYPE.HammerFront:
                SetDIr(obstacle.GetPosX() > UnitPos.X ? DIR.Right : DIR.Left);
                OnShowPlay("hammer01", false);
                break;
            case LIFEOBJTYPE.HammerDown:
                SetDIr(Dir, Info.GetRotationDir(DIR.Down));
                OnShowPlay("hammer02", false);
                break;
            case LIFEOBJTYPE.HammerUp:
                TurnInto(center);
                OnShowPlay("hammer01", false);
                break;
            case LIFEOBJTYPE.KickRight:
                SetDIr(obstacle.GetPosX() > UnitPos.X ? DIR.Right : DIR.Left);
                Manager.Instance.SetWeaponEquip(EQUIPWEAPON.None);
                OnShowPlay("kick01", false);
                break;
            case LIFEOBJTYPE.KickUp:
                TurnInto(center);
                OnShowPlay("kick01", false);
                break;
        }
    }

    /// <summary>Turns the body towards a point in the back wall. The facing stays left or right, which is where guns shoot.</summary>
    void TurnInto(float x) => SetDIr(Dir, Info.LookAt_AxisX(UnitPos, UnitPos with { X = x, Z = FacingDepth }));

    void HoldForBlow()
    {
        MainStateChange(UNITACTION.stop, false, "");
        (hasStruck, holdsHigh) = (true, false);
        KB_StopCoroutine(co_MainChange);
        co_MainChange = KB_StartCoroutine(IE_BlowEnd());
    }

    /// <summary>Who turned to the back wall, or away from it, looks again to where his guns shoot.</summary>
    IEnumerator<Wait> IE_BlowEnd()
    {
        yield return Wait.Seconds(BlowTime);
        if (MainState == UNITACTION.death) yield break;
        SetDIr(Dir);
        MainStateChange(UNITACTION.idle, true, "");
    }

    public void HammerAttack()
    {
        if (HammerType == HAMMERTYPE.None) return;
        Swing(NextBlow(), "hammer03", 0.4f);
        Manager.Instance.Show_Fx(holdsHigh ? "ShowFx_hammer04" : "ShowFx_hammer03", Tm);
    }

    /// <summary>With the whole body when standing, else with the arms alone.</summary>
    void Swing(string standing, string moving, float time)
    {
        if (MainState == UNITACTION.idle)
        {
            SetLayerWeight(1, 0);
            OnShowPlay(standing, false);
        }
        else
        {
            SetLayerWeight(1, 1);
            SetLayerWeight(1, 0, time);
            OnShowLayerPlay(moving);
        }
    }

    public virtual void HammerAttack(UnitZombie _zombie, Kb_BicInt _power)
    {
        if (!_zombie || _zombie.bTree) return;
        float x = UnitPos.X;
        _zombie.BlowIn = Falls;
        _zombie.Figure.Await(x, Falls);
        _zombie.ZombieDamage(x, new Kb_BicInt(_power), HammerStun, IconList.TYPE.Damage, false);
        _zombie.SetDIr(x > _zombie.UnitPos.X ? DIR.Right : DIR.Left);
        if (_zombie.FinishMode_Check()) _zombie.OnDamageMove(x, HammerPush, false, _zombie.OnFinishModeStart, true);
        else if (!_zombie.isFinishMode()) _zombie.OnDamageMove(x, HammerPush, false, false);
        DIR away = x < _zombie.UnitPos.X ? DIR.Right : DIR.Left;
        if (!ShowEnd(_zombie.EndBy(ZombieFigure.ByHammer), _zombie, away, Falls)) ShowHit("fx_strike_hammer", _zombie.GetBodyPoint(), away, Grown(_zombie), late: Falls);
        if (_zombie.isLife())
        {
            ShowHit(_zombie.Struck, _zombie.GetBodyPoint(), x < _zombie.UnitPos.X ? DIR.Left : DIR.Right, own: _zombie.Figure.Lint, wet: _zombie.Figure.Goo, late: Falls);
            _zombie.ShowStunFx(HammerStun);
        }
        _zombie.BlowIn = 0;
    }

    /// <summary>What the hammer's kind does beyond the blow.</summary>
    public void HammerEtc(UnitZombie _zombie, HAMMERTYPE _type, Kb_BicInt _power)
    {
        switch (_type)
        {
            case HAMMERTYPE.Fire: _zombie.OnFireDamage(_power, 0.5f, 1); break;
            case HAMMERTYPE.Light: _zombie.OnLightingDamage(_power, 0.4f, 1); break;
            case HAMMERTYPE.Heal: Heal(HammerEtcPower, false); break;
            case HAMMERTYPE.Bullet: CountHammerBullet(); break;
        }
    }

    public void HammerEtc(UnitNpc _npc, HAMMERTYPE _type, int _power)
    {
        if (_type == HAMMERTYPE.Fire) _npc.OnFireDamage(_power, 0.5f);
        else if (_type == HAMMERTYPE.Heal) Heal(HammerEtcPower, false);
    }

    /// <summary>Every sixteenth hit loads the guns.</summary>
    void CountHammerBullet()
    {
        HammerBulletAmount++;
        if (Speech_UiNum < 0)
        {
            Icons?.ShowIconBulletCount(Tm, Size.Y, -1, BulletCount[0]);
            Icons?.SetHammerGunLoad(HammerBulletAmount);
        }
        if (HammerBulletAmount <= Info.HammerGunLoadAmount) return;
        HammerBulletAmount = 0;
        EventGunReloadValue = HammerEtcPower == 0 ? 0.1f : HammerEtcPower * 0.01f;
        if (Icons is not { } icons || Display is not { } display || Tm_StunPos is not { } from)
        {
            Event_GunReload_0();
            Event_GunReload_1();
            return;
        }
        icons.ShowIconBullet(from.Position, display.sc_KeyRow.SeenPlace(display.Label_BulletAmount[0].Object), Event_GunReload_0);
        icons.ShowIconBullet(from.Position, display.sc_KeyRow.SeenPlace(display.Label_BulletAmount[1].Object), Event_GunReload_1);
    }

    [Agreed]
    public void HammerObjHit(LifeObj _lifeObj, int _power, int _hammerNum) =>
        co_HammerObjHit = KB_StartCoroutine(IE_HammerObjHit(_lifeObj, _power, BlowDelay));

    public IEnumerator<Wait> IE_HammerObjHit(LifeObj _lifeObj, int _power, float _delay)
    {
        yield return Wait.Seconds(_delay);
        if (!_lifeObj) yield break;
        _lifeObj.Damage(_power);
        Manager.Instance.OnCameraShake(CAMERASHAKE.middle, true);
        HitStop(0.07f);
    }

    public void HammerObjSwitch(Trigger_EventKey _objSwitch)
    {
        KB_StopCoroutine(co_HammerObjHit);
        co_HammerObjHit = KB_StartCoroutine(IE_HammerObjSwitchHit(_objSwitch, BlowDelay));
    }

    public IEnumerator<Wait> IE_HammerObjSwitchHit(Trigger_EventKey _objSwitch, float _delay)
    {
        yield return Wait.Seconds(_delay);
        if (!_objSwitch) yield break;
        _objSwitch.OnTouch();
        Manager.Instance.OnCameraShake(CAMERASHAKE.middle, true);
        Sound.Instance.Play(Sound.SOUNDMENU.Door_Hit_Metal);
        HitStop(0.07f);
    }

    /// <summary>There is no finishing move.</summary>
    public bool GetFinishAction() => false;
}
