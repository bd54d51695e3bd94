using System.Text.Json;
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>The game's one link to its service: what this account uses there, how far the start-up has come, and what must be tried again.</summary>
public sealed partial class BackEnd_Manager : Component
{
    [Agreed] public const int ServerMode_MainServer = 0, ServerMode_TestServer = 1, ServerMode_TestServer_AdsTest = 2;

    /// <summary>Columns that the service keeps in every row, and the count of saves: they are no save files.</summary>
    public static readonly string[] DelArray = ["partition", "gamer_id", "inDate", "updatedAt", "nickname", ServerRow.SaveCountColumn];

    static BackEnd_Manager? instance_;

    public int ServerMode;
    public bool AutoSave_File;
    public bool isServerUpdate;
    public string Id = "customid", Pw = Session.Developer ? Environment.GetEnvironmentVariable("NIGHTWARD_TEST_PASSWORD") ?? "nightward-test" : "";
    public string Nickname = "";
    public bool bPast, bRank_MyScore, bRank_UserScore, bSecret, bChartInit, bSaveDataInit, bCostume, bStageKeyRefill_isSave, bAccessInfo, Init_End;
    public bool bERROR;
    public int ERROR_Num;
    public string Indate_Chr = "", Indate_Secret = "", Indate_Past = "", Indate_Costume = "", Indate_Rank_Stage = "";
    public JsonElement Json_Data, Json_Costume, Json_Past, Json_Secret;

    public static BackEnd_Manager Instance => Services.Get(ref instance_, "0_Backend");

    /// <summary>How the link gets its service.</summary>
    public static Func<IGameService> Connect { get; set; } = () =>
        new EmbeddedService(Storage.Folder == "" ? "" : Path.Combine(Storage.Folder, "Service"), Content.Folder);

    public Data_Manager sc_SaveData => Data_Manager.Instance;

    public string Private_table_Character => ServerMode == ServerMode_TestServer ? "Character_Test" : "Character_0";
    public string Private_table_Secret => ServerMode == ServerMode_TestServer ? "Secret_Test" : "Secret_0";
    public string Private_table_Costume => ServerMode == ServerMode_TestServer ? "Costume_Test" : "Costume_0";
    [Agreed] public string Private_table_SaveTime => ServerMode == ServerMode_TestServer ? "SaveTime_Test" : "SaveTime_0";
    public string Public_table_Rank_Stage => ServerMode == ServerMode_TestServer ? "Rank_Stage_Test" : "Rank_Stage_0";
    public string RankName => ServerMode == ServerMode_TestServer ? "Rank_Stage_Test" : "Rank_Stage";

    public override void Created()
    {
        Object.Kept = true;
        instance_ = this;
        service = Connect();
        calls = new CallQueue(service, Answers.Post);
        LoadLedger();
        FileSaveLoad.Mirror = MirrorFile;
    }

    public override void Destroyed()
    {
        FileSaveLoad.Mirror = null;
        service.BeginClosing();
        SendUnsent();
        if (bJoint) LeaveChannel();
        calls.Dispose();
    }

    /// <summary>False while a server was last found out of reach; the service inside the game never is.</summary>
    public static bool GetInternet() => Instance.service.Reachable;

    public int GetServerMode() => ServerMode;

    public bool isBackend_Init() => service.Started;
    public bool isChart_Init() => bChartInit;
    public bool isAccessInfo() => bAccessInfo;
    public bool isScret_Init() => bSecret;
    public bool isSaveData_Init() => bSaveDataInit;
    [Agreed] public bool isChartAndSaveData_Init() => bChartInit && bSaveDataInit;
    public bool isRank_Stage() => bRank_MyScore && bRank_UserScore;
    public bool isCostume_Init() => bCostume;
    public bool isPast() => bPast;

    /// <summary>Called when a start-up begins. What it writes into local files must not go back to the service.</summary>
    public void Bool_Init()
    {
        bPast = bRank_MyScore = bRank_UserScore = bSecret = bChartInit = bSaveDataInit = bCostume = bStageKeyRefill_isSave = bAccessInfo = Init_End = false;
        AutoSave_File = false;
    }
}
