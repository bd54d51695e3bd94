using System.Diagnostics.CodeAnalysis;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The game itself: its mode, the stage being played and what all screens share. One object for the whole run.</summary>
[Runs(Step = RunsAttribute.First)]
public sealed partial class Manager : Component
{
    /// <summary>A map block is 8 units wide.</summary>
    const float BlocksPerUnit = 0.125f;

    static Manager? instance_;

    public EnumList.CONTROLLERTYPE ControllerType = EnumList.CONTROLLERTYPE.TOUCH;
    /// <summary>0 looks into the stage, 1 at the interface.</summary>
    public Camera[] go_Camera = [];
    public SceneObject[] go_EffectCamera = [];
    /// <summary>Comes with the scene 0_Loading and stays, as all that is marked [DisallowNull].
    /// Before that scene there is none, and without it the scene is refused.</summary>
    [DisallowNull] public UnitPlayer? sc_Player;
    /// <summary>The companion who can be called.</summary>
    [DisallowNull] public UnitNpc? sc_D;
    [DisallowNull] public PoolManager? sc_PoolManager;
    [DisallowNull] public NW_Camera? sc_Camera;
    /// <summary>0 the game's own, 2 the bag, 3 the skill tree.</summary>
    public SceneObject[] go_UiRoot = [];
    /// <summary>What lies over a stage: 0 the display with its controls, 3 the timing game.</summary>
    public SceneObject[] go_Ui = [];
    public Tuto? sc_Tuto;
    public EnumList.TUTOLIST CurrentTuto = EnumList.TUTOLIST.None;
    public float PlayTime;
    [DisallowNull] public ChrList? sc_ChrList;
    [DisallowNull] public StageComplete? sc_StageComplete;
    [DisallowNull] public ui_InGameInfo? sc_Ui_InGameInfo;
    [DisallowNull] public YouDie? sc_YouDie;
    public info_StageType Info_StageType = new();
    /// <summary>The map of the stage being played; none outside stages.</summary>
    public MapCombineCheck? sc_MapCombineCheck;
    public int PlayerNum;
    public int PlayerBlockNum;
    public int Ctl_Num;
    public bool CtlActive = true;
    public bool bGamePlay;
    public bool bNpcActive;
    public EnumList.MENU Mode = EnumList.MENU.Loading, OldMode = EnumList.MENU.Loading;
    /// <summary>Set by the menu while its scene is there.</summary>
    public Menu? sc_Menu;
    [DisallowNull] public InGamePause? sc_InGamePause;
    public int Text_LanguageNum
    {
        get;
        set
        {
            field = value;
            var language = Languages.Of(value);
            Fonts.Language = language.Code;
            Num.Shown = language.Numbers;
        }
    } = Info.LANGUAGE_KOREA;
    public string[] TxtUnit => Languages.Of(Text_LanguageNum).Units;
    [DisallowNull] public IconList? sc_IconList;
    [DisallowNull] public Logo? sc_Logo;
    [DisallowNull] public Games_Login? sc_Games_Login;
    /// <summary>Where gunner and humans walk on to once a stage has ended.</summary>
    public EnumList.DIR EndMoveDir = EnumList.DIR.Right;
    /// <summary>A jump off a wall that still goes on sideways.</summary>
    public bool bClimbJumpMove;
    public EnumList.DIR ClimbJumpMove_Dir = EnumList.DIR.Right;
    /// <summary>The companion can be called.</summary>
    public bool bBtnD_Active = true;
    /// <summary>The factor of the card that was played for this stage: 0, 2 or 4.</summary>
    public int ItemDropMul;
    public int ZombieLvCheck;
    /// <summary>Zombies since the last strong one, counted from stage to stage.</summary>
    public int ZombieLvCheck_Height;
    public bool bZombie_DropRare;
    public float[] StageWidth = [-10, 100];
    /// <summary>Off while nothing of this may run: after the session at the service has ended.</summary>
    public bool bUpdateActive = true;
    public bool ResurrectionState = true;
    /// <summary>It was the clock that killed him, not a zombie.</summary>
    internal bool DiedOfTime { get; private set; }
    /// <summary>He, or somebody whom he led, has fallen into the sea.</summary>
    internal bool DiedInSea { get; private set; }
    public int ResurrectionCount;
    public Sound.SOUNDMENU sound_FootSound = Sound.SOUNDMENU.run_Pc;
    public bool bAds_StageEnd = true;
    public bool bAllStageLv;

    public static Manager Instance => Services.Get(ref instance_, "0_Manager");

    /// <summary>This and the next three are for code that runs only where the thing is there. Where it may be absent, ask the field: `if (sc_Player)`.</summary>
    public UnitPlayer Gunner => Services.Need(sc_Player, "There is no gunner: he comes with the scene 0_Loading");
    public NW_Camera StageCamera => Services.Need(sc_Camera, "There is no camera of the stages: it comes with the scene 0_Loading");
    public Games_Login GamesLogin => Services.Need(sc_Games_Login, "There is no sign-in of the games service: it comes with the scene 0_Loading");
    public Menu Menu => Services.Need(sc_Menu, "There is no menu: it comes and goes with the scene 1_Menu");

    /// <summary>The in-game display and the icons over the stage, while they are there: the rules run without them.</summary>
    [Living] internal ui_InGameInfo? Display => sc_Ui_InGameInfo ? sc_Ui_InGameInfo : null;
    [Living] internal IconList? Icons => sc_IconList ? sc_IconList : null;

