using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the menu puts in order in the player's records whenever he comes back.</summary>
public sealed partial class Menu
{
    const int FirstChallenge = 100;

    static readonly (EnumList.EQUIPWEAPON Part, Quest_Mission.TYPE Mission)[] worn =
    [
        (EnumList.EQUIPWEAPON.Gun_0, Quest_Mission.TYPE.GunEquip), (EnumList.EQUIPWEAPON.Gun_1, Quest_Mission.TYPE.GunEquip),
        (EnumList.EQUIPWEAPON.Hammer, Quest_Mission.TYPE.HammerEquip), (EnumList.EQUIPWEAPON.cap, Quest_Mission.TYPE.HatEquip),
        (EnumList.EQUIPWEAPON.Armor, Quest_Mission.TYPE.BodyEquip), (EnumList.EQUIPWEAPON.pants, Quest_Mission.TYPE.PanthEquip)
    ];

    /// <summary>Tells the running missions what the player wears and how far he has come.</summary>
    public void QuestMission_Check()
    {
        foreach (var (part, mission) in worn)
        {
            int slot = Game.GetItemEquipInfo(part);
            if (slot >= 0) Quest_Mission.SetQuestMission(mission, Game.GetInventory(ZItem.GetItemInvenType((int)part), slot, Info.ITEMINFO_ItemLv), 1, true);
        }
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.StageClear, 0, GetPlayStageSceneNum(Progress, 0), false);
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.StageClear_Hell, 0, GetPlayStageSceneNum(HellProgress, 1), false);
        if (Skills is { } skills) skills.ui_Skill_Bouns_Update();
        if (sc_QuestMini) sc_QuestMini.Init();
        if (Game.GetEquipAbility()) Quest_Mission.SetQuestMission(Quest_Mission.TYPE.ItemSet, 0, 1, true);
    }

    /// <summary>Mends what older versions left behind.</summary>
    public void BugCheck()
    {
        Data.CostumeActive_0[0, 0] = Data.CostumeBagActive_0[0, 0] = true;
        if (Game.GetBaseInfo(EnumList.BASEINFOTYPE.QuestMission_Num0) == 0 && Game.GetBaseInfo(EnumList.BASEINFOTYPE.QuestMission_Num1) == 0)
        {
            Game.SetBaseInfo(EnumList.BASEINFOTYPE.QuestMission_Num1, 1, false);
            Data.Save_BaseInfo();
        }
        const int bag = (int)EnumList.BAGMENU.Etc;
        for (int slot = ZItem.GetBag_Inventory_ItemCount(Skill_Manager.GetTotalLv(0)) - 1; slot >= 0; slot--)
        {
            int number = Game.GetInventory(bag, slot, Info.ITEMINFO_ItemNum), level = Game.GetInventory(bag, slot, Info.ITEMINFO_ItemLv);
            if (number != (int)EnumList.ETC_ITEMTYPE.Cash && (number != (int)EnumList.ETC_ITEMTYPE.Ston_Red || level != 1)) continue;
            Game.SetInventoryItem(0, bag, slot, Info.ITEMINFO_ItemType, -1);
            Game.Save_Inventory(0, bag);
        }
        if (Game.GetBaseInfo(EnumList.BASEINFOTYPE.ChallengeNum) >= FirstChallenge) return;
        Game.SetBaseInfo(EnumList.BASEINFOTYPE.ChallengeNum, FirstChallenge, false);
        Array.Fill(Data.ChallengeTime, -1);
        Array.Clear(Data.ChallengeValue);
        Data.Save_BaseInfo();
        Data.Save_Challenge();
        Data.Save_ChallengeTime();
    }
}
