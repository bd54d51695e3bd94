/*
 * Fetches the design charts, stores them and has them parsed into the game's tables.
 * GetChartAndSave asks for them, TakeCharts puts the raw JSON of each known chart into the
 * preferences, and PrefsChartOne sends each one through its parser to Parse. Parse fills the
 * array, deletes the stored text and strikes the name from missingCharts. That set only shrinks
 * during a run, and bChartInit becomes true when it is empty. Until then TakeCharts reports the
 * step to OnTryActive.
 */
using System.Text.Json;
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>The design tables come as charts: all at once after the login, each kept in the preferences until it is parsed.</summary>
public sealed partial class BackEnd_Manager
{
    /// <summary>
    /// Each value is both the chart's name in the service's answer and its key in the preferences,
    /// so the spelling has to match the service's, LocalPoupon included.
    /// </summary>
    public const string CHARTNAME_Item = "ItemInfo", CHARTNAME_Talk = "Talk", CHARTNAME_System = "System_New", CHARTNAME_Quest = "Quest_New",
        CHARTNAME_Quest_Challenge = "Quest_Challenge", CHARTNAME_Data = "Data_New", CHARTNAME_Store = "Store_New",
        CHARTNAME_Store_ProductId = "Store_Product_ID", CHARTNAME_Store_Cash_Discount = "Store_Cash_Discount",
        CHARTNAME_Stage_Mission = "Stage_Mission", CHARTNAME_Costume = "Costume", CHARTNAME_CostumeBag = "CostumeBag",
        CHARTNAME_Attendance = "Attendance_New", CHARTNAME_LocalPush = "LocalPush", CHARTNAME_LocalCoupon = "LocalPoupon",
        CHARTNAME_LocalCoupon_Email = "LocalPoupon_Email", CHARTNAME_Active = "Active", CHARTNAME_AnalyticName = "AnalyticsName",
        CHARTNAME_ZombieCount = "ZombieCount", CHARTNAME_QuestMission = "Quest_Mission", CHARTNAME_Store_Package = "Store_Package";

    /// <summary>
    /// GetServerCheck appends this; IsChartName and Parse cut it off again to get back to the plain
    /// name.
    /// </summary>
    const string TestChart = "_Test";

    /// <summary>
    /// A new chart needs its name here and a parser call in PrefsChartOne. With the name alone it
    /// would stay in missingCharts, and bChartInit could not become true.
    /// </summary>
    internal static readonly string[] ChartNames =
    [
        CHARTNAME_Item, CHARTNAME_Talk, CHARTNAME_System, CHARTNAME_Quest, CHARTNAME_Quest_Challenge, CHARTNAME_Data, CHARTNAME_Store,
        CHARTNAME_Store_ProductId, CHARTNAME_Store_Cash_Discount, CHARTNAME_Stage_Mission, CHARTNAME_Costume, CHARTNAME_CostumeBag,
        CHARTNAME_Attendance, CHARTNAME_LocalPush, CHARTNAME_LocalCoupon, CHARTNAME_LocalCoupon_Email, CHARTNAME_Active,
        CHARTNAME_AnalyticName, CHARTNAME_ZombieCount, CHARTNAME_QuestMission, CHARTNAME_Store_Package
    ];

    /// <summary>Charts that this run has never had: the game can't start without them.</summary>
    readonly HashSet<string> missingCharts = [.. ChartNames];

    /// <summary>Whoever knows its sheet can tell more of a chart.</summary>
    internal Func<string, Chart> ChartOf { get; set; } = name => new(name);

    /// <summary>
    /// The check for an object named charts goes along with the question because TakeCharts reads
    /// that member without testing for it.
    /// </summary>
    public void GetChartAndSave() => AskSoon(s => Whole(s.GetCharts(), read => Has(read.Body, "charts", JsonValueKind.Object)), TakeCharts);

    /// <summary>A chart's name becomes a key among the player's preferences.</summary>
    internal static bool IsChartName(string name) => ChartNames.Contains(Session.Developer && name.EndsWith(TestChart) ? name[..^TestChart.Length] : name);

    void TakeCharts(ServiceResult charts)
    {
        // Charts with an unknown name or without a list of rows are passed over, so they can't
        // overwrite a key or a usable older text.
        if (charts.Success)
            foreach (JsonProperty chart in charts.Body.GetProperty("charts").EnumerateObject())
                if (IsChartName(chart.Name) && IsList(chart.Value, "rows")) csKey.SetString(chart.Name, chart.Value.GetRawText());
        // Runs after a failed answer too: charts still stored from earlier may be enough to start
        // with.
        PrefsChartOne();
        bServiceAway = !bChartInit;
        if (bChartInit) return;
        Engine.Log.Once($"charts are missing: {string.Join(", ", missingCharts)}; {(charts.Success ? "" : charts)}");
        // An answer can succeed and still lack charts. Its own code would then tell of no failure,
        // so OwnEntry is passed instead.
        OnTryActive(charts.Success ? OwnEntry : CodeOf(charts), TRY_TYPE.GetChartAndSave);
    }

