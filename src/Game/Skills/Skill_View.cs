using Nightward.Engine;
using SKILL = Nightward.Game.Skill_Manager.SKILL;
using TYPE_STAR = Nightward.Game.Skill_Manager.TYPE_STAR;

namespace Nightward.Game;

/// The window with the skill tree: choose a skill, see what it does, buy its next level.
public sealed partial class Skill_View : Component
{
    const int HighestLevel = 10, ItemsText = 89, UpgradeText = 3;
    const float HideDelay = 0.3f;

    static readonly Color affordable = new(0.17f, 0.1f, 0.01f), tooDear = new(0.78f, 0.05f, 0.1f);

    /// Its children are the groups of the tree.
    public SceneObject tm_SkillList = null!;
    public Slide[] sc_TweenPos = null!;
    public SceneObject go_btn_Close = null!, go_SkillInfo = null!;
    public Sprite img_Icon = null!;
    public Label Label_NorStar = null!, Label_RearStar = null!, Label_Name = null!, Label_Lv = null!, Label_Explain = null!, Label_NextExplain = null!, Label_Upgrade = null!;
    public Button btn_Upgrade = null!;
    /// In the window, and in the question before a level is bought.
    public Label[] Label_UpgreadPrice = null!;
    public Sprite[] img_Star = null!;

    /// The buttons of the tree, group by group.
    [NotAuthored] public List<Widget_btn_Skill> sc_Widget_btn_Skill_List = [];
    [NotAuthored] public Widget_btn_Skill? SelectSkillBtn;

    static Manager Game => Manager.Instance;
    static Skill_Manager Skills => Skill_Manager.Instance;

    static void Click() => Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);

    /// Reads the tree; its levels count also while the window is closed.
    public void Init()
    {
        sc_Widget_btn_Skill_List.Clear();
        for (int i = 0; i < tm_SkillList.ChildCount; i++)
        {
            if (tm_SkillList.Child(i).Get<Skill_View_Group>() is not { } group) continue;
            group.Read();
            sc_Widget_btn_Skill_List.AddRange(group.SkillBtn_List);
        }
        foreach (var button in sc_Widget_btn_Skill_List) button.SetSelectEvent(SkillPress);
    }

    public override void Shown()
    {
        go_btn_Close.On = true;
        go_win_Upgrade.On = go_win_Warning_BagCount.On = go_Fx_StarEnd.On = false;
        tm_StarParent.DestroyChildren();
        ShowTuto(-1);
        SkillSelect(null);
        Tree_Update();
    }

    public void Close()
    {
        if (!go_btn_Close.On) return;
        go_btn_Close.On = false;
        foreach (var panel in sc_TweenPos) panel.Go(false);
        Run(IE_Hide());
    }

    static IEnumerator<Wait> IE_Hide()
    {
        yield return Wait.Real(HideDelay);
        Game.btn_Skill_Close();
    }

    /// The chosen skill asks for its next level, so that keys need not walk to the button.
    void SkillPress(Widget_btn_Skill button)
    {
        if (button == SelectSkillBtn && btn_Upgrade.CanClick) btn_win_UpgradeOpen();
        else SkillSelect(button);
    }

    public void SkillSelect(Widget_btn_Skill? button)
    {
        SelectSkillBtn = button;
        foreach (var other in sc_Widget_btn_Skill_List) other.SizeUp(other == button);
        go_SkillInfo.On = false;
        if (!button) return;
        Click();
        go_SkillInfo.On = true;
        ShowSkillInfo(button);
        ui_btn_Upgrade_Update(button);
    }

    void ShowSkillInfo(Widget_btn_Skill button)
    {
        SKILL type = button.SkillType;
        int skill = button.SkillType_Int, level = Skill_Manager.GetTotalLv(skill);
        img_Icon.Image = button.img_Icon.Image;
        Label_Name.Text = Skill_Manager.GetSkillText_Name(type, skill);
        Label_Lv.Text = level > 0 ? $"{level} ( {Text(ItemsText)} : {Skill_Manager.GetSkill_Lv_Item(skill)} )" : "";
        Label_Explain.Text = level > 0 ? Skill_Manager.GetSkillText_Value(type, skill, level) : "";
        Label_NextExplain.Text = IsFull(skill) ? "" : Skill_Manager.GetSkillText_Value(type, skill, level + 1);
    }

    void ui_btn_Upgrade_Update(Widget_btn_Skill button)
    {
        bool full = IsFull(button.SkillType_Int);
        btn_Upgrade.CanClick = !full && button.GetState() != Widget_btn_Skill.TYPE.Lock;
        Label_Upgrade.Text = full ? "MAX" : Text(UpgradeText);
        var kind = StarOf(button);
        int price = PriceOf(button);
        foreach (var label in Label_UpgreadPrice)
        {
            label.Object.On = !full;
            label.Text = Num.Text(price);
            label.Tint = price <= FreeStars(kind) ? affordable : tooDear;
        }
        foreach (var star in img_Star)
        {
            star.Object.On = !full;
            star.Image = kind == TYPE_STAR.Rare ? "Star_Rare" : "Star_Nor";
        }
    }

    /// Everything that follows from the levels: what is open, what can be bought, the stars that are left.
    void Tree_Update()
    {
        ui_btn_Active();
        foreach (var button in sc_Widget_btn_Skill_List) button.ColorWhite(button.GetState() != Widget_btn_Skill.TYPE.Lock);
        ui_StarCount_Update();
        ui_Alarm_All_Update();
    }

    void ui_btn_Active()
    {
        foreach (var button in sc_Widget_btn_Skill_List) button.SetState(Widget_btn_Skill.TYPE.Lock);
        foreach (var button in sc_Widget_btn_Skill_List)
            if (Skill_Manager.GetFirseOpen(button.SkillType) || Skill_Manager.GetSkill_Lv(button.SkillType_Int) > 0) button.SetState(Widget_btn_Skill.TYPE.None);
    }

    void ui_StarCount_Update()
    {
        Label_NorStar.Text = $"{Grouped(FreeStars(TYPE_STAR.Nor))} / {Grouped(Game.GetStageStarNormal_Total(0, true))}";
        Label_RearStar.Text = $"{Grouped(FreeStars(TYPE_STAR.Rare))} / {Grouped(Game.GetStageStarRare_Total(0, true))}";
    }

    static string Grouped(int value) => Num.Text(value, "#,##0");

    static string Text(int number) => Text_Localization.GetLocalizationText(Text_Localization.TYPE.System, number, -1);
}
