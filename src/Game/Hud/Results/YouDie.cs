using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The window after a death. It offers to rise again for stage keys; whoever declines sees what is still to be won and goes to the menu.</summary>
public sealed partial class YouDie : Component
{
    const int LastStep = 1, StarsOfStage = 6, DiedText = 383, OutOfTimeText = 704;

    public SceneObject go_btn_GoMenu = null!;
    /// <summary>Leaves for the menu once it is black.</summary>
    public SceneObject go_BlackScreen = null!;
    public SceneObject go_Win = null!, go_Win_Resurrection = null!;
    /// <summary>Why it is over.</summary>
    public Label Label_Reason = null!;
    /// <summary>In place of the reason where he lives, but somebody whom he led has died.</summary>
    public SceneObject go_LostHuman = null!;
    /// <summary>Where the gunner sits beside the offers.</summary>
    public SceneObject go_Beaten = null!;
    /// <summary>Still to be won: 0 normal stars, 1 rare ones.</summary>
    public Label[] Label_StarCount = [];
    public Store_Preview? sc_Store_Priview;
    /// <summary>The stars, in turn with the costume.</summary>
    public SceneObject go_Root_Start = null!;

    /// <summary>Since the last step of the result.</summary>
    [NotAuthored] public float OpenTime;
    [NotAuthored] public float[] ShowTime = [1.5f, 1.5f];
    [NotAuthored] public bool bStop = true;
    [NotAuthored] public int ShowNum;
    /// <summary>1 when the last death suggested a costume.</summary>
    [NotAuthored] public int ShowHelperNum;

    bool outOfTime, drowned;

    static Manager Game => Manager.Instance;
    static Data_Manager Data => Data_Manager.Instance;

    public void Show()
    {
        go_BlackScreen.On = false;
        if (!go_Beaten.Find("Finn")) Content.Template("windows/Parts/Beaten")!.Copy(go_Beaten);
        (outOfTime, drowned) = (Game.DiedOfTime, Game.DiedInSea);
        Label_Reason.Text = SystemText(outOfTime ? OutOfTimeText : DiedText);
        go_LostHuman.On = Game.Gunner.h_CurrentHp > 0;
        Label_Reason.Object.On = !go_LostHuman.On;
        Object.On = true;
        Game.ShowTuto_Hide();
        if (sc_Store_Mini) sc_Store_Mini.Active(false);
        go_Ads.On = false;
        bool offer = !Game.QuestChallenge && Game.GetGroupNum() is 0 or 1 && Game.ResurrectionState && Game.ResurrectionCount < ResurrectionCount;
        if (offer) Offer();
        else Init();
    }

    /// <summary>The result; also what giving up leads to.</summary>
    public void Init()
    {
        csKey.SetInt(csKey.PP_COMPLETE_STATE, 0);
        Data.Save_BaseInfo();
        Game.Display?.Hide_Fade_OutandIn();
        bStop = false;
        OpenTime = 0;
        ShowNum = 0;
        go_btn_GoMenu.On = go_Win.On = go_Win_Resurrection.On = false;
        // no clothes help against the sea: theirs is the next turn
        bool costume = !drowned && ShowHelperNum == 0 && sc_Store_Priview && sc_Store_Priview.Preview_CostumeStat();
        if (!drowned) ShowHelperNum = costume ? 1 : 0;
        if (sc_Store_Priview) sc_Store_Priview.Object.On = costume;
        if (!costume) Star_Update();
        go_Root_Start.On = !costume;
        Advice_Update();
    }

    public void Star_Update()
    {
        int normal = ClearedStages(0), hell = ClearedStages(1);
        // those of costumes were won in no stage
        ShowCount(0, StarsOfStage * normal + hell - Data.GetStageStarNormal_Total(true));
        ShowCount(1, normal + StarsOfStage * hell - Data.GetStageStarRare_Total(true));
    }

    /// <summary>Without the films between them.</summary>
    static int ClearedStages(int group) => Menu.GetPlayStageSceneNum(Game.GetMaxStageNum(group), group);

    void ShowCount(int n, int count) => Label_StarCount[n].Text = Num.Grouped(Math.Max(count, 0));

    public override void Step()
    {
        if (bStop) return;
        OpenTime += Clock.RealDelta;
        if (OpenTime <= ShowTime[ShowNum]) return;
        OpenTime = 0;
        Show(ShowNum, true);
        if (ShowNum++ == LastStep) bStop = true;
    }

    public void Show(int _n, bool _state)
    {
        if (_n == LastStep)
        {
            go_btn_GoMenu.On = true;
            // the way to the shop was there first
            go_btn_GoMenu.Get<Button>()!.TakeKeys();
            return;
        }
        go_Win.On = true;
        Game.GameStop();
        Game.OnTimeScale(-0.1f);
    }

    public void btn_GoMenu()
    {
        // not as he falls: the stage may be won in the same moment, and the stars of this play with it
        Game.StageStar_Init();
        Game.AddAds_StageEndNum();
        Game.OnTimeScale(1);
        Game.btn_GoMenu();
    }

    public void btn_ShowBlackScreen()
    {
        go_btn_GoMenu.On = false;
        go_BlackScreen.On = true;
    }

    /// <summary>The menu opens the shop as soon as it is there.</summary>
    public void btn_Go_Store()
    {
        csKey.SetInt(csKey.PP_GO_STORE, 1);
        btn_ShowBlackScreen();
    }
}
