using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// The pools of world icons, damage numbers and speech bubbles.
public sealed partial class IconList : Component
{
    public enum TYPE
    {
        Bullet, Money, Cash, Damage, FinishIcon, FinishHint, Mine, Hammer, Jump, Attack, Push, Key, Door_On, Door_Off,
        SpeechBubble, ZombieSound_L, ZombieSound_R, DropItem, ZombieTreeWeakpoint, Empty1, TimingUi, NpcSkillBtn, Hint,
        Damage_WeakPoint, Arrow_Down, Arrow_Right, Text_Runaway, Text_Bullet, Stone_Red, Damage_Shadow,
        Damage_WeakPoint_Shadow, Dodge, Text_Runaway_Bear, Text_Tuto_ClimbJump, None = 1000
    }

    public Camera? gameCamera, uiCamera;
    /// The template of each kind.
    public SceneObject?[] go_Spawn_AttachUi = [];
    public AttachUi[] AttachUi_GunLoad = [];
    public AttachUi? AttachUi_BulletZero;
    public Icon_ItemKey? sc_Icon_ItemKey;
    public MoveMoneyCtl? sc_MoveMoney;
    public AttachUi? AttachUi_ResurrectionTime;
    public Label? Label_ResurrectionTime;
    public ui_IngameTimer? sc_ui_IngameTimer;
    public ui_IngameBulletCount? sc_BulletCount;
    [NotAuthored] public List<AttachUi_IconInfo> AttachUi_List = [];
    [NotAuthored] public List<DamageText> DamageLabel_List = [];
    [NotAuthored] public List<MoveMoney> sc_MoveMoney_BulletList = [];
    [NotAuthored] public List<SpeechBubble> sc_SpeechBubble_List = [];
    [NotAuthored] public List<ui_Hint> sc_Hint_List = [];
    [NotAuthored] public List<ui_DropItem_IconType> sc_DropItem_IconType_List = [];

    public void Init() { }
    public void Spawn_Init() { }
    public void Active(bool state) => Object.On = state;

    /// Shows a free icon (n = -1) or icon n and gives its number.
    public int ShowIcon(TYPE type, EnumList.FOLLOWTYPE attachType, Vector3 pos, int n) => -1;
    public int ShowIcon_Follow(TYPE type, SceneObject tm, float offsetY, int n) => -1;
    public SceneObject GetIcon_SceneObject(TYPE type, int n) => throw new NotImplementedException();
    public void IconHide(TYPE type, int n, bool all) { }
    public void IconHideAll() { }

    public void ShowIconDamage(TYPE damageType, Vector3 pos, string damageText, bool x2) { }
    public int ShowIconMineCount(int showNum, Vector3 pos, int mineCount) => -1;
    public void ShowIconBullet(Vector3 startPos, SceneObject tmEnd, Delegate_Void deathEvent) { }
    public int ShowDropItem(int type, int grade, Vector3 pos, int iconNum) => -1;
    public ui_Hint ShowIconHint(int n, out int uiNum) => throw new NotImplementedException();
    public void ShowIconGunLoad(int btnNum, SceneObject tm, float sizeY, float time) { }
    public void ShowIconBulletZero(SceneObject tm, float sizeY) { }
    public void ShowIconItemKey(EnumList.TRIGGERITEMKEY key, SceneObject tm) { }
    public void ShowTimer(SceneObject tm, float timer, float offsetY) { }
    public void ShowMoveMoney(Vector3 startPos, SceneObject tmEnd, Delegate_Void deathEvent) { }
    public void ShowResurrectionTime(float time, SceneObject tm) { }
    public bool isResurrectionTime() => false;

    public void SetBulletAmount_Init(int attackBtnNum, int totalCount) { }
    public void ShowIconBulletCount(SceneObject tmTarget, float offsetY, int attackBtnNum, int currentCount) { }
    public void ShowIconGunLoad(SceneObject tm, float offsetY, int attackBtnNum, int currentCount, float loadTime) { }
    public void SetHammerGunLoad_Init(bool state) { }
    public void SetHammerGunLoad(int amount) { }
    public void HideIconGunLoad() { }

    public int ShowSpeech(int speechNum, int floorNum, SceneObject tm, float sizeY, float lifeTime) => ShowSpeech(Color.White, speechNum, floorNum, tm, 1, sizeY, lifeTime);
    public int ShowSpeech(Color color, int speechNum, int floorNum, SceneObject tm, float speechSize, float sizeY, float lifeTime) => -1;
    public void ShowIconSpeechBubble_Ui(EnumList.SPEECHBUBBLETYPE type, EnumList.TALK talk, EnumList.DIR bubbleDir, Vector3 pos, float lifeTime) { }
    /// Shows nothing.
    public void ShowIconSpeechBubble(EnumList.SPEECHBUBBLETYPE type, EnumList.TALK talk, int floorNum, SceneObject tm, float sizeY) { }
    public void HideSpeech(int num) { }
    public void HideSpeech_All() { }

    public void OnMoneyAddOne() { }
    public void OnCashAddOne() { }
    public void OnStoneRedAddOne() { }
}
