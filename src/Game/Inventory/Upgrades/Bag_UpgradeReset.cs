using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Takes an item's last upgrade back, so that its slot can be tried again: for red stones, or once a day for a video.</summary>
public sealed class Bag_UpgradeReset : Component
{
    const int FactorRow = 491;

    /// <summary>One of each for every slot. A slot's dot tells where the pointer stopped.</summary>
    public Sprite[] img_Step = null!, img_Result = null!;
    public SceneObject[] go_fx_Reset = null!;
    /// <summary>Of the dots: centre, inner zone, outer zone, missed.</summary>
    public Color[] ResultColor = [];
    /// <summary>Points at the last step.</summary>
    public SceneObject go_Arrow = null!;
    /// <summary>Another try could bring this item nothing.</summary>
    public SceneObject go_NoGain = null!;
    public Label Label_StonCount = null!, Label_Price = null!, Label_Ad = null!;
    public Button btn_Ad = null!;
    public ItemPicture sc_Picture = null!;
    public ui_Shake sc_Shake = null!;
    public Store_Mini sc_Store_Mini = null!;

    [NotAuthored] public int InvenType, InvenNum;
    [NotAuthored] public Delegate_Void_SetInt? event_Reset;
    /// <summary>Today's video is still to be had.</summary>
    [NotAuthored] public bool bAd;

    Sequence? co_AdITime;

    static Manager Game => Manager.Instance;

    int[] Item => Game.GetInventory(InvenType, InvenNum);

    int Steps => Item[Info.ITEMINFO_UserLvUp];

    public static int GetPrice(int _grade, int _lv, int _userLvUp) =>
        (int)(_userLvUp * (Math.Max(_lv, 2) * 4 + 4) * (Data_Manager.GetDataValue(FactorRow, _grade) + 1));

    public int GetPrice() => GetPrice(Item[Info.ITEMINFO_Grade], Item[Info.ITEMINFO_ItemLv], Steps);

    public void Open(int _invenType, int _invenNum, Delegate_Void_SetInt _eventReset)
    {
        (InvenType, InvenNum, event_Reset) = (_invenType, _invenNum, _eventReset);
        sc_Store_Mini.Active(false);
        Info.SceneObjectArray_Active(-1, go_fx_Reset);
        Object.On = true;
        sc_Picture.Show(Item);
        ui_Update();
        ui_Ad_Update();
    }

    public void Close()
    {
        event_Reset?.Invoke(InvenType);
        Object.On = false;
    }

    void ui_Update()
    {
        int[] item = Item;
        EventState_MiniStore(1);
        Label_Price.Text = Num.Text(GetPrice());
        Bag.ui_GradValue_Update(item, img_Step);
        Bag.ui_ItemUpValue_Update(item[Info.ITEMINFO_UpgradeMax], img_Step);
        for (int step = 0; step < img_Result.Length; step++)
        {
            int result = item[Info.ITEMINFO_UpValue0 + step];
            if (img_Result[step].Object.On = result >= 0 && result < ResultColor.Length) img_Result[step].Tint = ResultColor[result];
        }
        int hits = ZItem.GetCentreHits(item);
        go_NoGain.On = !ZItem.CentreCounts(item) || hits == Steps || hits / ZItem.CentreHits == item[Info.ITEMINFO_UpgradeMax] / ZItem.CentreHits;
        if (go_Arrow.On = Steps > 0) go_Arrow.SetParent(img_Step[Steps - 1].Object, false);
    }

    public void EventState_MiniStore(int _state) => Label_StonCount.Text = Num.Grouped(Wallet.Held(ETC_ITEMTYPE.Ston_Red));

    public void btn_Reset(SceneObject _go)
    {
        _go.Replay();
        int price = GetPrice();
        if (Wallet.Pay(ETC_ITEMTYPE.Ston_Red, price))
        {
            ItemUpgradeReset();
            return;
        }
        sc_Store_Mini.Show((int)ETC_ITEMTYPE.Ston_Red, price, -1, -1, EventState_MiniStore);
        sc_Shake.OnShake();
    }

    public void ItemUpgradeReset()
    {
        int[] item = Item;
        int last = item[Info.ITEMINFO_UserLvUp] - 1;
        if (last < 0) return;
        Sound.Instance.Play(Sound.SOUNDMENU.Create);
        (item[Info.ITEMINFO_UpValue0 + last], item[Info.ITEMINFO_UserLvUp]) = (-1, last);
        Bag.Save(InvenType, InvenNum, item);
        go_fx_Reset[last].Replay();
        ui_Update();
        if (last == 0) Close();
    }

    public void ui_Ad_Update()
    {
        bAd = DailyAd.IsDue(Info.AD_ITEMUPGRADERESET);
        btn_Ad.Grey = !bAd;
        Label_Ad.Text = bAd ? SystemText(15) : Manager.Instance.TimeLeftToday;
        if (!bAd) AdTime__Update(1);
    }

    public void AdTime__Update(float _delay)
    {
        Stop(co_AdITime);
        co_AdITime = Run(IE_AdTime__Update(_delay));
    }

    IEnumerator<Wait> IE_AdTime__Update(float _delay)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        ui_Ad_Update();
    }

    public void btn_Reset_Ad(SceneObject _go)
    {
        if (!bAd || Steps <= 0) return;
        _go.Replay();
        DailyAd.Show(Ad_Complete);
    }

    public void Ad_Complete(int _state)
    {
        // with the window gone, its slot may hold another item
        if (_state != 1 || !Object.Active) return;
        DailyAd.Use(Info.AD_ITEMUPGRADERESET);
        ui_Ad_Update();
        ItemUpgradeReset();
    }
}
