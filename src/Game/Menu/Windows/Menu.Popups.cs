using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What comes up by itself when the menu is entered: the notice, the daily reward, the
/// request for a rating, hints for beginners; and the reminders for later.</summary>
public sealed partial class Menu
{
    const int AttendanceStage = 6, ReviewReturns = 21, SkillHintStage = 2, GunHintStage = 4, FirstHellText = 708;

    /// <summary>Hints that point at a button: 0 the skills, 1 the bag. And what is told once: 2 what there is after the ending, 3 what hell is.</summary>
    public SceneObject[] go_TutoList = null!;
    public Label Label_FirstHell = null!;

    /// <summary>The daily reward is open, or about to be.</summary>
    [NotAuthored] public bool bWinAttendaceOpen;

    /// <summary>To the window that belongs to what he comes from, unless he has opened another one, or started a stage, by then.</summary>
    void GoOn(Action open, float delay = 0.3f) => Run(IE_GoOn(open, delay));

    IEnumerator<Wait> IE_GoOn(Action open, float delay)
    {
        yield return Wait.Seconds(delay);
        // the notice is read first, and without a network there is no map yet
        while (go_Notice.On || Root_Error.On) yield return Wait.Frame;
        if (go_ui_Menu.Active && !leaves) open();
    }

    /// <summary>Once for each start of the program.</summary>
    public void Notice_Check()
    {
        if (csKey.GetInt(csKey.PP_NOTICE) == 0) go_Notice.On = false;
        else if (Data.NoticeInfo_Data.Active) btn_Notice_Open();
    }

    public void btn_Notice_Open()
    {
        go_Notice.On = true;
        csKey.SetInt(csKey.PP_NOTICE, 0);
        Label_Notice.Text = Data.NoticeInfo_Data.Text;
    }

    public void btn_Notice_Close() => go_Notice.On = false;

    public void Attendance_Check()
    {
        if (!sc_Attendance_View || !sc_Attendance_View.Check()) return;
        bWinAttendaceOpen = true;
        Run(IE_Attendance());
    }

    bool CalendarWaits => go_Notice.On || Root_Error.On || sc_Gift_View && sc_Gift_View.Object.Active;

    /// <summary>The notice is read first, and a waiting gift chosen. The calendar stays behind its button when another window, or a stage, came first.</summary>
    IEnumerator<Wait> IE_Attendance()
    {
        yield return Wait.Seconds(0.5f);
        while (CalendarWaits)
        {
            yield return Wait.Frame;
            // the gift has waited for the notice too, and comes first
            if (!CalendarWaits) yield return Wait.Frame;
        }
        if (go_ui_Menu.Active && bStageClickState && Game.GetMode() == EnumList.MENU.Map) btn_Attendance_Open();
        else bWinAttendaceOpen = false;
    }

    /// <summary>After every 22nd cleared stage, until the player has rated the game; never while it has no page to be rated on.</summary>
    public void Tuto_Review_Check()
    {
        if (csKey.GetInt(csKey.PP_COMPLETE_STATE) != 1) return;
        int returns = csKey.GetInt(csKey.PP_REVIEWNUM);
        csKey.SetInt(csKey.PP_REVIEWNUM, returns + 1);
        if (WebPages.Set.Store == "" || returns < ReviewReturns || bWinAttendaceOpen || Progress < AttendanceStage
            || FileSaveLoad.GetTuto(EnumList.TUTOLIST.Review)) return;
        csKey.SetInt(csKey.PP_REVIEWNUM, 0);
        GoOn(Tuto_Review_Open, 0);
    }

    /// <summary>Takes back the reminders that are ordered, and orders the next ones if the player wants any.</summary>
    public void LocalPush_Init()
    {
        Kb_Notification.CancelAll();
        if (csKey.GetInt(csKey.PP_NOTIFICATION) != 1) return;
        var texts = Data.Info_LocalPush_Data;
        for (int i = 0; i < 2 && 2 * i + 1 < texts.Length; i++)
            Kb_Notification.Push((Kb_Notification.PUST_TIME)i, PushText(texts[2 * i]), PushText(texts[2 * i + 1]));
    }

