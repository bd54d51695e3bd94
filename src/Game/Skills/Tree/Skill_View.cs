using Nightward.Engine;
using SKILL = Nightward.Game.Skill_Manager.SKILL;
using TYPE_STAR = Nightward.Game.Skill_Manager.TYPE_STAR;

namespace Nightward.Game;

/// <summary>The window with the skill tree: choose a skill, see what it does, buy its next level.</summary>
public sealed partial class Skill_View : Component
{
    const int HighestLevel = 10, ItemsText = 89, UpgradeText = 3;
    const float HideDelay = 0.5f;

    /// <summary>Holds the groups of the tree, and is dragged and zoomed.</summary>
    public SceneObject tm_SkillList = null!;
    public ZoomPanel sc_TouchCamera = null!;
    public ui_Shake Shake_SkillMoveCamera = null!, Shake_SkillUi = null!;
    public Menu_TweenPos[] sc_TweenPos = null!;
    /// <summary>Hidden while stars fly.</summary>
    public SceneObject[] go_Ui_List = null!;
    public SceneObject go_btn_Close = null!, go_Hint = null!, go_SkillInfo = null!, go_LockedNote = null!, go_Loading = null!, Booth = null!;
    public Sprite img_Icon = null!;
    public Label Label_NorStar = null!, Label_RearStar = null!, Label_Name = null!, Label_Lv = null!,
        Label_Explain = null!, Label_NextExplain = null!, Label_Upgrade = null!;
    public Button btn_Upgrade = null!;
    /// <summary>In the window, and in the question before a level is bought.</summary>
    public Label[] Label_UpgreadPrice = null!;
    public Sprite[] img_Star = null!;
    public Store_Mini sc_Store_Mini = null!;

    /// <summary>The buttons of the tree, group by group.</summary>
    [NotAuthored] public readonly List<Widget_btn_Skill> sc_Widget_btn_Skill_List = [];
    [NotAuthored] public readonly List<Widget_PowerUpLine> sc_Widget_PowerUpLine_List = [];
    [NotAuthored] public readonly List<Skill_Tree> sc_Skill_Tree = [];
    [NotAuthored] public Widget_btn_Skill? SelectSkillBtn;

    static Manager Game => Manager.Instance;
    static Skill_Manager Skills => Skill_Manager.Instance;

