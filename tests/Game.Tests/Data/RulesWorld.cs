using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>An empty world with player data, skills and a balance table of zeros.</summary>
sealed class RulesWorld
{
    public readonly Data_Manager Data;
    public readonly Skill_Manager Skills;

    public RulesWorld()
    {
        Loop.Reset();
        Rng.Seed(11);
        var root = new SceneObject("root");
        Data = root.Add<Data_Manager>();
        Skills = root.Add<Skill_Manager>();
        Data.Info_Data = [.. Enumerable.Range(0, 520).Select(_ => new GT_Data())];
        for (int bag = 0; bag < 3; bag++)
            for (int slot = 0; slot < 64; slot++) Data.Inventory[0, bag, slot, Info.ITEMINFO_ItemType] = -1;
        Data.equipinfo.AsSpan().Fill(-1);
    }

    /// <summary>Fills a row of the balance table from its first column on.</summary>
    public RulesWorld Row(int row, params float[] values)
    {
        var r = Data.Info_Data[row - 2];
        Array.Resize(ref values, 8);
        (r.Value_0, r.Value_1, r.Value_2, r.Value_3) = (values[0], values[1], values[2], values[3]);
        (r.Value_4, r.Value_5, r.Value_6, r.Value_7) = (values[4], values[5], values[6], values[7]);
        return this;
    }

    /// <summary>Text tables in which text n reads S + n, T + n or I + n.</summary>
    public RulesWorld Texts()
    {
        (Data.Text_System, Data.Text_Talk, Data.Text_Item) = (Table('S'), Table('T'), Table('I'));
        return this;

        static Nightward2_TextList.LanguageList[] Table(char letter) =>
            [.. Enumerable.Range(2, 320).Select(n => new Nightward2_TextList.LanguageList { Korea = $"{letter}{n}", English = $"{letter}{n} in English" })];
    }

    public void Put(int bag, int slot, int type, int number, int level = 0, int count = 1)
    {
        Data.Inventory[0, bag, slot, Info.ITEMINFO_ItemType] = type;
        Data.Inventory[0, bag, slot, Info.ITEMINFO_ItemNum] = number;
        Data.Inventory[0, bag, slot, Info.ITEMINFO_ItemLv] = level;
        Data.Inventory[0, bag, slot, Info.ITEMINFO_ItemCount] = count;
    }
}
