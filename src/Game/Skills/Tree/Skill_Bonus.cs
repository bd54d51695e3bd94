using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The bonus slots of the group of the skill tree that it stands in. They open one by one with the group's levels.</summary>
public sealed class Skill_Bonus : Component
{
    public enum SKILLBONUS
    {
        LvUp_Gun, LvUp_Hammer, LvUp_Hat, LvUp_Body, LvUp_Panth, LvUp_Rune_Attack, LvUp_Rune_Hp, LvUp_Rune_DoublePower,
        LvUp_Rune_Heal_Death, LvUp_Rune_Heal_Hit, LvUp_Rune_Def, Gun_Power, Hammer_Power, Hat_Hp, Body_Hp, Panth_Hp,
        Hat_SetStat, Body_SetStat, Panth_SetStat, BandageCount, None = 9999
    }

    /// <summary>The slots of an Item group are all for the gun of the group's number.</summary>
    public enum TYPE { None, Item }

    public const int SkillBonusCount = 20, BonusRow = 250;

    const int Slots = 5, Groups = 30, PriceRow = 248, UnlockRow = 249, TotalText = 33;

    static readonly Color open = Info.GetColor(255, 170, 62), gray = new(0.58f, 0.62f, 0.74f);

    public TYPE Type;
    public SceneObject go_Root = null!, go_Closed = null!, go_btn_Change = null!, go_Alarm = null!;
    /// <summary>While the list is hidden, and while it is shown.</summary>
    public SceneObject[] go_img_Show_Hide = null!;
    public Label[] Label_Name = null!, Label_Lv = null!;
    public Sprite[] img_SkillBonusBg = null!;
    /// <summary>The first tells what the list is until the group has a level, which the second shows from then on.</summary>
    public Label Label_Word = null!, Label_TotalLv = null!, Label_Open = null!;
    public Sprite img_Bar = null!, img_Bg = null!;

    [NotAuthored] public int TotalLv;

    public Skill_View_Group sc_Skill_View_Grop => Object.GetAbove<Skill_View_Group>()!;
    public int DataNum => sc_Skill_View_Grop.Number;

    Skill_View View => Object.GetAbove<Skill_View>()!;
    string ShowKey => csKey.PP_SKILLBONUS_SHOW + DataNum;
    string AlarmKey => csKey.PP_SKILLBONUS_ALARM + DataNum;

    /// <summary>Of a slot in the player's records.</summary>
    public static int Place(int group, int slot) => slot * Groups + group;

    public static int GetSkillBonusChangePrice() => (int)Data_Manager.GetDataValue(PriceRow, 0);

    /// <summary>Draws the kind of a slot. The first slot of a group never raises gun levels.</summary>
    public static int GetNewSkillBonus(int _num, bool _passGunLv)
    {
        var deck = new Kb_Random();
        for (int kind = _num == 0 && _passGunLv ? 1 : 0; kind < SkillBonusCount; kind++)
            deck.AddProbability(kind, Math.Max((int)Data_Manager.GetDataValue(BonusRow + kind, 1), 1));
        return deck.GetRandom();
    }

    public static int GetNewSkillBonusNum() => ZItem.GetItemNum(0);

    /// <summary>Shows the slots, and counts the open ones in.</summary>
    public void OnUpdate()
    {
        TotalLv = GetTotal();
        Label_TotalLv.Text = TotalLv > 0 ? $"{SystemText(TotalText)} {TotalLv}" : "";
        OnSkillBonus_Update();
        ui_btn_Show_Down_State();
        ui_Alarm();
    }

    public int GetTotal() => sc_Skill_View_Grop.TotalLv;

    void OnSkillBonus_Update()
    {
        var data = Data_Manager.Instance;
        int working = 0;
        for (int slot = 0; slot < Slots; slot++)
        {
            var kind = (SKILLBONUS)data.SkillBonus[Place(DataNum, slot)];
            int item = Type == TYPE.Item ? DataNum : data.SkillBonusNum[Place(DataNum, slot)], needed = (int)Data_Manager.GetDataValue(UnlockRow, slot);
            bool counts = TotalLv >= needed;
            if (counts) Skill_Manager.SetSkillBonusLv(kind, item, slot);
            Label_Name[slot].Text = Skill_Manager.GetSkillBonusText(kind, DataNum, slot, item);
            Label_Name[slot].Tint = counts ? open : gray;
            Label_Lv[slot].Text = $"{LevelWord}{Languages.Colon}{needed}";
            Label_Lv[slot].Tint = img_SkillBonusBg[slot].Tint = counts ? Color.White : gray;
            if (counts) working++;
        }
        Label_Open.Text = $"{working}/{Slots}";
        Label_Open.Tint = working > 0 ? open : gray;
    }

    /// <summary>All five anew.</summary>
    public void Draw()
    {
        var data = Data_Manager.Instance;
        for (int slot = 0; slot < Slots; slot++)
            (data.SkillBonus[Place(DataNum, slot)], data.SkillBonusNum[Place(DataNum, slot)]) = (GetNewSkillBonus(slot, true), GetNewSkillBonusNum());
        data.Save_SkillBonus();
        ShowList(true);
    }

    public void btn_Show_Down()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        ShowList(!go_Root.On);
    }

    public void btn_Change()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        View.Select_SkillBouns(DataNum);
        BringList();
    }

    void ShowList(bool state)
    {
        go_Root.On = false;
        csKey.SetInt(ShowKey, state ? 1 : 0);
        if (state) csKey.SetInt(AlarmKey, 0);
        ui_btn_Show_Down_State();
        ui_Alarm();
        if (state) BringList();
        else View.CammeraMove(sc_Skill_View_Grop);
    }

    void BringList()
    {
        View.sc_TouchCamera.Bring(img_Bg);
        View.sc_TouchCamera.Bring(img_Bar);
    }

    void ui_btn_Show_Down_State()
    {
        go_Root.On = go_btn_Change.On = csKey.GetInt(ShowKey) == 1;
        go_Closed.On = !go_Root.On;
        Info.SceneObjectArray_Active(go_Root.On ? 1 : 0, go_img_Show_Hide);
        Label_TotalLv.Object.On = TotalLv > 0;
        Label_Word.Object.On = !Label_TotalLv.Object.On;
    }

    /// <summary>The badge stays until the list was looked at once.</summary>
    void ui_Alarm() => go_Alarm.On = !csKey.HasKey(AlarmKey) || csKey.GetInt(AlarmKey) == 1;
}
