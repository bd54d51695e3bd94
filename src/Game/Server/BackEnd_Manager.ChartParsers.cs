/*
 * Builds the game's typed design tables from stored charts. Each method hands the shared Parse a
 * function that makes one element out of one row, and Parse swaps the whole target array once the
 * rows are read. Element i comes from the i-th row that Parse reads. When no chart is stored,
 * Parse leaves the target alone, so the methods can be called again without losing earlier data.
 * PrefsChartOne calls them in one run; the quoted column names belong to the charts, not to the
 * fields they fill.
 */
namespace Nightward.Game;

/// <summary>Which column of a chart goes into which field.</summary>
public sealed partial class BackEnd_Manager
{
    /// <summary>
    /// The row's Text method itself is passed on, not a value: LanguageList.Of asks for the columns
    /// it wants by name.
    /// </summary>
    public void ChartPaser_Text(string _chartName, ref Nightward2_TextList.LanguageList[] _target) =>
        Parse(_chartName, ref _target, row => Nightward2_TextList.LanguageList.Of(row.Text));

    /// <summary>
    /// Renaming a field here is free, but the quoted text has to stay as the chart's heading, or
    /// the lookup asks for another column.
    /// </summary>
    public void ChartPaser_Quest(string _chartName, ref QuestInfo[] _target) => Parse(_chartName, ref _target, row => new()
    {
        Quest = row.Int("Quest"),
        QuestTextNum = row.Int("QuestTextNum"),
        MoneyType = row.Int("MoneyType"),
        Compensation = row.Int("Compensation"),
        TargetCount = row.Int("TargetCount")
    });

    public void ChartPaser_QuestChallenge(string _chartName, ref QuestChallengeInfo[] _target) => Parse(_chartName, ref _target, row => new()
    {
        Lv_0 = row.Int("Lv_0"),
        Lv_1 = row.Int("Lv_1"),
        Reward_0 = row.Int("Reward_0"),
        Reward_1 = row.Int("Reward_1"),
        Reward_2 = row.Int("Reward_2"),
        Reward_3 = row.Int("Reward_3")
    });

    /// <summary>
    /// PrefsChartOne passes this name through GetServerCheck, so a developer session reads
    /// Quest_Mission_Test with the same columns.
    /// </summary>
    public void ChartPaser_QuestMission(string _chartName, ref QuestMission_Data[] _target) => Parse(_chartName, ref _target, row => new()
    {
        Quest = row.Int("Quest"),
        TargetLv = row.Int("TargetLv"),
        TargetCount = row.Int("TargetCount"),
        RewardType = row.Int("RewardType"),
        RewardItemCount = row.Int("RewardItemCount")
    });

    /// <summary>
    /// All eight values are read as floats, so a whole number that is needed from this table has to
    /// be converted by its reader.
    /// </summary>
    public void ChartPaser_Data(string _chartName, ref GT_Data[] _target) => Parse(_chartName, ref _target, row => new()
    {
        Value_0 = row.Float("Value_0"),
        Value_1 = row.Float("Value_1"),
        Value_2 = row.Float("Value_2"),
        Value_3 = row.Float("Value_3"),
        Value_4 = row.Float("Value_4"),
        Value_5 = row.Float("Value_5"),
        Value_6 = row.Float("Value_6"),
        Value_7 = row.Float("Value_7")
    });

    /// <summary>
    /// The Start and Add columns are whole numbers while the Mul columns are floats; reading a
    /// factor such as 1.5 with Int would not keep its fraction.
    /// </summary>
    public void ChartPaser_Store(string _chartName, ref Store_Data[] _target) => Parse(_chartName, ref _target, row => new()
    {
        ItemCount_Start = row.Int("ItemCount_Start"),
        ItemCount_Mul = row.Float("ItemCount_Mul"),
        ItemCount_Add = row.Int("ItemCount_Add"),
        Price_Start = row.Int("Price_Start"),
        Price_Mul = row.Float("Price_Mul"),
        Price_Add = row.Int("Price_Add")
    });

