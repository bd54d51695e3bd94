using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>One day of the calendar: claimed, today's, or still to come.</summary>
public sealed class Attendance_Box : Component
{
    public const float Pitch = 250;

    const int Cycle = 15;

    /// <summary>In the order of the previews.</summary>
    static readonly ETC_ITEMTYPE[] goods = [ETC_ITEMTYPE.Ston_Red, ETC_ITEMTYPE.Cash, ETC_ITEMTYPE.Card_0, ETC_ITEMTYPE.Card_1, ETC_ITEMTYPE.Card_Cash];

    public Label Label_Day = null!;
    public Caption Text_Day = null!;
    /// <summary>The mark of a claimed day, the rewards, the claim button with today's light, and the claim's effect.</summary>
    public SceneObject go_MeshUi_Cancel = null!, go_GetItem = null!, go_btn_GetItem = null!, go_Today = null!, go_fx_Get = null!;
    public SceneObject[] go_Preview_GetItem = null!;
    public Label[] Lable_ItemCount = null!;
    /// <summary>Without a bag, the day's first reward is shown large in its place.</summary>
    public SceneObject tm_MeshUi_Bag = null!, go_BagName = null!;
    public Sprite img_First = null!;
    public SceneObject go_NoRoom = null!;

    /// <summary>Today's, and not claimed yet.</summary>
    [NotAuthored] public bool NowDay;
    /// <summary>This box's place in the cycle, and that of the next one to claim.</summary>
    [NotAuthored] public int Num, AttendanNum;
    [NotAuthored] public int RedstoneCount, CashCount, Card3_Count, Card5_Count, Cash_Card_Count, BagNum = -1;
    [NotAuthored] public Delegate_Void? Event_Get;

    static Data_Manager Data => Data_Manager.Instance;

    int[] Counts => [RedstoneCount, CashCount, Card3_Count, Card5_Count, Cash_Card_Count];

    public void Open(int _num, int _claims, bool _claimedToday, Delegate_Void _event)
    {
        (Num, AttendanNum, BagNum, Event_Get) = (_num, _claims % Cycle, -1, _event);
        Object.LocalPosition = new Vector3((Num - AttendanNum) * Pitch, 0, 0);
        Label_Day.Text = Languages.Fill(Text_Day.Text, $"{Num + 1}");
        go_fx_Get.On = false;
        NowDay = Num == AttendanNum && !_claimedToday;
        Show(Num < AttendanNum);
        if (go_GetItem.On) ui_GetItem_Update();
    }

    void Show(bool claimed)
    {
        go_MeshUi_Cancel.On = claimed;
        go_GetItem.On = !claimed;
        go_btn_GetItem.On = go_Today.On = NowDay;
    }

    public void ui_GetItem_Update()
    {
        Attendance_Data day = Data.Info_Attendance_Data.ElementAtOrDefault(Num) ?? new();
        (RedstoneCount, CashCount, Card3_Count, Card5_Count, Cash_Card_Count) =
            (day.RedStoneCount, day.CashCount, day.Card3Count, day.Card5Count, day.Cash_Card_Count);
        BagNum = day.Bag == 1 ? Array.FindIndex(Data.Info_CostumeBag_Data, bag => bag.Attendance == Num + 1) : -1;
        // a later round gives the rest alone
        if (BagNum >= 0 && Costume_Manager.IsOwned(Costume_View.COSTUMETYPE_Bag, BagNum)) BagNum = -1;
        tm_MeshUi_Bag.DestroyChildren();
        if (SpawnPfList.Instance.go_MeshUi_CostumeBag.ElementAtOrDefault(BagNum) is { } model) Info.TransformLocalReset(model.Copy(tm_MeshUi_Bag));
        go_BagName.On = BagNum >= 0;
        int[] counts = Counts;
        for (int kind = 0; kind < counts.Length; kind++) ui_GetItemPreview(kind, counts[kind]);
        img_First.Image = BagNum < 0 && Array.FindIndex(counts, count => count > 0) is >= 0 and var first ? Rewards.Picture(goods[first]) : "";
    }

    /// <summary>The previews that are shown line up by themselves.</summary>
    void ui_GetItemPreview(int _kind, int _count)
    {
        go_Preview_GetItem[_kind].On = _count > 0;
        Lable_ItemCount[_kind].Text = Engine.Num.Grouped(_count);
    }

    public void btn_GetItem()
    {
        if (!NowDay || !Rewards.Fits(ETC_ITEMTYPE.Ston_Red, RedstoneCount, go_NoRoom)) return;
        NowDay = false;
        Wallet.Grant([.. goods.Zip(Counts, (item, count) => new Lot(item, count))]);
        // everybody has bag 0
        if (BagNum >= 1) GiveBag();
        Scret_Data secret = Data.SecretData;
        secret.AttendanceNum++;
        secret.Check_DayNum = Manager.Instance.Today;
        Analytics.LevelComplete("Attendace", secret.AttendanceNum);
        BackEnd_Manager.Instance.SaveData_Secret(EventState);
        Show(true);
        go_fx_Get.On = true;
        Rewards.Click();
        Sound.Instance.Play(Sound.SOUNDMENU.GetMoney_0);
    }

    void GiveBag()
    {
        Data.CostumeBagActive_0[BagNum / Info.CostumeCount, BagNum % Info.CostumeCount] = true;
        Data.Save_CostumeData();
        Costume_Manager.Instance.OnAbility_Update();
        csKey.SetInt(csKey.PP_ALARM_COSTUME, 1);
    }

    [Agreed] public void btn_ShowGetItem() { }

    public void EventState(int _state) => Event_Get?.Invoke();
}
