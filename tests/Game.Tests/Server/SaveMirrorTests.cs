using System.Text.Json;
using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class SaveMirrorTests : LinkTest
{
    const EnumList.BASEINFOTYPE Money = EnumList.BASEINFOTYPE.Money;

    void Earn(int money)
    {
        Data.SetBaseInfo(Money, money, true);
        Data.Save_BaseInfo();
    }

    [Fact]
    public void SavesBetweenTwoPassesGoAsOneUpdateOutsidePlay()
    {
        StartUp();
        Manager.Instance.bGamePlay = true;
        Earn(1);
        Earn(1);
        Data.Save_QuestData();
        FileSaveLoad.Save_Quest(3, 7);
        Frames(2);
        Assert.Empty(Line.Updates("Character_0"));

        Manager.Instance.bGamePlay = false;
        Link.SetPauseState(true);
        Frames(2);
        Assert.Empty(Line.Updates("Character_0"));

        Link.SetPauseState(false);
        Frames(2);
        Assert.Equal(["BaseInfo", "Quest"], Assert.Single(Line.Updates("Character_0")));
        MoveToNewMachine();
        Assert.Equal(1002, Data.GetBaseInfo(Money));
    }

    [Fact]
    public void AFailedUpdateIsSentAgainWithTheNewestText()
    {
        StartUp();
        Line.Fails = operation => operation == "UpdateRow" ? 500 : null;
        Earn(5);
        Frames(1.5f);
        Earn(5);
        Line.Fails = _ => null;
        Frames(1);

        MoveToNewMachine();
        Assert.Equal(1010, Data.GetBaseInfo(Money));
    }

    [Fact]
    public void WhatAKillKeptFromTheServiceSurvivesTheNextStart()
    {
        StartUp();
        Earn(1);
        Frames(1);
        Manager.Instance.bGamePlay = true;
        Earn(50);
        Loop.Frame(0.02f);
        Restart();
        Assert.Equal(1051, Data.GetBaseInfo(Money));

        MoveToNewMachine();
        Assert.Equal(1051, Data.GetBaseInfo(Money));
    }

    [Fact]
    public void RowsWithoutAFileSurviveAKillToo()
    {
        StartUp();
        Line.Fails = _ => 503;
        Data.SecretData.AttendanceNum = 3;
        Data.SecretData.Coupon_Check[10] = 20260301;
        Link.SaveData_Secret(null);
        Data.CostumeActive_0[1, 3] = true;
        Data.CostumeLv_0[1, 3] = 2;
        Data.Save_CostumeData();
        Frames(1);
        Line.Fails = _ => null;

        Restart();

        Assert.Equal((3, 20260301), (Data.SecretData.AttendanceNum, Data.SecretData.Coupon_Check[10]));
        Assert.Equal((true, 2), (Data.CostumeActive_0[1, 3], Data.CostumeLv_0[1, 3]));
    }

    [Fact]
    public void TheLastSavesAreSentWhenTheGameCloses()
    {
        StartUp();
        Earn(9);
        Loop.Frame(0.02f);
        Link.Object.Destroy();

        MoveToNewMachine();
        Assert.Equal(1009, Data.GetBaseInfo(Money));
    }

    [Fact]
    public void AnotherAccountStartsAnewAndLeavesTheFirstAlone()
    {
        StartUp();
        Earn(100);
        Frames(1);
        Kill();
        Begin();
        string guest = DataFolder.Read("Server/Guest")!;
        DataFolder.Write("Server/Guest", "other\nsecret");
        StartUp();
        Assert.Equal(1000, Data.GetBaseInfo(Money));

        Kill();
        Begin();
        DataFolder.Write("Server/Guest", guest);
        StartUp();
        Assert.Equal(1100, Data.GetBaseInfo(Money));
    }

    [Fact]
    public void AServiceThatLostItsStoreGetsThePlayersFiles()
    {
        StartUp();
        Earn(40);
        Frames(1);
        LoseStore();
        StartUp();
        Assert.Equal(1040, Data.GetBaseInfo(Money));

        Assert.True(Link.GameInfoReset());
        Restart();
        Assert.Equal(1000, Data.GetBaseInfo(Money));
    }

    [Fact]
    public void AMissingFileDoesNotEmptyTheServicesCopy()
    {
        StartUp();
        Earn(7);
        Frames(1);
        Earn(1);
        DataFolder.Delete("Nightward2/BaseInfo");
        Frames(1);

        Restart();
        Assert.Equal(1007, Data.GetBaseInfo(Money));
    }

    [Fact]
    public void ColumnsBecomeFilesOnlyByTheirOwnNames()
    {
        Link.Json_Data = JsonElement.Parse("""{"rows":[{"inDate":{"S":"1"},"nickname":{"S":"Kim"},"Later":{"S":"1/2"},"../Guest":{"S":"x"},"a/b":{"S":"x"}}]}""");
        Link.LoadData_Update();

        FileSaveLoad.GetDirFileList(out List<string> files);
        Assert.Equal(["Later.dat"], files);
        Assert.True(Link.isSaveData_Init());
    }

    [Fact]
    public void AnEndedSessionKeepsTheSavesForTheNextLogin()
    {
        StartUp();
        Line.Fails = operation => operation == "UpdateRow" ? 401 : null;
        Earn(30);
        Frames(1);
        Assert.True(Link.bERROR);
        Line.Fails = _ => null;
        int asked = Line.Calls.Count;
        Earn(1);
        Frames(1);
        Assert.Equal(asked, Line.Calls.Count);

        Restart();
        Assert.Equal(1031, Data.GetBaseInfo(Money));
    }

    [Fact]
    public void ASessionThatEndsDuringTheStartLeadsBackToTheLogin()
    {
        csKey.SetInt(csKey.PP_LOGIN_PLATFORM, csKey.PLATFORM_GUEST);
        Login();
        Line.Fails = _ => 401;
        Link.AccessInfo_Chack();
        Frames(0.1f);

        Assert.Equal("0_Loading", Scenes.Current);
        Assert.Equal(csKey.PLATFORM_NONE, csKey.GetInt(csKey.PP_LOGIN_PLATFORM));
    }
}
