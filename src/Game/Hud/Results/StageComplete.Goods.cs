using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The goods of the stage: they are counted up, then doubled, then raised by the money skill.</summary>
public sealed partial class StageComplete
{
    const int Money = 0, StoneRed = 1, LandingsPerSound = 4;

    /// <summary>Counters by what is counted.</summary>
    public SceneObject[] go_GoodsType = [];
    public Label Label_GetMoney = null!, Label_StoneRed = null!, Label_AddMoneyPercent = null!;
    public SceneObject tm_Cash = null!;
    /// <summary>The goods that fly into their counter.</summary>
    public SceneObject go_fx_Money = null!;
    public GoodsFlight sc_GoodsFlight = null!;
    /// <summary>Tells where the red stones are for which the bag had no room.</summary>
    public SceneObject go_StoneRedMail = null!;
    public SceneObject[] go_fx_MoneyToBolt = [];
    /// <summary>Where the percentage of the money skill stands: 0 beside the money, 1 beside the doubled money.</summary>
    public SceneObject[] tm_MoneyMulPos = [];
    public Label Label_MoneyX2 = null!;
    public SceneObject go_MoneyX2 = null!;

    int landed;

    [NotAuthored] public float MoneyTime;
    /// <summary>0 when nothing is being counted.</summary>
    [NotAuthored] public int EndGoodsCount;

    static bool IsDoubled => Game.GetBaseInfo(EnumList.BASEINFOTYPE.MoneyX2) == 1;

    public void Goods_Init()
    {
        go_fx_Money.On = false;
        MoneyTime = landed = 0;
        Label_GetMoney.Text = Label_StoneRed.Text = "0";
        Label_AddMoneyPercent.Text = "";
        Label_AddMoneyPercent.Object.On = false;
        go_StoneRedMail.On = GroupNum == StoneRed && Wallet.Held(EnumList.ETC_ITEMTYPE.Ston_Red) < Game.CurrentStoneRedCount + Game.GetObtatinGoods(StoneRed);
        EndGoodsCount = GroupNum is Money or StoneRed ? Game.GetObtatinGoods(GroupNum) : 0;
        // what was picked up is doubled already: the counter shows the half that it comes from
        if (GroupNum == Money && IsDoubled) EndGoodsCount = (int)(EndGoodsCount * 0.5f);
    }

    /// <summary>In real time, since the game's time may stand still before the end.</summary>
    public void ShowObtainGoods()
    {
        if (EndGoodsCount <= 0) return;
        if (MoneyTime == 0)
        {
            sc_GoodsFlight.Image = GroupNum == Money ? "Money" : "Stone_Red";
            go_fx_Money.On = true;
        }
        MoneyTime += Clock.RealDelta;
        ui_Goods_Update((int)(EndGoodsCount * Math.Min(MoneyTime, 1)));
        if (MoneyTime <= 1) return;
        ui_Goods_Update(EndGoodsCount);
        int count = EndGoodsCount;
        EndGoodsCount = 0;
        if (GroupNum != Money) return;
        if (IsDoubled)
        {
            Run(IE_ShowMoneyX2(0.5f, count));
            ShowAddMoney(count * 2, 1.5f);
        }
        else ShowAddMoney(count, 0.5f);
    }

    void ui_Goods_Update(int count) => (GroupNum == Money ? Label_GetMoney : Label_StoneRed).Text = Amount(count);

    static string Amount(int count) => "X " + Num.Grouped(count);

    /// <summary>What the money skill adds is the player's since the win; the window tells it now.</summary>
    public void ShowAddMoney(int _baseMoney, float _showTime)
    {
        int level = Skill_Manager.GetTotalLv((int)Skill_Manager.SKILL.Money);
        if (level < 1) return;
        float part = Skill_Manager.GetSKillValue(Skill_Manager.SKILL.Money, (int)Skill_Manager.SKILL.Money, level);
        Label_AddMoneyPercent.Text = "+" + Info.GetText_Percent(part);
        Game.PayMoneySkill();
        Data_Manager.Instance.Save_BaseInfo();
        Run(IE_ShowAddMoney(_showTime, _baseMoney, part));
    }

    IEnumerator<Wait> IE_ShowMoneyX2(float _delay, int _baseMoney)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        Label_MoneyX2.Text = Amount(_baseMoney * 2);
        Sound.Instance.Play(Sound.SOUNDMENU.GetStar_0);
        go_MoneyX2.On = true;
    }

    IEnumerator<Wait> IE_ShowAddMoney(float _delay, int _money, float _addMoneyValue)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        Sound.Instance.Play(Sound.SOUNDMENU.GetStar_0);
        var label = IsDoubled ? Label_MoneyX2 : Label_GetMoney;
        label.Text = Amount(_money + (int)(_money * _addMoneyValue));
        Restart(label.Object);
        Label_AddMoneyPercent.Object.Position = tm_MoneyMulPos[IsDoubled ? 1 : 0].Position;
        Label_AddMoneyPercent.Object.On = true;
    }

    public void OnGoods_Landed()
    {
        if (landed++ % LandingsPerSound == 0) Sound.Instance.Play(Sound.SOUNDMENU.GetMoney_0);
        btn_img_CashShake();
    }

    public void btn_img_CashShake() => sc_ObjectShake.OnCameraShake_UI(EnumList.CAMERASHAKE.strong, true, tm_Cash);

    public void fx_MoneyToBolt_Active(bool _state)
    {
        foreach (var effect in go_fx_MoneyToBolt) effect.On = _state;
    }
}