    static void Click() => Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);

    /// <summary>Reads the tree; its levels count also while the window is closed.</summary>
    public void Init()
    {
        foreach (var group in InTree(new List<Skill_View_Group>())) group.Read();
        foreach (var button in InTree(sc_Widget_btn_Skill_List))
        {
            button.SetSelectEvent(SkillPress);
            button.Event_Reach = SkillReach;
        }
        foreach (var line in InTree(sc_Widget_PowerUpLine_List)) line.SetEvent_WinHelp(win_AmplifyHelp_Open);
        InTree(sc_Skill_Bonus);
        InTree(sc_Skill_Tree);
        EDITOR_Amplify();
    }

    void EDITOR_Amplify() => Skills.AmplifyList = [.. sc_Widget_PowerUpLine_List.Where(line => line.Joins)
        .Select(line => new Point2(line.sc_Widget_btn_Skill_Target[0].SkillType_Int, line.sc_Widget_btn_Skill_Target[1].SkillType_Int))];

    List<T> InTree<T>(List<T> list) where T : class
    {
        list.Clear();
        tm_SkillList.AllBelow(list);
        return list;
    }

    public override void Shown()
    {
        go_btn_Close.On = true;
        go_win_Upgrade.On = go_win_Warning_BagCount.On = go_win_Help_Amplify.On = go_Loading.On = false;
        ui_Hide_MoveStar();
        ShowTuto(-1);
        ResetMode(false);
        ui_Show();
        Levels_Update();
        sc_TouchCamera.Reset();
    }

    public void Close()
    {
        if (!go_btn_Close.On) return;
        Menu.Uncover(this);
        go_btn_Close.On = false;
        sc_Store_Mini.Active(false);
        foreach (var panel in sc_TweenPos) panel.OnTween(Menu_TweenPos.TWEENDIR.Start, 0);
        Run(IE_Hide());
    }

    static IEnumerator<Wait> IE_Hide()
    {
        yield return Wait.Real(HideDelay);
        Game.btn_Skill_Close();
    }

    /// <summary>The chosen skill asks for its next level, so that keys need not walk to the button.</summary>
    void SkillPress(Widget_btn_Skill button)
    {
        if (button == SelectSkillBtn && btn_Upgrade.CanClick) btn_win_UpgradeOpen();
        else SkillSelect(button);
    }

    /// <summary>Keys show what they come to, so that the tree can be read without a press at each skill.</summary>
    void SkillReach(Widget_btn_Skill button)
    {
        if (!bResetMode && button != SelectSkillBtn) Show(button);
    }

    public void SkillSelect(Widget_btn_Skill button)
    {
        Click();
        CammeraMove(button);
        if (bResetMode) Select_ResetBtnSkill(button);
        else Show(button);
    }

    void Show(Widget_btn_Skill button)
    {
        if (button.SkillType_Int < 0) Select_Init(go_Hint);
        else
        {
            Select_Init(go_SkillInfo);
            SelectSkillBtn = button;
            button.SizeUp(true);
            ShowSkillInfo(button);
            ui_btn_Upgrade_Update(button);
        }
    }

    /// <summary>No skill is chosen, and this one of its panels stands below the tree.</summary>
    void Select_Init(SceneObject panel)
    {
        SelectSkillBtn = null;
        // the shop was for what was chosen before
        sc_Store_Mini.Active(false);
        foreach (var button in sc_Widget_btn_Skill_List) button.SizeUp(false);
        go_Hint.On = go_SkillInfo.On = go_win_SkillBonus.On = go_win_ResetInfo.On = false;
        panel.On = true;
        go_RedstoneCount.On = panel == go_win_SkillBonus || panel == go_win_ResetInfo;
        // the counter stands where the tree's keeper does
        Booth.On = !go_RedstoneCount.On;
        ui_RedStoneCount_Update();
    }

    /// <summary>Glides until this button or group is in view.</summary>
    public void CammeraMove(Component piece) => sc_TouchCamera.Bring(piece.Get<Widget>()!);

    void ShowSkillInfo(Widget_btn_Skill button)
    {
        SKILL type = button.SkillType;
        int skill = button.SkillType_Int, level = Skill_Manager.GetTotalLv(skill);
        (img_Icon.Image, img_Icon.Tint) = (button.img_Icon.Image, button.img_Icon.Tint.WithAlpha(1));
        Label_Name.Text = Skill_Manager.GetSkillText_Name(type, skill);
        Label_Lv.Text = level > 0 ? $"{level} ( {SystemText(ItemsText)}{Languages.Colon}{Skill_Manager.GetSkill_Lv_Item(skill)} )" : "";
        Label_Explain.Text = level > 0 ? Skill_Manager.GetSkillText_Value(type, skill, level) : "";
        // gear may lift a skill further than stars do
        Label_NextExplain.Text = Skill_Manager.GetSkillText_Value(type, skill, level + 1);
        Label_NextExplain.Object.On = Label_NextExplain.Text.Length > 0;
        go_LockedNote.On = !button.IsOpen;
    }

    void ui_btn_Upgrade_Update(Widget_btn_Skill button)
    {
        bool full = IsFull(button.SkillType_Int);
        btn_Upgrade.CanClick = !full && button.IsOpen;
        Label_Upgrade.Text = full ? "MAX" : SystemText(UpgradeText);
        var kind = StarOf(button);
        int price = PriceOf(button);
        foreach (var label in Label_UpgreadPrice)
        {
            label.Object.On = !full;
            ShowPrice(label, Num.Text(price), full || price <= FreeStars(kind));
        }
        ui_MeshUi_Star_Update(kind, !full);
    }

    void ui_MeshUi_Star_Update(TYPE_STAR kind, bool shown)
    {
        foreach (var star in img_Star)
        {
            star.Object.On = shown;
            star.Image = kind == TYPE_STAR.Rare ? "Star_Rare" : "Star_Nor";
        }
    }

    /// <summary>Everything that follows from the levels: what is open, what can be bought, the stars that are left, the bonuses.</summary>
    void Levels_Update()
    {
        Skills.EquipSkill_Update();
        ui_btn_Active();
        SkillColor_Update();
        ui_Amplify_Update();
        ui_Skill_Tree_Update();
        ui_StarCount_Update();
        ui_Alarm_All_Update();
        ui_Alarm_Bandange_Update();
        ui_Skill_Bouns_Update();
    }

    void SkillColor_Update()
    {
        foreach (var button in sc_Widget_btn_Skill_List)
        {
            button.ui_LvText_Update();
            button.ui_LevelState_Update();
            button.ColorWhite(button.IsOpen);
            button.SetPowerUp(button.SkillType_Int >= 0 && Skills.Skill_PowerUp[button.SkillType_Int]);
        }
    }

    void ui_Amplify_Update() => sc_Widget_PowerUpLine_List.ForEach(line => line.ui_AddLv_Update());

    void ui_Skill_Tree_Update() => sc_Skill_Tree.ForEach(picture => picture.Tree_Update());

    void ui_btn_Active()
    {
        foreach (var button in sc_Widget_btn_Skill_List) button.SetState(Widget_btn_Skill.TYPE.Lock);
        foreach (var button in sc_Widget_btn_Skill_List)
            if (Skill_Manager.GetFirseOpen(button.SkillType) || button.Bought > 0) button.SetState(Widget_btn_Skill.TYPE.None);
    }

    void ui_StarCount_Update()
    {
        Label_NorStar.Text = $"{Num.Grouped(FreeStars(TYPE_STAR.Nor))} / {Num.Grouped(Game.GetStageStarNormal_Total(0, true))}";
        Label_RearStar.Text = $"{Num.Grouped(FreeStars(TYPE_STAR.Rare))} / {Num.Grouped(Game.GetStageStarRare_Total(0, true))}";
    }

    void ui_Show() => Ui_Active(true);

    void ui_Hide() => Ui_Active(false);

    void Ui_Active(bool state)
    {
        sc_TouchCamera.Locked = !state;
        foreach (var part in go_Ui_List) part.On = state;
    }

    [Agreed] public void OnLoading_Active(float time, bool state) => Run(IE_Loading(time, state));

    IEnumerator<Wait> IE_Loading(float delay, bool state)
    {
        yield return Wait.Real(delay);
        go_Loading.On = state;
    }
}
