using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The window that shows what a cleared stage brought: its stars one by one, its goods, and then the boxes to pick from.</summary>
public sealed partial class StageComplete : Component
{
    const int StepCount = 5, RareStar = 3, HandOver = 4, Missing = 2;
    const float FadeSeconds = 0.6f, ThudVolume = 0.2f;

    static readonly string[] cheers = ["pose_cheer", "pose_salute", "pose_groove"];

    public SceneObject go_StageUi_Root = null!;
    public SceneObject[] go_Star_None = [];
    /// <summary>Looks of the stars: 0 of normal stages, 1 of hell.</summary>
    public SceneObject[] go_Star_Root = [];
    /// <summary>The star's parent is switched off and on to play its arrival.</summary>
    public SceneObject[] go_Star_Nor = [], go_Star_Rare = [];
    /// <summary>Where the fourth star stands in normal stages and in hell; missions have none.</summary>
    public SceneObject[] go_Star_RareRoot = [];
    public SceneObject go_btn_GoMenu = null!;
    /// <summary>Templates: a normal star lands, a rare one, a place stays empty.</summary>
    public SceneObject[] go_fx_GetStar = [];
    public SceneObject go_FadeOut = null!;
    public Label Label_CompleteTime = null!;
    /// <summary>The gunner, who cheers.</summary>
    public FigureAnimator Finn = null!;
    /// <summary>Make room for the boxes when they come: the sums go up, and he steps back.</summary>
    public TweenPosition[] sc_MakeRoom = [];
    public TweenScale[] sc_MakeSmall = [];
    public StageComplete_Reward sc_StageComplete_Reward = null!;

    [NotAuthored] public bool bStop = true;
    [NotAuthored] public float OpenTime;
    [NotAuthored] public int ShowNum;
    /// <summary>Seconds before each step.</summary>
    [NotAuthored] public float[] ShowTime = [0.3f, 0.3f, 0.3f, 0.3f, 1.5f];
    [NotAuthored] public bool[] ShowState = new bool[4];
    /// <summary>What is counted: 0 money, 1 red stones, others nothing.</summary>
    [NotAuthored] public int GroupNum;
    [NotAuthored] public ObjectShake sc_ObjectShake = new();

    SceneObject? effects;

    static Manager Game => Manager.Instance;

    public void Show()
    {
        go_FadeOut.On = false;
        Object.On = true;
        Game.ShowTuto_Hide();
        Label_CompleteTime.Text = Num.Text(Game.PlayTime, "F1");
        if (Game.QuestChallenge)
        {
            bStop = true;
            go_StageUi_Root.On = false;
            btn_GoMenu();
            return;
        }
        // the window has a Finn of its own
        if (Game.sc_ChrList) Game.sc_ChrList.NoPlayChr_Hide(-1);
        int group = Game.GetGroupNum();
        GroupNum = group is 2 or 3 ? group - 2 : group;
        go_StageUi_Root.On = true;
        Game.Save_StageStar();
        Init();
        sc_StageComplete_Reward.Hide();
        foreach (var star in go_Star_None) star.On = false;
        int look = csKey.GetInt(csKey.PP_STAR_MESH);
        Info.SceneObjectArray_Active(look, go_Star_Root);
        Info.SceneObjectArray_Active(group is 0 or 1 ? look : -1, go_Star_RareRoot);
        Info.SceneObjectArray_Active(GroupNum, go_GoodsType);
    }

    public void Init()
    {
        bStop = false;
        ShowNum = 0;
        OpenTime = 0;
        foreach (var star in go_Star_Nor) star.On = false;
        foreach (var star in go_Star_Rare) star.On = false;
        if (effects) effects.DestroyChildren();
        go_btn_GoMenu.On = false;
        foreach (var tween in sc_MakeRoom) (tween.Factor, tween.Enabled) = (0, false);
        foreach (var tween in sc_MakeSmall) (tween.Factor, tween.Enabled) = (0, false);
        fx_MoneyToBolt_Active(false);
        sc_StageComplete_Reward.go_MeshUi_Bag.On = false;
        go_MoneyX2.On = false;
        ShowState = Info.GetStar_bool(Game.GetCurrentStageStar());
        Finn.Play(Cheer());
        Goods_Init();
    }

