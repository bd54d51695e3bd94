using Nightward.Engine;
using SKILL = Nightward.Game.Skill_Manager.SKILL;

namespace Nightward.Game.Tests;

public class SkillModelTests
{
    [Theory]
    [InlineData(SKILL.Bag, 0, 0, 1)]
    [InlineData(SKILL.Bag, 0, 9, 10)]
    [InlineData(SKILL.Bandage, 2, 0, 3)]
    [InlineData(SKILL.Bandage, 2, 1, 3)]
    [InlineData(SKILL.Hp, 4, 4, 8)]
    [InlineData(SKILL.Hp, 4, 5, 11)]
    public void The_next_level_costs(SKILL skill, int number, int level, int stars)
    {
        _ = new RulesWorld().Row(379, 0, 0, 2, 1.5f).Row(383, 0, 0, 2, 1.5f);
        Assert.Equal(stars, Skill_Manager.GetUpgradePrice(skill, number, level));
    }

    [Fact]
    public void Stars_spent_on_a_tree_count_by_kind()
    {
        var world = new RulesWorld().Row(381, 0, 0, 2);
        var tree = new SceneObject("tree");
        world.Skills.sc_Skill_View = tree.Add<Skill_View>();
        world.Skills.sc_Skill_View.tm_SkillList = tree;
        var group = new SceneObject("Group@0", tree);
        group.Add<Skill_View_Group>();
        foreach (var skill in new[] { SKILL.Bag, SKILL.Def }) new SceneObject("button", group).Add<Widget_btn_Skill>().SkillType = skill;
        world.Skills.Init();
        world.Skills.SetSkill_Lv((int)SKILL.Bag, 3);
        world.Skills.SetSkill_Lv((int)SKILL.Def, 2);
        Assert.Equal((1 + 2 + 3, 2 + 2), (world.Skills.GetUseStarNormal_Count_Total(), world.Skills.GetUseStarRare_Count_Total()));
    }

    [Fact]
    public void Bought_levels_come_back_from_their_files()
    {
        var world = new RulesWorld();
        int[] skills = [0, 99, 100, 299];
        foreach (int skill in skills) world.Skills.SetSkill_Lv(skill, skill + 1);
        world.Skills.Save();
        world.Skills.Init();
        Assert.Equal(skills.Select(s => s + 1), skills.Select(Skill_Manager.GetSkill_Lv));
    }

    [Fact]
    public void Worn_items_raise_the_skills_that_they_carry()
    {
        var world = new RulesWorld();
        world.Put(0, 5, 0, 3);
        world.Put(1, 7, 4, 1);
        Skills(0, 5, SKILL.Gun_Power, SKILL.Dodge, SKILL.EtcItem_Mine);
        Skills(1, 7, SKILL.Hp);
        world.Data.equipinfo[(int)EnumList.EQUIPWEAPON.Gun_0] = 5;
        world.Data.equipinfo[(int)EnumList.EQUIPWEAPON.Armor] = 7;
        world.Skills.SetSkill_Lv((int)SKILL.Gun_LvUp + 3, 2);

        int own = ZItem.GetItemSkillLv(world.Data.GetInventory(0, 5), 0), armour = ZItem.GetItemSkillLv(world.Data.GetInventory(1, 7), 0);
        world.Skills.EquipSkill_Update();
        world.Skills.EquipSkill_Update();
        Assert.Equal(own + 2, Skill_Manager.GetTotalLv((int)SKILL.Gun_Power + 3));
        Assert.Equal(own + 2, Skill_Manager.GetTotalLv((int)SKILL.Dodge));
        Assert.Equal(armour, Skill_Manager.GetTotalLv((int)SKILL.Hp));
        Assert.Equal(0, Skill_Manager.GetTotalLv((int)SKILL.EtcItem_Mine));

        void Skills(int bag, int slot, params SKILL[] skills)
        {
            world.Data.Inventory[0, bag, slot, Info.ITEMINFO_SkillCount] = skills.Length;
            for (int i = 0; i < skills.Length; i++)
            {
                world.Data.Inventory[0, bag, slot, Info.ITEMINFO_Skill0 + i] = (int)skills[i];
                world.Data.Inventory[0, bag, slot, Info.ITEMINFO_Skill0_Lv + i] = 4;
            }
        }
    }

