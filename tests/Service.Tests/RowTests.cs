namespace Nightward.Service.Tests;

public abstract class RowTests(Carrier carrier)
{
    public sealed class Embedded() : RowTests(Carrier.Embedded);

    public sealed class Http() : RowTests(Carrier.Http);

    [Fact]
    public void What_was_reported_as_written_is_there_after_a_kill()
    {
        using Home home = new Home(carrier).SignUp();
        string key = home.Service.InsertRow("Character_0", new Columns { { "BaseInfo", "1/2" }, { "Quest", "0" } }).InDate;
        for (int i = 0; i < 5; i++)
        {
            Assert.True(home.Service.UpdateRow("Character_0", key, new Columns { { "BaseInfo", $"{i}/2" }, { "Rune", "" } }).Success);
            home.AfterKill(restarted =>
            {
                restarted.LoginWithToken();
                var row = Assert.Single(restarted.ReadRows("Character_0").Rows());
                Assert.Equal((key, $"{i}/2", "0", ""), (row.Cell("inDate"), row.Cell("BaseInfo"), row.Cell("Quest"), row.Cell("Rune")));
            });
        }
    }

    [Fact]
    public void A_retried_insert_writes_into_the_row_that_is_there()
    {
        using Home home = new Home(carrier).SignUp();
        IGameService service = home.Service;
        Assert.Empty(service.ReadRows("Secret_0").Rows());
        ServiceResult first = service.InsertRow("Secret_0", new Columns { { "Cash", 0 }, { "Code", "abcd" } });
        ServiceResult second = service.InsertRow("Secret_0", new Columns { { "Cash", "7" } });
        Assert.Equal(("201", first.InDate), (second.StatusCode, second.InDate));
        Assert.DoesNotContain('/', first.InDate);
        var row = Assert.Single(service.ReadRows("Secret_0").Rows());
        Assert.Equal(("7", null, "abcd"), (row.Cell("Cash"), row.Cell("Cash", "N"), row.Cell("Code")));
        Assert.Equal("200", service.DeleteRow("Secret_0", first.InDate).StatusCode);
        Assert.Equal("404", service.UpdateRow("Secret_0", first.InDate, new Columns { { "Cash", 1 } }).StatusCode);
    }

    [Fact]
    public void Nobody_reaches_the_row_of_another()
    {
        using Home home = new Home(carrier).SignUp("first");
        IGameService service = home.Service;
        string secret = service.InsertRow("Secret_0", new Columns { { "Cash", 5 } }).InDate;
        string rank = service.InsertRow("Rank_Stage_0", new Columns { { "Score", 5 } }).InDate;
        string first = service.ReadRows("Secret_0").Rows()[0].Cell("gamer_id")!;
        home.SignUp("second");
        Assert.Equal("403", service.UpdateRow("Secret_0", secret, new Columns { { "Cash", 0 } }).StatusCode);
        Assert.Equal("403", service.DeleteRow("Rank_Stage_0", rank).StatusCode);
        Assert.Equal("403", service.ReadPublicRows("Secret_0", first).StatusCode);
        Assert.Empty(service.ReadRows("Secret_0").Rows());
        Assert.Equal("5", Assert.Single(service.ReadPublicRows("Rank_Stage_0", first).Rows()).Cell("Score", "N"));
    }

    [Theory]
    [InlineData("../BaseInfo")]
    [InlineData("a'; drop table rows; --")]
    [InlineData("BaseInfo\n")]
    [InlineData("")]
    [InlineData("gamer_id")]
    [InlineData("x23456789x123456789x123456789x123456789x123456789x123456789x12345")]
    public void A_wrong_column_name_leaves_the_whole_write_undone(string name)
    {
        using Home home = new Home(carrier).SignUp();
        string key = home.Service.InsertRow("Character_0", new Columns { { "Quest", "old" } }).InDate;
        Assert.Equal("400", home.Service.UpdateRow("Character_0", key, new Columns { { "Quest", "new" }, { name, "x" } }).StatusCode);
        Assert.Equal("old", home.Service.ReadRows("Character_0").Rows()[0].Cell("Quest"));
    }

    [Fact]
    public void Sizes_scores_and_access_are_checked()
    {
        using Home home = new Home(carrier).SignUp();
        IGameService service = home.Service;
        string character = service.InsertRow("Character_0", new Columns { { "A", new string('x', 64 * 1024) } }).InDate;
        Assert.Equal("400", service.UpdateRow("Character_0", character, new Columns { { "A", new string('x', 64 * 1024 + 1) } }).StatusCode);
        var many = new Columns();
        for (int i = 0; i < 4; i++) many.Add("B" + i, new string('x', 17 * 1024));
        Assert.Equal("400", service.UpdateRow("Character_0", character, many).StatusCode);
        foreach ((string start, string code) in new[] { ("C", "200"), ("D", "400") })
        {
            var narrow = new Columns();
            for (int i = 0; i < 600; i++) narrow.Add(start + i, "");
            Assert.Equal(code, service.UpdateRow("Character_0", character, narrow).StatusCode);
        }
        Assert.Equal(["201", "400"], new[] { 100, 5000 }
            .Select(size => service.InsertLog("Now ItemUp", new Columns { { "Now ItemUp", new string('x', size) } }).StatusCode));

        string rank = service.InsertRow("Rank_Stage_0", new Columns { { "Score", 0 } }).InDate;
        foreach ((int score, string code) in new[] { (-1, "400"), (100000, "400"), (99999, "200") })
            Assert.Equal(code, service.UpdateRow("Rank_Stage_0", rank, new Columns { { "Score", score } }).StatusCode);

        Assert.Equal("403", service.InsertRow("AccessInfo", new Columns { { "Type", 1 } }).StatusCode);
        string access = service.InsertRow("AccessInfo", new Columns { { "Type", 0 } }).InDate;
        Assert.Equal("403", service.UpdateRow("AccessInfo", access, new Columns { { "Type", 1 } }).StatusCode);
        Assert.Equal("400", service.ReadRows("sqlite_master").StatusCode);
    }

    [Fact]
    public void Writes_from_many_threads_all_land_and_a_refused_one_takes_no_other_back()
    {
        using Home home = new Home(carrier).SignUp();
        string key = home.Service.InsertRow("Character_0", []).InDate;
        var codes = new string[200];
        Thread[] threads = [.. Enumerable.Range(0, 8).Select(first => new Thread(() =>
        {
            for (int i = first; i < codes.Length; i += 8)
                codes[i] = home.Service.UpdateRow("Character_0", key, new Columns { { "C" + i, i }, { i % 3 == 0 ? "wrong name" : "Last", i } }).StatusCode;
        }))];
        Array.ForEach(threads, thread => thread.Start());
        Array.ForEach(threads, thread => thread.Join());
        var row = home.Service.ReadRows("Character_0").Rows()[0];
        Assert.All(codes, (code, i) => Assert.Equal(i % 3 == 0 ? ("400", null) : ("200", i.ToString()), (code, row.Cell("C" + i, "N"))));
    }
}
