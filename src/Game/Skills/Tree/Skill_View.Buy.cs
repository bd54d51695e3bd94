using System.Numerics;
using Nightward.Engine;
using SKILL = Nightward.Game.Skill_Manager.SKILL;
using TYPE_STAR = Nightward.Game.Skill_Manager.TYPE_STAR;

namespace Nightward.Game;

/// <summary>Buying levels. Stars are never taken away: those left are all that were won, less what the levels cost.</summary>
public sealed partial class Skill_View
{
    const int MostMoveStars = 15;
    const float MoveStarSpeed = 2, StarShake = 15, LastShake = 30;

    public MoveStar pf_MoveStarNormal = null!, pf_MoveStarRare = null!;
    public SceneObject tm_StarParent = null!;
    public ui_Shake ui_Shake_Star = null!;
    public SceneObject go_win_Upgrade = null!, go_win_Warning_BagCount = null!, go_Alarm_Bandage = null!;
    public Sprite img_UpgradeIcon = null!;
    public Label Label_Question = null!, Label_UpgradeName = null!, Label_UpgradeLv = null!, Label_MissingStars = null!;
    public Caption Text_MissingStars = null!, Text_NoArmour = null!;
    public Button btn_Buy = null!;
    /// <summary>Where a normal and where a rare star arrives.</summary>
    public SceneObject[] go_Fx_StarEnd = null!;

    Sequence? co_MoveStarEnd;

    public void btn_win_UpgradeOpen()
    {
        if (!SelectSkillBtn || !CheckRoom(SelectSkillBtn)) return;
        Click();
        int level = Skill_Manager.GetTotalLv(SelectSkillBtn.SkillType_Int), missing = PriceOf(SelectSkillBtn) - FreeStars(StarOf(SelectSkillBtn));
        (img_UpgradeIcon.Image, img_UpgradeIcon.Tint, Label_UpgradeName.Text, Label_UpgradeLv.Text) = (img_Icon.Image, img_Icon.Tint, Label_Name.Text, $"{level} -> {level + 1}");
        Label_Question.Text = Label_NextExplain.Text;
        btn_Buy.Grey = missing > 0;
        bool waits = SelectSkillBtn.SkillType_Int == (int)SKILL.Hp && !WearsArmour;
        Label_MissingStars.Text = missing > 0 ? Languages.Fill(Text_MissingStars.Text, Num.Text(missing)) : Text_NoArmour.Text;
        Label_MissingStars.Object.On = missing > 0 || waits;
        if (missing > 0) ui_Shake_Star.OnShake();
        Ask(true);
    }

    /// <summary>Without any, its health can't grow.</summary>
    static bool WearsArmour => new[] { EnumList.EQUIPWEAPON.cap, EnumList.EQUIPWEAPON.Armor, EnumList.EQUIPWEAPON.pants }.Any(part => Manager.Instance.GetItemEquipInfo(0, (int)part) >= 0);

    /// <summary>The question stands in the place of what is known of the skill.</summary>
    void Ask(bool state)
    {
        go_win_Upgrade.On = state;
        go_SkillInfo.On = !state;
    }

    public void btn_win_UpgradeClose()
    {
        Click();
        Ask(false);
    }

    public void btn_WarningClose()
    {
        Click();
        go_win_Warning_BagCount.On = false;
    }

    public void btn_SkillUpgrade()
    {
        Ask(false);
        if (SelectSkillBtn is not { } button || !button || !CheckRoom(button)) return;
        int skill = button.SkillType_Int;
        bool first = button.Bought == 0;
        if (!Get_Alarm_SkillUpgrade(button, FreeStars(StarOf(button))))
        {
            ui_Shake_Star.OnShake();
            return;
        }
        int price = PriceOf(button);
        Skills.AddSkill_Lv(skill, 1);
        Skills.Save();
        if (first && GivesConsumable(button))
        {
            Skills.OnSkillItem_Update();
            Skills.SetEquip_Bandage();
        }
        Levels_Update();
        SkillSelect(button);
        button.Get<Button>()!.TakeKeys();
        sc_TouchCamera.Arrive();
        ShowMoveStars(button, price);
    }

    static bool GivesConsumable(Widget_btn_Skill button) => Consumable.Of(button.SkillType) is not null;

    /// <summary>The first level of a consumable puts one into the bag. Warns when there is no room for it.</summary>
    bool CheckRoom(Widget_btn_Skill button)
    {
        if (button.Bought > 0 || !GivesConsumable(button) || Game.GetEmpty(0, (int)EnumList.BAGMENU.Etc)) return true;
        Click();
        go_win_Warning_BagCount.On = true;
        return false;
    }

