using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A ladder that the companion builds: it grows, can be climbed for a while, and falls apart.</summary>
public sealed class CreateTree : Component
{
    public enum TYPE { Ladder }

    const float BarDistance = 3, BarHeight = 1;
    /// <summary>What is left of its colours behind a fight.</summary>
    static readonly Color calm = new(0.4f, 0.43f, 0.52f);

    public TYPE Type;
    /// <summary>Seconds of growing, then of standing.</summary>
    public float ReadyTime = 1, Duration = 1;
    public ClipPlayer? sc_Ani;
    public string PlayAnimation = "";
    /// <summary>Its climbable parts.</summary>
    public List<SceneObject> go_Active = [];
    public SceneObject? go_fx_Ready, go_fx_Death;
    /// <summary>What is seen of it.</summary>
    public Model? Wood;
    public List<SceneObject> tm_DeathPoint = [];
    public SceneObject? tm_Ui;

    [NotAuthored] public float readyTime, createTime;
    [NotAuthored] public bool bReady, bCreate, bUi_Hp;
    /// <summary>What a second takes off the bar.</summary>
    [NotAuthored] public float HpAmount = 1;
    /// <summary>Kept once it was free.</summary>
    [NotAuthored] public ui_HpBar? sc_HpBar;
    [NotAuthored] public SceneObject? Tm;

    /// <summary>1 while it is built or climbed, and 0 when it only stands behind the others.</summary>
    float bright;

    /// <summary>How deep it leans where it can be climbed, and behind the back of a boss.</summary>
    const float Leans = 0.6f, BehindGiants = 1.35f;

    public override void Shown()
    {
        Init();
        OnReady();
        StandBack(1);
    }

    public override void Step()
    {
        isReady();
        isCreate();
        isUi_Hp();
        Dim();
        StandBack(Clock.Delta);
    }

    /// <summary>It stands in the middle of the fight, and is as bright as the figures only while it matters.</summary>
    void Dim()
    {
        const float Time = 0.2f;
        if (!Wood) return;
        bright = Math.Clamp(bright + (bReady || IsClimbed ? 1 : -1) * Clock.Delta / Time, 0, 1);
        Wood.Tint = Color.Blend(calm, Color.White, bright);
    }

    /// <summary>A boss stands farther back than others do. It is still behind him, and comes forward for who climbs it.</summary>
    void StandBack(float time)
    {
        const float Speed = 5;
        if (!Wood) return;
        float goal = !IsClimbed && Manager.Instance.ZombieList.Exists(zombie => zombie.bBoss && zombie.Object.Active) ? BehindGiants : Leans, way = Speed * time;
        var at = Wood.Object.LocalPosition;
        Wood.Object.LocalPosition = at with { Z = Math.Clamp(goal, at.Z - way, at.Z + way) };
    }

    bool IsClimbed
    {
        get
        {
            const float Wide = 0.3f;
            return Manager.Instance.sc_Player is { } gunner && gunner && gunner.isClimb() && MathF.Abs(gunner.Tm.Position.X - Object.Position.X) < Wide;
        }
    }

    public void Init()
    {
        Tm = Object;
        if (go_fx_Ready) go_fx_Ready.On = false;
        if (go_fx_Death) go_fx_Death.On = false;
        if (Type == TYPE.Ladder) ActiveObjState(false);
    }

    public void OnReady()
    {
        readyTime = 0;
        bright = 1;
        bReady = true;
        bCreate = bUi_Hp = false;
        if (go_fx_Ready) go_fx_Ready.On = true;
        if (sc_Ani) sc_Ani.Play(PlayAnimation);
    }

    /// <summary>Stands at once.</summary>
    public void OnCreate()
    {
        bReady = false;
        bCreate = bUi_Hp = true;
        createTime = Duration;
        HpAmount = 1 / Duration;
        ActiveObjState(true);
    }

    public void ActiveObjState(bool _state)
    {
        foreach (var part in go_Active) part.On = _state;
    }

    public void isReady()
    {
        if (!bReady) return;
        readyTime += Clock.Delta;
        if (readyTime > ReadyTime) OnCreate();
    }

    public void isCreate()
    {
        if (!bCreate) return;
        createTime -= Clock.Delta;
        if (createTime >= 0) return;
        bCreate = bUi_Hp = false;
        Death();
    }

    /// <summary>The bar over the ladder shows the time that is left, to a gunner who is near.</summary>
    public void isUi_Hp()
    {
        if (!bUi_Hp || Info.Distance(Manager.Instance.GetPlayerPosX(), Object.Position.X) > BarDistance) return;
        var seen = Wood ? Wood.Object : Object;
        if (!sc_HpBar || !sc_HpBar.IsOf(seen))
        {
            int bar = HpList.Instance.NpcHpInit(seen, BarHeight);
            if (bar < 0) return;
            sc_HpBar = HpList.Instance.GetNpcHpBar(bar);
        }
        sc_HpBar.HpUpdate(ui_HpBar.TYPE.HP, seen, BarHeight, HpAmount * createTime, -1);
    }

    public void Death()
    {
        if (go_fx_Death)
            foreach (var point in tm_DeathPoint) go_fx_Death.Copy(point.Position).On = true;
        ActiveObjState(false);
        Object.On = false;
    }
}
