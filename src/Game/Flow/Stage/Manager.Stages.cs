using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The road of a stage: its start, its end and the way back to the menu.</summary>
public sealed partial class Manager
{
    /// <summary>The companion comes along from this stage on.</summary>
    const int CompanionStage = 5;
    const float SlowedZombies = 0.7f;
    const string MenuScene = "1_Menu";

    static readonly Color healthy = new(0, 1, 0);

    public void GameStart_Loading()
    {
        // a past stage is played at the strength of another scene
        int scene = Data_Manager.Instance.PastPlace is null ? csKey.GetInt(csKey.PP_SCENENUM) : Menu.GetPlayStageSceneNum(GetCurrentStageNum(), 0);
        Display?.OnFade_OutandIn(ShownStageLv, scene);
        ModeChange(EnumList.MENU.GamePlay);
    }

    /// <summary>Half a second after the stage scene has started: everything that a play begins with.</summary>
    public void GamePlay_Init(Vector3 _startPos)
    {
        int group = GetGroupNum(), stage = GetCurrentStageNum();
        Sound.Instance.Bgm(Sound.BGMLIST.Bettle);
        CtlActive = true;
        if (sc_ChrList) sc_ChrList.NoPlayChr_Hide(PlayerNum);
        BaseInfo_Init();
        Skill_Manager.Instance.EquipSkill_Update();
        Ctl_Button_Init();
        Data_Manager.Instance.CurrentStar_Init(group, stage);
        if (sc_Player) sc_Player.SetGunStat_Bullet();
        PlayerWeaponInfo_Init();
        WeaponEquip_Init();
        if (sc_Player) SetWeaponEquip(EnumList.EQUIPWEAPON.Gun_0);
        ui_InGameInfo_Init();
        ZombieList_Init();
        NpcList_Init();
        ObtainMoney = new int[ObtainMoney.Length];
        ObtainCash = 0;
        PickupValue_Init(group, stage);
        if (Display is { } display) display.go_btn_Pause.On = false;
        ui_IngameGoodsType(group);
        ui_IngameGoodsUpdate();
        ui_IngameCashUpdate();
        ui_IngameBtnUpdate();
        ui_PlayerHpColor(healthy);
        ui_Ctl_Init();
        OnNaviObj_Update();
        MiniGameActive_Init();
        bBtnD_Active = true;
        Display?.OnDTimer_Init();
        bClimbJumpMove = false;
        StageMission_Init(group, stage);
    }

    public void Ctl_Button_Init()
    {
        foreach (Ctl_Button button in World.All<Ctl_Button>()) button.Init();
    }

    /// <summary>The display's line of the stage, the gunner's health, the card and the stars won before.</summary>
    public void ui_InGameInfo_Init()
    {
        if (Display is not { } display) return;
        display.SetStage(ShownStageLv, Menu.GetPlayStageSceneNum(GetCurrentStageNum(), GetGroupNum()));
        ui_PlayerHp_Update();
        display.ui_Card_Update();
        display.ui_StageStar_Init(GetCurrentStageStar());
    }

    void ZombieList_Init()
    {
        ZombieList.Clear();
        foreach (UnitZombie zombie in World.All<UnitZombie>()) AddZombie(zombie);
    }

    void NpcList_Init()
    {
        sc_NpcList.Clear();
        sc_NpcEnemyList.Clear();
        if (GetMaxStageNum(0) >= CompanionStage && sc_D) AddNpc(EnumList.NPCTYPE.Human, sc_D);
        foreach (UnitNpc npc in World.All<UnitNpc>()) AddNpc(npc.bEnemy ? EnumList.NPCTYPE.Enemy : EnumList.NPCTYPE.Human, npc);
    }

    /// <summary>What one coin, or one red stone, is worth in this stage.</summary>
    void PickupValue_Init(int group, int stage)
    {
        if (group is 0 or 2)
        {
            OneMoneyValue = Info.GetMoneyValue(stage);
            if (GetBaseInfo(EnumList.BASEINFOTYPE.MoneyX2) == 1) OneMoneyValue *= 2;
            if (ItemDropMul > 0) OneMoneyValue *= ItemDropMul;
        }
        else if (group is 1 or 3)
        {
            CurrentStoneRedCount = StoneRedHeld;
            OneStoneRedValue = Info.GetStoneRedValue(stage);
        }
    }

    /// <summary>The banner or the result has come: nothing can be lost any more.</summary>
    internal bool IsWon => Mode is EnumList.MENU.Logo or EnumList.MENU.StageComplete;

    /// <summary>The stage is won. A second call changes nothing.</summary>
    public void StageComplete(float _delay)
    {
        if (Mode == EnumList.MENU.StageComplete) return;
        bGamePlay = false;
        bool isKept = IsWon;
        AddAds_StageEndNum();
        foreach (UnitZombie zombie in ZombieList) zombie.MoveSpeed *= SlowedZombies;
        csKey.SetInt(csKey.PP_COMPLETE_STATE, 1);
        ModeChange(EnumList.MENU.StageComplete);
        ForgetDeath();
        // the result looks into the bag
        if (!isKept) KeepWin();
        Run(IE_ShowStageComplete(_delay));
    }

