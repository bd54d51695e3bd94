using System.Text.Json;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What failed, and what applies rows that were read, waits in a queue that is worked off outside play.</summary>
public sealed partial class BackEnd_Manager
{
    public enum TRY_TYPE
    {
        Initialize = 0, GameInfoInsert = 1, LoadData = 4, SaveData = 6, GameInfoInsert_Secret = 7, LoadData_Secret = 8, SaveData_Secret = 9,
        Rank_Stage_Check = 10, GameInfoInsert_Rank_Stage = 11, SaveData_Rank_Stage = 12, LoadData_Rank_UUID = 13, LoadData_Rank_MyRank = 14,
        LoadData_Rank_UserRank = 15, SaveTimeData_All = 16, SaveData_All = 17, Past_Check = 18, GameInfoInsert_Past = 19, SaveData_Past = 20,
        LoadData_Past = 21, GetChartAndSave = 22, PrefsChartOne = 23, LoadData_Update = 24, LoadPast_Update = 25, LoadSecret_Update = 26,
        Secret_Check = 27, Data_Chack = 28, SaveData_FileName = 29, SaveData_FileNameAndData = 30, CurrentTime_Check = 31,
        SaveData_FileName_List = 32, Costume_Check = 33, GameInfoInsert_Costume = 34, LoadData_Costume = 35, LoadCostume_Update = 36,
        SaveData_Costume = 37, Log = 38, OnStageKeyRefill_Check = 39, PushOn = 40, PushOff = 41, Version_Check = 42, AccessInfo_Chack = 43,
        AccessInfo_Insert = 44, Load_AccessInfo = 45, GetPostList = 46, ReceiveAdminPost = 47, None = 99999
    }

    /// <summary>The status code of an entry that the game queued by itself.</summary>
    public const int OwnEntry = -999;

    const int TokenExpired = 401;
    const float PassTime = 0.5f, StartPassTime = 1;

    public float TryTimer;
    public List<BackEnd_Try> TryList = [];
    public bool bPauseState;
    public List<string> Try_SaveData_List = [];

    bool errorShown;
    double retriesUntil;

    /// <summary>A call has failed and has not got through since: each pass renews this.</summary>
    public bool IsRetrying => Clock.RealTime < retriesUntil;

    public void SetPauseState(bool _state) => bPauseState = _state;

    public void OnTryActive(int _statusCode, TRY_TYPE _type) => AddTry(_statusCode, _type, "", "", null);
    public void OnTryActive(int _statusCode, TRY_TYPE _type, string _fileName) => AddTry(_statusCode, _type, _fileName, "", null);
    public void OnTryActive(int _statusCode, TRY_TYPE _type, string _fileName, Delegate_Void_SetInt? _event) =>
        AddTry(_statusCode, _type, _fileName, "", _event);
    public void OnTryActive(int _statusCode, TRY_TYPE _type, string _fileName, string _data, Delegate_Void_SetInt? _event) =>
        AddTry(_statusCode, _type, _fileName, _data, _event);
    public void OnTryActive(int _statusCode, TRY_TYPE _type, Delegate_Void_SetInt? _event) => AddTry(_statusCode, _type, "", "", _event);

    public void AddTry(int _statusCode, TRY_TYPE _type, string _fileName, string _data, Delegate_Void_SetInt? _event)
    {
        if (_statusCode == TokenExpired)
        {
            EndSession();
            return;
        }
        if (_statusCode != OwnEntry)
        {
            Engine.Log.Once($"server link: {_type} failed with {_statusCode} and will be tried again");
            retriesUntil = Clock.RealTime + StartPassTime + PassTime;
        }
        if (_type == TRY_TYPE.SaveData_FileName && _event == null && IsQueued(_fileName)) return;
        if (_type is TRY_TYPE.CurrentTime_Check or TRY_TYPE.OnStageKeyRefill_Check && IsQueued(_type, "")) return;
        double notBefore = Init_End && IsRefusal(_statusCode) ? Clock.RealTime + RefusalTime : 0;
        TryList.Add(new BackEnd_Try { Type = _type, FileName = _fileName, Data = _data, Event_Return = _event, NotBefore = notBefore });
    }

    /// <summary>A file is read when it is sent, so once is enough.</summary>
    bool IsQueued(string file) => IsQueued(TRY_TYPE.SaveData_FileName, file);

    bool IsQueued(TRY_TYPE type, string file)
    {
        foreach (BackEnd_Try entry in TryList)
            if (entry.Type == type && entry.FileName == file) return true;
        return false;
    }

    public override void Step()
    {
        if (bERROR && !errorShown && !Manager.Instance.isGamePlay()) run_ErrorCheck();
    }

    public override void FixedStep()
    {
        if (bERROR || TryList.Count == 0 || isServerUpdate || bPauseState || Manager.Instance.isGamePlay()) return;
        TryTimer += Clock.FixedDelta / Clock.Scale;
        if (TryTimer <= (bChartInit ? PassTime : StartPassTime)) return;
        TryTimer = 0;
        run_TryCheck();
    }

    /// <summary>The session has ended. The menu stops the game and says so; a start-up goes back to its login.</summary>
    public void run_ErrorCheck()
    {
        if (!Init_End)
        {
            Login_Again();
            return;
        }
        Manager game = Manager.Instance;
        if (!game.sc_Menu) game.sc_Menu = World.First<Menu>();
        // a menu that is being left for a stage would take the window with it
        if (!game.sc_Menu || game.GetMode() == EnumList.MENU.Loading) return;
        errorShown = true;
        game.HoldTime(Manager.TimeHolder.Error);
        game.bUpdateActive = false;
        game.Android_Back_Init();
        game.sc_Menu.go_UiRoot.On = true;
        game.sc_Menu.go_UiPauseRoot.On = false;
        game.sc_Menu.ShowError(EnumList.ERROR.AccessToken);
        if (game.sc_Bag) game.sc_Bag.btn_Close();
        game.btn_Skill_Close();
    }

