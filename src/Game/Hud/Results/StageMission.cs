using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The harder mission of a stage, in the window before it. The player chooses whether to play the stage as its mission.</summary>
public sealed class StageMission : Component
{
    const int NormalStars = 3, FirstScene = 10, DoneText = 129;

    static readonly Color lockedBack = Info.GetColor(150, 150, 150);

    /// <summary>Signs: chosen, and locked.</summary>
    public SceneObject go_MehsUi_Check = null!, go_MehsUi_Lock = null!;
    /// <summary>Why it is locked: stars are missing, or the player hasn't come far enough.</summary>
    public SceneObject go_Warning = null!, go_Warning_Stage = null!;
    public Sprite[] go_Warning_Star = [];
    public SceneObject go_Alarm = null!, go_img_Fx_Alarm = null!;
    public Label Label_MissionName = null!;
    public Sprite img_WinBg = null!;
    public ui_Shake sc_Shake = null!;
    public SceneObject go_btn = null!, go_Complete = null!;
    /// <summary>Stars won in the mission, in both looks.</summary>
    public SceneObject[] go_Start_Nor = [], go_Start_Rear = [];
    /// <summary>The stars with their sockets. A locked mission says in their place what opens it: stars, or stages.</summary>
    public SceneObject go_Stars = null!;
    public SceneObject[] go_Opens = [];
    public SpeedClear_View? sc_SpeedClear_View;

    /// <summary>It can be played; it is chosen; it is done.</summary>
    [NotAuthored] public bool bActive, bMission, bComplete;
    /// <summary>Stars of the stage itself.</summary>
    [NotAuthored] public bool[] StarState = new bool[4];
    [NotAuthored] public int StageNum, SceneNum, GroupNum;

    static Manager Game => Manager.Instance;

    static bool IsFarEnough => Menu.GetPlayStageSceneNum(Game.GetMaxStageNum(0), Game.GetGroupNum()) >= FirstScene;

    int MissionStars => Game.GetStageStar(GroupNum + 2, StageNum);

    public void Show(int _groupNum, int _stageNum, int _sceneNum)
    {
        Object.On = true;
        (GroupNum, StageNum, SceneNum) = (_groupNum, _stageNum, _sceneNum);
        int stars = Game.GetStageStar(GroupNum, StageNum);
        StarState = Info.GetStar_bool(stars);
        bMission = false;
        go_img_Fx_Alarm.On = go_MehsUi_Lock.On = go_MehsUi_Check.On = go_Alarm.On = go_Complete.On = false;
        btn_Warning_Close();
        ui_Star_Update();
        bool done = Info.GetStarNormal_int_Count(MissionStars) >= NormalStars;
        Complete(done);
        Active(!done && Info.GetStarNormal_int_Count(stars) >= NormalStars && IsFarEnough && SceneNum < Data_Manager.Instance.Info_StageMission.Length);
    }

    public void ui_Star_Update()
    {
        if (GroupNum is < 0 or > 3) return;
        bool[] won = Info.GetStar_bool(MissionStars);
        bool rare = GroupNum is 1 or 3;
        for (int i = 0; i < won.Length; i++)
        {
            go_Start_Nor[i].On = !rare && won[i];
            go_Start_Rear[i].On = rare && won[i];
        }
    }

    public void Complete(bool _state)
    {
        bComplete = _state;
        Label_MissionName.Text = SystemText(DoneText);
        go_btn.On = !_state;
        go_Complete.On = _state;
    }

    public void Active(bool _state)
    {
        bActive = _state;
        img_WinBg.Tint = _state ? Color.White : lockedBack;
        bool locked = !_state && !bComplete;
        go_MehsUi_Lock.On = locked;
        go_Stars.On = !locked;
        Info.SceneObjectArray_Active(!locked ? -1 : IsFarEnough ? 0 : 1, go_Opens);
        if (_state)
        {
            go_Alarm.On = true;
            Label_MissionName.Text = Info.GetStageMissionName(SceneNum);
        }
        else if (!bComplete) Label_MissionName.Text = "????";
    }

    public void btn_Select()
    {
        if (bComplete) return;
        if (!bActive)
        {
            sc_Shake.OnShake();
            if (!IsFarEnough)
            {
                go_Warning_Stage.On = true;
                return;
            }
            go_Warning.On = true;
            for (int i = 0; i < go_Warning_Star.Length; i++)
            {
                go_Warning_Star[i].Image = GroupNum == 1 ? "Star_Rare" : "Star_Nor";
                go_Warning_Star[i].Object.On = StarState[i];
            }
            return;
        }
        go_btn.On = false;
        go_btn.On = true;
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        bMission = !bMission;
        go_MehsUi_Check.On = bMission;
        go_Alarm.On = !bMission;
        Game.SetStageMission(bMission);
        if (sc_SpeedClear_View) sc_SpeedClear_View.Active(!bMission);
    }

    public void btn_Warning_Close() => go_Warning.On = go_Warning_Stage.On = false;

    [Agreed] public void ShowImgFxAlarm() => go_img_Fx_Alarm.On = true;
}
