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

    [NotAuthored] public int AttachUi_Count = 18;
    [NotAuthored] public bool bInit;

    public void Init()
    {
        Object.On = true;
        AttachUi_Count = go_Spawn_AttachUi.Length;
        var cameras = Manager.Instance.go_Camera;
        if (!gameCamera && cameras.Length > 0) gameCamera = cameras[0];
        if (!uiCamera && cameras.Length > 1) uiCamera = cameras[1];
        AttachUi_List = [.. go_Spawn_AttachUi.Select(_ => new AttachUi_IconInfo())];
        bInit = true;
    }

    /// Makes all icons of the run.
    public void Spawn_Init()
    {
        if (!bInit) Init();
        for (int i = 0; i < go_Spawn_AttachUi.Length; i++)
            if (go_Spawn_AttachUi[i] is { } template) Spawn((TYPE)i, template);
        for (int i = 0; i < Object.ChildCount; i++) Object.Child(i).On = false;
    }

    void Spawn(TYPE type, SceneObject template)
    {
        if (type == TYPE.SpeechBubble) Create_AttachUi(template, 5, sc_SpeechBubble_List);
        else Create_AttachUi(template, CountOf(type), AttachUi_List[(int)type].AttachUi_List);
    }

    static int CountOf(TYPE type) => type switch
    {
        TYPE.ZombieSound_L or TYPE.ZombieSound_R => 30,
        TYPE.Hammer or TYPE.Jump or TYPE.Attack or TYPE.Push or TYPE.Key or TYPE.TimingUi or TYPE.Dodge => 10,
        TYPE.FinishIcon or TYPE.FinishHint or TYPE.Mine or TYPE.Door_On or TYPE.Door_Off => 5,
        TYPE.ZombieTreeWeakpoint or TYPE.NpcSkillBtn or TYPE.Arrow_Down or TYPE.Arrow_Right => 3,
        TYPE.Text_Bullet or TYPE.Text_Tuto_ClimbJump => 2,
        TYPE.Text_Runaway or TYPE.Text_Runaway_Bear => 1,
        _ => 0
    };

    public T Create_Ui<T>(SceneObject template) where T : class
    {
        var made = template.Copy(Object);
        made.ResetLocal();
        made.On = false;
        return made.Get<T>()!;
    }

    public void Create_AttachUi<T>(SceneObject template, int count, List<T> list) where T : AttachUi
    {
        list.Clear();
        for (int i = 0; i < count; i++)
        {
            var made = Create_Ui<T>(template);
            made.SetCamera_Init(gameCamera, uiCamera);
            list.Add(made);
        }
    }

    AttachUi_IconInfo? Pool(TYPE type) => (int)type < AttachUi_List.Count && AttachUi_List[(int)type] is { AttachUi_List.Count: > 0 } pool ? pool : null;

    public void Active(bool state) => Object.On = state;

    /// Shows a free icon (n = -1) or icon n and gives its number.
    public int ShowIcon(TYPE type, EnumList.FOLLOWTYPE attachType, Vector3 pos, int n) => Pool(type)?.Attach(attachType, n, pos) ?? -1;

    public int ShowIcon_Follow(TYPE type, SceneObject tm, float offsetY, int n) => Pool(type)?.Follow(tm, offsetY, n) ?? -1;

    public SceneObject GetIcon_SceneObject(TYPE type, int n) => AttachUi_List[(int)type].AttachUi_List[n].Object;

    public void IconHide(TYPE type, int n, bool all)
    {
        if (all) Pool(type)?.Hide_All();
        else Pool(type)?.Hide(n);
    }

    public void IconHideAll()
    {
        foreach (var pool in AttachUi_List) pool.Hide_All();
        HideSpeech_All();
    }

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

    public void OnMoneyAddOne() { }
    public void OnCashAddOne() { }
    public void OnStoneRedAddOne() { }
}
