using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Fills an item's upgrade slots, one paid step at a time. The press that pays is the one that stops the pointer.</summary>
public sealed class Bag_Upgrade : Component, IHearsOfMoney
{
    const int Missed = Bag_UpgradeMiniGame.Missed, Money = 0, Bolts = 1;
    const float HitWait = 2, MissWait = 1.5f, BesideBonus = 180;
    const string Full = "Max";

    static readonly Color tooDear = new(1, 0.42f, 0.47f);

    /// <summary>Moves aside for the bonus panel.</summary>
    public SceneObject tm_Root = null!;
    public Label Label_UpgradeName = null!, Label_Ok = null!;
    /// <summary>Money, then bolts.</summary>
    public Label[] Label_Goods = null!, Label_Price = null!;
    public ui_Shake[] sc_Shake_Price = null!;
    public SceneObject[] go_Short = null!;
    public ui_Shake sc_Shake_Ok = null!, sc_Shake_Win = null!;
    /// <summary>One for each slot.</summary>
    public Sprite[] img_Step = null!;
    /// <summary>Centre, inner zone, outer zone, missed.</summary>
    public SceneObject[] go_Result = null!;
    /// <summary>How much of the step each zone gives, below the bar and on the result.</summary>
    public Label[] Label_GradeValue = null!, Label_ResultValue = null!;
    public SceneObject go_PricePanel = null!, go_ValuePanel = null!, go_BtnList = null!;
    /// <summary>What else the centre is good for, on an item that can reach it.</summary>
    public SceneObject go_Hint = null!;
    /// <summary>Holds the sign before the next stat, or the crown of an item that has none.</summary>
    public SceneObject go_NextStat = null!;
    public SceneObject[] go_Next = null!;
    /// <summary>Now, and with the next step.</summary>
    public Label[] Label_Stat = null!;
    public SceneObject go_fx_Upgrade = null!;
    public ItemPicture sc_Picture = null!;
    /// <summary>Why the pointer doesn't run: too dear, or no slot left.</summary>
    public SceneObject[] go_Idle = null!;
    public Button btn_Ok = null!;
    public Bag_UpgradeMiniGame sc_MiniGame = null!;
    public Bag_UpgradeBonus sc_Bonus = null!;
    public Store_Mini sc_Store_Mini = null!;

    [NotAuthored] public int InvenType, InvenNum, ItemType;
    [NotAuthored] public int MoneyPrice, BoltPrice, Old_MoneyPrice, Old_BoltPrice;
    [NotAuthored] public int CurrentMoney, CurrentBolt, Old_Money, Old_Bolt;
    /// <summary>A result is shown, and for how long yet.</summary>
    [NotAuthored] public bool bNextUpgrad;
    [NotAuthored] public float NextUpgradShowTime;
    /// <summary>The stat counts up to what the hit made of it.</summary>
    [NotAuthored] public bool bUpStat;
    [NotAuthored] public float UpStatChangeTime;
    [NotAuthored] public int UpStatChangeNum, UpStatBase_Min, UpStatBase_Max, UpStatBase_Hp;
    [NotAuthored] public int[] UpStatChangeValue_Min = new int[4], UpStatChangeValue_Max = new int[4], UpStatChangeValue_HP = new int[4];
    /// <summary>Goods and prices count over to their new values.</summary>
    [NotAuthored] public bool bChange;
    [NotAuthored] public float ChangeTime;

    static Manager Game => Manager.Instance;

    int[] Item => Game.GetInventory(InvenType, InvenNum);

    static bool IsFull(int[] item) => item[Info.ITEMINFO_UserLvUp] >= item[Info.ITEMINFO_UpgradeMax];

    /// <summary>With the mini store at once, should money or bolts be short.</summary>
    public void Open(int _invenType, int _invenNum, bool _miniStore)
    {
        Object.On = true;
        sc_Store_Mini.Active(false);
        sc_MiniGame.Hide();
        (InvenType, InvenNum) = (_invenType, _invenNum);
        int[] item = Item;
        ItemType = item[Info.ITEMINFO_ItemType];
        go_fx_Upgrade.On = bChange = bUpStat = bNextUpgrad = false;
        sc_Picture.Show(item);
        ui_All_Update();
        BackEnd_Manager.Instance.SetPauseState(true);
        Playing(true);
        Info.SceneObjectArray_Active(-1, go_Result);
        Info.SceneObjectArray_Active(-1, go_Short);
        foreach (var price in Label_Price) price.Tint = Color.White;
        bool running = !IsFull(item) && Upgrade_Check(_miniStore);
        Info.SceneObjectArray_Active(running ? -1 : IsFull(item) ? 1 : 0, go_Idle);
        btn_Ok.Grey = !running;
        // beside every zone the step raises the item, and so the miss tells its share too
        for (int zone = 0; zone <= Missed; zone++)
        {
            Label_ResultValue[zone].Text = $"{(int)(ZItem.GetUpgrad_GradeValue(item[Info.ITEMINFO_Grade], zone) * 100)}%";
            if (zone < Missed) Label_GradeValue[zone].Text = Label_ResultValue[zone].Text;
        }
        go_Hint.On = ZItem.CentreCounts(item);
        bool bonus = item[Info.ITEMINFO_Grade] != 0;
        sc_Bonus.Active(bonus);
        tm_Root.LocalPosition = new(bonus ? BesideBonus : 0, 0, 0);
        sc_Bonus.Init(InvenType, InvenNum);
    }

