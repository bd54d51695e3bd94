using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Sells the next point of the bar, dearer each time. Who lacks the cash is led to the shop.</summary>
public sealed class gacha_CashExp : Component
{
    const int PriceStep = 30, LineHeight = 5;

    public SceneObject tm_Left = null!, tm_Right = null!, go_btn_Exp = null!, go_fx_Buy = null!;
    public Sprite img_Line = null!;
    public Label Label_Price = null!;
    public Store_Main sc_Store_Main = null!;

    /// <summary>Offers made for this item.</summary>
    [NotAuthored] public int NextPrice;
    /// <summary>Where the bar begins and ends.</summary>
    [NotAuthored] public Vector3[] PosList = new Vector3[2];
    [NotAuthored] public Delegate_Void? EventBtn;

    public void Init(Delegate_Void _event)
    {
        (NextPrice, EventBtn) = (0, _event);
        go_fx_Buy.On = false;
    }

    public void Open(Vector3 _start, Vector3 _end, int _invenType, int _itemNum, int _lv, int _exp)
    {
        PosList = [_start, _end];
        NextPrice++;
        Label_Price.Text = Num.Grouped(GetPrice());
        float left = GetPos(DIR.Left, _invenType, _itemNum, _lv, _exp), right = GetPos(DIR.Right, _invenType, _itemNum, _lv, _exp);
        MoveTo(tm_Left, left);
        MoveTo(tm_Right, right);
        foreach (var middle in (ReadOnlySpan<SceneObject>)[go_btn_Exp, img_Line.Object, go_fx_Buy]) MoveTo(middle, (left + right) / 2);
        (img_Line.Width, img_Line.Height) = (right - left, LineHeight);
        Object.On = true;
    }

    public int GetPrice() => PriceStep * Math.Max(NextPrice, 0);

    /// <summary>An end of the piece of the bar that the next point fills.</summary>
    public float GetPos(DIR _dir, int _invenType, int _itemNum, int _lv, int _exp) =>
        PosList[0].X + (_exp + (_dir == DIR.Left ? 0 : 1)) * (PosList[1].X - PosList[0].X) / (ZItem.GetLvExp(_invenType, _itemNum, _lv) + 1);

    public void btn_OnExp()
    {
        if (!Wallet.Pay(ETC_ITEMTYPE.Cash, GetPrice()))
        {
            sc_Store_Main.OpenGacha();
            return;
        }
        Sound.Instance.Play(Sound.SOUNDMENU.UnLock);
        go_fx_Buy.Replay();
        Hide();
        EventBtn?.Invoke();
    }

    public void Hide() => Object.On = false;

    static void MoveTo(SceneObject thing, float x) => thing.LocalPosition = thing.LocalPosition with { X = x };
}