    void ShowMoveStars(Widget_btn_Skill button, int price)
    {
        ui_Hide_MoveStar();
        ui_Hide();
        var kind = StarOf(button);
        var from = (kind == TYPE_STAR.Rare ? Label_RearStar : Label_NorStar).Object.Position;
        int count = Math.Clamp(price / 4, 1, MostMoveStars);
        for (int i = 0; i < count; i++)
        {
            var star = (kind == TYPE_STAR.Rare ? pf_MoveStarRare : pf_MoveStarNormal).Object.Copy(tm_StarParent).Get<MoveStar>()!;
            star.SetMove(i, MoveStarSpeed, from, button.Object.Position);
            star.StartDir = star.EndDir = Rng.Float(-1.3f, 1.5f) < 0 ? -Vector3.UnitX : Vector3.UnitX;
            star.Power = Rng.Float(0.7f, 1.3f);
            star.SetMoveStarDeathEvent(EventStar_None);
        }
        co_MoveStarEnd = Run(IE_MoveStarEnd(count * 0.1f + 0.5f, button));
    }

    void OnShake_SkillMoveCamera(float time, float power) => Shake_SkillMoveCamera.OnShake(time, power);

    void EventStar_None() => OnShake_SkillMoveCamera(0.2f, StarShake);

    IEnumerator<Wait> IE_MoveStarEnd(float delay, Widget_btn_Skill button)
    {
        yield return Wait.Real(delay);
        Sound.Instance.Play(Sound.SOUNDMENU.Upgrade);
        ui_Show();
        OnShake_SkillMoveCamera(0.3f, LastShake);
        ShowStarBurst(StarOf(button), button.Object);
    }

    void ShowStarBurst(TYPE_STAR kind, SceneObject at)
    {
        go_Fx_StarEnd[(int)kind].Position = at.Position;
        go_Fx_StarEnd[(int)kind].Replay();
    }

    void ui_Hide_MoveStar()
    {
        Stop(co_MoveStarEnd);
        tm_StarParent.DestroyChildren();
        Info.SceneObjectArray_Active(-1, go_Fx_StarEnd);
    }

    /// <summary>Whether there is something to buy, for the badge on the menu's button. The bag alone is no reason to call.</summary>
    public bool Get_Alarm_SkillView()
    {
        ui_btn_Active();
        int normal = FreeStars(TYPE_STAR.Nor), rare = FreeStars(TYPE_STAR.Rare);
        foreach (var button in sc_Widget_btn_Skill_List)
            if (button.SkillType != SKILL.Bag && Get_Alarm_SkillUpgrade(button, StarOf(button) == TYPE_STAR.Rare ? rare : normal)) return true;
        return false;
    }

    void ui_Alarm_All_Update()
    {
        int normal = FreeStars(TYPE_STAR.Nor), rare = FreeStars(TYPE_STAR.Rare);
        Widget_btn_Skill? next = null;
        foreach (var button in sc_Widget_btn_Skill_List)
        {
            button.go_Next.On = false;
            button.go_Alarm.On = Get_Alarm_SkillUpgrade(button, StarOf(button) == TYPE_STAR.Rare ? rare : normal);
            if (button.go_Alarm.On && (!next || IsBefore(button, next))) next = button;
        }
        if (next) next.go_Next.On = true;
    }

    /// <summary>Which of two levels that he could pay for shines: a new skill before another level of one, the bandage that the hand points at, then the cheaper.</summary>
    static bool IsBefore(Widget_btn_Skill one, Widget_btn_Skill other) =>
        (one.Bought > 0, one.SkillType != SKILL.Bandage, PriceOf(one)).CompareTo((other.Bought > 0, other.SkillType != SKILL.Bandage, PriceOf(other))) < 0;

    /// <summary>Not before the bag's first level has opened it.</summary>
    void ui_Alarm_Bandange_Update() => go_Alarm_Bandage.On = Skill_Manager.GetTotalLv((int)SKILL.Bandage) <= 0 && Skill_Manager.GetSkill_Lv(SKILL.Bag) > 0;

    static bool Get_Alarm_SkillUpgrade(Widget_btn_Skill button, int stars) =>
        button.IsOpen && button.SkillType_Int >= 0 && !IsFull(button.SkillType_Int) && PriceOf(button) <= stars;

    static bool IsFull(int skill) => Skill_Manager.GetSkill_Lv(skill) >= HighestLevel;

    static int PriceOf(Widget_btn_Skill button) => Skill_Manager.GetUpgradePrice(button.SkillType, button.SkillType_Int, button.Bought);

    static TYPE_STAR StarOf(Widget_btn_Skill button) =>
        button.SkillType_Int < 0 || Skills.Skill_StarType_Nor[button.SkillType_Int] ? TYPE_STAR.Nor : TYPE_STAR.Rare;

    static int FreeStars(TYPE_STAR kind) => kind == TYPE_STAR.Rare
        ? Game.GetStageStarRare_Total(0, true) - Skills.GetUseStarRare_Count_Total()
        : Game.GetStageStarNormal_Total(0, true) - Skills.GetUseStarNormal_Count_Total();
}
