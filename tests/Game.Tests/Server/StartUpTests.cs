namespace Nightward.Game.Tests;

public sealed class StartUpTests : LinkTest
{
    [Fact]
    public void ANewPlayerGetsRowsAndFirstFiles()
    {
        StartUp();

        Assert.Equal(1000, Data.GetBaseInfo(EnumList.BASEINFOTYPE.Money));
        Assert.Equal(60, Data.GetBaseInfo(EnumList.BASEINFOTYPE.StageKey));
        Assert.Equal(4, Data.SecretData.Code.Length);
        Assert.Equal(0, Data.SecretData.NicknameActive);
        Assert.Equal(20, Link.Nickname.Length);
        Assert.NotEmpty(Data.Text_System);
        Assert.True(Data.CostumeActive_0[0, 0]);
        Assert.Equal(-1, Data.Rank_My.Rank);
        Assert.NotEqual("", Data.Rank_List[0].Nickname);
    }
}
