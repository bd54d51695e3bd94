/*
 * Sells boxes for blue stones and gives goods for watched videos. Init wires the buttons and
 * prints the prices; after that ui_FreeItem_Update, run by the one-second loop and by
 * ui_Money_Update, redraws alarms, amounts and waits. A click on a box checks stones and room,
 * pays, then shows the item. A click on a video checks the slot and the room and shows it; only
 * the callback gives the goods and starts the next wait. AdTime is the saved state that decides
 * which videos are due.
 */
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Boxes for blue stones, and goods for a video.</summary>
public sealed partial class Store_View
{
    /// <summary>What is in the dearer box is always rare, with the best level of as many draws as magic items merge into a rare one.</summary>
    const int LvHeightDraws = 3;
    const int AdAmountRow = 466, AdSecondsRow = 467, KeysADay = 2, HourSeconds = 3600;

    /// <summary>By their slot of AdTime.</summary>
    static readonly ETC_ITEMTYPE[] adGoods = [ETC_ITEMTYPE.Money, ETC_ITEMTYPE.Cash, ETC_ITEMTYPE.Ston_Red, ETC_ITEMTYPE.StageKey];

    /// <summary>The buttons for videos stand in the order of their slots.</summary>
    public Store_FreeBtn[] sc_Store_FreeBtn = null!, sc_Store_FreeBtn_LvHeight = null!, sc_Store_FreeBtn_Ad = null!;

    public static int FreePrice => InBlueStones(10);

    /// <summary>
    /// Where dismantling gives 12 stones, the plain box costs 13 and this one still 30; from 29
    /// stones on both cost the same.
    /// </summary>
    public static int FreeLvHeightPrice => InBlueStones(30);

    /// <summary>One more than dismantling the item gives, where that would give the price back.</summary>
    static int InBlueStones(int price) => Math.Max(price, Bag.StonesForOne + 1);

    /// <summary>
    /// A slot holds the second at which its next video is due, but the key's slot holds the day of
    /// the last one, with the keys left in AD_KEYCOUNT.
    /// </summary>
    static int[] AdTime => Data_Manager.Instance.AdTime;

    static int FreeItemLvMin => ZItem.GetItemLvRandomMin(Game.GetMaxStageNum(0));

    static int FreeItemLvMax => ZItem.GetItemLvRandomMax(Game.GetMaxStageNum(0));

    /// <summary>
    /// The stored count holds only together with its day stamp; once IsPaid rejects the stamp, the
    /// player has 2 again. A stamp means that one key was taken, hence the limit of 1.
    /// </summary>
    static int KeysLeft => Game.IsPaid(AdTime[Info.AD_KEY]) ? Math.Clamp(AdTime[Info.AD_KEYCOUNT], 0, 1) : KeysADay;

    static int AdSecondsLeft(int slot) => Game.SecondsUntil(AdTime[slot], (int)Data_Manager.GetDataValue(AdSecondsRow, slot));

    static bool AdIsDue(int slot) => slot == Info.AD_KEY ? KeysLeft > 0 : AdSecondsLeft(slot) <= 0;

    void SetFreeItem_Event()
    {
        // SetClickEvent replaces the handler, so wiring again at each opening doesn't make one
        // click buy twice.
        foreach (var box in sc_Store_FreeBtn) box.SetClickEvent(OnFreeItem_Click);
        foreach (var box in sc_Store_FreeBtn_LvHeight) box.SetClickEvent(OnFreeItem_LvHeight_Click);
        foreach (var video in sc_Store_FreeBtn_Ad) video.SetClickEvent(OnFreeItemAd_Click);
        foreach (var box in sc_Store_GachaBtn) box.SetClickEvent(answer => OnGacha(answer, box));
    }

    void SetFreeItem_LabelPrice()
    {
        foreach (var box in sc_Store_FreeBtn) box.Label_Price.Text = Num.Text(FreePrice);
        foreach (var box in sc_Store_FreeBtn_LvHeight) box.Label_Price.Text = Num.Text(FreeLvHeightPrice);
    }

    void ui_FreeItem_Update()
    {
        ui_Alarm_FreeItem_Update();
        ui_FreeItem_Text_Update();
        FreeItem_AdTime_Update();
    }

    void ui_Alarm_FreeItem_Update()
    {
        int stones = Wallet.Held(ETC_ITEMTYPE.Ston_Blue);
        foreach (var box in sc_Store_FreeBtn) box.ui_Alarm_Active(stones >= FreePrice);
        foreach (var box in sc_Store_FreeBtn_LvHeight) box.Active(stones >= FreeLvHeightPrice);
        for (int slot = 0; slot < sc_Store_FreeBtn_Ad.Length; slot++) sc_Store_FreeBtn_Ad[slot].ui_Alarm_Active(AdIsDue(slot));
    }