    public void Hide() => Object.On = false;

    /// <summary>However it was closed, nothing waits for it any more.</summary>
    public override void Hidden()
    {
        if (!Manager.Living) return;
        BackEnd_Manager.Instance.SetPauseState(false);
        if (bNextUpgrad) Game.SetAndroid_Back_Active(true);
        bNextUpgrad = false;
    }

    void Playing(bool state) => go_PricePanel.On = go_ValuePanel.On = go_BtnList.On = state;

    public void ui_All_Update()
    {
        int[] item = Item;
        bool full = IsFull(item);
        Bag.ui_GradValue_Update(item, img_Step);
        Bag.ui_ItemUpValue_Update(item[Info.ITEMINFO_UpgradeMax], img_Step);
        (Old_MoneyPrice, Old_BoltPrice, Old_Money, Old_Bolt) = (MoneyPrice, BoltPrice, CurrentMoney, CurrentBolt);
        if (!full)
        {
            int[] price =
                ZItem.GetPrice(ItemType, item[Info.ITEMINFO_ItemNum], item[Info.ITEMINFO_Grade], item[Info.ITEMINFO_ItemLv], item[Info.ITEMINFO_UserLvUp]);
            (MoneyPrice, BoltPrice) = (price[0], price[1]);
        }
        (CurrentMoney, CurrentBolt) = (Game.GetBaseInfo(EnumList.BASEINFOTYPE.Money), ZItem.GetBoltCount());
        Numbers_Update(1);
        Label_UpgradeName.Text = SystemText(ItemType switch { 3 or 5 => 17, 4 => 13, _ => 12 });
        Label_Ok.Text = full ? Full : SystemText(3);
        Stat_Update(item, full);
    }

    /// <summary>While a result is shown, the count that follows it takes this in. A step that comes within reach begins.</summary>
    public void MoneyCame()
    {
        if (bNextUpgrad) return;
        CurrentMoney = Wallet.Held(EnumList.ETC_ITEMTYPE.Money);
        if (!bChange) Numbers_Update(1);
        if (go_Idle[0].On && !sc_Store_Mini.Object.On && CurrentMoney >= MoneyPrice && ZItem.GetBoltCount() >= BoltPrice) Open(InvenType, InvenNum, false);
    }

    void Numbers_Update(float place)
    {
        bool full = IsFull(Item);
        Label_Goods[Money].Text = Between(Old_Money, CurrentMoney);
        Label_Goods[Bolts].Text = Between(Old_Bolt, CurrentBolt);
        Label_Price[Money].Text = full ? Full : Between(Old_MoneyPrice, MoneyPrice);
        Label_Price[Bolts].Text = full ? Full : Between(Old_BoltPrice, BoltPrice);

        string Between(int from, int to) => Num.Grouped((int)(from + ((double)to - from) * place));
    }

    void Stat_Update(int[] item, bool full)
    {
        int done = item[Info.ITEMINFO_UserLvUp];
        Vector2 now = ZItem.GetShownStat(item, done), next = ZItem.GetShownStat(item, done + 1);
        (UpStatBase_Min, UpStatBase_Max, UpStatBase_Hp) = ((int)now.X, (int)now.Y, (int)now.X);
        UpStatChangeValue_Min.AsSpan().Fill((int)next.X);
        UpStatChangeValue_Max.AsSpan().Fill((int)next.Y);
        UpStatChangeValue_HP.AsSpan().Fill((int)next.X);
        Label_Stat[0].Text = StatText(0, 0);
        Label_Stat[1].Text = full ? "" : StatText(0, 1);
        Info.SceneObjectArray_Active(full ? 1 : 0, go_Next);
        go_NextStat.On = Label_Stat[1].Object.On = false;
        Game.SceneObjectActive(go_NextStat, true, 0.2f);
        Game.SceneObjectActive(Label_Stat[1].Object, true, 0.4f);
    }

    string StatText(int result, float place)
    {
        if (ItemType >= (int)EnumList.EQUIPWEAPON.cap) return Num.Grouped(Between(UpStatBase_Hp, UpStatChangeValue_HP));
        return $"{Num.Text(Between(UpStatBase_Min, UpStatChangeValue_Min))}~{Num.Text(Between(UpStatBase_Max, UpStatChangeValue_Max))}";

        int Between(int from, int[] to) => (int)Math.Ceiling(from + ((double)to[result] - from) * Math.Min(place, 1));
    }

