using System.Text.RegularExpressions;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Whatever happens to some files of a data folder, the player finds what the others still know.</summary>
public sealed class DamageTests(DamageTests.Played played) : IClassFixture<DamageTests.Played>
{
    enum Damage { Deleted, Emptied, Cut, Noise, Older }

    readonly List<string> logged = [];

    /// <summary>One player's data folder at three moments: early on, killed with a save that the service lacks, and after the quit that follows.</summary>
    public sealed class Played : IDisposable
    {
        readonly string root = Directory.CreateTempSubdirectory("damages").FullName;

        public string Older => Path.Combine(root, "older");
        public string Killed => Path.Combine(root, "killed");
        public string Quit => Path.Combine(root, "quit");
        public string Work => Path.Combine(root, "work");
        public string Progress { get; }

        public Played()
        {
            using var game = new GameRun();
            GameRun.LogIn();
            Wallet.Grant(ETC_ITEMTYPE.Money, 11);
            game.Quit();
            GameRun.Copy(game.Folder, Older);

            game.Start();
            GameRun.WaitForMenu();
            Assert.True(StageVisit.EnterMenu(12));
            GameRun.Run(0.2f);
            GameRun.WaitForMenu();
            BackEnd_Manager link = BackEnd_Manager.Instance;
            Data_Manager data = Data_Manager.Instance;
            Costume_Manager.Instance.Grant(2);
            Costume_Manager.Raise(Costume_View.COSTUMETYPE_Cloth, 2);
            (data.SecretData.AttendanceNum, data.SecretData.Coupon_Check[1]) = (4, 77);
            link.SetMyNickname_Update("Kim", _ => { });
            Assert.Equal("Kim", link.Nickname);
            link.Nickname = "Kim";
            link.ReceiveAdminPost("0/4/100", (_, item, count) => Wallet.Grant((ETC_ITEMTYPE)item, count));
            link.Past_Fetch();
            GameRun.Until(link.isPast, 5, "the past row");
            data.Info_Past.StageNum = [2, 3, 4, 6, 7];
            link.SaveData_Past(null);
            GameRun.Run(2);
            link.SetPauseState(true);
            Wallet.Grant(ETC_ITEMTYPE.Cash, 7);
            Progress = Owned();
            GameRun.Copy(game.Folder, Killed);
            game.Quit();
            GameRun.Copy(game.Folder, Quit);
            Assert.Contains("Kim", Progress);
        }

        public void Dispose() => Directory.Delete(root, true);
    }

    [Theory]
    [InlineData("Nightward2/ChrStar_0_group0_block0.dat Nightward2/Account/Costume.dat")]
    [InlineData("Nightward2/Account/Stamp.dat")]
    [InlineData("Nightward2")]
    [InlineData("Server/Unsent.dat")]
    [InlineData("Server/Guest.dat journal")]
    [InlineData("Server")]
    [InlineData("Server journal journal.old")]
    [InlineData("Service/service.db")]
    [InlineData("Service/service.db-wal")]
    [InlineData("Service")]
    [InlineData("Service Server/Unsent.dat")]
    [InlineData("Service Nightward2/Account/Stamp.dat", false)]
    [InlineData("Service Server journal journal.old")]
    public void Progress_outlives_every_damage_to(string paths, bool alsoOlder = true)
    {
        var lost = new List<string>();
        foreach (string end in new[] { played.Quit, played.Killed })
            foreach (Damage damage in Enum.GetValues<Damage>().Where(damage => alsoOlder || damage != Damage.Older))
            {
                GameRun.Copy(end, played.Work);
                if (paths.Split(' ').Count(path => Harm(path, damage)) == 0) continue;
                if (Start() is var found && found != played.Progress) lost.Add($"{damage} after {Path.GetFileName(end)}: {found}");
            }
        Assert.True(lost.Count == 0, $"he had {played.Progress}\n{string.Join('\n', lost)}");
    }

