using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The packs of cash over a window that is short of it. Without a store it tells where cash is earned.</summary>
public sealed class Store_Main : Component
{
    const int CashLine = 1;

    static readonly Color dim = new(0.192f, 0.192f, 0.192f);

    /// <summary>The packs, and what stands in their place.</summary>
    public SceneObject[] go_BuyList = null!;
    public Shortage sc_Shortage = null!;
    public Label Label_Money = null!, Label_Cash = null!;
    /// <summary>Below the counters of money and cash.</summary>
    public Sprite[] img_Line = null!;

    bool bCloseChrShow;
    (int Money, int Cash) shown;

    static (int Money, int Cash) Held => (Wallet.Held(ETC_ITEMTYPE.Money), Wallet.Held(ETC_ITEMTYPE.Cash));

    public void Open(int _impactNum) => Show(_impactNum, true);

    public void OpenGacha() => Show(CashLine, false);

    void Show(int line, bool hidePlayers)
    {
        bCloseChrShow = hidePlayers;
        Switch(true);
        OnBtnList_Update();
        LineImpact(line);
        CashAndMoney_Update();
    }

    public void btn_Close() => Switch(false);

    void Switch(bool open)
    {
        Store_View.Click();
        if (bCloseChrShow && Manager.Instance.sc_ChrList) Manager.Instance.sc_ChrList.NoPlayChr_Hide(-1);
        Manager.Instance.SetEffectCameraActive(!open);
        Object.On = open;
    }

    public override void Step()
    {
        if (shown != Held) CashAndMoney_Update();
    }

    void OnBtnList_Update() => Info.SceneObjectArray_Active(InAppPurchaser.Instance.IsInitialized() ? 0 : 1, go_BuyList);

    void LineImpact(int _n)
    {
        for (int line = 0; line < img_Line.Length; line++) img_Line[line].Tint = line == _n ? Color.White : dim;
    }

    void CashAndMoney_Update()
    {
        shown = Held;
        Label_Money.Text = Num.Grouped(shown.Money);
        Label_Cash.Text = Num.Grouped(shown.Cash);
        sc_Shortage.Show(ETC_ITEMTYPE.Cash, 0);
    }
}
