using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The icons over a stage: one pool a kind, made once. Whoever shows one keeps its number
/// to move or hide it; -1 asks for a free one, or else the first.</summary>
public sealed partial class IconList : Component
{
    public enum TYPE
    {
        Bullet, Money, Cash, Damage, FinishIcon, FinishHint, Mine, Hammer, Jump, Attack, Push, Key, Door_On, Door_Off,
        SpeechBubble, ZombieSound_L, ZombieSound_R, DropItem, ZombieTreeWeakpoint, Empty1, TimingUi, NpcSkillBtn, Hint,
        Damage_WeakPoint, Arrow_Down, Arrow_Right, Text_Runaway, Text_Bullet, Stone_Red, Damage_Shadow,
        Damage_WeakPoint_Shadow, Dodge, Text_Runaway_Bear, Text_Tuto_ClimbJump, None = 1000
    }

    const int SpeechBubbles = 5, Hints = 10;
    const int MoneyIcon = 0, StoneIcon = 1, CashIcon = 2;

    public Camera? gameCamera, uiCamera;
    /// <summary>The template of each kind.</summary>
    public SceneObject?[] go_Spawn_AttachUi = [];
    [NotAuthored] public List<AttachUi_IconInfo> AttachUi_List = [];
    [NotAuthored] public List<SpeechBubble> sc_SpeechBubble_List = [];
    [NotAuthored] public List<ui_Hint> sc_Hint_List = [];
    // the part that counts, of each icon of a pool
    [NotAuthored] public List<DamageText> DamageLabel_List = [];
    [NotAuthored] public List<MoveMoney> sc_MoveMoney_BulletList = [];
    [NotAuthored] public List<ui_DropItem_IconType> sc_DropItem_IconType_List = [];
    [NotAuthored] public bool bInit;

    [Agreed] public int AttachUi_Count => go_Spawn_AttachUi.Length;

    /// <summary>How many icons a kind has. The other looks of damage share the pool of `Damage`.</summary>
    static int CountOf(TYPE type) => type switch
    {
        TYPE.Money => 50,
        TYPE.ZombieSound_L or TYPE.ZombieSound_R => 30,
        TYPE.Damage => 20,
        TYPE.Cash or TYPE.Stone_Red or TYPE.Hammer or TYPE.Jump or TYPE.Attack or TYPE.Push or TYPE.Key or TYPE.DropItem or TYPE.TimingUi or TYPE.Dodge => 10,
        TYPE.Bullet => 8,
        TYPE.FinishIcon or TYPE.FinishHint or TYPE.Mine or TYPE.Door_On or TYPE.Door_Off => 5,
        TYPE.ZombieTreeWeakpoint or TYPE.NpcSkillBtn or TYPE.Arrow_Down or TYPE.Arrow_Right => 3,
        TYPE.Text_Bullet or TYPE.Text_Tuto_ClimbJump => 2,
        TYPE.Text_Runaway or TYPE.Text_Runaway_Bear => 1,
        _ => 0
    };

    public void Init()
    {
        Object.On = true;
        var cameras = Manager.Instance.go_Camera;
        if (!gameCamera && cameras.Length > 0) gameCamera = cameras[0];
        if (!uiCamera && cameras.Length > 1) uiCamera = cameras[1];
        AttachUi_List = [.. go_Spawn_AttachUi.Select(_ => new AttachUi_IconInfo())];
        bInit = true;
    }

    public void Spawn_Init()
    {
        if (!bInit) Init();
        for (int i = 0; i < go_Spawn_AttachUi.Length; i++) Spawn((TYPE)i, go_Spawn_AttachUi[i]);
        for (int i = 0; i < Object.ChildCount; i++) Object.Child(i).On = false;
    }

    void Spawn(TYPE type, SceneObject? template)
    {
        if (!template)
        {
            if (CountOf(type) > 0) Log.Error("go_ui Null : " + type);
            return;
        }
        var icons = AttachUi_List[(int)type].AttachUi_List;
        switch (type)
        {
            case TYPE.SpeechBubble: Create_AttachUi(template, SpeechBubbles, sc_SpeechBubble_List); return;
            case TYPE.Hint: Create_AttachUi(template, Hints, sc_Hint_List); return;
        }
        Create_AttachUi(template, CountOf(type), icons);
        switch (type)
        {
            case TYPE.Bullet: Collect(icons, sc_MoveMoney_BulletList); break;
            case TYPE.Damage: Collect(icons, DamageLabel_List); break;
            case TYPE.DropItem: Collect(icons, sc_DropItem_IconType_List); break;
            case TYPE.Money: ArmFliers(icons, static display => display.Label_MoneyCount, MoneyIcon, OnMoneyAddOne); break;
            case TYPE.Cash: ArmFliers(icons, static display => display.Label_CashCount, CashIcon, OnCashAddOne); break;
            case TYPE.Stone_Red: ArmFliers(icons, static display => display.Label_MoneyCount, StoneIcon, OnStoneRedAddOne); break;
        }
    }

    public T Create_Ui<T>(SceneObject template) where T : Component
    {
        var made = template.CopyAsleep(Object);
        made.ResetLocal();
        return made.GetBelow<T>() ?? throw new InvalidOperationException($"\"{template.Name}\" has no {typeof(T).Name}");
    }

    public void Create_AttachUi<T>(SceneObject template, int count, List<T> list) where T : Component
    {
        list.Clear();
        for (int i = 0; i < count; i++)
        {
            var made = Create_Ui<T>(template);
            if (made.Get<AttachUi>() is { } follower) follower.SetCamera_Init(gameCamera, uiCamera);
            list.Add(made);
        }
    }

    static void Collect<T>(List<AttachUi> icons, List<T> list) where T : class
    {
        list.Clear();
        foreach (AttachUi icon in icons) list.Add(icon.Object.GetBelow<T>()!);
    }

    AttachUi_IconInfo? Pool(TYPE type) => (int)type < AttachUi_List.Count && AttachUi_List[(int)type] is { AttachUi_List.Count: > 0 } pool ? pool : null;

    public void Active(bool state) => Object.On = state;

    public int ShowIcon(TYPE type, FOLLOWTYPE attachType, Vector3 pos, int n) => Pool(type)?.Attach(attachType, n, pos) ?? -1;

    public int ShowIcon_Follow(TYPE type, SceneObject tm, float offsetY, int n) => Pool(type)?.Follow(tm, offsetY, n) ?? -1;

    public SceneObject GetIcon_SceneObject(TYPE type, int n) => AttachUi_List[(int)type].AttachUi_List[n].Object;

    public void IconHide(TYPE type, int n, bool all)
    {
        if (all) Pool(type)?.Hide_All();
        else Pool(type)?.Hide(n);
    }

    /// <summary>Hint bubbles stay: their spots hide them.</summary>
    public void IconHideAll()
    {
        foreach (var pool in AttachUi_List) pool.Hide_All();
        HideIconGunLoad();
        if (sc_Icon_ItemKey) sc_Icon_ItemKey.Object.On = false;
        if (sc_MoveMoney) sc_MoveMoney.Hide();
        if (AttachUi_BulletZero) AttachUi_BulletZero.SetActive(false);
        if (AttachUi_ResurrectionTime) AttachUi_ResurrectionTime.SetActive(false);
        HideSpeech_All();
    }
}
