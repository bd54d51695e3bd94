using Nightward.Engine;
using static Nightward.Game.BagWords;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Three items of one level and grade become one of the next grade, and some blue stones. The bag keeps the choice.</summary>
public sealed class Bag_Merge : Component
{
    internal const int Needed = 3;
    const int Rare = 2;
    const float CloseAfter = 1;

    static readonly Quest_Mission.TYPE[] deeds = [Quest_Mission.TYPE.Merge_Nor, Quest_Mission.TYPE.Merge_Magic, Quest_Mission.TYPE.Merge_Rare];

    public ItemPicture[] sc_Box = null!;
    public Label[] Label_Lv = null!;
    /// <summary>For rare, magic and normal items.</summary>
    public Label[] Label_Rule = null!;
    /// <summary>What the chosen items would give.</summary>
    public Sprite img_Outcome = null!;
    public Label Label_Outcome = null!, Label_OutcomeStones = null!;
    public SceneObject go_OutcomeStones = null!;
    /// <summary>Says what the merge would waste: levels, or upgrades.</summary>
    public Label Label_Loss = null!;
    public Caption Text_Capped = null!, Text_Upgraded = null!;
    public ui_Shake Shake_Alarm_Lv = null!;
    public SceneObject go_NoRoom = null!;
    public Button btn_Ok = null!;
    public SceneObject go_Store_GetItem = null!, go_btn_GetItem_Close = null!;
    /// <summary>The new item and the stones.</summary>
    public Store_GetItem[] sc_Store_GetItem = null!;
    [NotAuthored] public int InvenType;

    /// <summary>The back key waits for the boxes to open.</summary>
    bool revealing;

    static Manager Game => Manager.Instance;

    static List<int> Chosen => Game.sc_Bag!.MergetemCountList;

    public void Open(int _invenType)
    {
        InvenType = _invenType;
        go_Store_GetItem.On = false;
        Object.On = true;
        Label_Rule[0].Text = $"{GradeText(2)} [FFFFFF]-> [FFAA3E]{LevelWord}+1";
        Label_Rule[1].Text = $"{GradeText(1)} [FFFFFF]-> {GradeText(2)}";
        Label_Rule[2].Text = $"{GradeText(0)} -> {GradeText(1)}";
        SetMeshUi();
    }

    public void Hide() => go_Store_GetItem.On = Object.On = false;

    public override void Hidden() => Revealed();

    public void SetMeshUi()
    {
        for (int i = 0; i < Needed; i++)
        {
            if (i < Chosen.Count) sc_Box[i].Show(Game.GetInventory(InvenType, Chosen[i]));
            else sc_Box[i].Show(null, 0);
        }
        ui_Lv_Color_Update();
        go_NoRoom.On = false;
        btn_Ok.Grey = Chosen.Count != Needed;
        if (Chosen.Count > 0) sc_Box[Chosen.Count - 1].Object.Replay();
    }

    public void ui_Lv_Color_Update()
    {
        for (int i = 0; i < Needed; i++)
            Label_Lv[i].Text = i < Chosen.Count ? LevelWord + (Game.GetInventory(InvenType, Chosen[i], Info.ITEMINFO_ItemLv) + 1) : "";
        bool any = go_OutcomeStones.On = Chosen.Count > 0;
        var (grade, level, stones) = any ? Outcome() : default;
        img_Outcome.Tint = Bag_ItemBox.GradeColor(grade);
        Label_Outcome.Text = any ? $"{GradeText(grade)} {LevelText(Math.Min(level, Info.ItemDropLv_Max))}" : "";
        Label_OutcomeStones.Text = $"+{stones}";
        Label_Loss.Text = level > Info.ItemDropLv_Max ? Languages.Fill(Text_Capped.Text, LevelText(Info.ItemDropLv_Max))
            : Chosen.Any(slot => Game.GetInventory(InvenType, slot, Info.ITEMINFO_UserLvUp) > 0) ? Text_Upgraded.Text : "";
    }

    (int Grade, int Level, int Stones) Outcome()
    {
        int grade = FirstGrade, level = Game.GetInventory(InvenType, Chosen[0], Info.ITEMINFO_ItemLv);
        return (Math.Min(grade + 1, Rare), grade < Rare ? level : level + 1, grade + level + 1);
    }

    int FirstGrade => Math.Clamp(Game.GetInventory(InvenType, Chosen[0], Info.ITEMINFO_Grade), 0, Rare);

    public void Waring_Lv() => Shake_Alarm_Lv.OnShake(0.3f, 30);

    public void btn_ItemDel(SceneObject _go) => Game.sc_Bag!.MergeItem_Del(Info.GetSceneObjectNametoNum(_go.Name));

    public void ItemDel(int _n)
    {
        if (_n >= Chosen.Count) return;
        sc_Box[_n].Object.Replay();
        Chosen.RemoveAt(_n);
        SetMeshUi();
    }

    public void btn_Merge()
    {
        if (Chosen.Count != Needed) return;
        var (grade, level, stones) = Outcome();
        if (!Wallet.Fits(new Lot(ETC_ITEMTYPE.Ston_Blue, stones)))
        {
            Label_Loss.Text = "";
            go_NoRoom.Replay();
            return;
        }
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.Merge, 0, 1, true);
        Quest_Mission.SetQuestMission(deeds[FirstGrade], 0, 1, true);
        Bag.Remove(InvenType, Chosen);
        Wallet.Grant(ETC_ITEMTYPE.Ston_Blue, stones);
        int[] item = [];
        GetMergeItem(InvenType, ref item, grade, level);
        Bag.Save(InvenType);
        Chosen.Clear();
        SetMeshUi();

        Sound.Instance.Play(Sound.SOUNDMENU.Create);
        revealing = true;
        Game.SetAndroid_Back_Active(false);
        go_btn_GetItem_Close.On = false;
        go_Store_GetItem.On = true;
        sc_Store_GetItem[0].SetItem(InvenType, item, 1, 0);
        sc_Store_GetItem[1].SetItem(Bag.Etc, ZItem.GetNewItem_Etc((int)ETC_ITEMTYPE.Ston_Blue, 0, stones), 0, 0);
        Run(IE_Reveal());
    }

    IEnumerator<Wait> IE_Reveal()
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(CloseAfter);
        go_btn_GetItem_Close.On = true;
        Revealed();
    }

    void Revealed()
    {
        if (revealing && Manager.Living) Game.SetAndroid_Back_Active(true);
        revealing = false;
    }

    /// <summary>Any weapon or any piece of armour, as the bag is. The record is the one that was stored.</summary>
    public static void GetMergeItem(int _invenType, ref int[] _itemInfo, int _gread, int _lv)
    {
        if (_invenType is not (Bag.Weapons or Bag.Armour)) return;
        int type = Rng.Int(0, 3) + (_invenType == Bag.Armour ? (int)EQUIPWEAPON.cap : 0),
            slot = Data_Manager.Instance.GetEmptyNum(_invenType, Manager.BagLevel);
        Game.AddNewItem(type, ZItem.GetItemNum(type), _lv, _gread);
        _itemInfo = Game.GetInventory(_invenType, slot);
    }
}