    /// <summary>Starts the timing bar if the next step can be paid.</summary>
    public bool Upgrade_Check(bool _miniStore)
    {
        bool money = Game.GetBaseInfo(EnumList.BASEINFOTYPE.Money) < MoneyPrice, bolts = ZItem.GetBoltCount() < BoltPrice;
        if (money) Short(Money);
        if (bolts) Short(Bolts);
        if (!money && !bolts)
        {
            sc_MiniGame.Init(InvenType, InvenNum, UpgradeValue);
            return true;
        }
        const int moneyItem = (int)EnumList.ETC_ITEMTYPE.Money, boltItem = (int)EnumList.ETC_ITEMTYPE.Bolt;
        if (_miniStore)
        {
            if (money) sc_Store_Mini.Show(moneyItem, MoneyPrice, bolts ? boltItem : -1, bolts ? BoltPrice : 0, EventState_MiniStore);
            else sc_Store_Mini.Show(boltItem, BoltPrice, -1, 0, EventState_MiniStore);
        }
        sc_MiniGame.Hide();
        return false;
    }

    void Short(int good)
    {
        sc_Shake_Price[good].OnShake();
        go_Short[good].On = true;
        Label_Price[good].Tint = tooDear;
    }

    public void EventState_MiniStore(int _state) => Open(InvenType, InvenNum, false);

    public void btn_Upgrade()
    {
        int[] item = Item;
        if (IsFull(item))
        {
            sc_Shake_Ok.OnShake();
            return;
        }
        // without a running pointer there is nothing to pay for
        if (!sc_MiniGame.bMiniGameTiming
            || !Wallet.Pay(new Lot(EnumList.ETC_ITEMTYPE.Money, MoneyPrice), new Lot(EnumList.ETC_ITEMTYPE.Bolt, BoltPrice)))
        {
            sc_Shake_Ok.OnShake(0.1f, -1);
            Upgrade_Check(true);
            BackEnd_Manager.Instance.SetPauseState(false);
            return;
        }
        item[Info.ITEMINFO_UserLvUp]++;
        Game.SetInventoryItem(InvenType, InvenNum, item);
        sc_MiniGame.OnTouch();
        go_BtnList.On = go_PricePanel.On = false;
        Game.SetAndroid_Back_Active(false);
        if (Game.sc_Bag) Game.sc_Bag.OnShake_BagUi(0.5f, 10);
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.ItemUpgrade, 0, 1, true);
        BackEnd_Manager.Instance.SetPauseState(false);
    }

    /// <summary>The timing bar's answer: 0 to 2 for the zones from the centre outwards, 3 for none.</summary>
    public void UpgradeValue(int _upValue)
    {
        sc_Shake_Win.OnShake(0.2f, 10);
        int[] item = Item;
        item[Info.ITEMINFO_UpValue0 + item[Info.ITEMINFO_UserLvUp] - 1] = _upValue;
        Bag.Save(InvenType, InvenNum, item);
        Bag.ui_GradValue_Update(item, img_Step);
        Info.SceneObjectArray_Active(_upValue, go_Result);
        if (_upValue == 0) Sound.Instance.Play(Sound.SOUNDMENU.ItemLvUp);
        if (_upValue < Missed) OnUpStatChange(_upValue);
        OnShowNextUpgrade(_upValue < Missed ? HitWait : MissWait);
    }

    public void OnUpStatChange(int _upValue) => (bUpStat, UpStatChangeTime, UpStatChangeNum) = (true, 0, _upValue);

    public void OnShowNextUpgrade(float _time) => (bNextUpgrad, NextUpgradShowTime) = (true, _time);

    /// <summary>Gives the slots back empty, and nothing of what they cost.</summary>
    public void btn_Reset()
    {
        int[] item = Item;
        item[Info.ITEMINFO_UserLvUp] = 0;
        item.AsSpan(Info.ITEMINFO_UpValue0, Info.ItemUpgradeMaxLv).Fill(-1);
        Bag.Save(InvenType, InvenNum, item);
        Open(InvenType, InvenNum, true);
    }

    public override void Step()
    {
        if (bChange)
        {
            ChangeTime += 2 * Clock.RealDelta;
            bChange = ChangeTime <= 1;
            Numbers_Update(Math.Min(ChangeTime, 1));
        }
        if (bUpStat)
        {
            UpStatChangeTime += 0.7f * Clock.RealDelta;
            bUpStat = UpStatChangeTime <= 1;
            Label_Stat[1].Text = StatText(UpStatChangeNum, UpStatChangeTime);
        }
        if (bNextUpgrad && (NextUpgradShowTime -= Clock.RealDelta) <= 0) NextStep();
    }

    void NextStep()
    {
        Open(InvenType, InvenNum, true);
        Game.SetAndroid_Back_Active(true);
        go_fx_Upgrade.On = bChange = true;
        ChangeTime = 0;
    }
}
