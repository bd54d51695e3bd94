using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Turns items into stones: the boxes become a choice of many.</summary>
public sealed partial class Bag
{
    const int NamedLosses = 4;

    enum Notice { None = -1, NoRoom, Worn, Fixed, Nothing, LastGun }

    /// <summary>The chosen slots, and how many pieces lie in each.</summary>
    [NotAuthored] public List<int> DisassembleNumList = [], DisassembleItemCountList = [];

    public SceneObject go_win_Disassemble = null!, go_fx_Disassemble = null!;
    /// <summary>What dismantling gives: stones, or in the third bag nothing.</summary>
    public SceneObject[] go_Disassemble_Gain = null!;
    public Label Label_Disassemble_BlueStoneCount = null!;
    /// <summary>Says what the choice would waste.</summary>
    public Label Label_Disassemble_Loss = null!;
    public Caption Text_ThrownAway = null!, Text_Valuable = null!;
    /// <summary>Asks once more for what is lost with it, by name.</summary>
    public SceneObject go_Ask_Disassemble = null!;
    public Label Label_Ask_Disassemble = null!;
    public Caption Text_AskDismantle = null!, Text_AskThrowAway = null!;
    public ui_Shake Shake_btn_Disassemble_Ok = null!;
    /// <summary>No room for the stones, worn, can't be dismantled, nothing chosen, the last gun of its kind.</summary>
    public SceneObject[] go_Alarm_Disassable = null!;

    public void btn_Win_Disassemble_Open()
    {
        Click();
        SetMode(MODE.Disassemble);
        go_Ask_Disassemble.On = false;
        Info.SceneObjectArray_Active(MenuSelectNum == Etc ? 1 : 0, go_Disassemble_Gain);
        Tell(Notice.None);
    }

    public void btn_Win_Disassemble_Close()
    {
        Click();
        Win_Disassemble_Close();
    }

    public void Win_Disassemble_Close() => SetMode(MODE.ItemSelect);

    /// <summary>Blue stones for each piece.</summary>
    internal static int StonesForOne => Skill_Manager.GetTotalLv((int)Skill_Manager.SKILL.BlueStone) + 1;

    int BlueStones() => MenuSelectNum == Etc ? 0 : DisassembleItemCountList.Sum() * StonesForOne;

    /// <summary>Drawn once for all that is chosen: fewer than its magic and rare pieces, but one for a single piece.</summary>
    int RedStones()
    {
        int better = DisassembleNumList.Count(slot => Game.GetInventory(MenuSelectNum, slot, Info.ITEMINFO_Grade) > 0);
        int level = Skill_Manager.GetTotalLv((int)Skill_Manager.SKILL.RedStone);
        return level > 0 && better > 0 ? Rng.Int(1, Math.Min(level + 2, better)) : 0;
    }

    /// <summary>Of the chosen slots, those whose stones don't make up for them.</summary>
    int[][] Losses() =>
        [.. DisassembleNumList.Select(slot => Game.GetInventory(MenuSelectNum, slot)).Where(item => MenuSelectNum == Etc || item[Info.ITEMINFO_Grade] > 1 || item[Info.ITEMINFO_UserLvUp] > 0)];

    void Loss_Update()
    {
        int lost = MenuSelectNum == Etc ? DisassembleItemCountList.Sum() : Losses().Length;
        Label_Disassemble_Loss.Text = lost == 0 ? "" : Languages.Fill((MenuSelectNum == Etc ? Text_ThrownAway : Text_Valuable).Text, Num.Grouped(lost));
    }

    /// <summary>-1 hides them all.</summary>
    public void ui_Alarm_Disassemble_Show(int _num)
    {
        Info.SceneObjectArray_Active(-1, go_Alarm_Disassable);
        Info.SceneObjectArray_Active(_num, go_Alarm_Disassable);
    }

    void Tell(Notice notice) => ui_Alarm_Disassemble_Show((int)notice);

