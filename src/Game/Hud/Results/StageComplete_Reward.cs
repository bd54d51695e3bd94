using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Three boxes after a stage: the player takes one, or all of them for a video or cash.</summary>
public sealed partial class StageComplete_Reward : Component
{
    const int Price_GetItemAll = 75, CoolDownRow = 468, CoolDownColumn = 3;
    const float FlightsPerSecond = 2, SmallestSize = 0.05f, BoxDistance = 276, Look = 1;

    static readonly Color grey = Info.GetColor(128, 128, 128);

    public SceneObject[] go_RewardItem = [], tm_RewardItem_Pos = [], go_fx_Del = [], go_fx_Get = [];
    /// <summary>Shown when nothing fits into the bags.</summary>
    public SceneObject go_btn_GoMenu = null!;
    public StageComplete_RewardItem[] sc_StageComplete_RewardItem = [];
    public SceneObject tm_LerpEndPoint = null!;
    public SceneObject[] go_fx_LerpEnd = [];
    public SceneObject go_MeshUi_Bag = null!, go_FadeOut = null!;
    /// <summary>Takes all: 0 for a video, 1 for cash.</summary>
    public SceneObject[] go_GetAll = [];
    public Label Label_GetAll_Price = null!, Label_GetAll_CashCm = null!;
    public Sprite img_GetAll_CashBg = null!;
    public ui_Shake Shake_GetAll_Cash = null!;
    public SceneObject go_Choose = null!, go_ItemInfo = null!;
    public Label Label_ItemInfo_Name = null!, Label_ItemInfo_Info = null!;

    [NotAuthored] public List<int> GetRewardItem_LerpList = [];
    [NotAuthored] public bool bTuto;
    [NotAuthored] public bool[] bLerp = new bool[RewardItem_Count];
    [NotAuthored] public float[] LerpTime = new float[RewardItem_Count];

    /// <summary>Where the boxes stand on the map, this comes in place of the way there.</summary>
    [NotAuthored] public Delegate_Void? Event_Close;

    /// <summary>The choice is made, and what he took flies off.</summary>
    [NotAuthored] public Delegate_Void? Event_Taken;

    /// <summary>The early gift that the boxes hold, or none.</summary>
    int gift;
    /// <summary>The choice has been made: nothing more can be taken.</summary>
    bool chosen;
    /// <summary>Real time at which the boxes came. Who then still presses the key for jumps hasn't seen what he would take.</summary>
    double opened;

    internal bool IsUnseen => Object.Active && (Input.UsesKeys || Input.UsesPad) && Clock.RealTime < opened + Look;

    static Manager Game => Manager.Instance;
    static Data_Manager Data => Data_Manager.Instance;

    /// <summary>-1 draws the boxes, 0 to 2 hold a reward of the tutorial.</summary>
    public void Open(int _tuto)
    {
        go_Choose.On = true;
        gift = _tuto;
        bTuto = _tuto != EarlyGift.None;
        chosen = left = false;
        opened = Clock.RealTime;
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        Object.On = true;
        for (int i = 0; i < go_RewardItem.Length; i++)
        {
            go_RewardItem[i].On = i < RewardItem_Count;
            if (i < RewardItem_Count) Place(i, 0);
        }
        HideAll(go_fx_Del);
        HideAll(go_fx_Get);
        HideAll(go_fx_LerpEnd);
        HideLack();
        go_FadeOut.On = go_ItemInfo.On = false;
        if (bTuto) SetTutoRewards(_tuto);
        else SetDrawnRewards();
        Arrange();
        ui_Box_Update();
        go_btn_GoMenu.On = !GetInvenCheck_All();
        Array.Clear(bLerp);
        Array.Clear(LerpTime);
        GetRewardItem_LerpList.Clear();
        ui_GetAll_Update();
        (go_btn_GoMenu.On ? go_btn_GoMenu : go_RewardItem[0]).Get<Button>()!.TakeKeys();
    }

    /// <summary>Two boxes stand in the middle as three do.</summary>
    void Arrange()
    {
        int count = go_RewardItem.Count(box => box.On);
        for (int i = 0; i < count; i++)
        {
            float x = (i - (count - 1) / 2f) * BoxDistance;
            foreach (var o in new[] { tm_RewardItem_Pos[i], go_fx_Get[i], go_fx_Del[i] }) o.LocalPosition = o.LocalPosition with { X = x };
            Place(i, 0);
        }
    }

    public void Hide()
    {
        go_ItemInfo.On = false;
        HideAll(go_GetAll);
        Object.On = false;
    }

    void ui_GetAll_Update()
    {
        bool all = !bTuto && GetInvenCheck_Together();
        int wait = Game.SecondsUntil(Data.AdTime[Info.AD_GETITEM_ALL], (int)Data_Manager.GetDataValue(CoolDownRow, CoolDownColumn));
        go_GetAll[0].On = all && AdsHelper.Instance.Ready && wait == 0;
        go_GetAll[1].On = all;
        Label_GetAll_Price.Text = $"X {Price_GetItemAll}";
        Label_GetAll_CashCm.Tint = img_GetAll_CashBg.Tint = Label_GetAll_Price.Tint = CanPay ? Color.White : grey;
    }

