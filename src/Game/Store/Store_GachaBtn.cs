using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// A kind of item box in the shop: three items for cash or for a ticket. It takes the payment and tells the window, which opens the box.
public sealed class Store_GachaBtn : Component
{
    /// The number is also that of the bag into which the items go.
    public enum TYPE { Weapon, Armor, Rune }

    public const int ItemsInBox = 3, NoRoom = -1, NoCash = -2;

    const int PriceRow = 484, LvText = 48;

    static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    public TYPE Type;
    /// The picture of each kind.
    public SceneObject[] go_MeshUi = null!;
    public Label Label_Lv = null!, Label_Cm = null!, Label_Info = null!, Label_Price = null!, Label_CardCount = null!;
    public Button img_CardBg = null!;
    public ui_Shake Shake_Card_Cash = null!;
    [NotAuthored] public Delegate_Void_SetInt? Event_Click;

    static Manager Game => Manager.Instance;
    static int Tickets => Game.GetBaseInfo(BASEINFOTYPE.Card_Cash);

    int Price => (int)Data_Manager.GetDataValue(PriceRow, Type == TYPE.Rune ? 1 : 0);

    public override void Shown()
    {
        Info.SceneObjectArray_Active((int)Type, go_MeshUi);
        ui_Label_Update();
        ui_LabelLv_Update();
        Run(IE_Card_Check());
    }

    public void SetClickEvent(Delegate_Void_SetInt _eventClick) => Event_Click = _eventClick;

    public void btn_Click()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.ItemGet_New);
        if (Game.GetBaseInfo(BASEINFOTYPE.CashCount) < Price) Event_Click?.Invoke(NoCash);
        else Buy(BASEINFOTYPE.CashCount, Price);
    }

    public void btn_Card()
    {
        if (Tickets > 0) Buy(BASEINFOTYPE.Card_Cash, 1);
    }

    /// What is paid and what is won are saved with the same frame.
    void Buy(BASEINFOTYPE counter, int price)
    {
        if (!GetBagEmpty_Check()) return;
        Game.SetBaseInfo(counter, -price, true);
        Data_Manager.Instance.Save_BaseInfo();
        Event_Click?.Invoke((int)Type);
        Card_Check();
    }

    public bool GetBagEmpty_Check()
    {
        // without gaps the first free slot tells how many there are
        Data_Manager.Instance.Inventory_Sort_Empty();
        int free = Game.GetEmptyNum((int)Type, Manager.BagLevel);
        if (free >= 0 && free + ItemsInBox <= ZItem.GetBag_Inventory_ItemCount(Manager.BagLevel)) return true;
        Event_Click?.Invoke(NoRoom);
        return false;
    }

    void ui_Label_Update()
    {
        Label_Cm.Text = Text(Type switch { TYPE.Weapon => 228, TYPE.Armor => 229, _ => 73 });
        Label_Info.Text = Type == TYPE.Rune ? "" : Store_View.GradesText;
        Label_Price.Text = Num.Text(Price, "#,##0");
    }

    void ui_LabelLv_Update()
    {
        var (min, max) = Store_View.BoxLevels(Type);
        Label_Lv.Text = $"{Text(LvText)} {min + 1} ~ {max}";
    }

    public void Card_Check()
    {
        int count = Tickets;
        Label_CardCount.Text = count > 0 ? $"{Num.Text(count, "#,##0")}/1" : "[FF0000]0[FFFFFF]/1";
        img_CardBg.CanClick = count > 0;
        img_CardBg.Tint = count > 0 ? Color.White : grey;
    }

    IEnumerator<Wait> IE_Card_Check()
    {
        while (true)
        {
            Card_Check();
            if (Tickets > 0) Shake_Card_Cash.OnShake();
            yield return Manager.WaitForSecondsIgnoreTimeScale(1);
        }
    }

    static string Text(int number) => Text_Localization.GetLocalizationText(Text_Localization.TYPE.System, number, -1);
}
