using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>An obstacle that blows or a key open: a door, a crate, a barricade, a lock.</summary>
public sealed partial class LifeObj : Component
{
    const float BarDistance = 2, JoinReach = 0.3f, RestoreDelay = 0.1f;

    public EnumList.LIFEOBJTYPE Type;
    public IconList.TYPE IconType = IconList.TYPE.Jump;
    /// <summary>What the gunner turns to; without it the object's own place.</summary>
    public SceneObject? tm_Center;
    /// <summary>How many of the dark pieces behind the obstacle are shown.</summary>
    public int WallBlackCount = 2;
    public SceneObject[] go_WallBlack = [];
    /// <summary>What blocks the way while the obstacle is closed.</summary>
    public SceneObject[] go_HideColl = [];
    public float HideColl_DelayTime = 0.1f;
    /// <summary>Where the hammer finds it while it is closed, if it needs no key or the gunner has it.</summary>
    public SceneObject? go_Strike;
    /// <summary>The effect of a shot that meets it: it tells wood and metal from stone.</summary>
    public string Struck = "fx_weapon0_hit";
    /// <summary>Blows that open it.</summary>
    public int Hp = 2;
    /// <summary>Blows left.</summary>
    [NotAuthored] public int CurrentHp;
    [NotAuthored] public ui_HpBar? sc_HpBar;
    [NotAuthored] public float HpAmount;
    public SceneObject tm_Ui_IconPos = null!, tm_Ui_HpPos = null!;
    public float Icon_ShowDist = 2;
    [NotAuthored] public int IconNum = -1;
    [NotAuthored] public int FloorNum, BlockNum;
    [NotAuthored] public Sequence? co_CollBoxActive;
    /// <summary>It stands open.</summary>
    [NotAuthored] public bool bAction;
    /// <summary>Opening joins the rooms on both sides.</summary>
    public bool BlockCombine;
    /// <summary>Blows do nothing: a key opens it.</summary>
    public bool ShowTriggerItem;
    /// <summary>The story event key that unlocks it has this number.</summary>
    public EnumList.TRIGGERITEMKEY ItemType;
    public ShowPlay? sc_ShowPlay;
    public Info_ShowInfo? Show_Damage, Show_Idle, Show_Death;
    [NotAuthored] public Vector3 v3_Pos;
    [NotAuthored] public bool bDeath;
    /// <summary>Once open, it is gone when its part of the stage is shown again.</summary>
    public bool DeathHide;

    public SceneObject Tm => Object;

    public override void Created()
    {
        if (Show_Damage is null) Log.Info("Show_Damage Null");
        if (Show_Idle is null) Log.Info("Show_Idle Null");
        if (Show_Death is null) Log.Info("Show_Death Null");
    }

    public override void Started()
    {
        Play(Show_Idle);
        CollBox_Active(true);
        SetOpen(false);
        ShowWallBlack();
        Hp_Init();
    }

    public override void Shown()
    {
        FloorNum = Info.GetFloorNum(Tm.Position.Y);
        BlockNum = Manager.Instance.GetBlockNum(FloorNum, Tm.Position.X - 0.5f);
        v3_Pos = tm_Center ? tm_Center.Position : Tm.Position;
        CollBox_Active(!bAction);
        if (!bAction) return;
        if (DeathHide)
        {
            Object.On = false;
            return;
        }
        if (sc_ShowPlay) sc_ShowPlay.ShowStop(false);
        Play(Show_Death);
    }

    public override void Hidden() => IconHide();

    public override void Step()
    {
        Strike_Update();
        PlayerCheck();
    }

    /// <summary>The icon over it while the gunner is near.</summary>
    public void PlayerCheck()
    {
        if (CurrentHp <= 0 || IconType == IconList.TYPE.None) return;
        if (NearIcon.IsCameraWithin(Icon_ShowDist, Tm.Position.X)) NearIcon.Show(IconType, tm_Ui_IconPos.Position, ref IconNum);
        else IconHide();
    }

    public void IconHide() => NearIcon.Hide(IconType, ref IconNum);

    public void Hp_Init()
    {
        CurrentHp = Hp;
        HpAmount = 1f / Hp;
    }

    /// <summary>Every blow counts one, however strong it is.</summary>
    public void Damage(int _n)
    {
        if (bAction || ShowTriggerItem) return;
        CurrentHp--;
        ui_HpUpdate();
        Play(Show_Damage);
        if (CurrentHp <= 0) Open();
    }