    [Fact]
    public void Learnt_consumables_take_the_place_of_old_ones()
    {
        var world = new RulesWorld();
        world.Put(2, 4, 6, (int)EnumList.ETC_ITEMTYPE.Bandage, 1, 7);
        world.Put(2, 9, 6, (int)EnumList.ETC_ITEMTYPE.Mine, 2);
        world.Skills.SetSkill_Lv((int)SKILL.Bandage, 1);
        world.Skills.SetSkill_Lv((int)SKILL.BandagePower, 2);
        world.Skills.OnSkillItem_Update();
        Assert.Equal((1, 0, 0), (Kept(EnumList.ETC_ITEMTYPE.Bandage, 3), Kept(EnumList.ETC_ITEMTYPE.Bandage, 1), Kept(EnumList.ETC_ITEMTYPE.Mine, 2)));
        Assert.Equal(0, world.Data.GetItemEquipInfo(EnumList.EQUIPWEAPON.Etc));

        world.Skills.ResetAll();
        world.Skills.OnSkillItem_Update();
        Assert.Equal((0, -1), (Kept(EnumList.ETC_ITEMTYPE.Bandage, 3), world.Data.GetItemEquipInfo(EnumList.EQUIPWEAPON.Etc)));

        static int Kept(EnumList.ETC_ITEMTYPE item, int level) => ZItem.GetItemKeepCount(6, (int)item, level, false);
    }

    [Theory]
    [InlineData(Skill_Bonus.SKILLBONUS.LvUp_Hat, 3, 2 * 5 + 4, 1)]
    [InlineData(Skill_Bonus.SKILLBONUS.LvUp_Rune_Hp, 3, 30, 1)]
    [InlineData(Skill_Bonus.SKILLBONUS.Gun_Power, 3, 55 + 4, 4)]
    [InlineData(Skill_Bonus.SKILLBONUS.BandageCount, 4, 95, 1)]
    [InlineData((Skill_Bonus.SKILLBONUS)77, 0, 0, 0)]
    public void An_open_bonus_lands_in_one_place(Skill_Bonus.SKILLBONUS bonus, int slot, int place, int amount)
    {
        var world = new RulesWorld();
        Skill_Manager.SetSkillBonusLv(bonus, 4, slot);
        Assert.Equal((amount, amount), (world.Data.SkillBonusLv[place], world.Data.SkillBonusLv.Sum()));
    }

    [Fact]
    public void A_rune_counts_with_its_socket_and_the_bonuses_of_its_kind()
    {
        var world = new RulesWorld().Row(100, 0.1f, 0.01f);
        Skill_Manager.SetSkillBonusLv(Skill_Bonus.SKILLBONUS.LvUp_Rune_Attack, 4, 3);
        var runes = Rune_Manager.Instance;
        for (int socket = 0; socket < Info.RuneSocketCount; socket++) runes.RuneInfo[socket, Info.RUNEINFO_Num] = -1;
        (runes.RuneInfo[2, Info.RUNEINFO_Num], runes.RuneInfo[2, Info.RUNEINFO_Grade], runes.RuneInfo[2, Info.RUNEINFO_Lv]) = (Info.RuneNum_Attack, 2, 3);
        runes.Save();
        runes.RuneInfo = new int[Info.RuneSocketCount, Info.RuneSocketInfoCount];
        runes.Load();
        Assert.Equal(0.1f + 6 * 0.01f, runes.GetRuneTotalValue(Info.RuneNum_Attack), 5);
    }
}
