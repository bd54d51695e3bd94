using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The item of a lucky box, and its bar of experience that fills by one point.</summary>
public sealed class gacha_ShowItemBar : Component
{
    const float BarSpeed = 0.8f, FirstWait = -0.5f, FirstLine = 0.3f, NextLine = 0.6f;

    public Label Label_Lv = null!, Label_Name = null!, Label_CashCount = null!;
    public Label[] Label_Stat = null!, Label_StatLv = null!;
    public Sprite img_ItemType = null!, img_ItemColor = null!, img_Exp = null!;
    public Sprite[] img_UpgreadType = null!;
    public SceneObject tm_Item = null!, tm_ExpStart = null!, tm_ExpEnd = null!, go_fx_Exp = null!, go_fx_LvUp = null!;
    /// <summary>One for each line.</summary>
    public SceneObject[] go_fx_ShowStat = null!;
    public gacha_CashExp sc_CashExp = null!;

    [NotAuthored] public int ChrNum, InvenType, ItemNum, Lv, ExpValue;
    [NotAuthored] public int[] UpgreadTypeLv = new int[2];
    [NotAuthored] public bool bExp, bLvUp;
    [NotAuthored] public float ExpTime;
    /// <summary>The bar's fill before and after the point.</summary>
    [NotAuthored] public float[] Exp = new float[2];
    [NotAuthored] public Delegate_Void? Event_Lv, Event_ShowBtn, Event_HideBtn;

    /// <summary>All that the box has shown, by kind and number. It is never saved.</summary>
    readonly Dictionary<(int Kind, int Number), (int Level, int Points)> shown = [];

    static Manager Game => Manager.Instance;

    public bool Knows(int kind, int number) => shown.ContainsKey((kind, number));

    [Agreed] public static bool GetLvUp(int _lv, int _exp) => _exp == _lv switch { 0 => 1, >= 1 and <= 5 => 2, _ => 3 };

    /// <summary>Caps have no signs of their own.</summary>
    static EQUIPWEAPON SignsOf(int kind) => kind == (int)EQUIPWEAPON.cap ? EQUIPWEAPON.Armor : (EQUIPWEAPON)kind;

    public void SetEvent_Lv(Delegate_Void _event) => Event_Lv = _event;

    public void SetEventBtn(Delegate_Void _show, Delegate_Void _hide) => (Event_ShowBtn, Event_HideBtn) = (_show, _hide);

    public void Init(int _chrNum, int _invenType, int _itemNum)
    {
        (ChrNum, InvenType, ItemNum) = (_chrNum, _invenType, _itemNum);
        go_fx_LvUp.On = false;
        Info.SceneObjectArray_Active(-1, go_fx_ShowStat);
        Object.On = true;
        var kind = SignsOf(_invenType);
        img_ItemColor.Tint = Info.GetItemColor(_itemNum).WithAlpha(img_ItemColor.Alpha);
        img_ItemType.Image = Info.GetItemTypeImgName(kind);
        Info.HangCopy(tm_Item, SpawnPfList.Instance.GetItemModel(_invenType, _itemNum));
        Label_Name.Text = ZItem.GetItemName(_invenType, _itemNum);

        (Lv, ExpValue) = shown.GetValueOrDefault((_invenType, _itemNum));
        Label_Lv.Text = $"LV {Lv + 1}";
        for (int line = 0; line < UpgreadTypeLv.Length; line++)
        {
            InfoUpdate(_chrNum, _invenType, _itemNum, Lv, line, UpgreadTypeLv[line]);
            img_UpgreadType[line].Image = Info.GetItemTypeImgName(kind, line, _itemNum);
        }
        ExpTime = FirstWait;
        sc_CashExp.Init(OnCashExp);
        SetExp(!Knows(_invenType, _itemNum), _invenType, _itemNum, Lv, ExpValue);
    }

    /// <summary>The point counts at once, however long the bar takes to show it.</summary>
    public void SetExp(bool _new, int _invenType, int _itemNum, int _itemLv, int _exp)
    {
        int need = ZItem.GetLvExp(_invenType, _itemNum, _itemLv);
        bExp = !_new;
        bLvUp = bExp && _exp >= need;
        for (int i = 0; i < Exp.Length; i++) Exp[i] = Math.Clamp((_exp + i) / (need + 1f), 0, 1);
        img_Exp.Fill = Exp[0];
        go_fx_Exp.On = false;
        shown[(_invenType, _itemNum)] = (bLvUp ? _itemLv + 1 : _itemLv, bExp && !bLvUp ? _exp + 1 : 0);
        if (_new || bLvUp) csKey.SetInt(csKey.ALRAM_UPGREAD, 1);
        if (_new) Event_ShowBtn?.Invoke();
    }

    public override void Step()
    {
        if (!bExp) return;
        ExpTime += Clock.RealDelta * BarSpeed;
        img_Exp.Fill = float.Lerp(Exp[0], Exp[1], Math.Clamp(ExpTime, 0, 1));
        go_fx_Exp.LocalPosition = Vector3.Lerp(tm_ExpStart.LocalPosition, tm_ExpEnd.LocalPosition, img_Exp.Fill);
        bExp = ExpTime < 1;
        go_fx_Exp.On = bExp && ExpTime > 0;
        if (bExp) return;
        if (bLvUp) LvUp();
        else sc_CashExp.Open(tm_ExpStart.LocalPosition, tm_ExpEnd.LocalPosition, InvenType, ItemNum, Lv, ExpValue + 1);
        Event_ShowBtn?.Invoke();
    }

    public void OnCashExp()
    {
        ExpValue++;
        ExpTime = 0;
        ui_CashCount_Update();
        Event_HideBtn?.Invoke();
        SetExp(false, InvenType, ItemNum, Lv, ExpValue);
    }

    public void LvUp()
    {
        Event_Lv?.Invoke();
        Sound.Instance.Play(Sound.SOUNDMENU.ItemLvUp);
        go_fx_LvUp.Replay();
        Label_Lv.Object.Replay();
        Label_Lv.Text = $"Lv {Lv + 2}";
        img_Exp.Fill = 0;
        for (int line = 0; line < Label_Stat.Length; line++) LvUp_ShowStat(Label_Stat[line].Object, FirstLine + NextLine * line, line);
    }

    public void LvUp_ShowStat(SceneObject _go, float _delay, int _num) => Run(IE_LvUp_ShowStat(_go, _delay, _num));

    public IEnumerator<Wait> IE_LvUp_ShowStat(SceneObject _go, float _delay, int _num)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        _go.Replay();
        go_fx_ShowStat[_num].Replay();
        InfoUpdate(ChrNum, InvenType, ItemNum, Lv + 1, _num, UpgreadTypeLv[_num]);
    }

    public void InfoUpdate(int _chrNum, int _invenType, int _itemNum, int _itemLv, int _upgreadNum, int _upgreadLv)
    {
        Label_StatLv[_upgreadNum].Text = $"{_upgreadLv + 1}{Languages.Colon}";
        string stat = ZItem.GetItemInfo(_invenType, _itemNum, 0, _itemLv, UpgreadTypeLv[0], [], true)[1 + _upgreadNum];
        Label_Stat[_upgreadNum].Text = stat.Length > 0 ? stat : Info.GetItemTypeName(SignsOf(_invenType), _upgreadNum, _itemNum);
    }

    public void ui_CashCount_Update() => Label_CashCount.Text = Num.Grouped(Game.GetBaseInfo(BASEINFOTYPE.CashCount));

    public void Hide()
    {
        bExp = false;
        sc_CashExp.Hide();
        Object.On = false;
    }
}
