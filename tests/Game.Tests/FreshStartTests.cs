using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>All tests of a process play in it one after the other: each has to find the game as if it were the first.</summary>
public sealed class FreshStartTests
{
    const string Stage = "NW2_Stage_7";

    static readonly string[] settings = [csKey.PP_SOUNDBGM, csKey.PP_SOUNDEFFECT, csKey.PP_FPS, csKey.PP_CTL, csKey.PP_NOTIFICATION];

    /// <summary>Each game has an account and a machine of its own.</summary>
    static readonly string[] ofTheAccount = [.. BackEnd_Manager.DelArray, "owner_inDate", ServerRow.SaverColumn];

    [Fact]
    public void Nothing_that_a_test_does_is_seen_by_the_next()
    {
        var first = Play(ChangeAll);
        var next = Play(() => { });
        Assert.Equal(first.Keys, next.Keys);
        Assert.Empty(first.Keys.Where(what => first[what] != next[what]).Select(what => $"{what}: {first[what]} became {next[what]}"));
    }

    /// <summary>What a new player finds after the login and at the start of a stage.</summary>
    static SortedDictionary<string, string> Play(Action andThen)
    {
        using var game = new GameRun();
        var service = BackEnd_Manager.Connect();
        BackEnd_Manager.Connect = () => service;
        GameRun.LogIn();
        var found = new SortedDictionary<string, string>(StringComparer.Ordinal)
        {
            ["settings"] = string.Join(' ', settings.Select(key => csKey.GetInt(key))) + csKey.GetString(csKey.PP_LANGUAGE),
            ["name"] = service.GetUserInfo().Body.GetProperty("row").GetProperty("nickname").ToString()
        };
        string records = Path.Combine(game.Folder, "Nightward2");
        foreach (string file in Directory.EnumerateFiles(records)) found[Path.GetFileName(file)] = Convert.ToHexString(File.ReadAllBytes(file));
        foreach (string table in new[] { "Character_0", "Secret_0", "Costume_0", "Rank_Stage_0" })
            foreach (var column in service.ReadRows(table).Body.GetProperty("rows").EnumerateArray().SelectMany(row => row.EnumerateObject()))
                if (!ofTheAccount.Contains(column.Name)) found[$"{table}.{column.Name}"] = column.Value.ToString();

        StageVisit.Enter(Stage);
        GameRun.Until(() => Scenes.Current == Stage && Manager.Instance.isGamePlay(), 20, Stage);
        var gunner = Manager.Instance.Gunner;
        found["gunner"] = $"{gunner.CurrentHp} of {gunner.Hp}, {gunner.EtcItem_BandageCount} bandages, at {gunner.Tm.Position}, time {Clock.Scale}";
        andThen();
        return found;
    }

    static void ChangeAll()
    {
        var data = Data_Manager.Instance;
        foreach (string key in settings) csKey.SetInt(key, 7);
        Session.Speak(3);
        Manager.Instance.SetBaseInfo(BASEINFOTYPE.Money, 5000, false);
        data.SecretData.AttendanceNum = 5;
        data.SkillBonusLv.AsSpan().Fill(3);
        TypicalPlayer.At(60).Equip();
        BackEnd_Manager.Instance.SetMyNickname_Update("Earlier", _ => { });
        Assert.True(BackEnd_Manager.Instance.SendAll());
        Manager.Instance.Gunner.CurrentHp = 1;
        Clock.Scale = 0.5f;
        GameRun.Run(1);
    }
}