    /// <summary>Oldest first, so that of two writes the newer one stands. What comes in meanwhile waits for the next pass.</summary>
    public void run_TryCheck()
    {
        if (!GetInternet()) return;
        Try_SaveData_List.Clear();
        List<BackEnd_Try> due = [], waiting = [];
        foreach (BackEnd_Try entry in TryList)
        {
            if (!bChartInit && !IsStartCall(entry.Type) || Clock.RealTime < entry.NotBefore) waiting.Add(entry);
            else if (entry.Type != TRY_TYPE.SaveData_FileName) due.Add(entry);
            else if (!Try_SaveData_List.Contains(entry.FileName)) Try_SaveData_List.Add(entry.FileName);
        }
        TryList = waiting;
        if (Try_SaveData_List.Count > 0) SaveData_FileName_List(Try_SaveData_List);
        foreach (BackEnd_Try entry in due)
        {
            try { OnTry(entry.Type, entry.FileName, entry.Data, entry.Event_Return); }
            catch (Exception error) { Engine.Log.Error(error, $"server link: {entry.Type}"); }
        }
    }

    /// <summary>Calls that come before the charts: nothing else can be tried again without them.</summary>
    static bool IsStartCall(TRY_TYPE type) => type is TRY_TYPE.Initialize or TRY_TYPE.Version_Check or TRY_TYPE.GetChartAndSave or TRY_TYPE.CurrentTime_Check;

    public void OnTry(TRY_TYPE _type, string _fileName, string _data, Delegate_Void_SetInt? _event)
    {
        switch (_type)
        {
            case TRY_TYPE.Initialize: Initialize(); break;
            case TRY_TYPE.GameInfoInsert: GameInfoInsert(); break;
            case TRY_TYPE.LoadData: LoadData(); break;
            case TRY_TYPE.SaveData: SaveData(_fileName, _event); break;
            case TRY_TYPE.GameInfoInsert_Secret: GameInfoInsert_Secret(); break;
            case TRY_TYPE.LoadData_Secret: LoadData_Secret(); break;
            case TRY_TYPE.SaveData_Secret: SaveData_Secret(_event); break;
            case TRY_TYPE.Rank_Stage_Check: Rank_Stage_Check(); break;
            case TRY_TYPE.GameInfoInsert_Rank_Stage: GameInfoInsert_Rank_Stage(); break;
            case TRY_TYPE.SaveData_Rank_Stage: SaveData_Rank_Stage(_event); break;
            case TRY_TYPE.LoadData_Rank_UUID: LoadData_Rank_UUID(); break;
            case TRY_TYPE.LoadData_Rank_MyRank: LoadData_Rank_MyRank(); break;
            case TRY_TYPE.LoadData_Rank_UserRank: LoadData_Rank_UserRank(); break;
            case TRY_TYPE.SaveData_All: SaveData_All(_event); break;
            case TRY_TYPE.Past_Check: Past_Check(); break;
            case TRY_TYPE.GameInfoInsert_Past: GameInfoInsert_Past(); break;
            case TRY_TYPE.SaveData_Past: SaveData_Past(_event); break;
            case TRY_TYPE.LoadData_Past: LoadData_Past(); break;
            case TRY_TYPE.GetChartAndSave: GetChartAndSave(); break;
            case TRY_TYPE.PrefsChartOne: PrefsChartOne(); break;
            case TRY_TYPE.LoadData_Update: LoadData_Update(); break;
            case TRY_TYPE.LoadPast_Update: LoadPast_Update(); break;
            case TRY_TYPE.LoadSecret_Update: LoadSecret_Update(); break;
            case TRY_TYPE.Secret_Check: Secret_Check(); break;
            case TRY_TYPE.Data_Chack: Data_Chack(); break;
            case TRY_TYPE.SaveData_FileName: SaveData_FileName(_fileName, _event); break;
            case TRY_TYPE.SaveData_FileNameAndData: SaveData_FileNameAndData(_fileName, _data, _event); break;
            case TRY_TYPE.CurrentTime_Check: CurrentTime_Check(); break;
            case TRY_TYPE.Costume_Check: Costume_Check(); break;
            case TRY_TYPE.GameInfoInsert_Costume: GameInfoInsert_Costume(); break;
            case TRY_TYPE.LoadData_Costume: LoadData_Costume(); break;
            case TRY_TYPE.LoadCostume_Update: LoadCostume_Update(); break;
            case TRY_TYPE.SaveData_Costume: SaveData_Costume(_event); break;
            case TRY_TYPE.Log: Log(_fileName, _data); break;
            case TRY_TYPE.OnStageKeyRefill_Check: OnStageKeyRefill_Check(); break;
            case TRY_TYPE.Version_Check: Version_Check(); break;
            case TRY_TYPE.AccessInfo_Chack: AccessInfo_Chack(); break;
            case TRY_TYPE.AccessInfo_Insert: AccessInfo_Insert(); break;
            case TRY_TYPE.Load_AccessInfo: Load_AccessInfo(); break;
            case TRY_TYPE.GetPostList: GetPostList(); break;
        }
    }

    /// <summary>Reads the player's rows of a table for whoever is queued next.</summary>
    [Agreed]
    public void GetPrivateContents(string _tableName, JsonElement _json, TRY_TYPE _success, TRY_TYPE _fail) =>
        Ask(RowsOf(_tableName), result => OnTryActive(result.Success ? OwnEntry : CodeOf(result), result.Success ? _success : _fail));
}
