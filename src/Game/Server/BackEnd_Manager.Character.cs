using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>The character row: the service's copy of the save files, one column for each.</summary>
public sealed partial class BackEnd_Manager
{
    const string SaveTimeMark = "_SaveTime";

    /// <summary>Updates of the row that wait for their answer.</summary>
    int updates;

    void MirrorFile(string name)
    {
        // an imported save may bring a file of such a name
        if (!IsOwnColumn(name)) return;
        if (AutoSave_File) SendLater(name);
        else if (bSecret && !bSaveDataInit) ledger.StandsIn(name);
    }

    void SendLater(string name)
    {
        // while the game is stopped idle money comes in and nothing else: that makes no copy newer than one with which he plays elsewhere
        ledger.Saved(name, counts: !errorShown);
        OnTryActive(OwnEntry, TRY_TYPE.SaveData_FileName, name);
    }

    public void Data_Chack() => CheckRow(Private_table_Character, TRY_TYPE.Data_Chack, missing: () =>
    {
        Engine.Log.Info("------------데이터가 존재하지 않음");
        GameInfoInsert();
    }, found: inDate =>
    {
        Indate_Chr = inDate;
        Engine.Log.Info("데이터가 존재함");
        LoadData();
    });

    /// <summary>The row is made of the files that are there: a new player's first ones, or progress that the service doesn't know.</summary>
    public void GameInfoInsert()
    {
        Loading.CreateDataFile();
        sc_SaveData.Init();
        SettleFiles([], true);
        AskSoon(Inserting(Private_table_Character, FileColumns(SavedNames(), ledger.Count)), inserted =>
        {
            // one file that the service won't take must not keep the player out
            if (CodeOf(inserted) == BadRequest) AskSoon(Inserting(Private_table_Character, []), empty => CharacterInserted(empty, singly: true));
            else CharacterInserted(inserted, singly: false);
        });
    }

    void CharacterInserted(ServiceResult inserted, bool singly)
    {
        if (!inserted.Success)
        {
            OnTryActive(CodeOf(inserted), TRY_TYPE.GameInfoInsert);
            return;
        }
        Indate_Chr = inserted.InDate;
        if (ledger.Count > 0) Engine.Log.Once($"the service had no row in {Private_table_Character}; it got this device's saves");
        ledger.Settle(singly ? 0 : ledger.Count);
        if (singly) SendEveryFile();
        bSaveDataInit = true;
    }

    public void LoadData() => Ask(RowsOf(Private_table_Character), read =>
    {
        if (read.Success) Json_Data = read.Body;
        OnTryActive(read.Success ? OwnEntry : CodeOf(read), read.Success ? TRY_TYPE.LoadData_Update : TRY_TYPE.LoadData);
    });

    public void LoadData_Update()
    {
        if (ServerRow.First(Json_Data, out ServerRow row))
        {
            Dictionary<string, string> columns = FilesOf(row);
            bool isAsLeft = row.SaveCount == ledger.Sent || row.SaveCount <= ledger.Count && row.IsFrom(ledger.Mark);
            SettleFiles(columns, isAsLeft ? null : ledger.Count > row.SaveCount, row.SaveCount);
            ledger.Settle(row.SaveCount);
            foreach (string name in SavedNames())
                if (LoadFileData(name, false) != columns.GetValueOrDefault(name)) SendLater(name);
        }
        bSaveDataInit = true;
    }

    /// <summary>Neither the service's nor a mark of who saved.</summary>
    internal static bool IsOwnColumn(string name) => !DelArray.Contains(name) && !name.Contains(SaveTimeMark);

    static Dictionary<string, string> FilesOf(ServerRow row) =>
        row.Columns.Where(name => IsOwnColumn(name) && FileSaveLoad.IsFileName(name)).Distinct().ToDictionary(name => name, row.Text);

    /// <summary>Gives every file the text of the newer side, or the other's where that one is missing or out of range. What loses is kept aside.
    /// Neither side is newer when the row is as this device left it: then it only lacks the unsent files.</summary>
    void SettleFiles(Dictionary<string, string> columns, bool? deviceIsNewer, int rowCount = 0)
    {
        Dictionary<string, string> oursLost = [], theirsLost = [];
        bool wasCut = false;
        foreach (string name in SavedNames().Union(columns.Keys))
        {
            string? file = FileSaveLoad.GetFileExists(name) ? LoadFileData(name, false) : null, theirs = columns.GetValueOrDefault(name);
            string? ours = ledger.StandIns.Contains(name) && theirs is { Length: > 0 } ? null : file;
            bool unsent = deviceIsNewer == null && ledger.Files.Contains(name);
            var (first, second) = ours != null && (theirs == null || unsent || deviceIsNewer == true) ? (ours, theirs) : (theirs, ours);
            if (first == null) continue;
            string text = SaveRanges.Choose(name, first, second, ref wasCut);
            if (ours != null && ours != text) oursLost[name] = ours;
            if (theirs != null && theirs != text && !unsent) theirsLost[name] = theirs;
            FileSaveLoad.Save_Binary(name, text, false);
        }
        AsideSaves.Keep("device", oursLost);
        AsideSaves.Keep("service", theirsLost);
        bool playedElsewhere = ledger.Count == ledger.Sent && rowCount > ledger.Count;
        Tell(wasCut, theirsLost.Count > 0 || oursLost.Count > 0 && !playedElsewhere);
    }

