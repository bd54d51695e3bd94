using Nightward.Engine;

namespace Nightward.Game;

/// The bullet gauge that floats over the gunner.
public sealed partial class ui_IngameBulletCount : Component
{
    public TweenScale sc_TweenScale = null!;
    public AttachUi? sc_FollowText;
    public SceneObject tm_ShakeTarget = null!;
    public SceneObject go_HammerGunLoad = null!;
    public Sprite img_HammerGunLoadAmount = null!, img_CurrentAmount = null!, img_GunLoadAmount = null!;
    public ui_Shake sc_ui_Shake = null!;

    public void SetTotalBulletAmount(int _attackBtnNum, int _totalCount) { }
    public void BulletCount_Update(SceneObject _tm, float _offsetY, int _attackBtnNum, int _currentCount) { }
    public void Bullet_GunLoad(SceneObject _tm, float _offsetY, int _attackBtnNum, int _currentCount, float _loadTime) { }
    public void CountUpdate(SceneObject _tm, float _offsetY, int _attackBtnNum, int _currentCount) { }
    public void SetHammerGunLoad_Init(bool _state) { }
    public void SetHammerGunLoad(int _amount) { }
}
