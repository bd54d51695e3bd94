using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// What the rest of the game asks of the in-game display.
public sealed partial class Manager
{
    /// The mini-games that run; only the first is used.
    [NotAuthored] public bool[] bMiniGameActive = new bool[5];
    public MiniGame_Timing? sc_MiniGame_Timing;
    public BossName? sc_BossName;
    /// Frames a second, for developers.
    public SceneObject? go_FPS;
    public ui_StageEndBtn? sc_ui_StageEndBtn;
    [NotAuthored] public Delegate_Void? Event_SkillClose;

    public void Hp_Init(int _totalHp) { }
    public void Hp_Update(int _currentHp) { }
    public void BossHp_Update(Kb_BicInt _currentHp) { }
    public void Bullet_Init(int _weaponBtnNum, int _totalBullet, int _currentBullet) { }
    public void Bullet_Update(int _weaponBtnNum, int _totalBullet, int _currentBullet, bool _fx) { }
    public void Magazine_Update(int _totalCount, int _currentCount) { }
    public void ui_OnHammerTimer() { }
    public void OnBulletShake() { }
    public void OnHpShake() { }
    public void ShowDamageBg() { }
    public void ui_Ctl_Init() { }
    public void ui_IngameGoodsType(int _groupType) { }
    public void ui_IngameBtnUpdate() { }
    public void ui_IngameGoodsUpdate() { }
    public void ui_IngameCashUpdate() { }
    public void btn_EtcItem_Change() { }
    public void ui_PlayerHpColor(Color _color) { }
    public int GetPlayerHpMax() => throw new NotImplementedException();

    public bool Ui_InGameInfoActive { get; set; }

    public void SetBtnD_Active(bool _state) { }
    public void OnNaviObj_Update() { }
    public void MiniGameActive_Init() { }
    public void SetMiniGameActive(EnumList.MINIGAME_TYPE _type, bool _state) { }
    public bool GetMiniGameActive(EnumList.MINIGAME_TYPE _type) => bMiniGameActive[0];
    public void ShowBossName(SceneObject _tm, int _showName, Vector3 _posOffset) { }
    public void ui_ShowStageEndBtn(SceneObject _tm, float _offsetY) { }
    public void BossDeath(SceneObject _tm) { }
    /// Where a point of the stage lies on the interface.
    public Vector3 GetInGameWorldPosToUiPos(Vector3 _pos) => throw new NotImplementedException();
    public void btn_Skill_Open(Delegate_Void _closeEvent) => throw new NotImplementedException();
    public void btn_Skill_Close() => throw new NotImplementedException();
}
