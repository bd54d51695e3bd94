using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// The character row: the service's copy of the save files, one column for each.
public sealed partial class BackEnd_Manager
{
    const string SaveTimeMark = "_SaveTime";

    void MirrorFile(string name)
    {
        if (AutoSave_File) OnTryActive(OwnEntry, TRY_TYPE.SaveData_FileName, name);
    }

    public void Data_Chack()
    {
        ServiceResult read = service.ReadRows(Private_table_Character);
        if (!read.Success)
        {
            OnTryActive(CodeOf(read), TRY_TYPE.Data_Chack);
            Engine.Log.Info("...");
        }
        else if (ServerRow.First(read.Body, out ServerRow row))
        {
            Indate_Chr = row.Text("inDate");
            Engine.Log.Info("데이터가 존재함");
            int sent = unsent.Mirrors(Private_table_Character) ? SendUnsentFiles() : 1;
            if (sent == 1) LoadData();
            else OnTryActive(sent, TRY_TYPE.Data_Chack);
        }
        else
        {
            Engine.Log.Info("------------데이터가 존재하지 않음");
            GameInfoInsert();
        }
    }

    /// A new account begins anew. Files that hold this very account's progress stay: then it is the service that lost its copy.
    public void GameInfoInsert()
    {
        if (!unsent.Mirrors(Private_table_Character))
        {
            FileSaveLoad.DelAllFile();
            Loading.CreateDataFile();
            sc_SaveData.Init();
        }
        ServiceResult inserted = service.InsertRow(Private_table_Character, FileColumns(SavedNames()));
        if (!inserted.Success)
        {
            OnTryActive(CodeOf(inserted), TRY_TYPE.GameInfoInsert);
            return;
        }
        Indate_Chr = inserted.InDate;
        unsent.SetMirrored(Private_table_Character);
        bSaveDataInit = true;
    }

    public void LoadData() => Ask(s => s.ReadRows(Private_table_Character), read =>
    {
        if (read.Success) Json_Data = read.Body;
        OnTryActive(read.Success ? OwnEntry : CodeOf(read), read.Success ? TRY_TYPE.LoadData_Update : TRY_TYPE.LoadData);
    });

    public void LoadData_Update()
    {
        if (ServerRow.First(Json_Data, out ServerRow row))
            foreach (string name in row.Columns)
                if (!DelArray.Contains(name)) FileSaveLoad.Save_Binary(name, row.Text(name), false);
        unsent.SetMirrored(Private_table_Character);
        bSaveDataInit = true;
    }

    public void SaveData_FileName_List(List<string> _fileNames)
    {
        string[] names = [.. _fileNames];
        isServerUpdate = true;
        Ask(s => s.UpdateRow(Private_table_Character, Indate_Chr, FileColumns(names)), result =>
        {
            isServerUpdate = false;
            foreach (string name in names)
            {
                if (!result.Success) OnTryActive(CodeOf(result), TRY_TYPE.SaveData_FileName, name);
                else if (!IsQueued(name)) unsent.Remove(name);
            }
        });
    }

    public void SaveData_FileName(string _fileName, Delegate_Void_SetInt? _event)
    {
        if (FileSaveLoad.GetFileExists(_fileName)) SaveData_FileNameAndData(_fileName, LoadFileData(_fileName, false), _event);
    }

    public void SaveData_FileNameAndData(string _fileName, string _data, Delegate_Void_SetInt? _event) =>
        Ask(s => s.UpdateRow(Private_table_Character, Indate_Chr, new Columns { { _fileName, _data } }), result =>
        {
            if (result.Success) _event?.Invoke(1);
            else OnTryActive(CodeOf(result), TRY_TYPE.SaveData_FileNameAndData, _fileName, _data, _event);
        });

    /// Sends a record as it is in memory.
    public void SaveData(string _fileName, Delegate_Void_SetInt? _event)
    {
        if (!GetServerState())
        {
            OnTryActive(OwnEntry, TRY_TYPE.SaveData, _fileName, _event);
            return;
        }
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
        Ask(s => s.UpdateRow(Private_table_Character, Indate_Chr, columns), result =>
        {
            if (!result.Success) OnTryActive(CodeOf(result), TRY_TYPE.SaveData, _fileName, _event);
        });
    }

    public void SaveData_All(Delegate_Void_SetInt? _event) =>
        Ask(s => s.UpdateRow(Private_table_Character, Indate_Chr, FileColumns(SavedNames())), result =>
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

    public static bool GetServerState() =>
        Instance.service.GetStatus() is { Success: true } result && Member(result, "serverStatus") == "0";

    static IEnumerable<string> SavedNames()
    {
        FileSaveLoad.GetDirFileList(out List<string> files);
        return files.Where(f => !f.Contains(SaveTimeMark)).Select(f => f.Split('.')[0]).Where(name => !DelArray.Contains(name));
    }

    /// A column for each file that is there: a missing one must not empty the service's copy.
    Columns FileColumns(IEnumerable<string> names)
    {
        var columns = new Columns();
        foreach (string name in names)
            if (FileSaveLoad.GetFileExists(name)) columns.Add(name, LoadFileData(name, false));
        return columns;
    }

    /// Sends the files that an earlier run, or this one, did not get rid of. 1, or the status code.
    int SendUnsentFiles()
    {
        if (unsent.Files.Count == 0) return 1;
        ServiceResult result = service.UpdateRow(Private_table_Character, Indate_Chr, FileColumns(unsent.Files));
        if (!result.Success) return CodeOf(result);
        unsent.SetMirrored(Private_table_Character);
        return 1;
    }

    /// A row that has no file: until the service has it, its columns wait on the disk.
    void SendRow(string table, string inDate, Columns columns, TRY_TYPE again, Delegate_Void_SetInt? _event)
    {
        Columns? kept = unsent.Row(table);
        Ask(s => s.UpdateRow(table, inDate, columns), result =>
        {
            if (!result.Success)
            {
                OnTryActive(CodeOf(result), again, _event);
                return;
            }
            if (unsent.Row(table) == kept) unsent.RemoveRow(table);
            _event?.Invoke(1);
        });
    }

    /// Sends such a row's columns as an earlier run left them.
    int SendUnsentRow(string table, string inDate)
    {
        if (unsent.Row(table) is not { } columns) return 1;
        ServiceResult result = service.UpdateRow(table, inDate, columns);
        if (!result.Success) return CodeOf(result);
        unsent.RemoveRow(table);
        return 1;
    }

    /// Sends what still waits. False when some of it has to stay on this machine for now.
    public bool SendAll()
    {
        SendUnsent();
        return unsent.IsEmpty;
    }

    /// A last try before the link goes. What fails stays on the disk for the next login.
    void SendUnsent()
    {
        if (!Init_End || bERROR || unsent.IsEmpty) return;
        SendUnsentFiles();
        SendUnsentRow(Private_table_Secret, Indate_Secret);
        SendUnsentRow(Private_table_Costume, Indate_Costume);
        SendUnsentRow(PastTable, Indate_Past);
    }
}
