using Nightward.Engine;
using SKILL = Nightward.Game.Skill_Manager.SKILL;
using TYPE_STAR = Nightward.Game.Skill_Manager.TYPE_STAR;

namespace Nightward.Game;

/// <summary>Taking back the levels of whole groups, for red stones or, one group a day, for a video.</summary>
public sealed partial class Skill_View
{
    const int WatchText = 15;

    static readonly Color treeColor = new(0.1f, 0.13f, 0.21f, 0), resetColor = Info.GetColor(40, 54, 60);

    public Sprite img_TreeBg = null!;
    public SceneObject[] go_ResetHideMenu = null!;
    public SceneObject go_win_ResetInfo = null!, go_ResetHint = null!, go_Alarm_BagReset = null!, go_BagKeepsOne = null!;
    /// <summary>Normal and rare.</summary>
    public Label[] Label_Reset_StarCount = null!;
    public Label Label_Reset_CashPrice = null!, Label_AdTime = null!;
    /// <summary>For red stones, and for a video.</summary>
    public Button[] img_ResetBg = null!;

    [NotAuthored] public bool bResetMode, bResetAd;
    [NotAuthored] public readonly List<Skill_View_Group> ResetSkillGroup_List = [];
    [NotAuthored] public readonly List<Widget_btn_Skill> ResetBtnSkill_List = [];
    [NotAuthored] public int ResetStar_Nor, ResetStar_Rare;

    Sequence? co_SkillReset_AdTime;

    bool GivesStars => ResetStar_Nor + ResetStar_Rare > 0;

    public void btn_win_Reset_Open()
    {
        Click();
        ResetMode(true);
        CammeraMove(sc_Skill_Bonus[0].sc_Skill_View_Grop);
        SkillReset_Ad_Update_Loop();
    }

    public void btn_win_Reset_Close()
    {
        Click();
        ResetMode(false);
    }

    void ResetMode(bool state)
    {
        Stop(co_SkillReset_AdTime);
        bResetMode = state;
        ResetSkillGroup_List.Clear();
        ResetChoice_Update();
        Select_Init(state ? go_win_ResetInfo : go_Hint);
        foreach (var part in go_ResetHideMenu) part.On = !state;
        img_TreeBg.Tint = state ? resetColor : treeColor;
    }

    void Select_ResetBtnSkill(Widget_btn_Skill button)
    {
        if (button.Object.GetAbove<Skill_View_Group>() is not { } group) return;
        if (!ResetSkillGroup_List.Remove(group)) ResetSkillGroup_List.Add(group);
        ResetChoice_Update();
    }

    /// <summary>Everything that follows from the chosen groups.</summary>
    void ResetChoice_Update()
    {
        ResetBtnSkill_Update();
        ui_ResetBtnSkill_Group();
        ui_ResetStarCount_Update();
        ui_ResetPrice_Update();
        ui_RuneViewChange_Ad_Update();
    }

    void ResetBtnSkill_Update()
    {
        ResetBtnSkill_List.Clear();
        foreach (var group in ResetSkillGroup_List) ResetBtnSkill_List.AddRange(group.SkillBtn_List);
        bool bagStays = !BagsCanShrink() && ResetBtnSkill_List.RemoveAll(button => button.SkillType == SKILL.Bag) > 0;
        bool keepsOne = ResetBtnSkill_List.Exists(button => LevelAfterReset(button) > 0);
        go_Alarm_BagReset.On = bagStays;
        go_BagKeepsOne.On = keepsOne;
        go_ResetHint.On = !bagStays && !keepsOne;
    }

    void ui_ResetBtnSkill_Group()
    {
        foreach (var button in sc_Widget_btn_Skill_List) button.GroupCircle_Active(ResetBtnSkill_List.Contains(button));
    }