    /// <summary>The game if there is one; asking makes none.</summary>
    [Living] internal static Manager? Living => instance_ ? instance_ : null;

    /// <summary>The one that a scene brings takes the place of one that was made on demand.</summary>
    public override void Created()
    {
        if (instance_ && instance_ != this) instance_.Object.Destroy();
        instance_ = this;
        Object.Kept = true;
    }

    public override void Shown() => Screen.PauseChanged += OnPauseChanged;

    public override void Hidden() => Screen.PauseChanged -= OnPauseChanged;

    /// <summary>Called once by the loading screen.</summary>
    public void Init()
    {
        if (sc_PoolManager) sc_PoolManager.Init_Pool();
        if (sc_IconList)
        {
            sc_IconList.Init();
            sc_IconList.Spawn_Init();
        }
        OnZombieStat_Init();
    }

    public override void Step()
    {
        if (!bUpdateActive) return;
        if (Input.Back && GetAndoid_Back()) OnAndroid_Back();
        run_Away();
        if (Session.Developer) run_DeveloperKeys();
        run_TimeScale();
        if (!bGamePlay || !sc_Player) return;
        PlayerBlockNum = (int)(GetPlayerPosX() * BlocksPerUnit);
        PlayTime += Clock.Delta;
        run_ClimbJump_Move();
    }

    /// <summary>A jump off a wall goes on sideways until the gunner stands.</summary>
    public void run_ClimbJump_Move()
    {
        if (!bClimbJumpMove) return;
        if (Gunner.MainState is EnumList.UNITACTION.jump or EnumList.UNITACTION.fall) btn_Move(ClimbJumpMove_Dir);
        else bClimbJumpMove = false;
    }

    void run_DeveloperKeys()
    {
        if (Input.WentDown(Key.Z)) Clock.Scale = 0.1f;
        if (Input.WentDown(Key.X)) Clock.Scale = 1;
        if (Input.WentDown(Key.C)) Clock.Scale = 0;
        if (Input.WentUp(Key.Digit1))
        {
            BackEnd_Manager.Instance.LeaveChannel();
            btn_GoMenu();
        }
        if (Input.WentUp(Key.Digit2)) btn_TestStage();
        if (Input.WentUp(Key.Digit5))
        {
            Data_Manager.Instance.StoreExchageInfo_Reset();
            Data_Manager.Instance.Save_StoreExchageInfo();
        }
        if (Input.WentUp(Key.Digit6)) ForgetCostumes();
    }

    /// <summary>In memory only.</summary>
    static void ForgetCostumes()
    {
        var data = Data_Manager.Instance;
        for (int i = 0; i < 5; i++)
        {
            data.CostumeLv_0[0, i] = data.CostumeBagLv_0[0, i] = 0;
            if (i > 0) data.CostumeActive_0[0, i] = data.CostumeBagActive_0[0, i] = false;
        }
        Array.Clear(data.ItemUpgradeInfo);
    }

    /// <summary>Who leaves for another window finds the pause when he comes back. Each frame sees to it: he may have left before the play went on,
    /// or have let go of the key that ends the pause as he left. Over the bag time stands still already.</summary>
    void run_Away()
    {
        if (Screen.Paused && bGamePlay && Mode == EnumList.MENU.GamePlay && sc_InGamePause && !sc_InGamePause.Object.On) sc_InGamePause.btn_Open_Game();
    }

    void OnPauseChanged()
    {
        if (!bUpdateActive) return;
        if (bGamePlay) run_Away();
        else if (!Screen.Paused)
        {
            BackEnd_ServerTime_Update();
            BackEnd_Manager.Instance.OnStageKeyRefill_Check();
        }
    }

    public bool isGamePlay() => bGamePlay;

    /// <summary>Behind a bag that opened in the same frame it holds from its closing on.</summary>
    public void SetGamePlayActive(bool _state)
    {
        playedBeforeBag = _state;
        if (Mode != EnumList.MENU.Bag_GamePlay) bGamePlay = _state;
    }

    public void GameStop() => bGamePlay = false;

    public void SetCtlActive(bool _state) => CtlActive = _state;

    public void SetNpcActive(bool _state) => bNpcActive = _state;
    public bool GetNpcActive() => bNpcActive;

    public int GetPlayerNum() => 0;

    [Agreed]
    public bool GetAllStageLv()
    {
        bAllStageLv = false;
        return false;
    }

    /// <summary>Makes one more pool. True when all pools are there.</summary>
    public bool ObjectPoolCreateEnd() => !sc_PoolManager || sc_PoolManager.CreateEnd_FilePath() && sc_PoolManager.CreateEnd_Prefab();

    /// <summary>Real seconds, whatever the time scale. Wait for it in a timed sequence.</summary>
    public static Wait WaitForSecondsIgnoreTimeScale(float _time) => Wait.Real(_time);

    /// <summary>Shows or hides an object after real seconds, also one that is hidden now.</summary>
    public void SceneObjectActive(SceneObject _go, bool _state, float _delay) => Run(IE_SceneObjectActive(_go, _state, _delay));

    public void SetActiveDelayed(SceneObject _go, bool _state, float _delay) => SceneObjectActive(_go, _state, _delay);

    static IEnumerator<Wait> IE_SceneObjectActive(SceneObject go, bool state, float delay)
    {
        yield return WaitForSecondsIgnoreTimeScale(delay);
        if (go) go.On = state;
    }
}
