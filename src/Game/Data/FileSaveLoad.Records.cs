/*
 * Gives callers a named way to test for, read and replace the save texts, so that they need not
 * deal with the SaveRecord behind each. Most calls pass straight to their record; where a record
 * has several files a number selects one, and for stars and bags that number is first worked out
 * from group and block or bag and block. Saving here replaces a whole text, while SetEntry changes
 * a single entry. Equipment and bags are held back during a stage, and rune sockets and times come
 * back as numbers instead of text.
 */
namespace Nightward.Game;

/// <summary>The files by name. Reading gives an empty text when a file is missing; writing asks for the server's mirror.</summary>
[Agreed]
public static partial class FileSaveLoad
{
    public static bool GetFileExists_ChrBaseInfo() => SaveRecord.BaseInfo.Exists();
    public static string Load_ChrBaseInfo() => SaveRecord.BaseInfo.Text();
    public static void Save_ChrBaseInfo(string _data) => SaveRecord.BaseInfo.Write(_data);

    public static bool GetFileExists_Package() => SaveRecord.Package.Exists();
    public static string Load_Package() => SaveRecord.Package.Text();
    public static void Save_Package(string _data) => SaveRecord.Package.Write(_data);

    public static bool GetFileExists_AdTime() => SaveRecord.AdTime.Exists();
    public static string Load_AdTime() => SaveRecord.AdTime.Text();
    public static void Save_AdTime(string _data) => SaveRecord.AdTime.Write(_data);

    public static bool GetFileExists_StoreExchangeInfo() => SaveRecord.StoreExchangeInfo.Exists();
    public static string Load_StoreExchangeInfo() => SaveRecord.StoreExchangeInfo.Text();
    public static void Save_StoreExchangeInfo(string _data) => SaveRecord.StoreExchangeInfo.Write(_data);

    public static bool GetFileExists_Quest() => SaveRecord.Quest.Exists();
    public static string Load_Quest() => SaveRecord.Quest.Text();
    /// <summary>
    /// Replaces the whole text. The overload with two numbers changes one entry and writes nothing
    /// while the record's text is empty.
    /// </summary>
    public static void Save_Quest(string _data) => SaveRecord.Quest.Write(_data);

    public static bool GetFileExists_QuestMission() => SaveRecord.QuestMission.Exists();
    public static string Load_QuestMission() => SaveRecord.QuestMission.Text();
    public static void Save_QuestMission(string _data) => SaveRecord.QuestMission.Write(_data);

    public static bool GetFileExists_Challenge() => SaveRecord.Challenge.Exists();
    public static string Load_Challenge() => SaveRecord.Challenge.Text();
    public static void Save_Challenge(string _data) => SaveRecord.Challenge.Write(_data);

    public static bool GetFileExists_ChallengeTime() => SaveRecord.ChallengeTime.Exists();
    public static string Load_ChallengeTime() => SaveRecord.ChallengeTime.Text();
    public static void Save_ChallengeTime(string _data) => SaveRecord.ChallengeTime.Write(_data);

    public static bool GetFileExists_SkillBonus() => SaveRecord.SkillBonus.Exists();
    public static string Load_SkillBonus() => SaveRecord.SkillBonus.Text();
    public static void Save_SkillBonus(string _data) => SaveRecord.SkillBonus.Write(_data);

    public static bool GetFileExists_SkillBonusNum() => SaveRecord.SkillBonusNum.Exists();
    public static string Load_SkillBonusNum() => SaveRecord.SkillBonusNum.Text();
    public static void Save_SkillBonusNum(string _data) => SaveRecord.SkillBonusNum.Write(_data);

    public static bool GetFileExists_MaxStage() => SaveRecord.MaxStage.Exists();
    public static string Load_MaxStage() => SaveRecord.MaxStage.Text();
    public static void Save_MaxStage(string _data) => SaveRecord.MaxStage.Write(_data);

