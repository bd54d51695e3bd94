using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The shop window: a strip of pages under a row of tabs. It opens only on a fresh
/// time of the server, since offers and free goods hang on it.</summary>
public sealed partial class Store_View : Component, IHearsOfMoney
{
    const float CloseDelay = 0.5f, TimePoll = 0.1f, TabGap = 8, TabRow = 1112, TabSign = 40;
    const int FirstBagText = 396;

    static readonly Color chosenTab = Color.White, otherTab = new(0.5f, 0.52f, 0.58f);

    /// <summary>Hidden while the window waits for the time.</summary>
    public SceneObject[] go_Root = null!;
    public SceneObject go_Loading = null!, go_InAppLoading = null!;
    public Menu_TweenPos sc_TweenPos = null!;
    public PagePanel tm_StoreList_Root = null!;
    /// <summary>The pages, and the tab of each.</summary>
    public SceneObject[] go_StoreList = null!;
    public Button[] go_Tap = null!;
    /// <summary>The pages that sell for real money: left out where there is no store.</summary>
    public SceneObject[] go_RealMoney = null!;
    public SceneObject go_btn_Close = null!, go_Alarm_Lack = null!, go_Alarm_BagInven = null!, go_Alarm_Tap_ExchangeMoney = null!, go_Alarm_Tap_Gacha = null!;
    public ui_Shake Shake_Tap_Gacha = null!;
    public Shortage sc_Shortage = null!;
    public Caption Text_NoRoom = null!;
    public Label Label_NoRoom = null!, Label_MoneyCount = null!, Label_CashCount = null!, Label_StoneBlueCount = null!, Label_StoneRedCount = null!;

    [NotAuthored] public Delegate_Void? Event_Close;
    [NotAuthored] public int SelectStoreTapNum;
    [NotAuthored] public bool bAlarm_TapGacha;

    /// <summary>The numbers of the pages on the strip, from left to right.</summary>
    readonly List<int> offered = [];
    Sequence? co_AdITime, co_OpenCheck;

    static Manager Game => Manager.Instance;

    public void Open(Delegate_Void _closeEvent)
    {
        Event_Close = _closeEvent;
        SceneObject_Hide();
        foreach (var root in go_Root) root.On = false;
        Object.On = go_btn_Close.On = true;
        OpenCheck();
    }

    public void OpenCheck()
    {
        Stop(co_OpenCheck);
        go_Loading.On = !BackEnd_Manager.Instance.CurrentTimeUpdate;
        if (go_Loading.On)
        {
            co_OpenCheck = Run(IE_OpenCheck(TimePoll));
            return;
        }
        Init();
        foreach (var root in go_Root) root.On = true;
    }

