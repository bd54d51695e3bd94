using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The way from the map into a stage: what may stand against it, and the start itself.</summary>
public sealed partial class Menu
{
    const int StartKeys = 3, ShowcaseStages = 12;
    const int AllNormalStars = 11, AllStars = 15;
    const float StartSeconds = 0.4f;

    /// <summary>A start is under way: the scene changes in a moment.</summary>
    bool leaves;

    static bool IsCleared(int starCode) => starCode is AllNormalStars or AllStars;

    static string SceneName(int scene) => $"NW2_Stage_{scene}";

    /// <summary>Takes a place of the stage list.</summary>
    public static bool HasScene(int stageNum) => Stages.Names.Contains(SceneName(GetPlayStageSceneNum(stageNum, 0)));

    /// <summary>The first thing that stands against the start ends the attempt.</summary>
    public void btn_GamePlayStart()
    {
        if (leaves || !GetGamePlayCutscene_Check() || CurrentNum < 0) return;
        int normal = GetPlayStageSceneNum(CurrentNum, CurrentGroupNum), hell = GetPlayStageSceneNum(HellProgress, 1);
        if (CurrentGroupNum is 0 or 2 && !GetHellModeComplete_Check(normal, hell))
        {
            sc_HellModeComplete_Check.Open(normal, hell);
            return;
        }
        // whatever the account or the build may do, keys are not taken for a stage that isn't there
        if (!HasScene(CurrentNum))
        {
            btn_win_StageEnd_Open();
            return;
        }
        switch ((csKey.GAMEMODE)csKey.GetInt(csKey.PP_GAMEMODE))
        {
            case csKey.GAMEMODE.Showcase when Game.GetCurrentStageNum() > ShowcaseStages:
                btn_win_StageEnd_Open();
                return;
            case csKey.GAMEMODE.None:
                if (Link.GetServerMode() == BackEnd_Manager.ServerMode_MainServer && Data.Info_Active_Data is [_, var cap, ..]
                    && GetPlayStageSceneNum(Game.GetCurrentStageNum(), 0) >= cap)
                {
                    btn_win_StageEnd_Open();
                    return;
                }
                if (LacksKeys)
                {
                    ui_Alarm_StageKey_Update();
                    return;
                }
                break;
        }
        bool cleared = IsCleared(Game.GetStageStar(CurrentGroupNum, CurrentNum));
        if (CurrentNum == 0 && !cleared && sc_ct_CutsceneList) ShowCutscene_StartScene();
        else if (Progress <= 4 && !cleared && !GetStartCheck_Card())
        {
            // no window names the empty hands yet; who has one gun goes out with one
            if (Bag.HandsAreEmpty) Bag.WearSpareGun();
            OnGamePlay();
        }
        else win_Alarm_NoEquipAndCard_Open();
    }

    /// <summary>Some normal stages open only when enough hell stages are done. Takes the numbers of their scenes.</summary>
    public static bool GetHellModeComplete_Check(int _normalNum, int _hellNum) => Menu_HellModeComplete_Check.Missing(_normalNum, _hellNum) == 0;

    public void OnGamePlay()
    {
        if (leaves || CurrentNum < 0) return;
        WinMode(false, true);
        Leave();
        SpendCard();
        go_win_Alarm_NoEquipAnCard.On = sc_StagePlace.Object.On = false;
        SpendKeys();
        CurrentNum = LastMarker(CurrentNum);
        if (Game.StageMission) CurrentGroupNum += 2;
        Game.SetCurrentStageNum(CurrentNum);
        Game.SetGroupNum(CurrentGroupNum);
        Data.Save_BaseInfo();
        if (Progress <= 1) Game.TakeFirstWeapons();
        int scene = GetPlayStageSceneNum(CurrentNum, CurrentGroupNum);
        csKey.SetInt(csKey.PP_SCENENUM, scene);
        if (Game.StageMission && scene < Data.Info_StageMission.Length)
        {
            Game.StageMission_Type = Data.Info_StageMission[scene].Type;
            Game.StageMission_TargetCount = Data.Info_StageMission[scene].TargetCount;
        }
        if (CurrentGroupNum > 3)
        {
            Run(IE_Start(StartSeconds, $"NW2_Stage_{Info.GetGroupText(CurrentGroupNum)}_{scene}"));
            return;
        }
        bool normal = CurrentGroupNum is 0 or 2;
        if (normal && Progress <= 2) Game.bZombie_DropRare = true;
        csKey.SetInt(csKey.PP_STAR_MESH, normal ? 0 : 1);
        Run(IE_Start(StartSeconds, SceneName(scene)));
    }

    /// <summary>What every start of a stage begins with.</summary>
    void Leave()
    {
        leaves = true;
        Click();
        Game.ModeChange(EnumList.MENU.Loading);
        Link.LeaveChannel();
        go_ScreenBlack.On = true;
        Game.Android_Back_Init();
        // a network that has just gone has put up its popup, which holds the key off
        Game.SetAndroid_Back_Active(true);
        csKey.SetInt(csKey.PP_COMPLETE_STATE, 0);
    }

    /// <summary>A developer's build starts with fewer too.</summary>
    static bool LacksKeys => (csKey.GAMEMODE)csKey.GetInt(csKey.PP_GAMEMODE) == csKey.GAMEMODE.None && !Wallet.Has(EnumList.ETC_ITEMTYPE.StageKey, StartKeys);

    void SpendKeys()
    {
        Wallet.Pay(EnumList.ETC_ITEMTYPE.StageKey, Math.Clamp(Wallet.Held(EnumList.ETC_ITEMTYPE.StageKey), 0, StartKeys));
        ui_StageKeyCount_Update();
    }

    /// <summary>The card that was chosen for this stage.</summary>
    static void SpendCard()
    {
        var (card, mission, quest) = Game.ItemDropMul switch
        {
            2 => (EnumList.ETC_ITEMTYPE.Card_0, Quest_Mission.TYPE.Card3, EnumList.QUESTLIST.Card3),
            4 => (EnumList.ETC_ITEMTYPE.Card_1, Quest_Mission.TYPE.Card5, EnumList.QUESTLIST.Card5),
            _ => (default, Quest_Mission.TYPE.None, default)
        };
        if (mission == Quest_Mission.TYPE.None) return;
        Wallet.Pay(card, 1);
        Quest_Mission.SetQuestMission(mission, 0, 1, true);
        Quest_Manager.Instance.AddHunter(quest, 1);
    }

    public IEnumerator<Wait> IE_Start(float _delay, string _sceneName)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        Scenes.Load(_sceneName);
    }

    public void ui_Alarm_StageKey_Update()
    {
        go_Alarm_StageKey.On = true;
        Label_Alarm_StageKeyCount.Text = $"[FF0000]{Num.Text(Game.GetBaseInfo(EnumList.BASEINFOTYPE.StageKey))}[FFFFFF] /60";
    }

    public void btn_Alarm_StageKey_Close() => go_Alarm_StageKey.On = false;

    public void btn_win_StageEnd_Open() => go_win_StageEnd.On = true;
    public void btn_win_StageEnd_Close() => go_win_StageEnd.On = false;
}
