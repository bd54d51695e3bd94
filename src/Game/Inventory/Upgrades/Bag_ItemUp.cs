using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Raises an item's level: free once its time has come, before that for red stones. It begins its upgrades anew then.</summary>
public sealed class Bag_ItemUp : Component
{
    const float ShownAfter = 1.8f, SecondsPerStone = 108;
    internal const int Highest = 9;

    static readonly Color better = new(0.38f, 0.82f, 0.44f), worse = new(1, 0.35f, 0.42f);

    public Label Label_Time = null!, Label_StonCount = null!, Label_Caption = null!, Label_NextLv = null!, Label_Price = null!, Label_Done = null!;
    public Button btn_LvUp = null!;
    public SceneObject go_Wait = null!, go_NowUp = null!, go_btn_Close = null!, go_fx_Up = null!, go_Done = null!;
    public ItemPicture sc_Picture = null!;
    /// <summary>Fills while the wait runs down.</summary>
    public Sprite img_Amount = null!;
    /// <summary>What the item is worth now, and a level higher.</summary>
    public Label[] Label_Stat = null!;
    public SceneObject go_Stats = null!;
    /// <summary>Says what the new level takes away.</summary>
    public Label Label_Loss = null!;
    public Caption Text_Emptied = null!, Text_Weaker = null!, Text_DrawnAnew = null!;
    public ui_Shake sc_Shake = null!;
    public Store_Mini sc_Store_Mini = null!;

    [NotAuthored] public int InvenType, InvenNum;
    /// <summary>Seconds until the level-up is free.</summary>
    [NotAuthored] public int Second;
    /// <summary>Red stones to have it at once.</summary>
    [NotAuthored] public int Price;
    /// <summary>The highest stored level.</summary>
    [NotAuthored] public int UpMax = Highest;
    [NotAuthored] public Delegate_Void_SetInt? event_Up;
    /// <summary>Closes the window with the next frame.</summary>
    [NotAuthored] public bool bClose;

    Sequence? co_TimeCheck;

    static Manager Game => Manager.Instance;

    int Level => Game.GetInventory(InvenType, InvenNum, Info.ITEMINFO_ItemLv);

    static int Stones => Wallet.Held(EnumList.ETC_ITEMTYPE.Ston_Red);

    public static int GetPrice(int _lv, int _second) => (int)(_second / SecondsPerStone + (_lv * 0.1f + 1)) + 1;

    public void btn_Open(int _invenType, int _invenNum, Delegate_Void_SetInt _eventUp)
    {
        (InvenType, InvenNum, event_Up) = (_invenType, _invenNum, _eventUp);
        Object.On = true;
        go_fx_Up.On = go_Done.On = bClose = false;
        go_btn_Close.On = btn_LvUp.Object.On = true;
        sc_Store_Mini.Active(false);
        int[] item = Game.GetInventory(InvenType, InvenNum);
        sc_Picture.Show(item);
        ui_Lv_Update(item);
        EventState_MiniStore(1);
        TimeCheck_Update();
    }

    void TimeCheck_Update()
    {
        Stop(co_TimeCheck);
        co_TimeCheck = Run(IE_TimeCheck(1));
    }

    public void btn_Close() => Object.On = false;

    public override void Hidden()
    {
        if (go_Done.On && Manager.Living) Game.SetAndroid_Back_Active(true);
    }

    [Agreed] public void Backend_State(int _state) => bClose |= _state == 1;

    public override void Step()
    {
        if (bClose) btn_Close();
    }

    IEnumerator<Wait> IE_TimeCheck(float _delay)
    {
        while (true)
        {
            ui_TimeUpdate();
            yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        }
    }

    void ui_TimeUpdate()
    {
        Second = ZItem.SecondsToFreeLevel(Game.GetInventory(InvenType, InvenNum));
        Label_Time.Text = Info.GetTime_SecondToTimeTxt(Second, true);
        ui_Amount_Update();
        ui_Price_Update();
        ui_btn_Up_Update();
    }

    void ui_Amount_Update()
    {
        int whole = ZItem.GetAddUpTime(Game.GetInventory(InvenType, InvenNum, Info.ITEMINFO_Grade), Level);
        img_Amount.Fill = Math.Clamp(1 - (float)Second / Math.Max(whole, 1), 0, 1);
    }

    void ui_Price_Update()
    {
        Price = Second <= 0 ? 0 : GetPrice(Level, Second);
        Label_Price.Text = Num.Grouped(Price);
    }

