using Nightward.Service;

namespace Nightward.Game;

/// <summary>Whose saves lie in the save folder. They are never deleted for another account: it adopts them, or they wait aside.</summary>
public sealed partial class BackEnd_Manager
{
    const string GuestWay = "guest ", TestWay = "test ";

    readonly SaveLedger ledger = new();

    /// <summary>The key of the account that is logged in.</summary>
    string account = "";

    /// <summary>Saves of a guest whose id is lost have no owner who could come back.</summary>
    void LoadLedger()
    {
        ledger.Load();
        if (!GuestAccount.Mend()) ledger.ForgetWays(GuestWay);
    }

    /// <summary>A login by token knows no way into the account.</summary>
    void BeginAccount(ServiceResult login, string? way)
    {
        account = Member(login, "gamer_id");
        if (way != null) ledger.NoteWay(account, way);
        TryList.RemoveAll(entry => entry.Type == TRY_TYPE.SaveData_FileName);
    }

    /// <summary>Makes the save folder this account's, before any row is looked at. The answer is 1, or the status code.</summary>
    void TakeSaveFolder(Action<int> answer)
    {
        SaveOwner me = new(account, Private_table_Character), owner = ledger.Owner;
        if (ledger.WasReset)
        {
            FileSaveLoad.DelAllFile();
            ledger.Emptied();
        }
        // a folder from another machine counts as the saves of whoever played here last
        if (SaveLedger.Stamp is { } stamp && (owner == SaveOwner.Nobody || ledger.WayInto(stamp.Owner.Account) != "")) owner = stamp.Owner;
        if (owner == me || IsFormerSelf(owner)) Begin();
        else if (owner == SaveOwner.Nobody) TakeOver(park: false);
        else if (owner.Account == account || ledger.WayInto(owner.Account) != "") TakeOver(park: true);
        else AskSoon(RowsOf(me.Table), AdoptOrPark);

        void AdoptOrPark(ServiceResult read)
        {
            if (!read.Success)
            {
                answer(CodeOf(read));
                return;
            }
            bool hasRow = ServerRow.First(read.Body, out _);
            if (!hasRow) Engine.Log.Once($"account {account} adopts the saves of {owner.Account}, into which this machine knows no way");
            TakeOver(park: hasRow);
        }

        void TakeOver(bool park)
        {
            if (park) Park(owner);
            if (AsideSaves.Holds(me))
            {
                AsideSaves.BringBack(me);
                ledger.Emptied();
            }
            Begin();
        }

        void Begin()
        {
            ledger.Begin(me);
            answer(1);
        }
    }

    /// <summary>The same id has got another key: the service has lost the account and made it anew.</summary>
    bool IsFormerSelf(SaveOwner owner) =>
        owner.Account != account && ledger.WayInto(account) is not ("" or GamesFederation) and var way && way == ledger.WayInto(owner.Account);

    void Park(SaveOwner owner)
    {
        if (SaveLedger.Stamp == (owner, ledger.Count))
            foreach (string name in ledger.StandIns) FileSaveLoad.DelFile(name);
        AsideSaves.Park(owner);
        ledger.Emptied();
    }
}