    public static bool GetFileExists_TutoInfo() => SaveRecord.TutoInfo.Exists();
    public static string Load_TutoInfo() => SaveRecord.TutoInfo.Text();
    public static void Save_TutoInfo(string _data) => SaveRecord.TutoInfo.Write(_data);

    /// <summary>
    /// Tests the Achievements record, the one that Load_Achievements reads, and not MaxStage, which
    /// has its own three methods above.
    /// </summary>
    public static bool GetFileExists_AchievementsMaxStage() => SaveRecord.Achievements.Exists();
    public static string Load_Achievements() => SaveRecord.Achievements.Text();
    public static void Save_Achievements(string _data) => SaveRecord.Achievements.Write(_data);

    public static bool GetFileExists_GachaInfo() => SaveRecord.Gacha.Exists();
    public static string Load_GachaInfo() => SaveRecord.Gacha.Text();
    public static void Save_GachaInfo(string _data) => SaveRecord.Gacha.Write(_data);

    public static bool GetFileExists_ItemUpgrade(int _moneyNum) => SaveRecord.ItemUpgrade.Exists(_moneyNum);
    public static string Load_ItemUpgrade(int _moneyNum) => SaveRecord.ItemUpgrade.Text(_moneyNum);
    /// <summary>
    /// Write takes the text first and the file number second, the reverse of the parameters here.
    /// </summary>
    public static void Save_ItemUpgrade(int _moneyNum, string _data) => SaveRecord.ItemUpgrade.Write(_data, _moneyNum);

    public static bool GetFileExists_ItemSkill(int _group) => SaveRecord.ItemSkill.Exists(_group);
    public static string Load_ItemSkill(int _group) => SaveRecord.ItemSkill.Text(_group);
    public static void Save_ItemSkill(int _group, string _data) => SaveRecord.ItemSkill.Write(_data, _group);

    /// <summary>
    /// _chrNum has no part in choosing the file: calls that differ only in it reach the same text.
    /// </summary>
    public static bool GetFileExists_Skill(int _chrNum, int _group) => SaveRecord.Skill.Exists(_group);
    public static string Load_Skill(int _chrNum, int _group) => SaveRecord.Skill.Text(_group);
    public static void Save_Skill(int _chrNum, int _group, string _data) => SaveRecord.Skill.Write(_data, _group);

    /// <summary>
    /// StarFile turns group and block into one file number. Testing, reading and writing must form
    /// it alike, or a text is written where reading does not look for it.
    /// </summary>
    public static bool GetFileExists_StageStar(int _chrNum, int _group, int _block) => SaveRecord.StageStar.Exists(SaveRecord.StarFile(_group, _block));
    public static string Load_StageStar(int _chrNum, int _group, int _block) => SaveRecord.StageStar.Text(SaveRecord.StarFile(_group, _block));
    public static void Save_StageStar(int _chrNum, int _group, int _block, string _data) => SaveRecord.StageStar.Write(_data, SaveRecord.StarFile(_group, _block));

    public static bool GetFileExists_ItemInfo(int _num) => SaveRecord.EquipInfo.Exists(_num);
    public static string Load_EquipInfo(int _num) => SaveRecord.EquipInfo.Text(_num);

    /// <summary>Equipment names slots of the bags, so it is written when they are: not while a stage is played, unless the caller insists.</summary>
    public static void Save_EquipInfo(int _num, string _data, bool _ignoreGamePlay = false)
    {
        // A write refused during a stage is dropped, not kept for later, and the caller is not
        // told, so the data has to be saved again afterwards. Save_Inventory has the same
        // condition; if only one of them changed, equipment on disk could name slots whose
        // contents were not written.
        if (_ignoreGamePlay || !Manager.Instance.isGamePlay()) SaveRecord.EquipInfo.Write(_data, _num);
    }

    public static bool GetFileExists_EquipList(int _num) => SaveRecord.EquipList.Exists(_num);
    public static string Load_EquipList(int _num) => SaveRecord.EquipList.Text(_num);
    /// <summary>
    /// Unlike Save_EquipInfo, this one also writes while a stage is played.
    /// </summary>
    public static void Save_EquipList(int _num, string _data) => SaveRecord.EquipList.Write(_data, _num);