    /// <summary>Each start mends what was damaged, so that the next damage is the only one again.</summary>
    [Theory]
    [InlineData("Server/Unsent.dat", "Service", "Nightward2")]
    [InlineData("Server/Guest.dat", "Server/Guest_Copy.dat journal journal.old", "Nightward2 journal journal.old")]
    [InlineData("Service", "Server journal journal.old Nightward2", "Server/Unsent.dat")]
    public void Progress_outlives_one_loss_after_the_other(params string[] losses)
    {
        GameRun.Copy(played.Quit, played.Work);
        foreach (string paths in losses)
        {
            foreach (string path in paths.Split(' ')) Harm(path, Damage.Deleted);
            Assert.Equal(played.Progress, Start());
        }
    }

    [Fact]
    public void A_save_folder_that_is_copied_over_a_new_players_is_his()
    {
        GameRun.Copy(played.Quit, played.Work);
        Harm("", Damage.Deleted);
        Assert.NotEqual(played.Progress, Start());

        GameRun.Copy(Path.Combine(played.Quit, "Nightward2"), Path.Combine(played.Work, "Nightward2"));
        Assert.Equal(played.Progress, Start());
    }

    [Fact]
    public void A_reset_brings_nothing_back_from_the_device()
    {
        GameRun.Copy(played.Quit, played.Work);
        Start(then: () =>
        {
            Assert.True(BackEnd_Manager.Instance.GameInfoReset());
            Manager.Instance.btn_GameReset();
            Data_Manager.Instance.Save_BaseInfo();
            Data_Manager.Instance.Save_CostumeData();
            GameRun.Run(0.15f);
        });

        Assert.StartsWith("cash 0, stage 0, stars 0, pieces 0, costume False 0, days 0, coupon 0", Start());
    }

    [Fact]
    public void A_guest_who_can_no_longer_get_into_his_account_keeps_all_but_its_name()
    {
        GameRun.Copy(played.Quit, played.Work);
        Harm("Server", Damage.Deleted);
        Assert.Equal(played.Progress, Start(then: () => BackEnd_Manager.Instance.Logout()));

        Assert.Equal(played.Progress.Replace("Kim", "nameless"), Start(then: () => Assert.Equal(["NicknameLost"], BackEnd_Manager.Instance.SaveNews)));
    }

    [Fact]
    public void What_an_older_service_held_is_kept_aside_and_the_player_is_told()
    {
        GameRun.Copy(played.Quit, played.Work);
        Start(then: () => Assert.Empty(BackEnd_Manager.Instance.SaveNews));
        Assert.False(Directory.Exists(Path.Combine(played.Work, "Aside")));

        Harm("Service", Damage.Older);
        Start(then: () =>
        {
            GameRun.WaitForMenu();
            SaveWarning warning = World.First<SaveWarning>()!;
            Assert.Equal((true, StartText.Find("SaveReplaced")), (warning.img_Line.Object.Active, warning.Label_Text.Text));
            GameRun.Until(() => !warning.img_Line.Object.Active, 15, "the end of the news");
        });
        string kept = Assert.Single(Directory.GetFiles(Path.Combine(played.Work, "Aside"), "BaseInfo.dat", SearchOption.AllDirectories));
        Assert.Contains("/1011/", File.ReadAllText(kept));
    }

