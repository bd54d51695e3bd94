using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>All files of a player at once: damaged on the disk, or taken over from a text.</summary>
public sealed class WholeSaveTests : LinkTest
{
    const int Bandages = 3;

    void Earn(int money)
    {
        Data.SetBaseInfo(EnumList.BASEINFOTYPE.Money, money, false);
        Data.Save_BaseInfo();
        Data.SetStageMaxNum(0, money);
        Data.Local_Save_StageStar(2, 399, 15);
        Data.Skill[205] = Bandages;
        FileSaveLoad.Save_Skill(0, 2, FileSaveLoad.GetSaveString(Data.Skill[200..]));
        int[] gun = new int[Info.ItemInfoCount];
        (gun[Info.ITEMINFO_ID], gun[Info.ITEMINFO_ItemCount]) = (money, 1);
        Data.AddItem(0, 0, 0, gun);
        Data.SetItemEquipInfo(EnumList.EQUIPWEAPON.Gun_1, 0);
        Data.Save_EquipInfo();
    }

    (int, int, int, int, int) Owned() => (Data.GetBaseInfo(EnumList.BASEINFOTYPE.Money), Data.GetStageMaxNum(0), Data.GetStageStar(2, 399),
        Data.GetInventory(0, 0, Info.ITEMINFO_ID), Data.GetItemEquipInfo(EnumList.EQUIPWEAPON.Gun_1));

    [Theory]
    [InlineData("")]
    [InlineData("half")]
    [InlineData("noise")]
    public void Damaged_files_come_back_from_the_service(string damage)
    {
        StartUp();
        Earn(77);
        Frames(1);
        string player = Link.Id;
        Kill();
        string[] files = Directory.GetFiles(Path.Combine(Folder, "Nightward2"));
        Assert.True(files.Length > 100);
        foreach (string file in files.Append(Path.Combine(Folder, "Server", "Guest.dat")))
        {
            byte[] body = File.ReadAllBytes(file);
            if (damage == "noise") Random.Shared.NextBytes(body);
            File.WriteAllBytes(file, damage == "" ? [] : damage == "half" ? body[..(body.Length / 2)] : body);
        }

        Begin();
        StartUp();
        Assert.Equal(player, Link.Id);
        Assert.Equal((77, 77, 15, 77, 0), Owned());
        Assert.All(files, file => Assert.True(File.Exists(file + ".damaged")));
    }

    [Fact]
    public void An_imported_save_counts_at_once_and_for_good()
    {
        StartUp();
        var skills = new SceneObject("skills").Add<Skill_Manager>();
        Earn(5);
        string save = FileSaveLoad.Get_ClouldData();
        Earn(6);
        skills.ResetAll();
        Quest_Manager.Instance.SetQuestValue(3, 9, true);

        Log.Clear();
        // the service has a column of its own by the last name
        FileSaveLoad.StringToSaveData(save + "}Of_a_later_version{some words}nickname{7");
        Assert.Equal(0, Log.Errors);
        Assert.Equal((5, 5, 15, 5, 0), Owned());
        Assert.Equal((Bandages, 0), (Data.Skill[205], Data.quest[3]));
        Frames(1);
        Assert.Equal(0, Link.SaveRefusal);
        Restart();
        Assert.Equal((5, 5, 15, 5, 0), Owned());
        MoveToNewMachine();
        Assert.Equal(((5, 5, 15, 5, 0), "some words"), (Owned(), FileSaveLoad.Load_Binary("Of_a_later_version")));
        Assert.Equal(0, Log.Errors);
    }
}
