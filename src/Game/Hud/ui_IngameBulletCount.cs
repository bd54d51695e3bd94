using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The bullet gauge that follows the gunner for a moment after each shot.</summary>
public sealed class ui_IngameBulletCount : Component
{
    const float Above = 0.25f, LongestLife = 2.5f, ShotLife = 2;
    /// <summary>The magazine stands out when less than this part of it is left, or while the gun loads; else it is a hint.</summary>
    const float Low = 1 / 3f, Hint = 0.7f;
    /// <summary>The hammer's gauge is never quite full.</summary>
    static readonly float HammerGunLoadAmount = 1f / (Info.HammerGunLoadAmount + 1);

    static readonly EnumList.BIP[] body = [EnumList.BIP.Head, EnumList.BIP.Pelvis, EnumList.BIP.Foot_R, EnumList.BIP.Foot_L];

    public TweenScale sc_TweenScale = null!;
    public AttachUi? sc_FollowText;
    /// <summary>Rests at 0 0 of its parent.</summary>
    public SceneObject tm_ShakeTarget = null!;
    public SceneObject go_HammerGunLoad = null!;
    public Sprite img_Magazine = null!, img_HammerGunLoadAmount = null!, img_CurrentAmount = null!, img_GunLoadAmount = null!;
    public ui_Shake sc_ui_Shake = null!;
    [NotAuthored] public bool bGunLoad;
    [NotAuthored] public float GunLoadMul, GunLoadTime;
    /// <summary>One over the magazine of each gun button.</summary>
    [NotAuthored] public float[] AmountMul = [1, 1];
    [NotAuthored] public float LifeTime;

    readonly ObjectShake sc_ObjectShake = new();

    public override void Created()
    {
        if (!sc_FollowText) sc_FollowText = Get<AttachUi>();
    }

    public void SetTotalBulletAmount(int _attackBtnNum, int _totalCount) => AmountMul[_attackBtnNum] = 1f / _totalCount;

    public void BulletCount_Update(SceneObject _tm, float _offsetY, int _attackBtnNum, int _currentCount)
    {
        bGunLoad = false;
        img_GunLoadAmount.Fill = 0;
        CountUpdate(_tm, _offsetY, _attackBtnNum, _currentCount);
    }

    public void Bullet_GunLoad(SceneObject _tm, float _offsetY, int _attackBtnNum, int _currentCount, float _loadTime)
    {
        bGunLoad = true;
        GunLoadTime = _loadTime;
        GunLoadMul = 1 / _loadTime;
        CountUpdate(_tm, _offsetY, _attackBtnNum, _currentCount);
    }

    /// <summary>The hammer counts for no gun: then the gauge stays as it is.</summary>
    public void CountUpdate(SceneObject _tm, float _offsetY, int _attackBtnNum, int _currentCount)
    {
        Object.On = true;
        if (sc_FollowText) sc_FollowText.SetTarget(_tm, _offsetY + Above);
        sc_TweenScale.Play();
        LifeTime = Math.Min(LifeTime + ShotLife, LongestLife);
        if (_attackBtnNum < 0 || _attackBtnNum >= AmountMul.Length) return;
        img_CurrentAmount.Fill = _currentCount * AmountMul[_attackBtnNum];
        if (_currentCount >= 1) return;
        sc_ui_Shake.OnShake();
        sc_ObjectShake.OnCameraShake_UI(EnumList.CAMERASHAKE.strong, true, tm_ShakeTarget);
    }

    public void SetHammerGunLoad_Init(bool _state) => go_HammerGunLoad.On = _state;

    public void SetHammerGunLoad(int _amount) => img_HammerGunLoadAmount.Fill = _amount <= Info.HammerGunLoadAmount ? _amount * HammerGunLoadAmount : 0;

    public override void Step()
    {
        if (bGunLoad)
        {
            GunLoadTime -= Clock.Delta;
            img_GunLoadAmount.Fill = Math.Max(GunLoadTime * GunLoadMul, 0);
            bGunLoad = GunLoadTime > 0;
        }
        img_Magazine.Alpha = bGunLoad || img_CurrentAmount.Fill < Low ? 1 : Hint;
        sc_ObjectShake.run_CameraShake();
        LifeTime -= Clock.Delta;
        if (LifeTime <= 0) Object.On = false;
    }

    public override void LateStep()
    {
        var manager = Manager.Instance;
        if (!sc_FollowText || !manager.sc_Player || sc_FollowText.Tm_Target != manager.Gunner.Tm) return;
        sc_FollowText.TransformAttach(Object, sc_FollowText.AttachPos + WayToBody(manager.Gunner));
    }

    /// <summary>A throw or a slide draws his body beside his place, and a somersault below it. A stride's sway is none.</summary>
    static Vector3 WayToBody(UnitPlayer gunner)
    {
        const float Sway = 0.06f, Skin = 0.06f;
        float aside = 0, low = 0;
        foreach (var bone in body)
        {
            if (gunner.GetTm(bone) is not { } seen || !seen) return default;
            Vector3 away = seen.Position - gunner.Tm.Position;
            aside += away.X / body.Length;
            low = MathF.Min(low, away.Y - Skin);
        }
        return new(aside - Math.Clamp(aside, -Sway, Sway), low, 0);
    }
}
