namespace Nightward.Game;

/// The files by name. Reading gives an empty text when a file is missing; writing asks for the server's mirror.
public static partial class FileSaveLoad
{
    public static bool GetFileExists_ChrBaseInfo() => GetFileExists("BaseInfo");
    public static string Load_ChrBaseInfo() => Load("BaseInfo");
    public static void Save_ChrBaseInfo(string _data) => Save("BaseInfo", _data);
    public static void Save_ChrBaseInfo(ReadOnlySpan<int> _data) => Save("BaseInfo", _data);

    public static bool GetFileExists_Package() => GetFileExists("Package");
    public static string Load_Package() => Load("Package");
    public static void Save_Package(string _data) => Save("Package", _data);

    public static bool GetFileExists_AdTime() => GetFileExists("AdTime");
    public static string Load_AdTime() => Load("AdTime");
    public static void Save_AdTime(string _data) => Save("AdTime", _data);

    public static bool GetFileExists_StoreExchangeInfo() => GetFileExists("StoreExchangeInfo");
    public static string Load_StoreExchangeInfo() => Load("StoreExchangeInfo");
    public static void Save_StoreExchangeInfo(string _data) => Save("StoreExchangeInfo", _data);

    public static bool GetFileExists_Quest() => GetFileExists("Quest");
    public static string Load_Quest() => Load("Quest");
    public static void Save_Quest(string _data) => Save("Quest", _data);
    public static void Save_Quest(ReadOnlySpan<int> _data) => Save("Quest", _data);

    public static bool GetFileExists_QuestMission() => GetFileExists("QuestMission");
    public static string Load_QuestMission() => Load("QuestMission");
    public static void Save_QuestMission(string _data) => Save("QuestMission", _data);

    public static bool GetFileExists_Challenge() => GetFileExists("Challenge");
    public static string Load_Challenge() => Load("Challenge");
    public static void Save_Challenge(string _data) => Save("Challenge", _data);

    public static bool GetFileExists_ChallengeTime() => GetFileExists("ChallengeTime");
    public static string Load_ChallengeTime() => Load("ChallengeTime");
    public static void Save_ChallengeTime(string _data) => Save("ChallengeTime", _data);

    public static bool GetFileExists_SkillBonus() => GetFileExists("SkillBonus");
    public static string Load_SkillBonus() => Load("SkillBonus");
    public static void Save_SkillBonus(string _data) => Save("SkillBonus", _data);

    public static bool GetFileExists_SkillBonusNum() => GetFileExists("SkillBonusNum");
    public static string Load_SkillBonusNum() => Load("SkillBonusNum");
    public static void Save_SkillBonusNum(string _data) => Save("SkillBonusNum", _data);

    public static bool GetFileExists_MaxStage() => GetFileExists("MaxStage");
    public static string Load_MaxStage() => Load("MaxStage");
    public static void Save_MaxStage(string _data) => Save("MaxStage", _data);

    public static bool GetFileExists_TutoInfo() => GetFileExists("TutoInfo");
    public static string Load_TutoInfo() => Load("TutoInfo");
    public static void Save_TutoInfo(string _data) => Save("TutoInfo", _data);

    public static bool GetFileExists_AchievementsMaxStage() => GetFileExists("Achievements");
    public static string Load_Achievements() => Load("Achievements");
    public static void Save_Achievements(string _data) => Save("Achievements", _data);

    public static bool GetFileExists_GachaInfo() => GetFileExists("Gacha");
    public static string Load_GachaInfo() => Load("Gacha");
    public static void Save_GachaInfo(string _data) => Save("Gacha", _data);

    public static bool GetFileExists_ItemUpgrade(int _moneyNum) => GetFileExists(ItemUpgrade(_moneyNum));
    public static string Load_ItemUpgrade(int _moneyNum) => Load(ItemUpgrade(_moneyNum));
    public static void Save_ItemUpgrade(int _moneyNum, string _data) => Save(ItemUpgrade(_moneyNum), _data);

    public static bool GetFileExists_ItemSkill(int _group) => GetFileExists(ItemSkill(_group));
    public static string Load_ItemSkill(int _group) => Load(ItemSkill(_group));
    public static void Save_ItemSkill(int _group, string _data) => Save(ItemSkill(_group), _data);

