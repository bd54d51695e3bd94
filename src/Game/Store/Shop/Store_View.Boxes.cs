using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What lies in the boxes, and how they are opened. Whoever calls has made sure of the room and the payment.</summary>
public sealed partial class Store_View
{
    const int GradeRow = 477, LevelRow = 478, RuneLevels = 3, LevelsBelow = 3, Rare = 2;
    const float FirstBox = 0.1f, NextBox = 0.3f, ResultClose = 1;

    public Store_GachaBtn[] sc_Store_GachaBtn = null!;
    public SceneObject go_FreeItem_Get = null!, go_CashItem_Get = null!, go_btn_GachaFree_Close = null!, go_btn_GachaCash_Close = null!;
    public Store_GetItem sc_Store_GetItem_Free = null!;
    public Store_GetItem[] sc_Store_GetItem_Cash = null!;

    /// <summary>The grades that a box can give.</summary>
    internal static string GradesText => $"[00FFD5]{ItemText(56)}[FFFFFF], {RareText}";

    static string RareText => $"[FFAA3E]{ItemText(57)}";

    /// <summary>From the first level to before the second.</summary>
    internal static (int Min, int Max) BoxLevels(Store_GachaBtn.TYPE type)
    {
        if (type == Store_GachaBtn.TYPE.Rune) return (0, RuneLevels);
        int reached = ZItem.GetItemLvRandomMax(Game.GetMaxStageNum(0));
        return (Math.Max(reached - LevelsBelow, 0), reached + 1);
    }

    /// <summary>The kind of a box that is paid for, or why the asked one couldn't be.</summary>
    public void OnGacha(int _type, Store_GachaBtn asked)
    {
        if (_type < 0)
        {
            if (_type == Store_GachaBtn.NoCash) Show_Alarm_Lack(ETC_ITEMTYPE.Cash, asked.Price);
            else Show_Alarm_BagInven((BAGMENU)asked.Type, Store_GachaBtn.ItemsInBox);
            return;
        }
        ShowResult(go_CashItem_Get, go_btn_GachaCash_Close);
        var (min, max) = BoxLevels((Store_GachaBtn.TYPE)_type);
        for (int i = 0; i < sc_Store_GetItem_Cash.Length; i++)
            sc_Store_GetItem_Cash[i].SetItem(_type, Gacha_GetItem(_type, min, max), 1, FirstBox + NextBox * i);
        foreach (var box in sc_Store_GachaBtn) box.Card_Check();
        ui_Money_Update();
    }

    static void ShowResult(SceneObject panel, SceneObject close)
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Gacha_Start);
        Game.SetAndroid_Back_Active(false);
        panel.On = true;
        close.On = false;
        Game.SceneObjectActive(close, true, ResultClose);
    }

    /// <summary>Draws an item and puts it into its bag. The higher a level, the rarer.</summary>
    internal static int[] Gacha_GetItem(int _type, int _lvMin, int _lvMax, bool dearer = false)
    {
        bool rune = _type == (int)BAGMENU.Etc;
        int preference = (int)Data_Manager.GetDataValue(LevelRow, rune ? 1 : 0);
        var levels = new Kb_Random();
        for (int level = _lvMax - 1; level >= _lvMin; level--) levels.AddProbability(level, (_lvMax - 1 - level) * (level + preference) + 1);
        int drawn = Enumerable.Range(0, dearer ? LvHeightDraws : 1).Max(_ => levels.GetRandom());
        return rune ? GetRune(drawn) : GetEquipment(_type, drawn, dearer ? Rare : GetGachaGrade_Random());
    }

    static int[] GetRune(int level)
    {
        int kind = ZItem.GetRune_Random().x, count = StageComplete_Reward.GetReward_RuneCount(kind);
        if (Game.AddItem_Etc((int)EQUIPWEAPON.Etc, kind, level, count)) csKey.SetInt(csKey.PP_BAGALARM_ETC, 1);
        return ZItem.GetNewItem_Etc(kind, level, count);
    }

    static int[] GetEquipment(int bag, int level, int grade)
    {
        int slot = Game.GetEmptyNum(bag, Manager.BagLevel), type = bag * 3 + Rng.Int(0, 3);
        Game.Grade_ItemDropValue_Random(false, true, true, true);
        Game.AddNewItem(type, ZItem.GetItemNum(type), level, grade);
        return Game.GetInventory(bag, slot);
    }

    /// <summary>Magic or rare.</summary>
    static int GetGachaGrade_Random()
    {
        var grades = new Kb_Random();
        for (int grade = 1; grade <= Rare; grade++) grades.AddProbability(grade, (int)Data_Manager.GetDataValue(GradeRow, grade));
        return grades.GetRandom();
    }
}
