using Nightward.Engine;

namespace Nightward.Game;

/// Raises an item's level: free once its time has come, before that for red stones. It begins its upgrades anew then.
public sealed class Bag_ItemUp : Component
{
    const float ShownAfter = 1.8f, SecondsPerStone = 108;
    internal const int Highest = 9;

    static readonly Color grey = new(0.5f, 0.5f, 0.5f), better = new(0.38f, 0.82f, 0.44f), worse = new(1, 0.35f, 0.42f);

    public Label Label_Time = null!, Label_StonCount = null!, Label_Caption = null!, Label_NextLv = null!, Label_Price = null!;
    public Button btn_LvUp = null!;
    public SceneObject go_Wait = null!, go_NowUp = null!, go_btn_Close = null!, go_fx_Up = null!, img_ItemPos = null!;
    /// What the item is worth now, and a level higher.
    public Label[] Label_Stat = null!;
    public SceneObject go_Stats = null!;
    public ui_Shake sc_Shake = null!;
    public Store_Mini sc_Store_Mini = null!;

    [NotAuthored] public int InvenType, InvenNum;
    /// Seconds until the level-up is free.
    [NotAuthored] public int Second;
    /// Red stones to have it at once.
    [NotAuthored] public int Price;
    /// The highest stored level.
    [NotAuthored] public int UpMax = Highest;
    [NotAuthored] public Delegate_Void_SetInt? event_Up;

    Sequence? co_TimeCheck;

    static Manager Game => Manager.Instance;

    int Level => Game.GetInventory(InvenType, InvenNum, Info.ITEMINFO_ItemLv);

    static int Stones => ZItem.GetItemKeepCount((int)EnumList.EQUIPWEAPON.Etc, (int)EnumList.ETC_ITEMTYPE.Ston_Red, 0, false);

    public static int GetPrice(int _lv, int _second) => (int)(_second / SecondsPerStone + (_lv * 0.1f + 1)) + 1;

    public void btn_Open(int _invenType, int _invenNum, Delegate_Void_SetInt _eventUp)
    {
        (InvenType, InvenNum, event_Up) = (_invenType, _invenNum, _eventUp);
        Object.On = true;
        go_fx_Up.On = false;
        go_btn_Close.On = btn_LvUp.Object.On = go_Wait.On = true;
        sc_Store_Mini.Active(false);
        img_ItemPos.DestroyChildren();
        int[] item = Game.GetInventory(InvenType, InvenNum);
        if (SpawnPfList.Instance.GetMeshUiPf(item[Info.ITEMINFO_ItemType], item[Info.ITEMINFO_ItemNum]) is { } picture) Info.TransformLocalReset(picture.Copy(img_ItemPos));
        ui_Lv_Update(item);
        EventState_MiniStore(1);
        Stop(co_TimeCheck);
        co_TimeCheck = Run(IE_TimeCheck(1));
    }

    public void btn_Close() => Object.On = false;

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
        Second = ZItem.GetNextUp_Time(Game.GetInventory(InvenType, InvenNum, Info.ITEMINFO_UpTime), Game.GetCurrentTime());
        Price = Second <= 0 ? 0 : GetPrice(Level, Second);
        Label_Time.Text = Info.GetTime_SecondToTimeTxt(Second, true);
        Label_Price.Text = Num.Text(Price, "#,##0");
        bool open = Level < UpMax;
        go_NowUp.On = open && Second > 0;
        btn_LvUp.Tint = open && Second <= 0 ? Color.White : grey;
    }

    void ui_Lv_Update(int[] item)
    {
        int level = item[Info.ITEMINFO_ItemLv];
        bool highest = level >= UpMax;
        string word = Text(48);
        Label_Caption.Text = Text(highest ? 32 : 108);
        Label_NextLv.Text = highest ? "-" : $"{word} {level + 1} -> [FFFF00]{word} {level + 2}";
        go_Stats.On = !highest;
        if (highest) return;
        var now = ZItem.GetShownStat(item, item[Info.ITEMINFO_UserLvUp]);
        item[Info.ITEMINFO_ItemLv]++;
        var next = ZItem.GetShownStat(item, 0);
        Label_Stat[0].Text = StatText(now);
        Label_Stat[1].Text = StatText(next);
        Label_Stat[1].Tint = next.Y >= now.Y ? better : worse;

        string StatText(System.Numerics.Vector2 stat) =>
            item[Info.ITEMINFO_ItemType] >= (int)EnumList.EQUIPWEAPON.cap ? Num.Text((int)stat.X, "#,##0") : $"{(int)stat.X}~{(int)stat.Y}";
    }

    static string Text(int number) => Text_Localization.GetLocalizationText(Text_Localization.TYPE.System, number, -1);

    public void EventState_MiniStore(int _state) => Label_StonCount.Text = Num.Text(Stones, "#,##0");

    public void btn_Up()
    {
        ui_TimeUpdate();
        if (Level < UpMax && Second <= 0) ItemUp(Level, false);
    }

    public void btn_NowUp()
    {
        if (Level >= UpMax) return;
        ui_TimeUpdate();
        if (Stones < Price)
        {
            sc_Store_Mini.Show((int)EnumList.ETC_ITEMTYPE.Ston_Red, Price, -1, -1, EventState_MiniStore);
            sc_Shake.OnShake();
            return;
        }
        if (Price > 0) Game.AddItem_Etc((int)EnumList.EQUIPWEAPON.Etc, EnumList.ETC_ITEMTYPE.Ston_Red, 0, -Price);
        ItemUp(Level, true);
    }

    void ItemUp(int _lv, bool _now)
    {
#if !DEBUG
        BackEnd_Manager.Instance.Log(_now ? "Now ItemUp" : "Free ItemUp", $"{_lv} -> {_lv + 1}");
#endif
        int[] item = Game.GetInventory(InvenType, InvenNum);
        int grade = item[Info.ITEMINFO_Grade];
        item[Info.ITEMINFO_ItemLv] = _lv + 1;
        item[Info.ITEMINFO_UserLvUp] = 0;
        item.AsSpan(Info.ITEMINFO_UpValue0, Info.ItemUpgradeMaxLv).Fill(-1);
        item[Info.ITEMINFO_Ability_Hp] = ZItem.GetArmorAbility_Hp(grade, _lv);
        item[Info.ITEMINFO_Ability_Power] = ZItem.GetArmorAbility_Power(grade, _lv);
        item[Info.ITEMINFO_UpTime] = Game.GetCurrentTime_Second() + ZItem.GetAddUpTime(grade, _lv + 1);
        Game.SetInventoryItem(InvenType, InvenNum, item);
        Bag.Save(InvenType);
        EventState_MiniStore(1);
        event_Up?.Invoke(InvenType);
        Stop(co_TimeCheck);
        go_NowUp.On = go_Wait.On = go_btn_Close.On = btn_LvUp.Object.On = false;
        go_fx_Up.On = true;
        Sound.Instance.Play(Sound.SOUNDMENU.ItemLvUp);
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.ItemUp, 0, 1, true);
        Run(IE_Close());
    }

    IEnumerator<Wait> IE_Close()
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(ShownAfter);
        btn_Close();
    }
}
