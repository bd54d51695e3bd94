using Nightward.Engine;

namespace Nightward.Game.Tests;

/// What only a server can do to a player on his map.
public sealed class TroubleOnTheMapTests() : MenuTest(stage: 20)
{
    [Fact]
    public void AStageThatBeginsWhileTheServerIsGoneIsPlayedAndKept()
    {
        Line.Gone = true;
        GameRun.Clear(0);
        GameRun.LeaveResult();
        GameRun.Until(() => Widgets.FindShown("NoSignal"), 3, "the network popup");

        Line.Calls.Clear();
        Line.Gone = false;
        GameRun.Until(() => Menu.Root_Main.On, 2, "the map");
        GameRun.Until(() => Line.Updates("Character_0").Any(files => files.Contains("ChrItemInfo_0_0_0")), 2, "the saves of the stage");
    }

    [Fact]
    public void ASessionThatEndsOnTheWayIntoAStageStopsTheMapAfterIt()
    {
        Line.Fails = asked => asked == "LeaveChat" ? 401 : null;
        GameRun.Clear(0);
        GameRun.LeaveResult();

        GameRun.Until(() => Widgets.FindShown("btn_Login_Again"), 3, "the stop");
    }

    [Fact]
    public void ARankerMayClaimToWearAnything()
    {
        Data.SecretData.NicknameActive = 1;
        Menu.btn_Rank_Open();
        GameRun.Run(1);
        int[] gun = Data.GetInventory(0, Data.GetItemEquipInfo(EnumList.EQUIPWEAPON.Gun_0));
        foreach (int wild in new[] { -5, 2, 6, 30, 77, int.MaxValue })
            for (int field = 0; field < gun.Length; field++)
            {
                string record = string.Join('/', gun.Select((value, i) => i == field ? wild : value));
                Line.Answers["ReadPublicRows"] = $$$"""{"rows":[{"gun0":{"S":"{{{record}}}"},"CostumeNum":{"N":"{{{wild}}}"}}]}""";
                Menu.sc_Rank_View!.win_UserInfo_Open(0);
                GameRun.Run(0.1f);
                Assert.True(Log.Errors == 0, $"{record}: {Log.FirstError}");
            }
        Assert.True(Menu.sc_Rank_View!.go_win_PlayerInfo.Active);
    }
}