    /// <summary>Shows how it went: out of breath when he has hardly made it, his muscles for a boss. What most stages end with looks different from one to the next.</summary>
    string Cheer()
    {
        const float Exhausted = 0.35f;
        int stars = ShowState.AsSpan().Count(true), stage = Game.GetCurrentStageNum(), group = Game.GetGroupNum();
        if (stars <= 1 || Game.Gunner.CurrentHp < Exhausted * Game.Gunner.Hp) return "pose_relief";
        if (group is 0 or 1 && Game.IsBossStage(stage)) return "pose_triumph";
        return cheers[stage % cheers.Length];
    }

    public override void Step()
    {
        sc_ObjectShake.run_CameraShake();
        ShowObtainGoods();
        if (bStop) return;
        OpenTime += Clock.RealDelta;
        if (OpenTime <= ShowTime[ShowNum]) return;
        OpenTime = 0;
        Show(ShowNum++, true);
        if (ShowNum == StepCount) bStop = true;
    }

    public void Show(int _n, bool _state)
    {
        if (_n < RareStar)
        {
            Game.OnCameraShake_Ui(0.3f, 30);
            Reveal(_n);
        }
        else if (_n == RareStar)
        {
            if (Game.GetGroupNum() is 0 or 1) Reveal(RareStar);
            Game.OnTimeScale(-0.1f);
        }
        else if (_n == HandOver) OpenReward();
    }

    void Reveal(int n)
    {
        Restart(go_Star_Nor[n].Parent!);
        Restart(go_Star_Rare[n].Parent!);
        if (ShowState[n]) go_Star_Nor[n].On = go_Star_Rare[n].On = true;
        else go_Star_None[n].On = true;
    }

    /// <summary>Its carrier has fallen after the win: its place may have been shown empty already.</summary>
    internal void ShowLateStar(int n)
    {
        if (!Object.On || n >= ShowState.Length || ShowState[n]) return;
        ShowState[n] = true;
        if (ShowNum <= n) return;
        go_Star_None[n].On = false;
        Reveal(n);
    }

    static void Restart(SceneObject o)
    {
        o.On = false;
        o.On = true;
    }

    void OpenReward()
    {
        if (ZItem.GetGunCount() < 1)
        {
            go_btn_GoMenu.On = true;
            return;
        }
        foreach (var tween in sc_MakeRoom) tween.Play();
        foreach (var tween in sc_MakeSmall) tween.Play();
        sc_StageComplete_Reward.Open(EarlyGift.Of(Menu.GetPlayStageSceneNum(Game.GetCurrentStageNum(), Game.GetGroupNum())));
    }

    public void btn_GoMenu()
    {
        if (sc_StageComplete_Reward.IsUnseen) return;
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        go_btn_GoMenu.On = false;
        // he leaves the drawn boxes, for none fits
        if (sc_StageComplete_Reward.Object.Active && !sc_StageComplete_Reward.bTuto) EarlyGift.Settle(EarlyGift.None);
        Game.SetCurrentStageNum(Game.GetCurrentStageNum() + 1);
        Data_Manager.Instance.Save_BaseInfo();
        Game.OnTimeScale(1);
        go_FadeOut.On = true;
        Game.OnGoMenu(FadeSeconds);
    }

    // the stars call these at the moment they land
    public void ShowFx_GetStar_None(SceneObject _go) => ShowFx_GetStar(Missing, _go, 10);
    public void ShowFx_GetStar_Nor(SceneObject _go) => ShowFx_GetStar(0, _go, 10);
    public void ShowFx_GetStar_Rare(SceneObject _go) => ShowFx_GetStar(1, _go, 30);

    void ShowFx_GetStar(int kind, SceneObject star, float power)
    {
        Sound.Instance.Play(Sound.SOUNDMENU.GetStar_0);
        if (kind != Missing) Sound.Instance.Play(Sound.SOUNDMENU.Door_Hit_Stone, ThudVolume);
        if (!effects) effects = new SceneObject("Effects", Object) { Layer = Object.Layer };
        go_fx_GetStar[kind].Copy(star.Position, effects).On = true;
        Game.OnCameraShake_Ui(0.3f, power);
    }
}