    public static bool GetFileExists_Skill(int _chrNum, int _group) => GetFileExists(Skill(_chrNum, _group));
    public static string Load_Skill(int _chrNum, int _group) => Load(Skill(_chrNum, _group));
    public static void Save_Skill(int _chrNum, int _group, string _data) => Save(Skill(_chrNum, _group), _data);

    public static bool GetFileExists_StageStar(int _chrNum, int _group, int _block) => GetFileExists(StageStar(_chrNum, _group, _block));
    public static string Load_StageStar(int _chrNum, int _group, int _block) => Load(StageStar(_chrNum, _group, _block));
    public static void Save_StageStar(int _chrNum, int _group, int _block, string _data) => Save(StageStar(_chrNum, _group, _block), _data);

    public static bool GetFileExists_ItemInfo(int _num) => GetFileExists(EquipInfo(_num));
    public static string Load_EquipInfo(int _num) => Load(EquipInfo(_num));

    /// Equipment names slots of the bags, so it is written when they are: not while a stage is played, unless the caller insists.
    public static void Save_EquipInfo(int _num, string _data, bool _ignoreGamePlay = false)
    {
        if (_ignoreGamePlay || !Manager.Instance.isGamePlay()) Save(EquipInfo(_num), _data);
    }

    public static bool GetFileExists_EquipList(int _num) => GetFileExists(EquipList(_num));
    public static string Load_EquipList(int _num) => Load(EquipList(_num));
    public static void Save_EquipList(int _num, string _data) => Save(EquipList(_num), _data);

    // Mind the order: reading takes the block before the bag.
    public static bool GetFileExists_Inventory(int _chrNum, int _invenType, int _block) => GetFileExists(Inventory(_chrNum, _block, _invenType));
    public static string Load_Inventory(int _chrNum, int _block, int _invenType) => Load(Inventory(_chrNum, _block, _invenType));

    /// Bags are not written while a stage is played, unless the caller insists.
    public static void Save_Inventory(int _chrNum, int _invenType, int _block, string _data, bool _ignoreGamePlay)
    {
        if (_ignoreGamePlay || !Manager.Instance.isGamePlay()) Save(Inventory(_chrNum, _block, _invenType), _data);
    }

    public static bool GetFileExists_Rune() => GetFileExists("Rune");
    public static void Save_Rune(string _data) => Save("Rune", _data);

    /// Socket by field.
    public static int[,] Load_Rune()
    {
        var runes = new int[Info.RuneSocketCount, Info.RuneSocketInfoCount];
        Span<int> socket = stackalloc int[Info.RuneSocketInfoCount];
        var text = Load("Rune").AsSpan();
        int s = 0;
        foreach (Range block in text.Split('#'))
        {
            if (s == Info.RuneSocketCount) break;
            int count = text[block].IsEmpty ? 0 : SaveText.Read("Rune", text[block], socket);
            for (int i = 0; i < count; i++) runes[s, i] = socket[i];
            s++;
        }
        return runes;
    }

    public static bool GetFileExists_PlayTime() => GetFileExists("PlayTime");
    public static int Load_PlayTime() => Number("PlayTime");
    public static void Save_PlayTime(string _data) => Save("PlayTime", _data);

    public static bool GetFileExists_SaveTime(string _name) => GetFileExists(_name + "_SaveTime");
    public static int Load_SaveTime(string _name) => Number(_name + "_SaveTime");

    static string ItemUpgrade(int moneyNum) => $"ItemUpgrade_{moneyNum}";
    static string ItemSkill(int group) => $"SkillSkill_{group}";
    static string Skill(int chrNum, int group) => $"Data_{chrNum}_{group}";
    static string StageStar(int chrNum, int group, int block) => $"ChrStar_{chrNum}_group{group}_block{block}";
    static string EquipInfo(int num) => $"ChrEquipInfo_{num}";
    static string EquipList(int num) => $"ChrEquipList_{num}";
    static string Inventory(int chrNum, int block, int invenType) => $"ChrItemInfo_{chrNum}_{block}_{invenType}";

    static string Load(string name) => csKey.decrypt(Load_Binary(name));
    static void Save(string name, string text) => Save_Binary(name, csKey.encrypt(text), true);

    /// What is counted in play is saved as it comes.
    static void Save(string name, ReadOnlySpan<int> numbers) => Save_Binary(name, csKey.encrypt(SaveText.Join(numbers)), true);

    static int Number(string name)
    {
        Span<int> number = [0];
        string text = Load(name);
        if (text != "") SaveText.Read(name, text, number);
        return number[0];
    }
}
