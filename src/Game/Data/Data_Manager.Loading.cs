namespace Nightward.Game;

/// <summary>Brings the records back at the start. A file that is missing or holds no text leaves its record as it is.</summary>
public sealed partial class Data_Manager
{
    public void Load_All()
    {
        foreach (SaveRecord record in SaveRecord.All) record.Load(this);
        DropLostEquipment();
    }

    [Agreed] public void Load_BaseInfo() => SaveRecord.BaseInfo.Load(this);
    [Agreed] public void Load_PackageInfo() => SaveRecord.Package.Load(this);
    [Agreed] public void Load_QeustMission() => SaveRecord.QuestMission.Load(this);
    public void Load_EquipInfo() => SaveRecord.EquipInfo.Load(this);
    [Agreed] public void Load_AdTime() => SaveRecord.AdTime.Load(this);
    [Agreed] public void Load_StoreExchageInfo() => SaveRecord.StoreExchangeInfo.Load(this);
    [Agreed] public void Load_ItemUpgradeInfo() => SaveRecord.ItemUpgrade.Load(this);

    /// <summary>Results and times belong together.</summary>
    public void Load_Challenge()
    {
        if (SaveRecord.Challenge.Text() == "" || SaveRecord.ChallengeTime.Text() == "") return;
        SaveRecord.Challenge.Read(ref ChallengeValue);
        SaveRecord.ChallengeTime.Read(ref ChallengeTime);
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

    /// <summary>What the files lack is drawn anew. The first socket of a group never holds a gun level.</summary>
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

    /// <summary>An item whose file was damaged is no longer worn.</summary>
    void DropLostEquipment()
    {
        for (int bag = 0; bag < Info.InvenTypeCount; bag++)
        {
            var (first, end) = Places(bag);
            for (int place = first; place < end; place++)
                if (equipinfo[place] is < 0 or >= Slots || IsEmpty(bag, equipinfo[place])) equipinfo[place] = -1;
        }
    }
}
