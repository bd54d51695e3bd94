using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Raises the level of a costume or bag for red stones, twice as many each time.</summary>
public sealed class Costume_Upgrade : Component
{
    const int PriceRow = 488, OtherPrice = 1500;
    const int Cloth = Costume_View.COSTUMETYPE_Cloth, Bag = Costume_View.COSTUMETYPE_Bag;

    /// <summary>Now, then at the next level.</summary>
    public Label[] Label_Lv = null!, Label_EquipAbility = null!, Label_HaveAbility = null!, Label_Star = null!;
    public Label Label_Title = null!, Label_RedStoneCount = null!, Label_Price = null!;
    public SceneObject[] go_Root = null!, go_fx_Upgrade = null!, go_Star_Nor = null!, go_Star_Rare = null!;
    public SceneObject tm_Model = null!;
    public Store_Mini sc_Store_Mini = null!;
    /// <summary>The wardrobe's button that leads here, and its badge.</summary>
    public Button img_btn_Open = null!;
    public Button btn_Pay = null!;
    public SceneObject go_Alarm = null!;

    [NotAuthored] public int CostumeType, ViewNum, SelectBoxNum;
    [NotAuthored] public Delegate_Void_SetInt2? Event_Close;

    static int Stones => Wallet.Held(ETC_ITEMTYPE.Ston_Red);

    /// <summary>It ends at the highest whole number, which nobody can pay.</summary>
    public static int GetPrice(int _costumeType, int _viewNum, int _selectBoxNum) => _costumeType is Cloth or Bag
        ? (int)Math.Min(Math.ScaleB((int)Data_Manager.GetDataValue(PriceRow, _costumeType),
            Costume_Manager.GetLevel(_costumeType, Number(_viewNum, _selectBoxNum))), int.MaxValue)
        : OtherPrice;

    static int Number(int page, int slot) => page * Info.CostumeCount + slot;

    /// <summary>What everybody has stays as it is.</summary>
    static bool CanRise(int type, int page, int slot) =>
        (type | page | slot) >= 0 && Number(page, slot) > 0 && (type > Bag || Costume_Manager.IsOwned(type, Number(page, slot)));

    public bool GetAlarm()
    {
        int stones = Stones;
        for (int page = 0; page < Info.CostumeViewCount; page++)
            for (int slot = 0; slot < Info.CostumeCount; slot++)
                for (int type = Cloth; type <= Bag; type++)
                    if (CanRise(type, page, slot) && stones >= GetPrice(type, page, slot)) return true;
        return false;
    }

    public void ui_btn_State(int _costumeType, int _viewNum, int _selectBoxNum)
    {
        bool valid = CanRise(_costumeType, _viewNum, _selectBoxNum);
        img_btn_Open.Grey = !valid;
        go_Alarm.On = valid && Stones >= GetPrice(_costumeType, _viewNum, _selectBoxNum);
    }

    public void Init(int _costumeType, int _viewNum, int _selectBoxNum, Delegate_Void_SetInt2 _event_Close)
    {
        if (!CanRise(_costumeType, _viewNum, _selectBoxNum)) return;
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        (CostumeType, ViewNum, SelectBoxNum, Event_Close) = (_costumeType, _viewNum, _selectBoxNum, _event_Close);
        Info.SceneObjectArray_Active(-1, go_fx_Upgrade);
        sc_Store_Mini.Active(false);
        Object.On = true;
        Info.HangCopy(tm_Model, Costume_Manager.GetModel(CostumeType, Number(ViewNum, SelectBoxNum)));
        Show(CostumeType, ViewNum, SelectBoxNum);
    }

    public void Show(int _costumeType, int _viewNum, int _selectBoxNum)
    {
        int number = Number(_viewNum, _selectBoxNum), level = Costume_Manager.GetLevel(_costumeType, number);
        Label_Title.Text = Costume_Manager.GetName(_costumeType, number);
        for (int i = 0; i < Label_Lv.Length; i++)
        {
            Label_Lv[i].Text = LevelText(level + i);
            Label_EquipAbility[i].Text = Costume_Manager.Instance.GetAbility_Equip(_costumeType, number, level + i);
            Label_HaveAbility[i].Text = Costume_Manager.Instance.GetAbility_Have(_costumeType, number, level + i);
            Label_Star[i].Text = Num.Text(Costume_Manager.GetStars(_costumeType, number, level + i));
            go_Star_Nor[i].On = _costumeType == Cloth;
            go_Star_Rare[i].On = _costumeType == Bag;
        }
        foreach (var column in go_Root) column.Replay();
        ui_Price_Update(_costumeType, _viewNum, _selectBoxNum);
        ui_RedStoneCount_Update();
    }

    public void btn_Upgrade()
    {
        int price = GetPrice(CostumeType, ViewNum, SelectBoxNum);
        if (!Wallet.Pay(ETC_ITEMTYPE.Ston_Red, price))
        {
            sc_Store_Mini.Show((int)ETC_ITEMTYPE.Ston_Red, price, -1, -1, EventState_MiniStore);
            return;
        }
        if (!Session.Developer) BackEnd_Manager.Instance.Log("Costume_Upgrade", Num.Text(price));
        Upgrade();
    }

    void Upgrade()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Create);
        foreach (var effect in go_fx_Upgrade) effect.Replay();
        Costume_Manager.Raise(CostumeType, Number(ViewNum, SelectBoxNum));
        UpgradeEnd();
    }

    void UpgradeEnd()
    {
        Manager.Instance.Menu.OnShake(0.3f, 30);
        Show(CostumeType, ViewNum, SelectBoxNum);
    }

    public void btn_Close()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        Event_Close?.Invoke(CostumeType, SelectBoxNum);
        Object.On = false;
    }

    public void EventState_MiniStore(int _state) => ui_RedStoneCount_Update();

    public void ui_Price_Update(int _costumeType, int _viewNum, int _selectBoxNum) =>
        Label_Price.Text = Num.Grouped(GetPrice(_costumeType, _viewNum, _selectBoxNum));

    public void ui_RedStoneCount_Update()
    {
        Label_RedStoneCount.Text = Num.Grouped(Stones);
        btn_Pay.Grey = Stones < GetPrice(CostumeType, ViewNum, SelectBoxNum);
    }
}
