using System.Globalization;
using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class PlayerRowTests : LinkTest
{
    const EnumList.BASEINFOTYPE Keys = EnumList.BASEINFOTYPE.StageKey;

    [Fact]
    public void Stage_keys_come_back_with_time()
    {
        StartUp();
        // the next key comes 300 seconds after the last number: time counts on until it has yielded a key
        foreach ((int held, int seconds, int after, int counted) in new[]
        {
            (59, 300, 60, 300), (59, 3000, 60, 3000), (55, 1799, 60, 1799),
            (40, 599, 41, 599), (40, 3599, 51, 3599), (60, 10, 60, 10), (90, 1000, 90, 1000), (10, -50, 10, -50), (59, 299, 59, 0)
        })
        {
            Data.SetBaseInfo(Keys, held, false);
            Data.SecretData.KeyTime = Now.ToString(CultureInfo.InvariantCulture);
            Manager.Instance.ServerTime = Now.AddSeconds(seconds);
            Link.CurrentTimeUpdate = true;

            Link.OnStageKeyRefill_Check();
            Frames(0.7f);

            Assert.Equal((held, seconds, after), (held, seconds, Data.GetBaseInfo(Keys)));
            Assert.Equal(Now.AddSeconds(counted).ToString(CultureInfo.InvariantCulture), Data.SecretData.KeyTime);
        }
        Restart();
        Assert.Equal(51, Data.GetBaseInfo(Keys));
    }

    [Fact]
    public void Keys_are_given_once_however_often_they_are_asked_for()
    {
        StartUp();
        Data.SetBaseInfo(Keys, 50, false);
        Data.SecretData.KeyTime = "no date";
        Link.CurrentTimeUpdate = true;
        Link.OnStageKeyRefill_Check();
        Frames(1.5f);
        Assert.Equal(50, Data.GetBaseInfo(Keys));

        Manager.Instance.ServerTime = Now.AddSeconds(600);
        Line.Fails = operation => operation == "UpdateRow" ? 503 : null;
        Link.OnStageKeyRefill_Check();
        Link.OnStageKeyRefill_Check();
        Frames(1.5f);
        Assert.Equal(50, Data.GetBaseInfo(Keys));

        Line.Fails = _ => null;
        Frames(3);
        Assert.Equal(52, Data.GetBaseInfo(Keys));
    }

    [Fact]
    public void Keys_are_given_once_in_whichever_frame_the_game_ends()
    {
        StartUp();
        // a new player's time begins with the first count
        Count();
        Frames(1.5f);
        for (int frames = 0; frames < 30; frames += frames is < 20 and not 0 ? 10 : 1)
        {
            Data.SetBaseInfo(Keys, 20, false);
            Data.Save_BaseInfo();
            Time = Time.AddSeconds(3000);
            Count();
            Frames(frames * 0.02f);
            Restart();
            Count();
            Frames(1.5f);
            Assert.Equal((frames, 30), (frames, Data.GetBaseInfo(Keys)));
        }

        void Count()
        {
            (Manager.Instance.ServerTime, Link.CurrentTimeUpdate, Link.TryTimer) = (Time, true, 0);
            Link.OnStageKeyRefill_Check();
        }
    }

    [Fact]
    public void Saving_the_secret_row_leaves_key_and_code_alone()
    {
        StartUp();
        string code = Data.SecretData.Code;
        int reported = 0;
        Link.SaveData_Secret(state => reported = state);
        Loop.Frame(0.02f);

        string[] sent = Assert.Single(Line.Updates("Secret_0"));
        Assert.Equal(["Cash", "KeyTime", "AttendanceNum", "DayNum"], sent[..4]);
        Assert.DoesNotContain("Key", sent);
        Assert.DoesNotContain("Code", sent);
        Assert.Equal(1, reported);
        Restart();
        Assert.Equal(code, Data.SecretData.Code);
    }

    [Fact]
    public void A_nickname_is_taken_once_and_given_up_again()
    {
        StartUp();
        List<int> answers = [];
        Link.SetMyNickname_Update(Data.Rank_List[0].Nickname, answers.Add);
        Assert.Equal(0, Data.SecretData.NicknameActive);
        Link.SetMyNickname_Update("Kim", answers.Add);
        Frames(0.04f);
        Assert.Equal([409, 1], answers);
        Restart();
        Assert.Equal(("Kim", 1), (Link.Nickname, Data.SecretData.NicknameActive));

        Link.MyNickname_Clear(_ => { });
        string temporary = Link.Nickname;
        Restart();
        Assert.Equal((20, temporary, 0), (temporary.Length, Link.Nickname, Data.SecretData.NicknameActive));
    }

    [Fact]
    public void The_replayed_stages_are_kept()
    {
        StartUp();
        Link.Past_Check();
        Until(Link.isPast);
        Data.StageTmpStar = [true, false, false, true];
        Data.Save_PastStar(2);
        Data.Info_Past.CompleteTime = 90;
        Link.SaveData_Past(null);

        Restart();
        Link.Past_Check();
        Until(Link.isPast);
        Assert.Equal([0, 0, Info.GetStar_Int([true, false, false, true]), 0, 0], Data.Info_Past.StageInfo);
        Assert.Equal(90, Data.Info_Past.CompleteTime);
    }

    [Fact]
    public void Testers_use_tables_of_their_own()
    {
        StartUp();
        GiveAccess(1);
        Restart();

        Assert.Equal(("Character_Test", "Secret_Test", "Costume_Test", "Rank_Stage_Test"),
            (Link.Private_table_Character, Link.Private_table_Secret, Link.Private_table_Costume, Link.Public_table_Rank_Stage));
        Assert.Equal(1000, Data.GetBaseInfo(EnumList.BASEINFOTYPE.Money));
    }
}
