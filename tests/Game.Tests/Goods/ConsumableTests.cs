using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>All of the table, so that a new row is asked for the same. What is wrong is told by the consumable's name.</summary>
public sealed class ConsumableTests : MenuTest
{
    const int Etc = (int)BAGMENU.Etc;

    readonly List<string> faults = [];

    static UnitPlayer Gunner => Game.Gunner;

    void Want(Consumable item, bool isSo, string fault)
    {
        if (!isSo) faults.Add($"{item} {fault}");
    }

    [Fact]
    public void Each_is_learnt_and_carried_and_used_up_for_itself_and_no_look_into_the_bag_brings_it_back()
    {
        Visit(14);
        foreach (var item in Consumable.All) Skill_Manager.Instance.SetSkill_Lv((int)item.Skill, 1);
        Skill_Manager.Instance.OnSkillItem_Update();
        Game.sc_Menu!.btn_Bag();
        Press("img_Menu@2", "btn_Dismantle");
        foreach (var (slot, item) in Consumable.All.Index())
        {
            Want(item, Game.GetInventory(Etc, slot, Info.ITEMINFO_ItemNum) == (int)item.Item, $"doesn't lie in slot {slot} of the bag");
            var (_, name, lines) = BagWords.Describe(Game.GetInventory(Etc, slot), true);
            Want(item, name != "" && lines is [{ Label: not "", Value: not "" }], "has no name or no description");
            Game.sc_Bag!.ItemSelect(slot);
            Want(item, Game.sc_Bag.DisassembleNumList.Count == 0, "can be thrown away");
        }
        GameRun.Back();
        BagSteps.EnterStage();
        Assert.Equal(Consumable.All.Select(item => item.Skill), Gunner.EtcItem_List);
        foreach (var item in Consumable.All) Use(item);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    void Use(Consumable item)
    {
        while (Gunner.EtcItem_List[Gunner.EtcItem] != item.Skill) Game.btn_EtcItem_Change();
        int[] before = Left();
        int place = Gunner.EtcItem;
        Want(item, Game.Display!.MeshUi_EtcItem_List.FindIndex(icon => icon.On) == place, "has no picture on the button");
        Want(item, Game.Display.Label_EtcItemCount.Text == $"{before[place]}", "shows another count than its own");
        Gunner.OnItem();
        GameRun.Run(0.3f);
        Game.Reequip();
        int[] now = Left();
        Want(item, now[place] == before[place] - 1, $"was used once and went from {before[place]} to {now[place]}");
        now[place] = before[place];
        Want(item, now.SequenceEqual(before), "uses up another one");
    }

    static int[] Left() => [.. Consumable.All.Select(item => item.Left(Gunner))];
}
