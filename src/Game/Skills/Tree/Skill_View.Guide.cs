using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What teaches the tree: the first visit, which leads to the first level of the bag, and the help on its lines.</summary>
public sealed partial class Skill_View
{
    public Widget_btn_Skill sc_tuto_Widget_btn_Skill = null!;
    public SceneObject[] go_Tuto = null!;
    public SceneObject go_win_Help_Amplify = null!;
    /// <summary>By page.</summary>
    public SceneObject[] go_bnt_Help_Amplify = null!, go_Help_Amplify_Preview = null!;

    /// <summary>The lesson buys a level, so it waits for the star that pays.</summary>
    public bool CanTeach => Get_Alarm_SkillUpgrade(sc_tuto_Widget_btn_Skill, FreeStars(Skill_Manager.TYPE_STAR.Nor));

    public void tuto_SkillBag()
    {
        Game.SetAndroid_Back_Active(false);
        sc_TouchCamera.Locked = true;
        ShowTuto(0);
    }

    public void btn_tuto_SkillBag()
    {
        sc_tuto_Widget_btn_Skill.btn_SelectSkill();
        ShowTuto(1);
    }

    public void btn_tuto_SkillBag_Upgrade()
    {
        sc_TouchCamera.Locked = false;
        btn_SkillUpgrade();
        ShowTuto(-1);
        FileSaveLoad.SetTuto(EnumList.TUTOLIST.Skill, true);
        Game.SetAndroid_Back_Active(true);
    }

    void ShowTuto(int _num) => Info.SceneObjectArray_Active(_num, go_Tuto);

    public void win_AmplifyHelp_Open()
    {
        ui_AmplifyHelp_Update(0);
        go_win_Help_Amplify.On = true;
    }

    public void btn_AmpliftHelp_Next() => ui_AmplifyHelp_Update(1);

    public void win_AmpliftHelp_Close()
    {
        Click();
        go_win_Help_Amplify.On = false;
    }

    void ui_AmplifyHelp_Update(int page)
    {
        Click();
        Info.SceneObjectArray_Active(page, go_bnt_Help_Amplify);
        Info.SceneObjectArray_Active(page, go_Help_Amplify_Preview);
    }
}