    // Mind the order: reading takes the block before the bag.
    public static bool GetFileExists_Inventory(int _chrNum, int _invenType, int _block) => SaveRecord.Inventory.Exists(SaveRecord.BagFile(_invenType, _block));
    /// <summary>
    /// Block and bag are both int, so the compiler does not notice a swap. BagFile gets the bag
    /// first here too, which makes reading find the file that Save_Inventory wrote.
    /// </summary>
    public static string Load_Inventory(int _chrNum, int _block, int _invenType) => SaveRecord.Inventory.Text(SaveRecord.BagFile(_invenType, _block));

    /// <summary>Bags are not written while a stage is played, unless the caller insists.</summary>
    public static void Save_Inventory(int _chrNum, int _invenType, int _block, string _data, bool _ignoreGamePlay)
    {
        // Returns without a sign when a stage is played and _ignoreGamePlay is false; the file
        // then keeps its earlier text.
        if (_ignoreGamePlay || !Manager.Instance.isGamePlay()) SaveRecord.Inventory.Write(_data, SaveRecord.BagFile(_invenType, _block));
    }

    public static bool GetFileExists_Rune() => SaveRecord.Rune.Exists();
    public static void Save_Rune(string _data) => SaveRecord.Rune.Write(_data);

    /// <summary>Socket by field.</summary>
    public static int[,] Load_Rune()
    {
        // A new array holds zeros, and these remain for sockets that the text lacks and for fields
        // missing at the end of a block. Changes to the result reach the file only through
        // Save_Rune.
        var runes = new int[Info.RuneSocketCount, Info.RuneSocketInfoCount];
        // One buffer serves all blocks and is not cleared between them, so only the numbers just
        // read may be copied out of it.
        Span<int> socket = stackalloc int[Info.RuneSocketInfoCount];
        var text = SaveRecord.Rune.Text().AsSpan();
        int s = 0;
        // The position of a block is its socket number. With room for three sockets of two fields,
        // "1/2##3/4" gives 1 and 2 to socket 0, leaves socket 1 at zeros and gives 3 and 4 to
        // socket 2.
        foreach (Range block in text.Split('#'))
        {
            // Further blocks are ignored; without this stop they would index past the end of the
            // array.
            if (s == Info.RuneSocketCount) break;
            // An empty block counts as no numbers and is not handed to Read, but s still moves on,
            // so later blocks keep their sockets.
            int count = text[block].IsEmpty ? 0 : SaveText.Read("Rune", text[block], socket);
            for (int i = 0; i < count; i++) runes[s, i] = socket[i];
            s++;
        }
        return runes;
    }

    public static bool GetFileExists_PlayTime() => SaveRecord.PlayTime.Exists();
    /// <summary>
    /// Reads by file name while Save_PlayTime writes through the record, so both must mean the same
    /// file.
    /// </summary>
    public static int Load_PlayTime() => Number("PlayTime");
    public static void Save_PlayTime(string _data) => SaveRecord.PlayTime.Write(_data);

    public static bool GetFileExists_SaveTime(string _name) => GetFileExists(_name + "_SaveTime");
    /// <summary>
    /// Each _name has its own file, formed with the same suffix as in GetFileExists_SaveTime.
    /// </summary>
    public static int Load_SaveTime(string _name) => Number(_name + "_SaveTime");

    /// <summary>
    /// Reads a file that holds a single number, going by name and not through a SaveRecord.
    /// </summary>
    static int Number(string name)
    {
        // The 0 set here is the result when there is no text to read.
        Span<int> number = [0];
        // Load_Binary returns the text as stored, so it has to be decrypted here.
        string text = csKey.decrypt(Load_Binary(name));
        if (text != "") SaveText.Read(name, text, number);
        return number[0];
    }
}
