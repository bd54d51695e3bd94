using Nightward.Engine;

namespace Nightward.Game;

/// <summary>One kind of equipment among the account's upgrades: its level, what the next one gives and what it costs.</summary>
public sealed class Bag_Upgrade_box : Component
{
    /// <summary>Item texts, by kind: its name, and that of what grows.</summary>
    static readonly (int Name, int Stat)[] texts = [(95, 40), (100, 51), (105, 38), (106, 38), (107, 38)];

    public Bag_Upgrade_New.TYPE Type;
    /// <summary>One for each kind.</summary>
    public SceneObject[] go_MeshUi = null!;
    /// <summary>One of each for every currency.</summary>
    public SceneObject[] go_MoneyType = null!, go_Bg = null!;
    public Label Label_Name = null!, Label_Lv = null!, Label_UpgradeName = null!, Label_UpgradeValue = null!, Label_Price = null!;
    public Button btn_Buy = null!;
    public SceneObject go_fx = null!;
    [NotAuthored] public EnumList.ETC_ITEMTYPE MoneyType;
    [NotAuthored] public Delegate_Void_SetInt? Event_Click;

    int Price => Bag_Upgrade_New.GetPrice(MoneyType, Bag_Upgrade_New.Level(MoneyType, (int)Type));

    /// <summary>The first bonus of all five is some two hundred levels away.</summary>
    public override void Started() => HeldClicks.Add(btn_Buy, () => Wallet.Has(MoneyType, Price));

    public void Init(EnumList.ETC_ITEMTYPE _moneyType, Delegate_Void_SetInt _click)
    {
        (MoneyType, Event_Click) = (_moneyType, _click);
        go_fx.On = false;
        ui_MeshUi_Update();
        ui_MoneyType_Update();
        ui_Text_Update();
    }

    public void ui_MeshUi_Update()
    {
        Info.SceneObjectArray_Active((int)Type, go_MeshUi);
        Info.SceneObjectArray_Active(Bag_Upgrade_New.TabOf(MoneyType), go_Bg);
    }

    public void ui_MoneyType_Update()
    {
        Info.SceneObjectArray_Active(Bag_Upgrade_New.TabOf(MoneyType), go_MoneyType);
        Object.Replay();
    }

    public void ui_Text_Update() => (Label_Name.Text, Label_UpgradeName.Text) = (ItemText(texts[(int)Type].Name), ItemText(texts[(int)Type].Stat));

    public void Level_Update(int level, int held)
    {
        int price = Bag_Upgrade_New.GetPrice(MoneyType, level);
        Label_Lv.Text = LevelText(level);
        Label_UpgradeValue.Text = $"{Bag_Upgrade_New.GetStatValue(level)}% -> {Bag_Upgrade_New.GetStatValue(level + 1)}%";
        Label_Price.Text = Num.Grouped(price);
        btn_Buy.Grey = held < price;
    }

    public void btn_Upgrade(SceneObject _go)
    {
        _go.Replay();
        Event_Click?.Invoke((int)Type);
    }
}
