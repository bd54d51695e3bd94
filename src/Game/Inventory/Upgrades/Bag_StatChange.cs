using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Draws anew, for cash, what chance gave a magic or rare item: its set bonuses, or its skills with their levels.</summary>
public sealed class Bag_StatChange : Component
{
    const int Abilities = 0, Skills = 1, PriceRow = 485, SkillLevelRow = 486;
    const float RollSeconds = 1, PanelY = 120;

    public Sprite img_Frame = null!;
    /// <summary>The panels of set bonuses and of skills; all pairs here are in this order.</summary>
    public SceneObject[] go_Root = null!, go_fx_Change = null!, go_btn_Change = null!;
    public ui_Shake[] sc_Shake_Bar = null!;
    public Label[] Label_Price = null!;
    /// <summary>Health and power.</summary>
    public Label[] Label_Ability = null!;
    public Label[] Label_Skill = null!;
    public Label Label_Cash = null!;
    public ItemPicture sc_Picture = null!;
    public ui_Shake sc_Shake = null!;
    public SceneObject go_btn_Close = null!;
    public Store_Mini sc_Store_Mini = null!;
    /// <summary>In the bag's item panel.</summary>
    public Button? btn_BagStatChange;
    public SceneObject? go_Alarm_StatChange;
    /// <summary>Of the frame with one panel.</summary>
    public float FrameHeight;

    [NotAuthored] public int[] Price = [600, 600];
    [NotAuthored] public int InvenType, InvenNum;
    [NotAuthored] public Delegate_Void_SetInt? Event_Close;

    bool rolling;

    static Manager Game => Manager.Instance;

    static int PriceOf(int kind) => (int)Data_Manager.GetDataValue(PriceRow, kind);

    public void Show(int _invenType, int _invenNum, Delegate_Void_SetInt _event_Close)
    {
        if (Game.GetInventory(_invenType, _invenNum, Info.ITEMINFO_Grade) <= 0) return;
        (InvenType, InvenNum, Event_Close) = (_invenType, _invenNum, _event_Close);
        sc_Store_Mini.Active(false);
        Info.SceneObjectArray_Active(-1, go_fx_Change);
        for (int kind = 0; kind < Price.Length; kind++) Label_Price[kind].Text = Num.Grouped(Price[kind] = PriceOf(kind));
        ui_Update(_invenType, _invenNum);
        Object.On = true;
    }

    public override void Hidden() => Rolling(false);

    /// <summary>Meanwhile nothing can be bought, and the window can't be left.</summary>
    void Rolling(bool state)
    {
        if (state != rolling && Manager.Living) Game.SetAndroid_Back_Active(!state);
        rolling = state;
    }

    void Buttons(bool state) => go_btn_Change[Abilities].On = go_btn_Change[Skills].On = go_btn_Close.On = state;

    public void ui_Update(int _invenType, int _invenNum)
    {
        int[] item = Game.GetInventory(_invenType, _invenNum);
        int number = item[Info.ITEMINFO_ItemNum];
        sc_Picture.Show(item);
        for (int i = 0; i < Label_Skill.Length; i++)
        {
            var skill = (Skill_Manager.SKILL)item[Info.ITEMINFO_Skill0 + i];
            Label_Skill[i].Text = i >= item[Info.ITEMINFO_SkillCount] ? ""
                : $"[FFAE00FF]{SystemText(26)}{Languages.Colon}{Skill_Manager.GetSkillText__Info(skill, Skill_Manager.GetSkillNum(skill, number))}"
                    + $" {LevelWord} +{item[Info.ITEMINFO_Skill0_Lv + i]}";
        }
        bool armour = go_Root[Abilities].On = _invenType == Bag.Armour;
        go_Root[Abilities].LocalPosition = new(0, PanelY, 0);
        go_Root[Skills].LocalPosition = new(0, armour ? -PanelY : 0, 0);
        img_Frame.Height = FrameHeight + (armour ? 2 * PanelY : 0);
        Label_Ability[0].Text = $"{ItemText(61)}{Languages.Colon}{SystemText(17)} {item[Info.ITEMINFO_Ability_Hp]}%";
        Label_Ability[1].Text = $"{ItemText(61)}{Languages.Colon}[{ZItem.GetItemName(0, number)}] {SystemText(12)} {item[Info.ITEMINFO_Ability_Power]}%";
        ui_CashUpdate();
        Rolling(false);
        Buttons(true);
    }