    void ui_btn_Up_Update()
    {
        bool open = go_Wait.On = Level < UpMax;
        go_NowUp.On = open && Second > 0;
        btn_LvUp.Grey = !open || Second > 0;
    }

    void ui_Lv_Update(int[] item)
    {
        int level = item[Info.ITEMINFO_ItemLv];
        bool highest = level >= UpMax;
        Label_Caption.Text = SystemText(highest ? 32 : 108);
        Label_NextLv.Text = highest ? "-" : $"{LevelText(level)} -> [FFFF00]{LevelText(level + 1)}";
        go_Stats.On = !highest;
        Offer(false);
        if (highest) return;
        var now = ZItem.GetShownStat(item, item[Info.ITEMINFO_UserLvUp]);
        item[Info.ITEMINFO_ItemLv]++;
        var next = ZItem.GetShownStat(item, 0);
        Label_Stat[0].Text = StatText(now);
        Label_Stat[1].Text = StatText(next);
        Label_Stat[1].Tint = next.Y >= now.Y ? better : worse;
        List<string> losses = [];
        if (item[Info.ITEMINFO_UserLvUp] > 0) losses.Add(next.Y < now.Y ? Text_Weaker.Text : Text_Emptied.Text);
        if (InvenType == Bag.Armour) losses.Add(Text_DrawnAnew.Text);
        Label_Loss.Text = string.Join('\n', losses);
        Offer(losses.Count == 0);

        string StatText(System.Numerics.Vector2 stat) =>
            item[Info.ITEMINFO_ItemType] >= (int)EnumList.EQUIPWEAPON.cap ? Num.Grouped((int)stat.X) : $"{(int)stat.X}~{(int)stat.Y}";
    }

    /// <summary>Who would lose something by the new level has to go to its buttons himself.</summary>
    void Offer(bool state) => btn_LvUp.Offer = go_NowUp.Get<Button>()!.Offer = state;

    public void EventState_MiniStore(int _state) => Label_StonCount.Text = Num.Grouped(Stones);

    public void btn_Up()
    {
        ui_TimeUpdate();
        if (Level < UpMax && Second <= 0) ItemUp(Level, false);
    }

    public void btn_NowUp()
    {
        if (Level >= UpMax) return;
        ui_TimeUpdate();
        if (Wallet.Pay(EnumList.ETC_ITEMTYPE.Ston_Red, Price))
        {
            ItemUp(Level, true);
            return;
        }
        sc_Store_Mini.Show((int)EnumList.ETC_ITEMTYPE.Ston_Red, Price, -1, -1, EventState_MiniStore);
        sc_Shake.OnShake();
    }

    void ItemUp(int _lv, bool _now)
    {
        if (!Session.Developer) BackEnd_Manager.Instance.Log(_now ? "Now ItemUp" : "Free ItemUp", $"{_lv} -> {_lv + 1}");
        int[] item = Game.GetInventory(InvenType, InvenNum);
        int grade = item[Info.ITEMINFO_Grade];
        item[Info.ITEMINFO_ItemLv] = _lv + 1;
        item[Info.ITEMINFO_UserLvUp] = 0;
        item.AsSpan(Info.ITEMINFO_UpValue0, Info.ItemUpgradeMaxLv).Fill(-1);
        item[Info.ITEMINFO_Ability_Hp] = ZItem.GetArmorAbility_Hp(grade, _lv);
        item[Info.ITEMINFO_Ability_Power] = ZItem.GetArmorAbility_Power(grade, _lv);
        item[Info.ITEMINFO_UpTime] = Game.GetCurrentTime_Second() + ZItem.GetAddUpTime(grade, _lv + 1);
        Bag.Save(InvenType, InvenNum, item);
        EventState_MiniStore(1);
        event_Up?.Invoke(InvenType);
        Stop(co_TimeCheck);
        fx_Show();
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.ItemUp, 0, 1, true);
    }

    void fx_Show()
    {
        go_NowUp.On = go_Wait.On = go_btn_Close.On = btn_LvUp.Object.On = false;
        go_fx_Up.On = go_Done.On = true;
        // without a button of this window the back key would reach the bag
        Game.SetAndroid_Back_Active(false);
        Label_Done.Text = LevelText(Level);
        Sound.Instance.Play(Sound.SOUNDMENU.ItemLvUp);
        Run(IE_Close());
    }

    IEnumerator<Wait> IE_Close()
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(ShownAfter);
        btn_Close();
    }
}
