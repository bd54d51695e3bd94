using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>The access row, which says what tables the account uses, and the operations that belong to no row.</summary>
public sealed partial class BackEnd_Manager
{
    const string AccessTable = "AccessInfo", AccessType = "Type";

    public void AccessInfo_Chack() => CheckRow(AccessTable, TRY_TYPE.AccessInfo_Chack, AccessInfo_Insert, _ => Load_AccessInfo());

    public void AccessInfo_Insert() => AskSoon(Inserting(AccessTable, new Columns { { AccessType, ServerMode_MainServer } }), inserted =>
    {
        if (inserted.Success) TakeAccess(ServerMode_MainServer);
        else OnTryActive(CodeOf(inserted), TRY_TYPE.AccessInfo_Insert);
    });

    public void Load_AccessInfo() => Ask(RowsOf(AccessTable), read =>
    {
        if (!read.Success) OnTryActive(CodeOf(read), TRY_TYPE.Load_AccessInfo);
        else if (!ServerRow.First(read.Body, out ServerRow row)) TakeAccess(ServerMode_MainServer);
        else TakeAccess(row.Has(AccessType) ? row.Int(AccessType) : ServerMode);
    });

    /// <summary>A developer's gifts must not count among real players.</summary>
    void TakeAccess(int mode)
    {
        ServerMode = Session.Developer && service.IsRemote ? ServerMode_TestServer : mode;
        bAccessInfo = true;
    }

    public void Log(string _key, string _text) => Ask(s => s.InsertLog(_key, new Columns { { _key, _text } }), result =>
    {
        if (!result.Success && !IsRefusal(CodeOf(result))) OnTryActive(CodeOf(result), TRY_TYPE.Log, _key, _text, null);
    });

    /// <summary>Deletes what the service holds of the player. The next start begins from nothing.</summary>
    public bool GameInfoReset()
    {
        static Func<IGameService, ServiceResult> Deleting(string table, string inDate) => s => s.DeleteRow(table, inDate);
        ServiceResult[] deleted = calls.Wait(Patience, Deleting(Private_table_Character, Indate_Chr), Deleting(Private_table_Secret, Indate_Secret),
            Deleting(Public_table_Rank_Stage, Indate_Rank_Stage), Deleting(Private_table_Costume, Indate_Costume));
        if (!deleted[..^1].All(row => Heeded(row).Success)) return false;
        AutoSave_File = false;
        TryList.Clear();
        ledger.NoteReset();
        return true;
    }

    [Agreed] public void PushOn() { }
    [Agreed] public void PushOff() { }
    public void GameInfoUpdate() => Engine.Log.Info("-----------------GameInfoUpdate-----------------");
    public void AGameInfoUpdate() => Engine.Log.Info("-----------------AGameInfoUpdate-----------------");
}
