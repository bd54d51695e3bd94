using System.Text;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The one owner of the player's state and of the design tables.</summary>
public sealed partial class Data_Manager : Component
{
    static Data_Manager? instance;

    public Scret_Data SecretData = new();
    public int[] basedata = new int[30];
    public int[,] ItemUpgradeInfo = new int[3, 7];
    public int[,] ItemSkillInfo_Num = new int[3, 50], ItemSkillInfo_Lv = new int[3, 50];
    public int[] PackageInfo = new int[30];
    public int[] equipinfo = NothingEquipped();
    public int[] Skill = new int[300];
    public int[] SkillBonus = new int[150], SkillBonusNum = new int[150];
    [NotSaved] public int[] SkillBonusLv = new int[150], UserSkill = new int[300];
    public int[,] stage = new int[5, 400];
    public int[] stagemaxnum = new int[5];
    public int[] quest = new int[40];
    public int[] QuestMissionValue = new int[10];
    public int[] ChallengeValue = new int[60], ChallengeTime = new int[60];
    public int ChallengeRound = -1, ChallengeType = -1;
    public int[,,,] Inventory = EmptyBags();
    public int[] storeExchange = new int[25];
    public int[] AdTime = new int[20];
    public int ChrNum;
    [NotSaved] public bool[] StageTmpStar = new bool[4], StageObtainStar = new bool[4];
    public bool bGetObtainStar;
    [NotSaved] public int[] ItemKeyList = new int[1000];
    public int StarCount_Nor_Use, StarCount_Rare_Use, StarCount_Nor_Total, StarCount_Rare_Total;
    [NotSaved] public float[] Costume_Ability = new float[30];
    [NotSaved] public bool[,] CostumeActive_0 = new bool[5, 20], CostumeBagActive_0 = new bool[5, 20];
    [NotSaved] public int[,] CostumeLv_0 = new int[5, 20], CostumeBagLv_0 = new int[5, 20];

    public Nightward2_TextList.LanguageList[] Text_System = [], Text_Talk = [], Text_Item = [];
    public GT_Data[] Info_Data = [];
    public QuestInfo[] Info_Quest = [];
    public QuestMission_Data[] Info_QuestMission = [];
    public QuestChallengeInfo[] Info_QuestChallenge = [];
    public Store_Data[] Info_Store = [];
    public Store_Cash_DiscountData[] Info_Store_Cash_Discount = [];
    public StageMissionInfo[] Info_StageMission = [];
    public Costume_Data[] Info_Costume_Data = [];
    public CostumeBag_Data[] Info_CostumeBag_Data = [];
    public Attendance_Data[] Info_Attendance_Data = [];
    public LocalPush_Data[] Info_LocalPush_Data = [];
    public LocalCoupon_Data[] Info_LocalCoupon_Data = [];
    public LocalCoupon_Data_Email[] Info_LocalCoupon_Email_Data = [];
    public List<LocalCoupon_Data_Email> Info_AdminCoupon_Email_Data = [];
    public Store_PackageData[] Info_Store_PackageData = [];
    [NotSaved] public int[] Info_Active_Data = [];
    public string[] AnalyticsName = [];
    [NotSaved] public int[] Info_StageZombieCount = new int[200];
    public Reincarnation_Data Info_Reincarnation = new();
    public ChattingChanner_Data[] Info_ChattingChanner = [];
    public Past_Data Info_Past = new();
    public Rank_Data Rank_My = new();
    public Rank_Data[] Rank_List = [.. Enumerable.Range(0, 100).Select(_ => new Rank_Data())];
    public NoticeInfo NoticeInfo_Data = new();

    readonly StringBuilder text = new();

    /// <summary>The one of the loaded scenes; it is never made on demand.</summary>
    public static Data_Manager Instance
    {
        get
        {
            if (instance) return instance;
            instance = World.First<Data_Manager>();
            if (!instance) Log.Error("Data_Manager NULL");
            return instance!;
        }
    }

    /// <summary>A number of the balance table. Rows are numbered as in a spreadsheet: the first row of data is row 2.</summary>
    public static float GetDataValue(int _num, int _valueNum)
    {
        if (_num < 2)
        {
            Log.Error("GetDataValue -1");
            return 0;
        }
        var data = Instance;
        if (!data || _num - 2 >= data.Info_Data.Length) return 0;
        var row = data.Info_Data[_num - 2];
        return _valueNum switch
        {
            0 => row.Value_0,
            1 => row.Value_1,
            2 => row.Value_2,
            3 => row.Value_3,
            4 => row.Value_4,
            5 => row.Value_5,
            6 => row.Value_6,
            7 => row.Value_7,
            _ => 0
        };
    }
}