    /// <summary>The same number everywhere, in both copies.</summary>
    [Theory]
    [InlineData(int.MaxValue)]
    [InlineData(int.MinValue)]
    [InlineData(57)]
    public void No_number_in_the_records_keeps_the_player_out(int number)
    {
        GameRun.Copy(played.Quit, played.Work);
        Start(then: () =>
        {
            FileSaveLoad.GetDirFileList(out List<string> files);
            foreach (string name in files.Select(file => file.Split('.')[0]).Where(name => name != "ChrEquipInfo_0"))
            {
                // what he wears and its kind stay, or he could not enter a stage
                string pattern = name.StartsWith("ChrItemInfo", StringComparison.Ordinal) ? @"(?<=/)-?\d+" : @"-?\d+";
                FileSaveLoad.Save_Binary(name, Regex.Replace(FileSaveLoad.Load_Binary(name), pattern, $"{number}"), true);
            }
            Data_Manager data = Data_Manager.Instance;
            data.CostumeLv_0[0, 2] = data.SecretData.AttendanceNum = data.Info_Past.MaxStage = data.Info_Past.StageNum[0] = number;
            data.Save_CostumeData();
            BackEnd_Manager.Instance.SaveData_Secret(null);
            BackEnd_Manager.Instance.SaveData_Past(null);
        });

        Start(then: () =>
        {
            Assert.Contains("record Rune is out of range", string.Join('\n', logged));
            Assert.Contains("SaveMended", BackEnd_Manager.Instance.SaveNews);
            Log.Clear();
            GameRun.WaitForMenu();
            Manager.Instance.SetBaseInfo(BASEINFOTYPE.StageKey, 60, false);
            Manager.Instance.sc_Menu!.CurrentNum = 0;
            Manager.Instance.sc_Menu.OnGamePlay();
            GameRun.Until(Manager.Instance.isGamePlay, 30, "the play");
            GameRun.Hit(Actions.LeftGun.Key, held: 1, after: 0);
            GameRun.Hit(InputAction.Named("Bag").Key, held: 0.1f, after: 1);
            Assert.Null(Log.FirstError);
        });
    }

    /// <summary>Starts the game on the harmed folder as a player would, and tells what he finds.</summary>
    string Start(Action? then = null)
    {
        Log.Clear();
        Log.Written = logged.Add;
        Assert.True(Session.Start(played.Work, seed: 5, fixedClock: true, firstScene: "0_Loading"));
        try
        {
            static bool IsIn() => BackEnd_Manager.Living is { Init_End: true };
            GameRun.Until(() => IsIn() || Widgets.FindShown("btn_Login_SetDeviceId"), 30, "login or records");
            if (!IsIn()) GameRun.Tap("btn_Login_SetDeviceId");
            GameRun.Until(IsIn, 30, "the records");
            World.First<Loading>()!.Enabled = then != null;
            string owned = Owned();
            then?.Invoke();
            return owned;
        }
        finally
        {
            Session.End();
            Log.Written = null;
        }
    }

    static string Owned()
    {
        BackEnd_Manager link = BackEnd_Manager.Instance;
        Data_Manager data = Data_Manager.Instance;
        link.Past_Fetch();
        link.GetPostList();
        GameRun.Run(0.1f);
        GameRun.Until(link.isPast, 5, "the past row");
        return $"cash {Wallet.Held(ETC_ITEMTYPE.Cash)}, stage {data.GetStageMaxNum(0)}, stars {data.GetStageStarNormal_Total(false)}, pieces {Program.Owned()[^1]}, "
            + $"costume {data.CostumeActive_0[0, 2]} {data.CostumeLv_0[0, 2]}, days {data.SecretData.AttendanceNum}, coupon {data.SecretData.Coupon_Check[1]}, "
            + $"{(data.SecretData.NicknameActive == 1 ? link.Nickname : "nameless")}, past {string.Join('/', data.Info_Past.StageNum)}, posts {link.Receieved_admin_Indate.Count}";
    }

    /// <summary>A file, or all files of a folder. False when there is none.</summary>
    bool Harm(string path, Damage damage)
    {
        string target = Path.Combine(played.Work, path), older = Path.Combine(played.Older, path);
        string[] files = Directory.Exists(target) ? Directory.GetFiles(target, "*", SearchOption.AllDirectories) : File.Exists(target) ? [target] : [];
        var noise = new Random(1);
        foreach (string file in files)
        {
            byte[] bytes = File.ReadAllBytes(file);
            // the head stays, so that the file still looks like its kind
            if (damage == Damage.Noise) noise.NextBytes(bytes.AsSpan(bytes.Length / 2));
            if (damage is Damage.Deleted or Damage.Older) File.Delete(file);
            else File.WriteAllBytes(file, damage switch { Damage.Emptied => [], Damage.Cut => bytes[..(bytes.Length / 2)], _ => bytes });
        }
        if (damage == Damage.Older && Directory.Exists(older)) GameRun.Copy(older, target);
        else if (damage == Damage.Older && File.Exists(older)) File.Copy(older, target);
        return files.Length > 0;
    }
}