    /// <summary>
    /// May run repeatedly: a chart that was parsed is gone from the preferences, so its parser
    /// leaves the array as it is.
    /// </summary>
    public void PrefsChartOne()
    {
        Data_Manager data = sc_SaveData;
        ChartPaser_Text(CHARTNAME_Item, ref data.Text_Item);
        ChartPaser_Text(CHARTNAME_Talk, ref data.Text_Talk);
        ChartPaser_Text(CHARTNAME_System, ref data.Text_System);
        ChartPaser_Quest(CHARTNAME_Quest, ref data.Info_Quest);
        ChartPaser_QuestChallenge(CHARTNAME_Quest_Challenge, ref data.Info_QuestChallenge);
        // Only the names wrapped in GetServerCheck have a developer variant; the others are read
        // under their plain name in each session.
        ChartPaser_QuestMission(GetServerCheck(CHARTNAME_QuestMission), ref data.Info_QuestMission);
        ChartPaser_Data(GetServerCheck(CHARTNAME_Data), ref data.Info_Data);
        ChartPaser_Store(CHARTNAME_Store, ref data.Info_Store);
        ChartPaser_Store_ProductID(CHARTNAME_Store_ProductId);
        ChartPaser_StageMission(CHARTNAME_Stage_Mission, ref data.Info_StageMission);
        ChartPaser_CashDiscount(CHARTNAME_Store_Cash_Discount, ref data.Info_Store_Cash_Discount);
        ChartPaser_Costume(GetServerCheck(CHARTNAME_Costume), ref data.Info_Costume_Data);
        ChartPaser_CostumeBag(CHARTNAME_CostumeBag, ref data.Info_CostumeBag_Data);
        ChartPaser_Attendance(GetServerCheck(CHARTNAME_Attendance), ref data.Info_Attendance_Data);
        ChartPaser_LocalPush(CHARTNAME_LocalPush, ref data.Info_LocalPush_Data);
        ChartPaser_LocalCoupon(CHARTNAME_LocalCoupon, ref data.Info_LocalCoupon_Data);
        ChartPaser_LocalCoupon_Email(CHARTNAME_LocalCoupon_Email, ref data.Info_LocalCoupon_Email_Data);
        ChartPaser_Store_Package(CHARTNAME_Store_Package, ref data.Info_Store_PackageData);
        ChartPaser_Active(CHARTNAME_Active, ref data.Info_Active_Data);
        ChartPaser_AnalyticsName(CHARTNAME_AnalyticName, ref data.AnalyticsName);
        ChartPaser_ZombieCount(CHARTNAME_ZombieCount);
        // Counts what the whole run has received, not just this call, so charts may arrive over
        // several answers.
        bChartInit = missingCharts.Count == 0;
    }

    /// <summary>Development builds read a few charts under a name of their own.</summary>
    public string GetServerCheck(string _chartName) => Session.Developer ? _chartName + TestChart : _chartName;

    /// <summary>
    /// Removes stored text only. Tables already filled and missingCharts stay as they are.
    /// </summary>
    public static void PrefsChart_Del()
    {
        foreach (string name in ChartNames) csKey.DeleteKey(name);
    }

    /// <summary>One element for each row of the stored chart; without a chart the old elements stay.</summary>
    bool Parse<T>(string chartName, ref T[] target, Func<ServerRow, T> element)
    {
        string text = csKey.GetString(chartName);
        if (text == "") return false;
        using JsonDocument chart = JsonDocument.Parse(text);
        // An empty object counts as no chart: the target stays and the name remains missing.
        if (!chart.RootElement.EnumerateObject().Any()) return false;
        // Costume_Test is looked up as Costume, so both variants share one sheet and strike the
        // same name from missingCharts.
        Chart sheet = ChartOf(chartName.EndsWith(TestChart) ? chartName[..^TestChart.Length] : chartName);
        // The rows are all turned into elements before the assignment and before the document is
        // disposed. If one throws, the target keeps its old array and the stored text is not
        // deleted.
        target = [.. ServerRow.All(chart.RootElement, sheet).Select(element)];
        csKey.DeleteKey(chartName);
        missingCharts.Remove(sheet.Name);
        // A chart with no rows also ends here, with an empty array as its result.
        return true;
    }
}