    IEnumerator<Wait> IE_OpenCheck(float _delay)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        OpenCheck();
    }

    void Init()
    {
        BackEnd_Manager.Instance.CurrentTime_Update();
        SetFreeItem_Event();
        SetFreeItem_LabelPrice();
        ui_ExchangetUseTime_Update();
        OnExchange_Cash_ViewNum_Change();
        OnExchange_Money_Init();
        LayPages();
        ui_Money_Update();
        Stop(co_AdITime);
        co_AdITime = Run(IE_loop_Update(1));
    }

    /// <summary>The tabs share the width of the strip.</summary>
    void LayPages()
    {
        offered.Clear();
        for (int page = 0; page < go_StoreList.Length; page++)
        {
            go_StoreList[page].On = false;
            go_Tap[page].Object.On = IsOffered(go_StoreList[page]);
            if (go_Tap[page].Object.On) offered.Add(page);
        }
        foreach (var tab in go_Tap)
        {
            tab.Width = (TabRow + TabGap) / offered.Count - TabGap;
            tab.Object.GetBelow<Label>()!.MaxWidth = tab.Width - TabSign;
        }
        tm_StoreList_Root.Lay(offered.Select(page => go_StoreList[page]), 0);
        ui_Tap_Update();
        go_Tap[SelectStoreTapNum].TakeKeys();
    }

    bool IsOffered(SceneObject page) =>
        !go_RealMoney.Contains(page) || InAppPurchaser.Instance.IsInitialized() && (page != go_NewLooks || LayCostumePackages());

    /// <summary>A drag chooses a page too.</summary>
    public override void Step()
    {
        if (offered.Count > 0 && offered[tm_StoreList_Root.Page] != SelectStoreTapNum) ui_Tap_Update();
    }

    IEnumerator<Wait> IE_loop_Update(float _delay)
    {
        while (true)
        {
            yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
            ui_ExchangetUseTime_Update();
            ui_FreeItem_Update();
            run_GachaTap_Shake();
        }
    }

    public void btn_Tap(SceneObject _go)
    {
        Click();
        int page = Info.GetSceneObjectNametoNum(_go.Name);
        if (page == SelectStoreTapNum) Button.LeadInto(go_StoreList[page]);
        else OnCameraMove_StoreList(page);
    }

    public void OnCameraMove_StoreList(int _num)
    {
        tm_StoreList_Root.GoTo(offered.IndexOf(_num));
        ui_Tap_Update();
    }

    void ui_Tap_Update()
    {
        SelectStoreTapNum = offered[tm_StoreList_Root.Page];
        for (int page = 0; page < go_Tap.Length; page++) go_Tap[page].Tint = page == SelectStoreTapNum ? chosenTab : otherTab;
    }

    /// <summary>The counters, and with them all that tells what the player can afford.</summary>
    public void ui_Money_Update()
    {
        ShowCount(Label_MoneyCount, ETC_ITEMTYPE.Money);
        ShowCount(Label_CashCount, ETC_ITEMTYPE.Cash);
        ShowCount(Label_StoneBlueCount, ETC_ITEMTYPE.Ston_Blue);
        ShowCount(Label_StoneRedCount, ETC_ITEMTYPE.Ston_Red);
        ui_FreeItem_Update();
        ui_Exchange_Update();
        // what has just become his isn't sold to him again
        if (sc_Store_Costume.Object.Active) sc_Store_Costume.Init(sc_Store_Costume.ViewNum);
        Alarm_Tap_Update();
    }

    public void MoneyCame()
    {
        ShowCount(Label_MoneyCount, ETC_ITEMTYPE.Money);
        ui_Exchange_Update();
        Alarm_Tap_Update();
    }

    /// <summary>A number that changes jumps.</summary>
    static void ShowCount(Label label, ETC_ITEMTYPE item)
    {
        string count = Num.Grouped(Wallet.Held(item));
        if (label.Text != count) label.Object.Replay();
        label.Text = count;
    }

    public void Alarm_Tap_Update()
    {
        go_Alarm_Tap_ExchangeMoney.On = Alarm_Tap_Exchange_Money_Update();
        go_Alarm_Tap_Gacha.On = bAlarm_TapGacha = Wallet.Held(ETC_ITEMTYPE.Card_Cash) > 0;
    }

    void run_GachaTap_Shake()
    {
        if (bAlarm_TapGacha) Shake_Tap_Gacha.OnShake();
    }

    public void Show_Alarm_Lack(ETC_ITEMTYPE item, int needed)
    {
        sc_Shortage.Show(item, needed);
        ShowAlarm(go_Alarm_Lack);
    }

    /// <summary>Names the bag, since there are three, and counts, since a bag with two free slots is not full and yet too full for a box.</summary>
    public void Show_Alarm_BagInven(BAGMENU bag = BAGMENU.Etc, int needed = 1)
    {
        Label_NoRoom.Text = Languages.Fill(Text_NoRoom.Text, SystemText(FirstBagText + (int)bag), Num.Text(Wallet.FreeSlots((int)bag)), Num.Text(needed));
        ShowAlarm(go_Alarm_BagInven);
    }

    static void ShowAlarm(SceneObject alarm)
    {
        Click();
        alarm.On = true;
    }

    /// <summary>Closes whatever lies over the shop.</summary>
    public void btn_SceneObject_Hide()
    {
        Click();
        SceneObject_Hide();
    }

    void SceneObject_Hide()
    {
        go_Alarm_Lack.On = go_Alarm_BagInven.On = go_FreeItem_Get.On = go_CashItem_Get.On = go_InAppLoading.On = go_win_CostumeInfo.On = false;
        Game.SetAndroid_Back_Active(true);
    }

    public void btn_Close()
    {
        // the back key is free a moment before the won item can be put away
        if (!go_btn_Close.On || go_FreeItem_Get.On) return;
        Menu.Uncover(this);
        go_btn_Close.On = false;
        Stop(co_OpenCheck);
        sc_TweenPos.OnTween(Menu_TweenPos.TWEENDIR.Start, 0);
        Game.Mode_Loading(true);
        Game.SetAndroid_Back_Active(true);
        Run(IE_Hide());
    }

    IEnumerator<Wait> IE_Hide()
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(CloseDelay);
        Hide();
    }

    void Hide()
    {
        Object.On = false;
        Game.Mode_Loading(false);
        Event_Close?.Invoke();
    }

    /// <summary>Only runes have levels. A negative count takes away. False when there was no room, not enough, or no such thing to give.</summary>
    public static bool AddStoreItem_Etc(ETC_ITEMTYPE _item, int _lv, int _count) =>
        _count < 0 ? Wallet.Pay(new Lot(_item, -_count, _lv)) : Wallet.Grant(_item, _count, _lv);

    internal static void Click() => Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
}
