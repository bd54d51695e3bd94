using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The gunner earns money between two stages: coins rise from him, and each pays when it reaches the counter. Behind a window, where nobody sees them fly, they pay at once.</summary>
public sealed class AutoPlay_Manager : Component
{
    const int Copies = 20, SmallCoins = 2, FirstBigCoin = 5, BigCoins = 7, UnsavedPayouts = 3;
    /// <summary>By then the coins of a payout have arrived.</summary>
    const float SaveDelay = 3.5f;

    public Menu sc_Menu = null!;
    public Camera Camera_Ui = null!;
    public SceneObject go_AutoPlayUi_Root = null!;
    public ShowPlay sc_ShowPlay_Player = null!;
    public Info_ShowInfo show_Idle = null!;
    public ct_Costume Costume_Player = null!;
    public Sprite img_MoneyTimer = null!, img_MoneyTimer_Bic = null!;
    public SceneObject tm_MoneyList = null!, go_pf_Money = null!;
    [NotAuthored] public List<AttachUi> MoneyList = [];
    public AttachUi sc_AttachUi_MoneyTimer = null!;
    public SceneObject tm_Head = null!, tm_MoneyMovePos_Start = null!, tm_MoneyMovePos_End = null!;
    public SceneObject go_MoneySpawn = null!, go_MoneyDeath = null!, tm_FxMoneyDeath_Parent = null!;
    [NotAuthored] public List<SceneObject> fx_MoneyDeathList = [];
    public SceneObject go_TweenScale = null!;
    [NotAuthored] public int fx_MoneyDeath_Num;

    /// <summary>Seconds between small payouts, and between big ones.</summary>
    public float MoneyTime_Max = 3, MoneyTime_Bic_Max = 30;
    [NotAuthored] public float MoneyTime, MoneyTime_AmountMul, MoneyTime_Bic, MoneyTime_Bic_AmountMul;
    /// <summary>What one coin pays.</summary>
    [NotAuthored] public int MoneyValue;
    /// <summary>Big payouts since the money was saved.</summary>
    [NotAuthored] public int BaseInfo_SaveTime;
    [NotAuthored] public bool bUpdate = true;

    public override void Shown()
    {
        sc_AttachUi_MoneyTimer.SetTarget(tm_Head, 1);
        PlayerCostume_Update();
        Coins_Init();
        go_MoneySpawn.On = go_MoneyDeath.On = false;
        fx_MoneyDeathList = CopyInto(go_MoneyDeath, tm_FxMoneyDeath_Parent);
        MoneyTime_AmountMul = 1 / MoneyTime_Max;
        MoneyTime_Bic_AmountMul = 1 / MoneyTime_Bic_Max;
        MoneyValue = (int)(Info.GetMoneyValue(Manager.Instance.GetMaxStageNum(0)) * 0.5f);
        sc_ShowPlay_Player.OnShowPlay(show_Idle);
    }

    public void PlayerCostume_Update()
    {
        Costume_Player.CurrentCostumeNum_Update();
        Costume_Player.Costume_Update();
    }

    void Coins_Init()
    {
        MoneyList = [.. CopyInto(go_pf_Money, tm_MoneyList).Select(copy => copy.Get<AttachUi>()!)];
        foreach (var coin in MoneyList)
        {
            coin.SetCamera_Init(Camera_Ui, Camera_Ui);
            var flight = coin.Object.Child(0).Get<MoveMoney>()!;
            flight.SetMove(2, tm_MoneyMovePos_End, Event_MoneyDeath);
            flight.Type = MoveMoney.TYPE.None;
        }
    }

    static List<SceneObject> CopyInto(SceneObject template, SceneObject parent)
    {
        parent.DestroyChildren();
        List<SceneObject> copies = [.. Enumerable.Range(0, Copies).Select(_ => template.CopyAsleep(parent))];
        foreach (var copy in copies) copy.ResetLocal();
        return copies;
    }

    /// <summary>Coins that are under way pay nothing; the timers keep what they have counted.</summary>
    public void SetActive(bool _state)
    {
        bUpdate = false;
        go_AutoPlayUi_Root.On = _state;
        foreach (var coin in MoneyList) coin.SetActive(false);
        foreach (var effect in fx_MoneyDeathList) effect.On = false;
        bUpdate = _state;
    }

    public override void Step()
    {
        if (!bUpdate) return;
        bool onMap = sc_Menu.go_ui_Menu.Active;
        if (onMap && !go_AutoPlayUi_Root.On) PlayerCostume_Update();
        go_AutoPlayUi_Root.On = onMap;
        if (IsDue(ref MoneyTime, MoneyTime_Max, MoneyTime_AmountMul, img_MoneyTimer)) OnShowMoney();
        if (IsDue(ref MoneyTime_Bic, MoneyTime_Bic_Max, MoneyTime_Bic_AmountMul, img_MoneyTimer_Bic)) OnShowMoney_Bic();
    }

    static bool IsDue(ref float time, float period, float fillPerSecond, Sprite ring)
    {
        time += Clock.RealDelta;
        ring.Fill = time * fillPerSecond;
        if (time <= period) return false;
        time = 0;
        return true;
    }

    public void OnShowMoney() => SendCoins(0, SmallCoins);

    public void OnShowMoney_Bic()
    {
        SendCoins(FirstBigCoin, BigCoins);
        if (BaseInfo_SaveTime >= UnsavedPayouts) Run(IE_BaseInfo_Save(SaveDelay));
        else BaseInfo_SaveTime++;
    }

    void SendCoins(int first, int count)
    {
        if (!go_AutoPlayUi_Root.On)
        {
            Pay(count);
            return;
        }
        go_TweenScale.Replay();
        for (int i = first; i < first + count; i++)
        {
            MoneyList[i].SetTarget(tm_MoneyMovePos_Start, 0);
            MoneyList[i].SetActive(true);
        }
        go_MoneySpawn.On = true;
    }

    /// <summary>A coin calls this whenever it is hidden, also by a window that overtakes it and by the end of the scene.</summary>
    public void Event_MoneyDeath()
    {
        if (!bUpdate || !Object.Active || Scenes.IsChanging || !Manager.Living) return;
        Pay(1);
        if (!go_AutoPlayUi_Root.On) return;
        var effect = fx_MoneyDeathList[fx_MoneyDeath_Num];
        effect.Position = tm_MoneyMovePos_End.Position;
        effect.On = true;
        fx_MoneyDeath_Num = (fx_MoneyDeath_Num + 1) % fx_MoneyDeathList.Count;
    }

    void Pay(int coins)
    {
        Manager.Instance.SetBaseInfo(EnumList.BASEINFOTYPE.Money, coins * MoneyValue, true);
        sc_Menu.ui_Goods_Update();
        foreach (var window in World.All<IHearsOfMoney>()) window.MoneyCame();
    }

    [Agreed] public void Return_BaseInfo_Save(int _state) { }

    public IEnumerator<Wait> IE_BaseInfo_Save(float _delay)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        BaseInfo_SaveTime = 0;
        Data_Manager.Instance.Save_BaseInfo();
    }
}
