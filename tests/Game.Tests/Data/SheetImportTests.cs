using System.Net;
using System.Text.Json;
using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class SheetImportTests : IDisposable
{
    readonly HttpListener service = Listen();
    readonly Dictionary<string, string> tables = new()
    {
        ["GTSystem"] = """[{"English":"Start","Korea":"시작"},{"English":"End"}]""",
        ["GTTalk"] = """[{"English":"Run!"}]""",
        ["GTItem"] = """[{"Japan":"銃"}]""",
        ["Data_0"] = """[{"Name":"gun","Value_0":1.5,"Value_7":"-2"}]""",
        ["Quest"] = "no table",
    };

    public SheetImportTests()
    {
        Loop.Reset();
        Log.Clear();
        (SheetConnector.Password, SheetConnector.Spreadsheets) = ("secret", ["texts", "numbers"]);
        _ = Serve();
    }

    /// <summary>On a port by chance. One that found it taken has closed itself.</summary>
    static HttpListener Listen()
    {
        for (int tries = 0; ; tries++)
        {
            var service = new HttpListener();
            service.Prefixes.Add(SheetConnector.Address = $"http://127.0.0.1:{Random.Shared.Next(20000, 30000)}/");
            try
            {
                service.Start();
                return service;
            }
            catch (HttpListenerException) when (tries < 10) { }
        }
    }

    async Task Serve()
    {
        while (service.IsListening)
        {
            HttpListenerContext call;
            try { call = await service.GetContextAsync(); }
            catch (Exception) when (!service.IsListening) { return; }
            using var question = await JsonDocument.ParseAsync(call.Request.InputStream);
            string table = question.RootElement.GetProperty("table").GetString()!;
            string sheet = table.StartsWith("GT") ? "texts" : "numbers";
            bool known = question.RootElement.GetProperty("password").GetString() == "secret" && question.RootElement.GetProperty("spreadsheet").GetString() == sheet;
            call.Response.StatusCode = known ? 200 : 403;
            call.Response.Close(System.Text.Encoding.UTF8.GetBytes($$"""{"{{table}}":{{tables[table]}}}"""), false);
        }
    }

    [Fact]
    public void All_tables_arrive_one_after_the_other()
    {
        var load = new SceneObject("tool").Add<Nightward2_DataLoad>();
        Online.Await(() => load.InfoData_Array.Length > 0, "the last table");
        Assert.Equal(3, load.AllUpdate);
        Assert.Equal(("시작", "End", "Run!", "銃"), (load.Text_System[0].Korea, load.Text_System[1].English, load.Text_Talk[0].English, load.Text_Item[0].Japan));
        Assert.Equal((1.5f, -2), (load.InfoData_Array[0].Value_0, load.InfoData_Array[0].Value_7));

        var texts = new Nightward2_TextList();
        texts.Load();
        Online.Await(() => texts.Text_Item.Length > 0, "the last text");
        Assert.Equal((2, 1), (texts.Text_System.Length, texts.Text_Talk.Length));
    }

    [Theory, InlineData(null), InlineData("http://")]
    public void A_bad_answer_or_address_leaves_the_rows_as_they_were(string? address)
    {
        SheetConnector.Address = address ?? SheetConnector.Address;
        var quests = new Nightward2_Quest { QuestArray = [new() { Quest = 3 }] };
        quests.Load();
        Online.Await(() => Log.Errors > 0, "the error");
        Assert.Equal(3, quests.QuestArray.Single().Quest);
    }

    public void Dispose()
    {
        service.Close();
        Loop.Reset();
    }
}