    void SendEveryFile()
    {
        foreach (string name in SavedNames()) SendLater(name);
    }

    public void SaveData_FileName_List(List<string> _fileNames)
    {
        string[] names = [.. _fileNames];
        // the count tells that the row has all saves up to it
        int? count = ledger.Files.IsSubsetOf(names) ? ledger.Count : null;
        Columns columns = FileColumns(names, count);
        string table = Private_table_Character, inDate = Indate_Chr;
        updates++;
        isServerUpdate = true;
        Ask(Updating(table, inDate, columns), result =>
        {
            isServerUpdate = --updates > 0;
            if (result.Success)
            {
                foreach (string name in names) refusals.Remove(name);
                ledger.Arrived(names.Where(name => !IsQueued(name)), count);
            }
            else if (CodeOf(result) is NotFound or Forbidden) FindRowAnew(table, inDate, CodeOf(result), Found, Failed);
            else if (CodeOf(result) != BadRequest || names.Length == 1) Failed(CodeOf(result));
            else foreach (string name in names) SaveData_FileName_List([name]);
        });

        void Found(string key, ServerRow? row)
        {
            Indate_Chr = key;
            if (row is { } other) AsideSaves.Keep("service", FilesOf(other));
            ledger.Settle(row?.SaveCount ?? 0);
            SendEveryFile();
        }

        void Failed(int code)
        {
            foreach (string name in names)
            {
                if (IsRefusal(code)) refusals[name] = code;
                OnTryActive(code, TRY_TYPE.SaveData_FileName, name);
            }
        }
    }

    public void SaveData_FileName(string _fileName, Delegate_Void_SetInt? _event)
    {
        if (FileSaveLoad.GetFileExists(_fileName)) SaveData_FileNameAndData(_fileName, LoadFileData(_fileName, false), _event);
    }

    public void SaveData_FileNameAndData(string _fileName, string _data, Delegate_Void_SetInt? _event) =>
        Ask(Updating(Private_table_Character, Indate_Chr, new Columns { { _fileName, _data } }), result =>
        {
            if (result.Success) _event?.Invoke(1);
            else OnTryActive(CodeOf(result), TRY_TYPE.SaveData_FileNameAndData, _fileName, _data, _event);
        });

    /// <summary>Sends a record as it is in memory.</summary>
    public void SaveData(string _fileName, Delegate_Void_SetInt? _event) => GetServerState(runs =>
    {
        if (runs) SendRecord(_fileName, _event);
        else OnTryActive(OwnEntry, TRY_TYPE.SaveData, _fileName, _event);
    });

    void SendRecord(string _fileName, Delegate_Void_SetInt? _event)
    {
        int[]? record = _fileName switch
        {
            "BaseInfo" => sc_SaveData.basedata,
            "StoreExchangeInfo" => sc_SaveData.storeExchange,
            "Quest" => sc_SaveData.quest,
            "AdTime" => sc_SaveData.AdTime,
            _ => null
        };
        var columns = new Columns();
        if (record != null) columns.Add(_fileName, csKey.encrypt(Info.GetArrayToString(record)));
        Ask(Updating(Private_table_Character, Indate_Chr, columns), result =>
        {
            if (!result.Success) OnTryActive(CodeOf(result), TRY_TYPE.SaveData, _fileName, _event);
        });
    }

    public void SaveData_All(Delegate_Void_SetInt? _event) =>
        Ask(Updating(Private_table_Character, Indate_Chr, FileColumns(SavedNames(), null)), result =>
        {
            if (result.Success) OnTryActive(OwnEntry, TRY_TYPE.SaveTimeData_All);
            else OnTryActive(CodeOf(result), TRY_TYPE.SaveData_All);
            _event?.Invoke(result.Success ? 1 : 0);
        });

    public string LoadFileData(string _fileName, bool _decrypt)
    {
        string text = FileSaveLoad.Load_Binary(FileSaveLoad.SavePath, _fileName);
        return _decrypt ? csKey.decrypt(text) : text;
    }

    public static void GetServerState(Action<bool> runs) =>
        Instance.AskSoon(s => s.GetStatus(), result => runs(result.Success && Member(result, "serverStatus") == "0"));

    static IEnumerable<string> SavedNames()
    {
        FileSaveLoad.GetDirFileList(out List<string> files);
        return files.Select(f => f.Split('.')[0]).Where(IsOwnColumn);
    }

    /// <summary>A column for each file that is there: a missing one must not empty the service's copy.</summary>
    Columns FileColumns(IEnumerable<string> names, int? count)
    {
        var columns = new Columns();
        foreach (string name in names)
            if (FileSaveLoad.GetFileExists(name)) columns.Add(name, LoadFileData(name, false));
        if (count is { } saves) ServerRow.AddSaveCount(columns, saves, ledger.Mark);
        return columns;
    }
}