    bool CanPay => Game.GetBaseInfo(EnumList.BASEINFOTYPE.CashCount) >= Price_GetItemAll;

    public void btn_Select(SceneObject _go)
    {
        if (chosen || IsUnseen) return;
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        int box = Info.GetSceneObjectNametoNum(_go.Name);
        HideLack();
        if (!GetInvenCheck(box))
        {
            sc_StageComplete_RewardItem[box].go_Alarm_Lack.On = true;
            return;
        }
        GetRewardItem_LerpList.Add(box);
        OnRewardItemSelect_End();
    }

    public void btn_GetAll_Ad()
    {
        if (!CanTakeAll()) return;
        Data.AdTime[Info.AD_GETITEM_ALL] = Game.GetCurrentTime_Second() + (int)Data_Manager.GetDataValue(CoolDownRow, CoolDownColumn);
        Data.Save_AdTime();
        Game.Ads_StageEnd_Active(false);
        AdsHelper.Instance.SetRewardEvent(EventState_Ad);
        AdsHelper.Instance.ShowRewardedAd(0);
    }

    public void EventState_Ad(int _state)
    {
        if (_state == 1 && CanTakeAll()) Select_All();
    }

    public void btn_GetAll_Cash()
    {
        if (!CanTakeAll()) return;
        if (!CanPay)
        {
            Shake_GetAll_Cash.OnShake(0.3f, 20);
            return;
        }
        Wallet.Pay(EnumList.ETC_ITEMTYPE.Cash, Price_GetItemAll);
        Select_All();
    }

    /// <summary>The bags may have changed since the boxes were opened.</summary>
    bool CanTakeAll()
    {
        if (chosen || !Object.Active) return false;
        if (GetInvenCheck_Together()) return true;
        HideAll(go_GetAll);
        return false;
    }

    void Select_All()
    {
        for (int i = 0; i < RewardItem_Count; i++) GetRewardItem_LerpList.Add(i);
        OnRewardItemSelect_End();
    }

    /// <summary>Everything is the player's before the first box flies.</summary>
    void OnRewardItemSelect_End()
    {
        chosen = true;
        foreach (int box in GetRewardItem_LerpList) ItemSelect(box);
        EarlyGift.Settle(gift);
        Data.Save_BaseInfo();
        for (int i = 0; i < RewardItem_Count; i++)
        {
            bool taken = GetRewardItem_LerpList.Contains(i);
            go_fx_Get[i].On = taken;
            go_fx_Del[i].On = !taken && go_RewardItem[i].On;
            go_RewardItem[i].On &= taken;
        }
        go_Choose.On = go_ItemInfo.On = go_btn_GoMenu.On = false;
        HideAll(go_GetAll);
        go_MeshUi_Bag.On = true;
        Event_Taken?.Invoke();
        float delay = 0;
        for (int i = 0; i < GetRewardItem_LerpList.Count; i++) Run(IE_co_ItemGet(delay = i * 0.3f + 0.1f, GetRewardItem_LerpList[i]));
        Run(IE_Close(delay + 1.5f));
    }

    IEnumerator<Wait> IE_co_ItemGet(float _delay, int _num)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        bLerp[_num] = true;
        LerpTime[_num] = 0;
    }

    public override void Step()
    {
        for (int i = 0; i < RewardItem_Count; i++)
        {
            if (!bLerp[i]) continue;
            LerpTime[i] += Clock.RealDelta * FlightsPerSecond;
            if (LerpTime[i] <= 1)
            {
                Place(i, LerpTime[i]);
                continue;
            }
            bLerp[i] = false;
            go_fx_LerpEnd[i].On = true;
            go_RewardItem[i].On = false;
            go_MeshUi_Bag.On = false;
            go_MeshUi_Bag.On = true;
            Sound.Instance.Play(Sound.SOUNDMENU.ItemGet_Cloth);
        }
    }

    /// <summary>On its way from its place into the bag.</summary>
    void Place(int box, float way)
    {
        go_RewardItem[box].Position = Vector3.Lerp(tm_RewardItem_Pos[box].Position, tm_LerpEndPoint.Position, way);
        go_RewardItem[box].LocalScale = new(1 + (SmallestSize - 1) * way);
    }

    public void ShowInfo(SceneObject _go)
    {
        int box = Info.GetSceneObjectNametoNum(_go.Name);
        go_ItemInfo.On = false;
        go_ItemInfo.On = true;
        string[] info = InfoOf(box);
        Label_ItemInfo_Name.Text = info[0];
        Label_ItemInfo_Info.Text = $"{info[1]}\n{info[2]}";
    }

    /// <summary>Its name, and what it does.</summary>
    string[] InfoOf(int box) => ZItem.GetItemInfo(Type(box), Number(box), 0, Reward_ItemInfo[box, ITEMINFONUM_ITEMLV], 0, [-1, -1, -1, -1, -1, -1], true);

    public void btn_ItemInfo_Close() => go_ItemInfo.On = false;

    void HideLack()
    {
        foreach (var box in sc_StageComplete_RewardItem) box.go_Alarm_Lack.On = false;
    }

    static void HideAll(SceneObject[] list)
    {
        foreach (var o in list) o.On = false;
    }
}
