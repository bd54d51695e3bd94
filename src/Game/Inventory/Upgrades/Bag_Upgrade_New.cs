using System.Text;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The account's upgrades: five kinds of equipment, each paid in three currencies. They hold for every item of the kind.</summary>
public sealed class Bag_Upgrade_New : Component, IHearsOfMoney
{
    public enum TYPE { Gun, Hammer, Hat, Body, Panth }
    public enum SKILLINFO { NUM, LV }

    const int MoneyRow = 453, Milestones = 3, Kinds = Info.ItemUpgrade_BaseItemTypeCount;

    /// <summary>In the order of the tabs.</summary>
    static readonly ETC_ITEMTYPE[] currencies = [ETC_ITEMTYPE.Money, ETC_ITEMTYPE.Ston_Red, ETC_ITEMTYPE.Ston_Blue];

    /// <summary>One of each for every currency.</summary>
    public Button[] img_Tap = null!;
    public SceneObject[] go_Alarm_Tap = null!, go_Money = null!;
    public Label[] Label_Money = null!;
    /// <summary>In the order of the kinds.</summary>
    public Bag_Upgrade_box[] sc_Box = null!;
    public Label Label_Total = null!, Label_Info = null!;
    public Store_Mini sc_Store_Mini = null!;
    [NotAuthored] public ETC_ITEMTYPE MoneyType = ETC_ITEMTYPE.Money;

    /// <summary>The percentage of a level. Every 21st level raises what the next ones give.</summary>
    public static int GetStatValue(int _lv)
    {
        int value = 0;
        for (int level = 1; level <= _lv; level++) value += 1 + level / 21;
        return value;
    }

    /// <summary>Of the level after this one. Each costs more than the last, and money's prices climb ever faster.</summary>
    public static int GetPrice(ETC_ITEMTYPE _moneyType, int _lv)
    {
        int row = MoneyRow + TabOf(_moneyType), climbs = _moneyType == ETC_ITEMTYPE.Money ? 4 : 1;
        long start = (int)Data_Manager.GetDataValue(row, 0), price = start * (_lv + 2);
        for (int column = 1; column <= climbs; column++)
        {
            long more = (int)Data_Manager.GetDataValue(row, column);
            for (int level = 1; level <= _lv + 1; level++) price += more * (level / (10 * column + 1));
        }
        return (int)Math.Min(price, int.MaxValue);
    }

    internal static int TabOf(ETC_ITEMTYPE currency) => Math.Max(Array.IndexOf(currencies, currency), 0);

    internal static int Level(ETC_ITEMTYPE currency, int kind) => Data_Manager.Instance.GetItemUpgradeInfo(currency, (TYPE)kind);

    internal static bool CanBuyAny(ETC_ITEMTYPE currency)
    {
        for (int kind = 0; kind < Kinds; kind++)
            if (Wallet.Held(currency) >= GetPrice(currency, Level(currency, kind))) return true;
        return false;
    }

    public void Open(ETC_ITEMTYPE _moneyType)
    {
        MoneyType = _moneyType;
        sc_Store_Mini.Active(false);
        foreach (var box in sc_Box) box.Init(_moneyType, OnItemUpgrade);
        Object.On = true;
        Refresh();
    }

    public void Close() => Object.On = false;

    public void btn_MoneyType_Change(SceneObject _go)
    {
        Bag.Click();
        _go.Replay();
        if (Info.GetSceneObjectNametoNum(_go.Name) is not (>= 0 and < Info.ItemUpgrade_MoneyTypeCount and int tab)) return;
        bool again = currencies[tab] == MoneyType;
        MoneyTpye_Change(currencies[tab]);
        if (again) Button.LeadInto(sc_Box[0].Object);
    }

    public void MoneyTpye_Change(ETC_ITEMTYPE _moneyType) => Open(_moneyType);

    public void OnItemUpgrade(int _type)
    {
        int price = GetPrice(MoneyType, Level(MoneyType, _type));
        if (!Wallet.Pay(MoneyType, price))
        {
            sc_Store_Mini.Show((int)MoneyType, price, -1, -1, EventState_MiniStore);
            return;
        }
        Sound.Instance.Play(Sound.SOUNDMENU.UnLock);
        var data = Data_Manager.Instance;
        data.SetItemUpgradeInfo(MoneyType, (TYPE)_type, 1, true);
        data.Save_ItemUpgradeInfo(MoneyType);
        data.Save_SkillBonus();
        Refresh();
        sc_Box[_type].go_fx.Replay();
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.ItemUpgrade, 0, 1, true);
    }

    public void EventState_MiniStore(int _state) => Refresh();

    void Refresh()
    {
        MoneyCame();
        ui_Info_Update();
    }

    public void MoneyCame()
    {
        ui_Update();
        ui_Money_Update();
        ui_Alarm_Tap_Update();
    }

    void ui_Update()
    {
        for (int kind = 0; kind < sc_Box.Length; kind++) sc_Box[kind].Level_Update(Level(MoneyType, kind), Wallet.Held(MoneyType));
    }

    void ui_Money_Update()
    {
        int open = TabOf(MoneyType);
        Info.SceneObjectArray_Active(open, go_Money);
        Label_Money[open].Text = Num.Grouped(Wallet.Held(MoneyType));
        for (int tab = 0; tab < img_Tap.Length; tab++) img_Tap[tab].Tint = tab == open ? Color.White : Bag.Grey;
    }

    /// <summary>Money raises the first skill of every item, red stones the second, blue stones both. The shown total begins at 10.</summary>
    void ui_Info_Update()
    {
        int total = ZItem.GetAccountTotal(TabOf(MoneyType));
        Label_Total.Text = $"{SystemText(33)} {total + Kinds}";
        var list = new StringBuilder();
        for (int step = 1; step <= Milestones; step++)
        {
            list.Append($"{(total > step * ZItem.Milestone ? "[FFAA3E]" : "[FFFFFF]")}{SystemText(33)} {step * ZItem.Milestone}\n");
            if (MoneyType != ETC_ITEMTYPE.Ston_Red) list.Append($"{SystemText(316)} 1{Languages.Colon}{LevelWord} +{step}\n");
            if (MoneyType != ETC_ITEMTYPE.Money) list.Append($"{SystemText(316)} 2{Languages.Colon}{LevelWord} +{step}\n");
            if (step < Milestones) list.Append('\n');
        }
        Label_Info.Text = list.ToString();
        Label_Info.Object.Replay();
    }

    void ui_Alarm_Tap_Update()
    {
        for (int tab = 0; tab < currencies.Length; tab++) go_Alarm_Tap[tab].On = currencies[tab] != MoneyType && CanBuyAny(currencies[tab]);
    }
}
