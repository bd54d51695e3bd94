using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The bonuses of all groups, and drawing those of one group anew.</summary>
public sealed partial class Skill_View
{
    public SceneObject go_win_SkillBonus = null!, go_RedstoneCount = null!;
    public Label Label_SkillBonusGroup = null!, Label_SkillBonusChange_Price = null!, Label_RedstoneCount = null!;
    public ui_Shake sc_Shake = null!;

    [NotAuthored] public readonly List<Skill_Bonus> sc_Skill_Bonus = [];
    [NotAuthored] public int SkillBonusGroupNum;

    Skill_Bonus ChosenBonus => sc_Skill_Bonus.First(bonus => bonus.DataNum == SkillBonusGroupNum);

    /// <summary>Counts all open slots anew.</summary>
    public void ui_Skill_Bouns_Update()
    {
        Data_Manager.Instance.SkillBonusLv_Init();
        int best = 0;
        foreach (var bonus in sc_Skill_Bonus)
        {
            bonus.OnUpdate();
            best = Math.Max(best, bonus.GetTotal());
        }
        // the runes were added up before these bonuses and skills were known
        Rune_Manager.Instance.RuneValue_Init();
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.SkillGroupLv, 0, best, false);
    }

    public void Select_SkillBouns(int group)
    {
        if (bResetMode) return;
        SkillBonusGroupNum = group;
        Select_Init(go_win_SkillBonus);
        Label_SkillBonusGroup.Text = ChosenBonus.sc_Skill_View_Grop.Title;
    }

    public void btn_SkillBonusClose()
    {
        Click();
        Select_Init(go_Hint);
    }

    public void btn_SkillBonusChange()
    {
        if (!PayRedStones(Skill_Bonus.GetSkillBonusChangePrice(), "SkillBonus_Change")) return;
        Sound.Instance.Play(Sound.SOUNDMENU.UnLock);
        ChosenBonus.Draw();
        ui_Skill_Bouns_Update();
        ui_RedStoneCount_Update();
    }

    bool PayRedStones(int price, string purpose) => RedStones.Pay(price, purpose, sc_Store_Mini, EventState_StoreMini, sc_Shake);

    public void EventState_StoreMini(int _state) => ui_RedStoneCount_Update();

    void ui_RedStoneCount_Update()
    {
        Label_RedstoneCount.Text = Num.Grouped(RedStones.Held);
        ui_btn_SkillBonusChange_Update();
        ui_ResetPrice_Update();
    }

    void ui_btn_SkillBonusChange_Update()
    {
        int price = Skill_Bonus.GetSkillBonusChangePrice();
        ShowPrice(Label_SkillBonusChange_Price, Num.Grouped(price), price <= RedStones.Held);
    }

    /// <summary>A price that can't be paid greys its button, which still tells what is missing.</summary>
    internal static void ShowPrice(Label label, string price, bool canPay)
    {
        label.Text = price;
        label.Object.GetAbove<Button>()!.Grey = !canPay;
    }
}