    void ui_FreeItem_Text_Update()
    {
        foreach (var box in sc_Store_FreeBtn) box.Label_Lv.Text = GradesText;
        foreach (var box in sc_Store_FreeBtn_LvHeight) box.Label_Lv.Text = RareText;
        for (int slot = 0; slot < sc_Store_FreeBtn_Ad.Length; slot++)
            sc_Store_FreeBtn_Ad[slot].Label_Lv.Text = Num.Grouped(GetAdItem_Count(slot)) + (slot == Info.AD_KEY ? $" ({OutOf(KeysLeft, KeysADay)})" : "");
    }

    /// <summary>"1/2", with a red 0 when there is none.</summary>
    static string OutOf(int count, int whole) => $"{(count > 0 ? Num.Grouped(count) : "[FF0000]0[FFFFFF]")}/{whole}";

    void FreeItem_AdTime_Update()
    {
        // An empty text stands for goods that are due. The key waits for the end of the day, the
        // others for their own time.
        for (int slot = 0; slot < sc_Store_FreeBtn_Ad.Length; slot++)
            sc_Store_FreeBtn_Ad[slot].ShowWait(AdIsDue(slot) ? "" : slot == Info.AD_KEY ? Game.TimeLeftToday : WaitText(AdSecondsLeft(slot)));

        static string WaitText(int seconds) => Info.GetTime_SecondToTimeTxt(seconds, seconds >= HourSeconds);
    }

    /// <summary>
    /// The money is cut to a whole number after multiplying, so a fraction in the table counts: 1.5
    /// at a coin value of 100 gives 150.
    /// </summary>
    public static int GetAdItem_Count(int _n) => _n switch
    {
        Info.AD_MONEY => (int)(Data_Manager.GetDataValue(AdAmountRow, _n) * CoinValue),
        Info.AD_CASH or Info.AD_KEY => (int)Data_Manager.GetDataValue(AdAmountRow, _n),
        Info.AD_REDSTONE => Info.GetStoneRedValue(Game.GetMaxStageNum(1)) + (int)Data_Manager.GetDataValue(AdAmountRow, _n),
        _ => FreePrice
    };

    public void OnFreeItem_Click(int _n) => GetFreeItem(_n, FreePrice, false);

    public void OnFreeItem_LvHeight_Click(int _n) => GetFreeItem(_n, FreeLvHeightPrice, true);

    void GetFreeItem(int _n, int _price, bool dearer)
    {
        if (!Wallet.Has(ETC_ITEMTYPE.Ston_Blue, _price)) return;
        // The number of the box is also that of the bag. This comes before the payment, so a full
        // bag costs no stones.
        if (Wallet.FreeSlots(_n) == 0)
        {
            Show_Alarm_BagInven((BAGMENU)_n);
            return;
        }
        Wallet.Pay(ETC_ITEMTYPE.Ston_Blue, _price);
        ShowResult(go_FreeItem_Get, go_btn_GachaFree_Close);
        sc_Store_GetItem_Free.SetItem(_n, Gacha_GetItem(_n, FreeItemLvMin, FreeItemLvMax, dearer), 0, 0);
        ui_Money_Update();
    }

    /// <summary>No video is shown for goods that couldn't be given afterwards.</summary>
    public void OnFreeItemAd_Click(int _n)
    {
        int slot = _n - (int)Store_FreeBtn.TYPE.Money;
        if (!AdIsDue(slot)) return;
        if (!Wallet.Fits(new Lot(adGoods[slot], GetAdItem_Count(slot))))
        {
            Show_Alarm_BagInven();
            return;
        }
        DailyAd.Show(state => StoreAd_Complete(slot, state));
    }

    void StoreAd_Complete(int slot, int _state)
    {
        // Time has passed since the click, and an earlier answer may have used the slot up, so it
        // is checked again.
        if (_state != 1 || !AdIsDue(slot)) return;
        int count = GetAdItem_Count(slot);
        // a late purchase may have filled the bag meanwhile
        if (!AddStoreItem_Etc(adGoods[slot], 0, count))
        {
            Show_Alarm_BagInven();
            return;
        }
        // KeysLeft is read before either value is written: 2 stores 1, then 1 stores 0. With the
        // new stamp set first, it would read yesterday's count.
        if (slot == Info.AD_KEY) (AdTime[Info.AD_KEYCOUNT], AdTime[slot]) = (KeysLeft - 1, Game.Today);
        else AdTime[slot] = Game.GetCurrentTime_Second() + (int)Data_Manager.GetDataValue(AdSecondsRow, slot);
        Data_Manager.Instance.Save_AdTime();
        sc_Store_FreeBtn_Ad[slot].go_fx_Get.Play(count);
        ui_Money_Update();
    }
}