    public void ui_HpUpdate()
    {
        if (!Manager.Instance.sc_Player || Manager.Instance.sc_Player.GetDist(Tm.Position.X) > BarDistance) return;
        if (sc_HpBar && !sc_HpBar.IsOf(tm_Ui_HpPos)) sc_HpBar = null;
        if (CurrentHp <= 0)
        {
            if (sc_HpBar) sc_HpBar.Hide();
            return;
        }
        if (!sc_HpBar && HpList.Instance.HpInit(tm_Ui_HpPos, 0) is >= 0 and var number) sc_HpBar = HpList.Instance.GetHpBar(number);
        if (sc_HpBar) sc_HpBar.HpUpdate(ui_HpBar.TYPE.HP, tm_Ui_HpPos, 0, HpAmount * CurrentHp, -1);
    }

    public void Open()
    {
        bDeath = true;
        SetOpen(true);
        Play(Show_Death);
        IconHide();
        OnBlockCombine();
        Stop(co_CollBoxActive);
        co_CollBoxActive = Run(IE_CollBoxActive(false, HideColl_DelayTime));
        WallBlack_Hide();
        CurrentHp = 0;
    }

    void SetOpen(bool state)
    {
        bAction = state;
        Strike_Update();
    }

    /// <summary>Whoever struck what is open, or locked without its key, would stand still for a second each time. So he swings as anywhere else.</summary>
    void Strike_Update()
    {
        if (go_Strike) go_Strike.On = !bAction && (!ShowTriggerItem || ItemKeyCheck());
    }

    /// <summary>The rooms are looked up now: doors opened before have changed their numbers.</summary>
    public void OnBlockCombine()
    {
        if (!BlockCombine) return;
        var manager = Manager.Instance;
        int left = manager.GetBlockNum(FloorNum, Tm.Position.X - JoinReach), right = manager.GetBlockNum(FloorNum, Tm.Position.X + JoinReach);
        if (left != right) manager.OnBlockCombine(FloorNum, left, right);
    }

    public bool ItemKeyCheck() => Manager.Instance.GetEventKey((int)ItemType) > 0;

    public bool isOpen() => bAction;

    public float GetPosX() => v3_Pos.X;

    /// <summary>It blocks the way again and takes as many blows as before. What it looks like, and that it parts two rooms, is its show's.</summary>
    public void OnResurrection()
    {
        bDeath = false;
        SetOpen(false);
        CurrentHp = Hp;
        Stop(co_CollBoxActive);
        co_CollBoxActive = Run(IE_Close());
    }

    /// <summary>Whoever stands in it gets out first.</summary>
    IEnumerator<Wait> IE_Close()
    {
        yield return Wait.Seconds(RestoreDelay);
        while (IsOccupied()) yield return Wait.Frame;
        CollBox_Active(true);
    }

    bool IsOccupied()
    {
        var manager = Manager.Instance;
        if (manager.sc_Player && IsIn(manager.sc_Player)) return true;
        for (int i = 0; i < manager.GetNpcCount(EnumList.NPCTYPE.Human); i++)
            if (IsIn(manager.GetNpc(EnumList.NPCTYPE.Human, i))) return true;
        return false;
    }

    bool IsIn(UnitBase unit)
    {
        foreach (var piece in go_HideColl)
            if (unit.FloorNum == FloorNum && piece.Get<Box>() is { } box && unit.UnitPos.X > box.WorldLow.X - unit.Size.X && unit.UnitPos.X < box.WorldHigh.X + unit.Size.X) return true;
        return false;
    }

    /// <summary>Throws the gunner and zombies on its floor away.</summary>
    public void OnBoom(float _scaleX, float _powerX)
    {
        var manager = Manager.Instance;
        float x = Tm.Position.X;
        if (manager.sc_Player is { } player && player && player.FloorNum == FloorNum && player.GetDist(x) < _scaleX)
            player.OnDamageFly(x, _powerX, player.Size.Y, false);
        for (int i = 0; i < manager.GetZombieCount(); i++)
        {
            var zombie = manager.GetZombie(i);
            if (zombie.FloorNum == FloorNum && zombie.GetDist(x) < _scaleX) zombie.OnDamageMove(x, _powerX, false, true);
        }
    }

    public void CollBox_Active(bool _state)
    {
        foreach (var piece in go_HideColl) piece.On = _state;
    }

    public IEnumerator<Wait> IE_CollBoxActive(bool _state, float _delay)
    {
        yield return Wait.Seconds(_delay);
        CollBox_Active(_state);
    }

    public void ShowWallBlack()
    {
        for (int i = 0; i < go_WallBlack.Length; i++) go_WallBlack[i].On = i < WallBlackCount;
    }

    public void WallBlack_Hide()
    {
        foreach (var piece in go_WallBlack) piece.On = false;
    }

    void Play(Info_ShowInfo? show)
    {
        if (show != null && sc_ShowPlay) sc_ShowPlay.OnShowPlay(show);
    }
}