    static string PushText(LocalPush_Data text) => Game.Text_LanguageNum == Info.LANGUAGE_KOREA ? text.Ko_PushText : text.En_PushText;

    /// <summary>Any number outside the list hides all hints.</summary>
    public void ShowTuto(int _n)
    {
        Sound.Instance.Play(Sound.SOUNDMENU.SpeechBubbleOpen);
        Info.SceneObjectArray_Active(_n, go_TutoList);
    }

    public void Tuto_Init() => ShowTuto(-1);

    public void HideTuto() => Info.SceneObjectArray_Active(-1, go_TutoList);

    /// <summary>The two lessons for which the map waits. Nobody is led to what he has no star or no gun for.</summary>
    public void Tuto_Skill_Bag_Check()
    {
        if (Progress == SkillHintStage && Skills && Skills.CanTeach && !FileSaveLoad.GetTuto(EnumList.TUTOLIST.Skill)) Hint(0);
        else if (Progress == GunHintStage && Bag.HasSpareGun && !FileSaveLoad.GetTuto(EnumList.TUTOLIST.Equip_Gun_1)) Hint(1);
        else AfterStory_Check();
    }

    void Hint(int n)
    {
        // the camera is about to stand still, and has not made a step yet
        sc_TouchCamera.FinishCameraMove();
        sc_Menu_CameraPos.run_Pose();
        OnTouchCamera_Active(false);
        ShowTuto(n);
        if (starsUnderWay > 0) Run(IE_HintAfterStars(go_TutoList[n].Find("Lesson")!));
    }

    /// <summary>The map is held already, but he sees first what he has won.</summary>
    IEnumerator<Wait> IE_HintAfterStars(SceneObject lesson)
    {
        lesson.On = false;
        while (starsUnderWay > 0) yield return Wait.Frame;
        lesson.On = true;
        Sound.Instance.Play(Sound.SOUNDMENU.SpeechBubbleOpen);
    }

    /// <summary>Once, over the town in the morning, and after the calendar.</summary>
    void AfterStory_Check()
    {
        if (IsStoryOver && !bWinAttendaceOpen && !FileSaveLoad.GetTuto(EnumList.TUTOLIST.AfterStory)) GoOn(() => ShowTuto(2));
    }

    /// <summary>Who would rather look around in the morning stays there.</summary>
    public void btn_AfterStory_Close()
    {
        FileSaveLoad.SetTuto(EnumList.TUTOLIST.AfterStory, true);
        HideTuto();
    }

    public void btn_AfterStory()
    {
        btn_AfterStory_Close();
        if (StageMode == csKey.STAGEMODE_NORMAL) btn_ModeChange(go_btn_StageModeChange);
    }

    /// <summary>Whoever comes to hell for the first time reads what it is, and that the story will need it.</summary>
    void FirstHell_Check()
    {
        if (StageMode != csKey.STAGEMODE_HELL || HellProgress > 0 || IsStoryOver || FileSaveLoad.GetTuto(EnumList.TUTOLIST.FirstHell)) return;
        Label_FirstHell.Text = Languages.Fill(SystemText(FirstHellText), Num.Text(Menu_HellModeComplete_Check.FirstGate + 1));
        ShowTuto(3);
    }

    public void btn_FirstHell()
    {
        FileSaveLoad.SetTuto(EnumList.TUTOLIST.FirstHell, true);
        HideTuto();
    }

    [Agreed]
    public void Tuto_EquipZero()
    {
        if (Progress <= 1) Game.SetItemEquipInfo(0, [.. Enumerable.Repeat(-1, Info.EquipCount)]);
    }
}
