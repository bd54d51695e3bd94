using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// The access row, which says what tables the account uses, and the operations that belong to no row.
public sealed partial class BackEnd_Manager
{
    const string AccessTable = "AccessInfo", AccessType = "Type";

    public void AccessInfo_Chack()
    {
        ServiceResult read = service.ReadRows(AccessTable);
        if (!read.Success) OnTryActive(CodeOf(read), TRY_TYPE.AccessInfo_Chack);
        else if (ServerRow.First(read.Body, out _)) Load_AccessInfo();
        else AccessInfo_Insert();
    }

    public void AccessInfo_Insert()
    {
        ServiceResult inserted = service.InsertRow(AccessTable, new Columns { { AccessType, ServerMode_MainServer } });
        if (!inserted.Success)
        {
            OnTryActive(CodeOf(inserted), TRY_TYPE.AccessInfo_Insert);
            return;
        }
        ServerMode = ServerMode_MainServer;
        bAccessInfo = true;
    }

    public void Load_AccessInfo() => Ask(s => s.ReadRows(AccessTable), read =>
    {
        if (!read.Success)
        {
            OnTryActive(CodeOf(read), TRY_TYPE.Load_AccessInfo);
            return;
        }
        if (ServerRow.First(read.Body, out ServerRow row)) row.Read(AccessType, ref ServerMode);
        else ServerMode = ServerMode_MainServer;
        bAccessInfo = true;
    });

    public void Log(string _key, string _text) => Ask(s => s.InsertLog(_key, new Columns { { _key, _text } }), result =>
    {
        if (!result.Success && !IsRefusal(CodeOf(result))) OnTryActive(CodeOf(result), TRY_TYPE.Log, _key, _text, null);
    });

    /// Deletes what the service holds of the player. The next start begins from nothing.
    public bool GameInfoReset()
    {
        bool character = service.DeleteRow(Private_table_Character, Indate_Chr).Success;
        bool secret = service.DeleteRow(Private_table_Secret, Indate_Secret).Success;
        bool rank = service.DeleteRow(Public_table_Rank_Stage, Indate_Rank_Stage).Success;
        service.DeleteRow(Private_table_Costume, Indate_Costume);
        if (!(character && secret && rank)) return false;
        AutoSave_File = false;
        TryList.Clear();
        ledger.NoteReset();
        return true;
    }

    public void PushOn() { }
    public void PushOff() { }
    public void GameInfoUpdate() => Engine.Log.Info("-----------------GameInfoUpdate-----------------");
    public void AGameInfoUpdate() => Engine.Log.Info("-----------------AGameInfoUpdate-----------------");
}