    /// <summary>
    /// Fills the purchaser's four parallel arrays instead of a target passed by the caller.
    /// </summary>
    public void ChartPaser_Store_ProductID(string _chartName)
    {
        InAppPurchaser purchaser = InAppPurchaser.Instance;
        (string Id, int Count, int Kr, int En)[] products = [];
        // All four columns are read in one pass because Parse deletes the stored text when it
        // succeeds: a second Parse of the same chart would find nothing. Without a chart the
        // method returns here and the purchaser keeps the arrays it had.
        if (!Parse(_chartName, ref products, row => (row.Text("Id"), row.Int("ItemCount"), row.Int("Price_Kr"), row.Int("Price_En")))) return;
        // The four lists are cut from the same products in the same order, so one index means one
        // product in all of them: ProductID[2] costs Price_Kr[2]. Sorting or filtering one alone
        // would mix up the prices.
        purchaser.ProductID = [.. products.Select(p => p.Id)];
        purchaser.ItemCount = [.. products.Select(p => p.Count)];
        purchaser.Price_Kr = [.. products.Select(p => p.Kr)];
        purchaser.Price_En = [.. products.Select(p => p.En)];
    }

    public void ChartPaser_StageMission(string _chartName, ref StageMissionInfo[] _target) => Parse(_chartName, ref _target, row => new()
    {
        Type = row.Int("Type"),
        TargetCount = row.Int("TargetCount")
    });

    public void ChartPaser_CashDiscount(string _chartName, ref Store_Cash_DiscountData[] _target) => Parse(_chartName, ref _target, row =>
    {
        // The new object brings its own arrays, and the length of Cash_Num decides how many packs
        // are read. The two date arrays must be at least as long, or the loop runs past their end.
        var discount = new Store_Cash_DiscountData();
        for (int pack = 0; pack < discount.Cash_Num.Length; pack++)
        {
            // The pack number is part of the column name: pack 1 reads Cash_1_Num,
            // Cash_1_Discount_Start and Cash_1_Discount_End into index 1.
            discount.Cash_Num[pack] = row.Int($"Cash_{pack}_Num");
            discount.Cash_Discount_Start[pack] = row.Date($"Cash_{pack}_Discount_Start");
            discount.Cash_Discount_End[pack] = row.Date($"Cash_{pack}_Discount_End");
        }
        return discount;
    });

    /// <summary>
    /// Fields and columns differ in name here: Equip_AbilityNum comes from Equip_Abilty and
    /// Have_AbilityNum from plain Ability. Take the names for a lookup from the quoted text, not
    /// from the fields.
    /// </summary>
    public void ChartPaser_Costume(string _chartName, ref Costume_Data[] _target) => Parse(_chartName, ref _target, row => new()
    {
        Equip_AbilityNum = row.Int("Equip_Abilty"),
        Equip_AbilityValueNum = row.Float("Equip_Abilty_Value"),
        Have_AbilityNum = row.Int("Ability"),
        Have_AbilityValueNum = row.Float("Ability_Value"),
        Sale_Date_Start = row.Date("Sale_Date_Start"),
        Sale_Date_End = row.Date("Sale_Date_End"),
        Price_Cash = row.Int("Price_Cash"),
        Price_Redstone = row.Int("Price_Redstone")
    });

    /// <summary>
    /// Shares its four ability columns with the costume chart, so a change to those headings
    /// concerns both methods.
    /// </summary>
    public void ChartPaser_CostumeBag(string _chartName, ref CostumeBag_Data[] _target) => Parse(_chartName, ref _target, row => new()
    {
        Equip_AbilityNum = row.Int("Equip_Abilty"),
        Equip_AbilityValueNum = row.Float("Equip_Abilty_Value"),
        Have_AbilityNum = row.Int("Ability"),
        Have_AbilityValueNum = row.Float("Ability_Value"),
        Attendance = row.Int("Attendance"),
        Show = row.Int("Show")
    });

    /// <summary>
    /// Cash_Card_Count is filled from the column CashCard; the other fields are named like their
    /// columns.
    /// </summary>
    public void ChartPaser_Attendance(string _chartName, ref Attendance_Data[] _target) => Parse(_chartName, ref _target, row => new()
    {
        RedStoneCount = row.Int("RedStoneCount"),
        CashCount = row.Int("CashCount"),
        Card3Count = row.Int("Card3Count"),
        Card5Count = row.Int("Card5Count"),
        Cash_Card_Count = row.Int("CashCard"),
        Bag = row.Int("Bag")
    });