    int wonStage;

    /// <summary>Saved with the first word of it: the game may be gone before the next.</summary>
    void KeepWin()
    {
        if (QuestChallenge) return;
        int group = GetGroupNum(), stage = wonStage = GetCurrentStageNum();
        if (group is 1 or 3) StoreStoneRed(ObtainMoney[GoodsStoneRed]);
        else PayMoneySkill();
        if (stage == 0 && GetMaxStageNum(0) == 0) Analytics.LevelComplete("Attendace", 0);
        if (GetMaxStageNum(group) == stage)
        {
            SetStageMaxNum(group, stage + 1);
            Analytics.LevelComplete(AnalyticsName(group), Menu.GetPlayStageSceneNum(stage, group));
        }
        EarlyGift.Earn(Menu.GetPlayStageSceneNum(stage, group));
        Save_StageStar();
        Data_Manager.Instance.Save_BaseInfo();
        Data_Manager.Instance.Save_QuestData();
    }

    IEnumerator<Wait> IE_ShowStageComplete(float delay)
    {
        yield return WaitForSecondsIgnoreTimeScale(delay);
        if (sc_StageComplete) sc_StageComplete.Show();
    }

    /// <summary>Who falls after the stage is won has won it all the same.</summary>
    public void YouDie()
    {
        if (IsWon) return;
        ModeChange(EnumList.MENU.YouDie);
        if (sc_YouDie) sc_YouDie.Show();
        int group = GetGroupNum();
        Analytics.GameOver(AnalyticsName(group), Menu.GetPlayStageSceneNum(GetCurrentStageNum(), group), GetPlayerFloorNum(), (int)GetPlayerPosX());
    }

    static string AnalyticsName(int group)
    {
        string[] names = Data_Manager.Instance.AnalyticsName;
        return group < names.Length ? names[group] : "";
    }

    /// <summary>A banner crosses the screen, and completes the stage when it closes.</summary>
    public void ShowLogo(int _n)
    {
        if (IsWon) return;
        bGamePlay = false;
        HideAll(go_Ui);
        if (sc_Logo) sc_Logo.Show_Logo(_n);
        if (sc_Camera) sc_Camera.OnBlur();
        ModeChange(EnumList.MENU.Logo);
        ForgetDeath();
        KeepWin();
    }

    /// <summary>The last blow can fall on both sides: then he has won, and time goes on.</summary>
    void ForgetDeath()
    {
        if (!sc_YouDie || !sc_YouDie.Object.On) return;
        sc_YouDie.Object.On = false;
        TimeScale_Init();
    }

    public void btn_GoMenu()
    {
        if (sc_PoolManager) sc_PoolManager.HideAll();
        Scenes.Load(MenuScene);
    }

    public void OnGoMenu(float _delay)
    {
        if (sc_PoolManager) sc_PoolManager.HideAll();
        SceneLoad(MenuScene, _delay);
    }

    public void SceneLoad(string _sceneName, float _delay) => Run(IE_SceneLoad(_sceneName, _delay));

    static IEnumerator<Wait> IE_SceneLoad(string name, float delay)
    {
        yield return WaitForSecondsIgnoreTimeScale(delay);
        Scenes.Load(name);
    }

    /// <summary>For developers: money enough, and a stage to try things in.</summary>
    public void btn_TestStage()
    {
        SetBaseInfo(EnumList.BASEINFOTYPE.Money, 25000, false);
        SetBaseInfo(EnumList.BASEINFOTYPE.CashCount, 3500, false);
        Data_Manager.Instance.Save_BaseInfo();
        csKey.SetInt(csKey.STARNUM, 0);
        Scenes.Load("TestStage_");
    }

    /// <summary>What is counted all the time and saved now and then: idle money, and the quests' kills and seconds.</summary>
    internal void SaveCounters()
    {
        // the records aren't there yet while the game loads, and no longer after a reset
        if (Scenes.Current is "0_Logo" or "0_Loading" || World.First<Data_Manager>() is not { } data || !FileSaveLoad.GetFileExists("BaseInfo")) return;
        PayMoneyToCome();
        data.Save_BaseInfo();
        data.Save_QuestData();
    }

    /// <summary>Forgets everything on this machine and begins as on the first day.</summary>
    public void btn_GameReset()
    {
        csKey.DeleteAll();
        FileSaveLoad.DelAllFile();
        Later(0.2f, StartAnew);
    }

    /// <summary>Takes down everything that survives scenes, and begins with the loading screen.</summary>
    public static void StartAnew()
    {
        Living?.ReleaseTime(TimeHolder.Pause | TimeHolder.Bag | TimeHolder.Error);
        foreach (SceneObject root in World.Roots) root.Kept = false;
        Scenes.Load("0_Loading");
    }
}
