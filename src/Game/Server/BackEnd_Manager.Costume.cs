/*
 * Keeps the player's costumes and bags in step with one row at the service. Costume_Check hands
 * CheckKeptRow the two ways on: inserting a fresh row or loading the one that exists. A load puts
 * the answer into Json_Costume, and LoadCostume_Update, reached through OnTryActive, copies it
 * into the arrays of sc_SaveData. Both ways grant the first costume before they set bCostume.
 * Saving turns the same arrays back into columns.
 */
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>The costume row: which costumes and bags the player owns and at which level, a column of 20 values for each page.</summary>
public sealed partial class BackEnd_Manager
{
    /// <summary>
    /// The page number is appended to these: page 1 of the costumes is Costume_1. The _0 belongs to
    /// the constant's name, not to the column's.
    /// </summary>
    public const string Costume_0 = "Costume_", CostumeLv_0 = "CostumeLv_", CostumeBag_0 = "CostumeBag_", CostumeBagLv_0 = "CostumeBagLv_";

    public void Costume_Check() => CheckKeptRow(CostumeRow, TRY_TYPE.Costume_Check, GameInfoInsert_Costume, LoadData_Costume);

    public void GameInfoInsert_Costume()
    {
        // A page of zeros serves for ownership and levels alike: nothing owned, level 0.
        string none = Info.GetArrayToString(new int[Info.CostumeCount]);
        var columns = new Columns();
        foreach ((string owned, string levels) in new[] { (Costume_0, CostumeLv_0), (CostumeBag_0, CostumeBagLv_0) })
            for (int page = 0; page < Info.CostumeViewCount; page++)
            {
                columns.Add(owned + page, none);
                columns.Add(levels + page, none);
            }
        InsertRow(CostumeRow, columns, TRY_TYPE.GameInfoInsert_Costume, LoadData_Costume, () =>
        {
            // The inserted row has 0 for the first costume too. It is granted in memory, and again
            // after each load.
            OwnFirstCostume();
            bCostume = true;
        });
    }

    public void LoadData_Costume() => Ask(RowsOf(Private_table_Costume), read =>
    {
        if (read.Success) Json_Costume = read.Body;
        // A failed read names this step with its error code and leaves Json_Costume as it was; a
        // good one names the step that unpacks it.
        OnTryActive(read.Success ? OwnEntry : CodeOf(read), read.Success ? TRY_TYPE.LoadCostume_Update : TRY_TYPE.LoadData_Costume);
    });

    public void LoadCostume_Update()
    {
        if (ServerRow.First(Json_Costume, out ServerRow read))
        {
            Data_Manager data = sc_SaveData;
            // The pages are read from the row that SettleRow returns, not from the service's row
            // directly.
            ServerRow row = SettleRow(CostumeRow, read);
            for (int page = 0; page < Info.CostumeViewCount; page++)
            {
                // Only 1 means owned; any other number reads as not owned.
                ReadPage(row, Costume_0, page, (entry, value) => data.CostumeActive_0[page, entry] = value == 1);
                ReadPage(row, CostumeLv_0, page, (entry, value) => data.CostumeLv_0[page, entry] = value);
                ReadPage(row, CostumeBag_0, page, (entry, value) => data.CostumeBagActive_0[page, entry] = value == 1);
                ReadPage(row, CostumeBagLv_0, page, (entry, value) => data.CostumeBagLv_0[page, entry] = value);
            }
        }
        else Engine.Log.Info("there is no data");
        // Has to follow the reading, which may have set the first entry to 0. It also runs when
        // there was no row.
        OwnFirstCostume();
        bCostume = true;
    }

    public void SaveData_Costume(Delegate_Void_SetInt? _event) => SendRow(CostumeRow, CostumeColumns(), _event);

    /// <summary>Values that are missing count as 0.</summary>
    static void ReadPage(ServerRow row, string column, int page, Action<int, int> set)
    {
        // A missing column leaves the page in memory untouched, whereas a short one clears the
        // rest: "1/0/1" sets entries 0 to 2 and puts 0 into those after them. Values beyond
        // CostumeCount are ignored.
        if (!row.Has(column + page)) return;
        int[] values = Info.GetStringToArray(row.Text(column + page), '/');
        for (int entry = 0; entry < Info.CostumeCount; entry++) set(entry, entry < values.Length ? values[entry] : 0);
    }

    /// <summary>The work clothes and their bag belong to everybody.</summary>
    void OwnFirstCostume()
    {
        Data_Manager data = sc_SaveData;
        data.CostumeActive_0[0, 0] = data.CostumeBagActive_0[0, 0] = true;
        // The level of these two is set back to 0 whatever the row said.
        data.CostumeLv_0[0, 0] = data.CostumeBagLv_0[0, 0] = 0;
    }

    Columns CostumeColumns()
    {
        Data_Manager data = sc_SaveData;
        var columns = new Columns();
        for (int page = 0; page < Info.CostumeViewCount; page++)
        {
            // Page calls the function at once, so the captured page number is still the current
            // one.
            columns.Add(Costume_0 + page, Page(entry => data.CostumeActive_0[page, entry] ? 1 : 0));
            columns.Add(CostumeLv_0 + page, Page(entry => data.CostumeLv_0[page, entry]));
        }
        for (int page = 0; page < Info.CostumeViewCount; page++)
        {
            columns.Add(CostumeBag_0 + page, Page(entry => data.CostumeBagActive_0[page, entry] ? 1 : 0));
            columns.Add(CostumeBagLv_0 + page, Page(entry => data.CostumeBagLv_0[page, entry]));
        }
        return columns;
    }

    /// <summary>
    /// Joins one value per entry with the same slash that ReadPage splits at; change both together.
    /// </summary>
    static string Page(Func<int, int> value) => string.Join('/', Enumerable.Range(0, Info.CostumeCount).Select(value));
}
