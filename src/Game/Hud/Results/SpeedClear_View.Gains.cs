using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the zombies of the stage would have left, had they been fought.</summary>
public sealed partial class SpeedClear_View
{
    const int DropNum = 17, StrongZombie = 100, GoodsCounter = 3;
    internal const float MoneyPerKill = 3;
    const float MoneyStage = 1.3f;

    /// <summary>Counters: weapons, armour, other items, goods.</summary>
    [NotAuthored] public int[] Complete_GetItemCount = new int[CounterCount];
    /// <summary>The bag was full: items are lost then, and stones wait in the mailbox.</summary>
    [NotAuthored] public bool[] Complete_BagLack = new bool[CounterCount];

    public void Complete_Calculator()
    {
        int stage = Game.GetCurrentStageNum(), group = Game.GetGroupNum(), scene = Menu.GetPlayStageSceneNum(stage, group);
        int zombies = scene < Data.Info_StageZombieCount.Length ? Data.Info_StageZombieCount[scene] : 0;
        int kills = Math.Max(zombies + Rng.Int(-5, 15), 0);
        Array.Clear(Complete_GetItemCount);
        Array.Clear(Complete_BagLack);
        Game.ZombieLvCheck_Height += kills;
        if (Game.ZombieLvCheck_Height >= StrongZombie) Game.ZombieLvCheck_Height %= StrongZombie;

        // items count as found in play
        Game.SetGamePlayActive(true);
        try
        {
            for (int i = 0; i < kills; i++)
                if (Game.GetItemDrop(DropNum))
                    for (int item = 0; item <= Game.ItemDropMul; item++) GiveItem(stage);
        }
        finally { Game.SetGamePlayActive(false); }
        Game.Display?.ui_BagItemGet_Active(false);

        if (group == 1) GiveStones(stage, kills);
        else if (group == 0) GiveMoney(stage, kills);
    }

    void GiveItem(int stage)
    {
        int[] item = ZItem.GetNewItem(ZItem.GetRandomItemType(false), ZItem.GetItemLv(stage));
        int type = item[Info.ITEMINFO_ItemType], bag = ZItem.GetItemInvenType(type);
        if (!Game.GetEmpty(0, bag))
        {
            Complete_BagLack[bag] = true;
            return;
        }
        Game.AddNewItem(type, item[Info.ITEMINFO_ItemNum], item[Info.ITEMINFO_ItemLv], item[Info.ITEMINFO_Grade]);
        Complete_GetItemCount[bag]++;
    }

    void GiveStones(int stage, int kills)
    {
        int stones = 0;
        for (int i = 0; i < kills; i++)
            if (Game.GetStoneRedDrop(DropNum)) stones += Info.GetStoneRedValue(stage);
        if (HasMoneyFlag(stage)) stones = (int)(stones * MoneyStage);
        Complete_GetItemCount[GoodsCounter] = stones;
        Complete_BagLack[GoodsCounter] = stones > 0 && Game.StoreStoneRed(stones) < stones;
    }

    void GiveMoney(int stage, int kills)
    {
        const int skill = (int)Skill_Manager.SKILL.Money;
        int level = Skill_Manager.GetTotalLv(skill);
        float factor = level < 1 ? 1 : 1 + Skill_Manager.GetSKillValue(Skill_Manager.SKILL.Money, skill, level);
        int each = Info.GetMoneyValue(stage) * (Game.ItemDropMul + 1);
        if (Game.GetBaseInfo(EnumList.BASEINFOTYPE.MoneyX2) == 1) each *= 2;
        int money = (int)(factor * (kills * MoneyPerKill * each));
        if (HasMoneyFlag(stage)) money = (int)(money * MoneyStage);
        Game.SetBaseInfo(EnumList.BASEINFOTYPE.Money, money, true);
        Complete_GetItemCount[GoodsCounter] = money;
    }

    static bool HasMoneyFlag(int stage) => stage < Game.Info_StageType.Money.Count && Game.Info_StageType.Money[stage];
}
