namespace Nightward.Game;

/// Brings the records back at the start. A file that is missing or holds no text leaves its record as it is.
public sealed partial class Data_Manager
{
    /// Every record that this class reads itself.
    public void Load_All()
    {
        Load_Inventory();
        Load_EquipInfo();
        DropLostEquipment();
        Load_StageStar();
        Load_StageMaxNum();
        Load_BaseInfo();
        Load_PackageInfo();
        Load_AdTime();
        Load_StoreExchageInfo();
        Load_Challenge();
        Load_SkillBonus();
        Load_ItemUpgradeInfo();
        Load_QeustMission();
    }

    public void Load_BaseInfo() => Load(ref basedata, "BaseInfo", FileSaveLoad.Load_ChrBaseInfo(), Info.BaseInfoCount);
    public void Load_PackageInfo() => Load(ref PackageInfo, "Package", FileSaveLoad.Load_Package(), Info.PackageInfoCount);
    public void Load_QeustMission() => Load(ref QuestMissionValue, "QuestMission", FileSaveLoad.Load_QuestMission(), Info.TotalMissionCount);
    public void Load_EquipInfo() => Load(ref equipinfo, "ChrEquipInfo_0", FileSaveLoad.Load_EquipInfo(ChrNum), Info.EquipCount, -1);
    public void Load_AdTime() => Load(ref AdTime, "AdTime", FileSaveLoad.Load_AdTime(), Info.AdTimeCount, -1);

    public void Load_StoreExchageInfo()
    {
        string counts = FileSaveLoad.Load_StoreExchangeInfo();
        if (counts != "") storeExchange = SaveText.ReadAll("StoreExchangeInfo", counts, Info.StoreExchangeInfoCount);
    }

    public void Load_Challenge()
    {
        string values = FileSaveLoad.Load_Challenge(), times = FileSaveLoad.Load_ChallengeTime();
        if (values == "" || times == "") return;
        ChallengeValue = SaveText.ReadAll("Challenge", values, Info.TotalChallengeCount);
        ChallengeTime = SaveText.ReadAll("ChallengeTime", times, Info.TotalChallengeCount, -1);
    }

    public void Load_ItemUpgradeInfo()
    {
        ItemUpgradeInfo = new int[Info.ItemUpgrade_MoneyTypeCount, Info.ItemUpgrade_SaveCount];
        for (int row = 0; row < Info.ItemUpgrade_MoneyTypeCount; row++)
        {
            string levels = FileSaveLoad.Load_ItemUpgrade(row);
            if (levels != "") SaveText.Read("ItemUpgrade_" + row, levels, Row(ItemUpgradeInfo, row));
        }
    }

    public void Load_ItemSkillnfo()
    {
        int count = Info.ItemSkill_TypeCount * Info.ItemSkill_ItemCount;
        ItemSkillInfo_Num = new int[Info.ItemSkill_GroupCount, count];
        ItemSkillInfo_Lv = new int[Info.ItemSkill_GroupCount, count];
        Span<int> skill = stackalloc int[2];
        for (int group = 0; group < Info.ItemSkill_GroupCount; group++)
        {
            Row(ItemSkillInfo_Num, group).Fill(-1);
            Row(ItemSkillInfo_Lv, group).Fill(-1);
            var skills = FileSaveLoad.Load_ItemSkill(group).AsSpan();
            if (skills.IsEmpty) continue;
            int i = 0;
            foreach (Range piece in skills.Split('/'))
            {
                if (i == count) break;
                skill.Fill(-1);
                SaveText.Read("SkillSkill_" + group, skills[piece], skill, -1, '#');
                (ItemSkillInfo_Num[group, i], ItemSkillInfo_Lv[group, i]) = (skill[0], skill[1]);
                i++;
            }
        }
    }

    /// What the files lack is drawn anew. The first socket of a group never holds a gun level.
    public void Load_SkillBonus()
    {
        string kinds = FileSaveLoad.Load_SkillBonus(), numbers = FileSaveLoad.Load_SkillBonusNum();
        SkillBonusLv_Init();
        if (kinds == "" || numbers == "") return;

        SkillBonus = new int[SkillBonus.Length];
        int stored = SaveText.Read("SkillBonus", kinds, SkillBonus);
        for (int i = stored; i < SkillBonus.Length; i++) SkillBonus[i] = Skill_Bonus.GetNewSkillBonus(-1, true);
        for (int i = 0; i < Info.SkillBonusCount; i++)
            if (SkillBonus[i] == 0) SkillBonus[i] = Skill_Bonus.GetNewSkillBonus(0, true);

        SkillBonusNum = new int[SkillBonusNum.Length];
        stored = SaveText.Read("SkillBonusNum", numbers, SkillBonusNum);
        for (int i = stored; i < SkillBonusNum.Length; i++) SkillBonusNum[i] = Skill_Bonus.GetNewSkillBonusNum();
    }

    /// An item whose file was damaged is no longer worn.
    void DropLostEquipment()
    {
        for (int bag = 0; bag < Info.InvenTypeCount; bag++)
        {
            var (first, end) = Places(bag);
            for (int place = first; place < end; place++)
                if (equipinfo[place] is < 0 or >= Slots || IsEmpty(bag, equipinfo[place])) equipinfo[place] = -1;
        }
    }

    static void Load(ref int[] record, string file, string values, int count, int empty = 0)
    {
        if (values == "") return;
        record = new int[count];
        Array.Fill(record, empty);
        SaveText.Read(file, values, record, empty);
    }
}
