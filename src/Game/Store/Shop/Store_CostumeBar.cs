using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>A costume of the shop's list, for red stones or for cash.</summary>
public sealed class Store_CostumeBar : Component
{
    public Costume_Card sc_Card = null!;
    /// <summary>Red stones, then cash.</summary>
    public Label[] Label_Price = null!;
    public Button[] img_btn_Bg = null!;

    [NotAuthored] public int MyNum, CostumeNum;
    [NotAuthored] public Delegate_Void_SetInt2? Event_Click;

    /// <summary>What the last press was to pay.</summary>
    internal Lot Asked { get; private set; }

    Costume_Data Row => Data_Manager.Instance.Info_Costume_Data[CostumeNum];

    public void SetClickEvent(Delegate_Void_SetInt2 _eventClick) => Event_Click = _eventClick;

    public void Init(int _barNum, int _costumeNum)
    {
        (MyNum, CostumeNum) = (_barNum, _costumeNum);
        sc_Card.Show(_costumeNum);
        Label_Price[0].Text = Num.Grouped(Row.Price_Redstone);
        Label_Price[1].Text = Num.Grouped(Row.Price_Cash);
        ui_btn_Color_Update();
    }

    public void ui_btn_Color_Update()
    {
        img_btn_Bg[0].Grey = Wallet.Held(ETC_ITEMTYPE.Ston_Red) < Row.Price_Redstone;
        img_btn_Bg[1].Grey = !Wallet.Has(ETC_ITEMTYPE.Cash, Row.Price_Cash);
    }

    public void btn_Purchase_RedStone(SceneObject _go)
    {
        int price = Row.Price_Redstone;
        if (Pay(_go, new(ETC_ITEMTYPE.Ston_Red, price)) && !Session.Developer) BackEnd_Manager.Instance.Log("Costume Purchase", Num.Text(price));
    }

    public void btn_Purchase_Cash(SceneObject _go) => Pay(_go, new(ETC_ITEMTYPE.Cash, Row.Price_Cash));

    bool Pay(SceneObject button, Lot price)
    {
        Asked = price;
        bool paid = Wallet.Pay(price);
        button.Replay();
        Store_View.Click();
        Event_Click?.Invoke(MyNum, paid ? CostumeNum : Store_Costume.TooDear);
        return paid;
    }
}