    public void ChartPaser_LocalPush(string _chartName, ref LocalPush_Data[] _target) => Parse(_chartName, ref _target, row => new()
    {
        Ko_PushText = row.Text("Ko_PushText"),
        En_PushText = row.Text("En_PushText")
    });

    public void ChartPaser_LocalCoupon(string _chartName, ref LocalCoupon_Data[] _target) => Parse(_chartName, ref _target, row => new()
    {
        CashCount = row.Int("CashCount"),
        TimeCheckNum = row.Int("TimeCheckNum"),
        Korea = row.Text("Korea"),
        English = row.Text("English"),
        Date_Start = row.Date("Date_Start"),
        Date_End = row.Date("Date_End")
    });

    /// <summary>
    /// Loop_Date_Start and Loop_Date_End are read as dates, but SendTime and DeathTime as plain
    /// whole numbers.
    /// </summary>
    public void ChartPaser_LocalCoupon_Email(string _chartName, ref LocalCoupon_Data_Email[] _target) => Parse(_chartName, ref _target, row => new()
    {
        ItemNum = row.Int("ItemNum"),
        Count = row.Int("Count"),
        TimeCheckNum = row.Int("TimeCheckNum"),
        Loop = row.Int("Loop"),
        SendTime = row.Int("SendTime"),
        DeathTime = row.Int("DeathTime"),
        Korea = row.Text("Korea"),
        English = row.Text("English"),
        Loop_Date_Start = row.Date("Loop_Date_Start"),
        Loop_Date_End = row.Date("Loop_Date_End")
    });

    public void ChartPaser_Store_Package(string _chartName, ref Store_PackageData[] _target) => Parse(_chartName, ref _target, row =>
    {
        // One pair of sale dates holds for the whole row, however many packages it lists.
        var sale = new Store_PackageData { Sale_Date_Start = row.Date("Sale_Date_Start"), Sale_Date_End = row.Date("Sale_Date_End") };
        // PackageNum's length sets the number of packages; the other arrays are filled by the same
        // index and must not be shorter.
        for (int package = 0; package < sale.PackageNum.Length; package++)
        {
            sale.PackageNum[package] = row.Int($"PackegeNum_{package}");
            sale.Price[package] = row.Int($"Price_{package}");
            // The column name puts the package first and the item's place second, while the field
            // name carries the place and the index the package. Package 1 with place 2 reads
            // ItemNum_1_2 into ItemNum_2[1]; swapping the two numbers would give items to the
            // wrong package.
            sale.ItemNum_0[package] = row.Int($"ItemNum_{package}_0");
            sale.ItemNum_1[package] = row.Int($"ItemNum_{package}_1");
            sale.ItemNum_2[package] = row.Int($"ItemNum_{package}_2");
            sale.ItemCount_0[package] = row.Int($"ItemCount_{package}_0");
            sale.ItemCount_1[package] = row.Int($"ItemCount_{package}_1");
            sale.ItemCount_2[package] = row.Int($"ItemCount_{package}_2");
            sale.ItemLv_0[package] = row.Int($"Lv_{package}_0");
            sale.ItemLv_1[package] = row.Int($"Lv_{package}_1");
            sale.ItemLv_2[package] = row.Int($"Lv_{package}_2");
        }
        return sale;
    });

    /// <summary>
    /// A chart with a single useful column becomes a plain array, without a type of its own.
    /// </summary>
    public void ChartPaser_Active(string _chartName, ref int[] _target) => Parse(_chartName, ref _target, row => row.Int("Active"));

    public void ChartPaser_AnalyticsName(string _chartName, ref string[] _target) => Parse(_chartName, ref _target, row => row.Text("name"));

    /// <summary>
    /// Writes straight into the save data, so the caller passes only the name.
    /// Info_StageZombieCount is handed over by ref and therefore can't become an ordinary property.
    /// </summary>
    public void ChartPaser_ZombieCount(string _chartName) => Parse(_chartName, ref sc_SaveData.Info_StageZombieCount, row => row.Int("Count"));
}