    void Disassemble_Select(int slot)
    {
        int[] item = Game.GetInventory(MenuSelectNum, slot);
        if (item[Info.ITEMINFO_ItemType] < 0 || item[Info.ITEMINFO_ItemLock] == 1 || MenuSelectNum == Weapons && ZItem.GetGunCount() < 2) return;
        Click();
        if (DisassembleNumList.IndexOf(slot) is >= 0 and int chosen)
        {
            DisassembleNumList.RemoveAt(chosen);
            DisassembleItemCountList.RemoveAt(chosen);
        }
        else
        {
            var refusal = Refusal(slot, item);
            Tell(refusal);
            if (refusal != Notice.None) return;
            DisassembleNumList.Add(slot);
            DisassembleItemCountList.Add(item[Info.ITEMINFO_ItemCount]);
        }
        ui_MeshUi_Disassable_Update();
    }

    public void ui_MeshUi_Disassable_Update() => Choice_Update();

    Notice Refusal(int slot, int[] item)
    {
        int type = item[Info.ITEMINFO_ItemType], number = item[Info.ITEMINFO_ItemNum];
        if (type is 0 or 1)
        {
            int chosen = DisassembleNumList.Count(other =>
                Game.GetInventory(Weapons, other, Info.ITEMINFO_ItemType) is 0 or 1 && Game.GetInventory(Weapons, other, Info.ITEMINFO_ItemNum) == number);
            if (ZItem.GetGunCount(number) - chosen < 2) return Notice.LastGun;
        }
        if (MenuSelectNum != Etc) return GetItemEquip(MenuSelectNum, slot) ? Notice.Worn : Notice.None;
        var thing = (EnumList.ETC_ITEMTYPE)number;
        return thing is EnumList.ETC_ITEMTYPE.Bolt or EnumList.ETC_ITEMTYPE.Ston_Red || Consumable.Of(thing) is not null ? Notice.Fixed : Notice.None;
    }

    public void btn_Disassemble()
    {
        if (DisassembleNumList.Count == 0)
        {
            Tell(Notice.Nothing);
            return;
        }
        if (Losses() is not { Length: > 0 } losses)
        {
            Disassemble();
            return;
        }
        Click();
        var names = losses.Select(BagWords.Name).ToList();
        if (names.Count > NamedLosses) names = [.. names.Take(NamedLosses - 1), $"+ {names.Count - NamedLosses + 1}"];
        Label_Ask_Disassemble.Text = $"{(MenuSelectNum == Etc ? Text_AskThrowAway : Text_AskDismantle).Text}\n[FFC23C]{string.Join('\n', names)}";
        go_Ask_Disassemble.On = true;
    }

    public void btn_Ask_Disassemble_No()
    {
        Click();
        go_Ask_Disassemble.On = false;
    }

    public void btn_Ask_Disassemble_Yes()
    {
        go_Ask_Disassemble.On = false;
        Disassemble();
    }

    void Disassemble()
    {
        if (MenuSelectNum != Etc && !TakeStones())
        {
            Tell(Notice.NoRoom);
            Shake_btn_Disassemble_Ok.OnShake(0.5f, -1);
            return;
        }
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.Item_Disassemble, 0, DisassembleNumList.Count, true);
        Remove(MenuSelectNum, DisassembleNumList);
        Win_Disassemble_Close();
        sc_Bag_ChrInfo.Equip_Update();
        MenuSelect(MenuSelectNum);
        go_fx_Disassemble.Replay();
        OnShake_BagUi(0.5f, 10);
        Sound.Instance.Play(Sound.SOUNDMENU.Create);
    }

    /// <summary>False when the bag has no room for them: then nothing is given and nothing lost.</summary>
    bool TakeStones() => Wallet.Grant(new Lot(EnumList.ETC_ITEMTYPE.Ston_Blue, BlueStones()), new Lot(EnumList.ETC_ITEMTYPE.Ston_Red, RedStones()));
}