    void ui_ResetPrice_Update()
    {
        ShowPrice(Label_Reset_CashPrice, Num.Grouped(GetResetPrice()), GetResetPrice() <= RedStones.Held);
        img_ResetBg[0].CanClick = GivesStars;
    }

    /// <summary>Items lie in a bag without gaps, so its first free slot is their number.</summary>
    static bool BagsCanShrink()
    {
        int level = Skill_Manager.GetTotalLv((int)SKILL.Bag), smallest = ZItem.GetBag_Inventory_ItemCount(0);
        for (int bag = 0; bag <= (int)EnumList.BAGMENU.Etc; bag++)
            if ((Game.GetEmptyNum(bag, level) is >= 0 and int free ? free : ZItem.GetBag_Inventory_ItemCount(level)) > smallest) return false;
        return true;
    }

    /// <summary>The bag keeps its first level, and the star for it stays spent.</summary>
    static int LevelAfterReset(Widget_btn_Skill button) => button.SkillType == SKILL.Bag ? Math.Min(button.Bought, 1) : 0;

    void ui_ResetStarCount_Update()
    {
        Span<int> stars = [0, 0];
        foreach (var button in ResetBtnSkill_List)
            for (int level = LevelAfterReset(button); level < Math.Min(button.Bought, HighestLevel); level++)
                stars[(int)StarOf(button)] += Skill_Manager.GetUpgradePrice(button.SkillType, button.SkillType_Int, level);
        (ResetStar_Nor, ResetStar_Rare) = (stars[(int)TYPE_STAR.Nor], stars[(int)TYPE_STAR.Rare]);
        for (int kind = 0; kind < stars.Length; kind++)
        {
            Label_Reset_StarCount[kind].Text = Num.Text(stars[kind]);
            Label_Reset_StarCount[kind].Object.Replay();
        }
    }

    /// <summary>A red stone for each rare star and for two normal ones; never nothing for something.</summary>
    public int GetResetPrice() => ResetStar_Rare + (ResetStar_Nor == 1 ? 1 : ResetStar_Nor / 2);

    void ui_RuneViewChange_Ad_Update()
    {
        bool due = DailyAd.IsDue(Info.AD_SKILLRESET);
        bResetAd = due && ResetSkillGroup_List.Count <= 1;
        img_ResetBg[1].CanClick = bResetAd && GivesStars;
        Label_AdTime.Text = due ? SystemText(WatchText) : Game.TimeLeftToday;
    }

    void SkillReset_Ad_Update_Loop() => co_SkillReset_AdTime = Run(IE_SkillReset_Ad_Update(1));

    IEnumerator<Wait> IE_SkillReset_Ad_Update(float delay)
    {
        while (true)
        {
            yield return Wait.Real(delay);
            ui_RuneViewChange_Ad_Update();
        }
    }

    public void btn_Reset_Cash()
    {
        if (GivesStars && PayRedStones(GetResetPrice(), "Skill_Reset")) OnReset();
    }

    public void btn_Reset_Free()
    {
        if (GivesStars && bResetAd) DailyAd.Show(Ad_Complete);
    }

    public void Ad_Complete(int _state)
    {
        if (_state != 1 || !GivesStars) return;
        DailyAd.Use(Info.AD_SKILLRESET);
        OnReset();
    }

    void OnReset()
    {
        Click();
        Sound.Instance.Play(Sound.SOUNDMENU.GetStar_0);
        foreach (var button in ResetBtnSkill_List)
            if (button.Bought > 0) Skills.SetSkill_Lv(button.SkillType_Int, LevelAfterReset(button));
        Skills.Save();
        Skills.OnSkillItem_Update();
        if (ResetStar_Nor > 0) ShowStarBurst(TYPE_STAR.Nor, Label_NorStar.Object);
        if (ResetStar_Rare > 0) ShowStarBurst(TYPE_STAR.Rare, Label_RearStar.Object);
        ResetMode(false);
        Levels_Update();
        Shake_SkillUi.OnShake();
    }
}