    public void ui_CashUpdate() => Label_Cash.Text = Num.Grouped(Game.GetBaseInfo(BASEINFOTYPE.CashCount));

    public void EventState_MiniStore(int _state) => ui_CashUpdate();

    public void btn_Change(SceneObject _go)
    {
        if (rolling) return;
        _go.Replay();
        int kind = Info.GetSceneObjectNametoNum(_go.Name);
        if (!Wallet.Pay(ETC_ITEMTYPE.Cash, Price[kind]))
        {
            sc_Store_Mini.Show((int)ETC_ITEMTYPE.Cash, Price[kind], -1, -1, EventState_MiniStore);
            return;
        }
        OnChange(kind);
        Rolling(true);
        Buttons(false);
        ui_CashUpdate();
        sc_Shake_Bar[kind].OnShake(RollSeconds, 50);
        Sound.Instance.Play(Sound.SOUNDMENU.Gacha_Start);
        Run(IE_Show(RollSeconds, kind));
    }

    public void OnChange(int _type)
    {
        int[] item = Game.GetInventory(InvenType, InvenNum);
        int grade = item[Info.ITEMINFO_Grade], level = item[Info.ITEMINFO_ItemLv];
        if (_type == Abilities)
        {
            item[Info.ITEMINFO_Ability_Hp] = ZItem.GetArmorAbility_Hp(grade, level);
            item[Info.ITEMINFO_Ability_Power] = ZItem.GetArmorAbility_Power(grade, level);
        }
        else
        {
            for (int field = Info.ITEMINFO_Skill0; field <= Info.ITEMINFO_Skill3; field++)
                item[field] = field - Info.ITEMINFO_Skill0 < ZItem.GetSkillCount(grade) ? Skill_Manager.GetItemRandomSkill(item[Info.ITEMINFO_ItemType]) : -1;
            var levels = new Kb_Random();
            for (int column = 0; column < 2; column++) levels.AddProbability(column + 1, (int)Data_Manager.GetDataValue(SkillLevelRow, column));
            for (int field = Info.ITEMINFO_Skill0_Lv; field <= Info.ITEMINFO_Skill2_Lv; field++) item[field] = levels.GetRandom();
        }
        Bag.Save(InvenType, InvenNum, item);
    }

    IEnumerator<Wait> IE_Show(float _delay, int _num)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        ShowFx(_num);
    }

    public void ShowFx(int _num)
    {
        go_fx_Change[_num].Replay();
        sc_Shake.OnShake(0.3f, 30);
        ui_Update(InvenType, InvenNum);
        Sound.Instance.Play(Sound.SOUNDMENU.UnLock);
    }

    public void btn_Close()
    {
        Bag.Click();
        Object.On = false;
        Event_Close?.Invoke(InvenType);
    }

    /// <summary>The button that leads here; a slot below 0 stands for none.</summary>
    public void ui_btn_Update(int _invenType, int _invenNum)
    {
        if (!btn_BagStatChange || !go_Alarm_StatChange) return;
        bool open = _invenNum >= 0 && Game.GetInventory(_invenType, _invenNum, Info.ITEMINFO_Grade) > 0;
        btn_BagStatChange.Object.On = _invenType != Bag.Etc;
        btn_BagStatChange.CanClick = open;
        int cheapest = _invenType == Bag.Armour ? Math.Min(PriceOf(Abilities), PriceOf(Skills)) : PriceOf(Skills);
        go_Alarm_StatChange.On = open && Wallet.Has(ETC_ITEMTYPE.Cash, cheapest);
    }
}
