using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>The past row: the running series of replayed stages.</summary>
public sealed partial class BackEnd_Manager
{
    public const string Past_MaxStage = "MaxStage", Past_StageInfo = "StageInfo", Past_StageNum = "StageNum", Past_StageStarType = "StageStarType",
        Past_Star_Nor = "Star_Nor", Past_Star_Rare = "Star_Rare", Past_CompleteCount = "CompleteCount", Past_CompleteTime = "CompleteTime",
        Past_CompleteStage = "CompleteStage";

    const string PastTable = "Past";

    bool pastAsked;

    /// <summary>Asks for the row once: what fails is tried again by itself, and a second check could insert a second row.</summary>
    public void Past_Fetch()
    {
        if (pastAsked) return;
        pastAsked = true;
        Past_Check();
    }

    /// <summary>What an earlier session couldn't send doesn't wait for the window.</summary>
    public void Past_SendLeft()
    {
        if (KeptRow.Read(PastRow).IsUnsent) Past_Fetch();
    }

    public void Past_Check() => CheckKeptRow(PastRow, TRY_TYPE.Past_Check, GameInfoInsert_Past, LoadData_Past);

    public void GameInfoInsert_Past() => InsertRow(PastRow, PastColumns(new Past_Data()), TRY_TYPE.GameInfoInsert_Past, LoadData_Past, () => bPast = true);

    public void LoadData_Past() => Ask(RowsOf(PastTable), read =>
    {
        if (read.Success) Json_Past = read.Body;
        OnTryActive(read.Success ? OwnEntry : CodeOf(read), read.Success ? TRY_TYPE.LoadPast_Update : TRY_TYPE.LoadData_Past);
    });

    public void LoadPast_Update()
    {
        if (ServerRow.First(Json_Past, out ServerRow read))
        {
            Past_Data past = sc_SaveData.Info_Past;
            ServerRow row = SettleRow(PastRow, read);
            row.Read(Past_MaxStage, ref past.MaxStage);
            ReadPlaces(row, Past_StageInfo, ref past.StageInfo);
            ReadPlaces(row, Past_StageNum, ref past.StageNum);
            ReadPlaces(row, Past_StageStarType, ref past.StageStarType);
            row.Read(Past_Star_Nor, ref past.Star_Nor);
            row.Read(Past_Star_Rare, ref past.Star_Rare);
            row.Read(Past_CompleteCount, ref past.CompleteCount);
            row.Read(Past_CompleteTime, ref past.CompleteTime);
            row.Read(Past_CompleteStage, ref past.CompleteStage);
        }
        else Engine.Log.Info("there is no data");
        bPast = true;
    }

    public void SaveData_Past(Delegate_Void_SetInt? _event) => SendRow(PastRow, PastColumns(sc_SaveData.Info_Past), _event);

    /// <summary>Places that are missing count as 0.</summary>
    static void ReadPlaces(ServerRow row, string column, ref int[] places)
    {
        if (row.Has(column)) places = Info.GetStringToArray(row.Text(column), '/');
        Array.Resize(ref places, Past_View.StageCount);
    }

    static Columns PastColumns(Past_Data past) => new()
    {
        { Past_MaxStage, past.MaxStage },
        { Past_StageInfo, Info.GetArrayToString(past.StageInfo) },
        { Past_StageNum, Info.GetArrayToString(past.StageNum) },
        { Past_StageStarType, Info.GetArrayToString(past.StageStarType) },
        { Past_Star_Nor, past.Star_Nor },
        { Past_Star_Rare, past.Star_Rare },
        { Past_CompleteCount, past.CompleteCount },
        { Past_CompleteTime, past.CompleteTime },
        { Past_CompleteStage, past.CompleteStage }
    };
}
