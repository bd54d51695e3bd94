using Nightward.Engine;

namespace Nightward.Game;

/// The in-game display: health, bullets, boss, stars, goods and badges.
public sealed partial class ui_InGameInfo : Component
{
    public Sprite img_Hp = null!;
    public Label Label_HpAmount = null!;
    public Sprite[] img_BulletEnergy = [];
    public Label[] Label_BulletAmount = [];
    public SceneObject go_BossHp = null!;
    public Sprite img_BossHp = null!;
    public Label Label_BossHpAmount = null!;
    public Sprite img_BossTimer = null!;
    public SceneObject[] go_BossStar_Root = [], go_BossStar_Nor = [], go_BossStar_Siver = [], go_BossStar_Rare = [];
    public Sprite[] img_MagazineList = [];
    public SceneObject[] go_StarRoot = [], go_img_StarList = [], go_img_StarHellList = [], go_img_EndStarList = [];
    public Label Label_StageNum = null!, Label_StageLevel = null!;
    public SceneObject go_img_DamageBg = null!;
    public SceneObject tm_img_Gun = null!, tm_img_Hp = null!;
    public SceneObject[] tm_BulletFxPos = [], tm_fx_BulletList = [];
    public ui_Shake[] Shake_Bullet = [];
    public ui_Screen_FadeInOut sc_ui_Screen_FadeInOut = null!;
    public SceneObject go_btn_Pause = null!;
    public SceneObject[] go_GoodsType = [];
    public Label Label_MoneyCount = null!, Label_StoneRed = null!, Label_CashCount = null!;
    public SceneObject go_Img_Npc02 = null!;
    public SceneObject go_ui_Bag_ItemGet = null!, go_ui_BagFull = null!;
    public ClipPlayer sc_Ani_Bag = null!;
    public ui_Shake sc_ui_Shake_Bag = null!;
    public SceneObject go_CardRoot = null!;
    public SceneObject[] go_Card = [];
    public SceneObject go_StageMissionName = null!;
    public Label[] Label_StageMissionName = [];
    public SceneObject go_ChallengeName = null!;
    public Label[] Label_ChallengeAmount = [];

    public void Hp_Init(int _totalHp) { }
    public void Hp_Update(int _currentHp) { }
    public void OnBossHp_Init(bool _state, Kb_BicInt _totalHp) { }
    public void BossHp_Update(Kb_BicInt _currentHp) { }
    public void OnBossTimer_Init(float _duration) { }
    public void OnBossTimer_Stop() { }
    /// Awards the boss stars that are still held.
    public void OnBossTimer_Obtain() { }
    public void Update_BossStar() { }

    public void ui_BulletAmount_Active(int _weaponBtnNum, bool _state) { }
    public void Bullet_Init(int _weaponBtnNum, int _totalBullet, int _currentBullet) { }
    public void Bullet_Update(int _weaponBtnNum, int _totalBullet, int _currentBullet, bool _fx) { }
    public void ShowFx_Bullet(int _weaponNum, float _amount) { }
    public void SetMagazine(int _totalCount, int _currentCount) { }

    public void SetStage(int _lv, int _n) { }
    public void ui_StageStar_Init(int _num) { }
    public void ShowStageStar(int _num) { }
    public void HideStageStar() { }
    public void ui_StageStarFx_Active(bool _state) { }
    public void ui_StageStarFx(SceneObject _go) { }

    public void ShowDamageBg() { }
    public void OnHpShake() { }
    public void OnBulletShake() { }
    public void OnShake(SceneObject _target, float _value, float _time) { }
    public void OnShake(SceneObject _target, float _value, float _time, bool _overLap) { }
    public void SetGoodsType(int _n) { }
    public void ui_MoneyUpdate(int _n) { }
    public void ui_StoneRedUpdate(int _n) { }
    public void ui_CashUpdate(int _n) { }

    public bool BtnPauseActive
    {
        get => go_btn_Pause.On;
        set => go_btn_Pause.On = value;
    }

    public void ui_BagFull_Active(bool _state) { }
    public void ui_BagItemGet_Active(bool _state) { }
    public void ui_Ani_Bag_Full() { }
    public void ui_Ani_Bag_ItemGet() { }
    public void ui_Card_Update() { }

    public void ui_Img_NpcUpdate() { }
    public void ui_Img_NpcActive(bool _state) { }
    public void ui_Img_NpcTalk(EnumList.SPEECHBUBBLETYPE _type, EnumList.TALK _talk, float _delayTime) { }
    public void StageMission_Active(bool _state) { }
    public void ui_StageMission_Update(int _count) { }
    public void QuestChallenge_Active(bool _state) { }
    public void QuestChallenge_Init(int _type) { }
    public void ui_QuestChallenge_Update(float _time) { }
    public void ui_QuestChallenge_Update(float _time, int _enemyCount) { }
    public void OnFade_OutandIn(int _lv, int _stage) { }
    public void Show_Fade_OutandIn() { }
    public void Hide_Fade_OutandIn() { }
}
