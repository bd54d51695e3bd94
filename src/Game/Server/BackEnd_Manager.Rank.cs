using System.Globalization;
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>The stage ranking: the player's public row with score and equipment, the ranks, and a look at other players.</summary>
public sealed partial class BackEnd_Manager
{
    public const string Rank_Stage_Score = "Score", Rank_Key_Gun0 = "gun0", Rank_Key_Gun0_Option = "gun0_Option", Rank_Key_Gun1 = "gun1",
        Rank_Key_Gun1_Option = "gun1_Option", Rank_Key_hammer = "hammer", Rank_Key_hammer_Option = "hammer_Option", Rank_Key_hat = "hat",
        Rank_Key_hat_Option = "hat_Option", Rank_Key_body = "body", Rank_Key_body_Option = "body_Option", Rank_Key_pants = "pants",
        Rank_Key_pants_Option = "pants_Option", Rank_Key_etc = "etc", Rank_Key_Stat = "Stat", Rank_Key_Star_Nor = "Star_Nor",
        Rank_Key_Star_Rear = "Star_Rare", Rank_Key_CostumeNum = "CostumeNum", Rank_Key_CostumeBagNum = "CostumeBagNum";

    const string NoItem = "-1", NoStat = "-1/-1/-1/-1/-1";
    const int NoRank = -1, RankedPlayers = 100, HighestScore = 99999, OptionCount = 5, NotFound = 404;

    /// <summary>By equipment place: the column of the item and that of its options, each with where it is read to. The last place has no options.</summary>
    static readonly (string Item, Rank_UserInfo.Field Worn, string? Option, Rank_UserInfo.Field Options)[] EquipmentColumns =
    [
        (Rank_Key_Gun0, (ref i) => ref i.Item_Gun0, Rank_Key_Gun0_Option, (ref i) => ref i.Item_Gun0_Option),
        (Rank_Key_Gun1, (ref i) => ref i.Item_Gun1, Rank_Key_Gun1_Option, (ref i) => ref i.Item_Gun1_Option),
        (Rank_Key_hammer, (ref i) => ref i.Item_Hammer, Rank_Key_hammer_Option, (ref i) => ref i.Item_Hammer_Option),
        (Rank_Key_hat, (ref i) => ref i.Item_Hat, Rank_Key_hat_Option, (ref i) => ref i.Item_Hat_Option),
        (Rank_Key_body, (ref i) => ref i.Item_Body, Rank_Key_body_Option, (ref i) => ref i.Item_Body_Option),
        (Rank_Key_pants, (ref i) => ref i.Item_Pants, Rank_Key_pants_Option, (ref i) => ref i.Item_Pants_Option),
        (Rank_Key_etc, (ref i) => ref i.Item_Etc, null, (ref i) => ref i.Item_Etc_Option)
    ];

    public int Rank_CheckNum = -1;
    public string UUID_Rank_Stage = "";
    public Rank_UserInfo Rank_UserInfo;

    /// <summary>The score that the ranking shows. It never falls.</summary>
    int shownScore;

    public void Rank_Stage_Check() => CheckRow(Public_table_Rank_Stage, TRY_TYPE.Rank_Stage_Check, GameInfoInsert_Rank_Stage, inDate =>
    {
        Indate_Rank_Stage = inDate;
        LoadData_Rank_UUID();
    });

    public void GameInfoInsert_Rank_Stage()
    {
        var columns = new Columns { { Rank_Stage_Score, 0 } };
        foreach ((string item, _, string? option, _) in EquipmentColumns)
        {
            columns.Add(item, NoItem);
            if (option != null) columns.Add(option, GetSaveStat_ItemOption(0));
        }
        columns.Add(Rank_Key_Stat, NoStat);
        columns.Add(Rank_Key_Star_Nor, "0");
        columns.Add(Rank_Key_Star_Rear, "0");
        columns.Add(Rank_Key_CostumeNum, 0);
        columns.Add(Rank_Key_CostumeBagNum, 0);
        AskSoon(Inserting(Public_table_Rank_Stage, columns), inserted =>
        {
            if (inserted.Success) Indate_Rank_Stage = inserted.InDate;
            OnTryActive(inserted.Success ? OwnEntry : CodeOf(inserted), inserted.Success ? TRY_TYPE.LoadData_Rank_UUID : TRY_TYPE.GameInfoInsert_Rank_Stage);
        });
    }

    public void GameInfoInsert_Rank_Stage(float _delay) => Run(IE_GameInfoInsert_Rank_Stage(_delay));

    IEnumerator<Wait> IE_GameInfoInsert_Rank_Stage(float _delay)
    {
        yield return Wait.Seconds(_delay);
        GameInfoInsert_Rank_Stage();
    }

    public void LoadData_Rank_UUID() => Ask(Listing(s => s.GetRankings()), read =>
    {
        if (!read.Success)
        {
            OnTryActive(CodeOf(read), TRY_TYPE.LoadData_Rank_UUID);
            return;
        }
        foreach (ServerRow ranking in ServerRow.All(read.Body))
            if (ranking.Has("uuid") && ranking.Text("title") == RankName) UUID_Rank_Stage = ranking.Text("uuid");
        if (UUID_Rank_Stage == "")
        {
            Engine.Log.Once("LoadData_Rank_UUID : UUID NULL");
            sc_SaveData.Rank_My.Rank = NoRank;
            ClearRankList();
            bRank_MyScore = bRank_UserScore = true;
            return;
        }
        OnTryActive(OwnEntry, TRY_TYPE.LoadData_Rank_MyRank);
        OnTryActive(OwnEntry, TRY_TYPE.LoadData_Rank_UserRank);
    });

    public void LoadData_Rank_MyRank() => Ask(OwnRankIn(UUID_Rank_Stage), read =>
    {
        Rank_Data own = sc_SaveData.Rank_My;
        own.Rank = NoRank;
        if (!read.Success && CodeOf(read) != NotFound)
        {
            OnTryActive(CodeOf(read), TRY_TYPE.LoadData_Rank_MyRank);
            return;
        }
        if (!read.Success) Engine.Log.Info("랭킹 없음");
        foreach (ServerRow row in ServerRow.All(read.Body))
        {
            if (!row.Has("nickname")) continue;
            own.Nickname = OthersText.Plain(row.Text("nickname"));
            own.Rank = row.Int("rank");
            ShowOwnScore(row.Int("score"));
        }
        bRank_MyScore = true;
    });

    public void LoadData_Rank_UserRank() => Ask(TopRanksIn(UUID_Rank_Stage), read =>
    {
        if (CodeOf(read) == NotFound) ClearRankList();
        else if (!read.Success)
        {
            OnTryActive(CodeOf(read), TRY_TYPE.LoadData_Rank_UserRank);
            return;
        }
        foreach ((Rank_Data entry, ServerRow row) in sc_SaveData.Rank_List.Zip(ServerRow.All(read.Body)))
        {
            if (row.Has("nickname")) entry.Nickname = OthersText.Plain(row.Text("nickname"));
            entry.Rank = row.Has("rank") ? row.Int("rank") : NoRank;
            if (row.Has("score")) entry.Score = ScoreText(row.Int("score"));
        }
        bRank_UserScore = true;
    });

    static Func<IGameService, ServiceResult> OwnRankIn(string ranking) => Listing(s => s.GetOwnRank(ranking));

    static Func<IGameService, ServiceResult> TopRanksIn(string ranking) => Listing(s => s.GetTopRanks(ranking, RankedPlayers));

    void ClearRankList()
    {
        foreach (Rank_Data entry in sc_SaveData.Rank_List) (entry.Rank, entry.Nickname, entry.Score) = (NoRank, "", "");
    }

    /// <summary>Stars, those of costumes too, furthest stages and the quality of what is worn. Stars won in stage missions weigh three times the others.</summary>
    public int GetScore_Rank_Stage()
    {
        Manager game = Manager.Instance;
        int player = game.GetPlayerNum();
        int score = 9 * game.GetStageStarNormal_Total(player, true) - 6 * game.GetStageStarNormal_Total(player, false)
            + 33 * game.GetStageStarRare_Total(player, true) - 22 * game.GetStageStarRare_Total(player, false)
            + 20 * game.GetMaxStageNum(0) + 100 * game.GetMaxStageNum(1);
        for (var place = EnumList.EQUIPWEAPON.Gun_0; place <= EnumList.EQUIPWEAPON.pants; place++)
            if (EquippedItem(place) is { } item) score += GearScore(item);
        return sc_SaveData.Rank_My.Rank < 0 ? score : Math.Max(score, shownScore);
    }

    static int GearScore(int[] item)
    {
        int grade = item[Info.ITEMINFO_Grade];
        int score = 50 * (item[Info.ITEMINFO_ItemLv] + grade);
        score += item[Info.ITEMINFO_SkillCount] switch
        {
            1 => 10 * (grade + item[Info.ITEMINFO_Skill1_Lv]),
            2 => 10 * (grade + item[Info.ITEMINFO_Skill2_Lv]),
            _ => 0
        };
        return score + 10 * grade * Math.Max(item[Info.ITEMINFO_UpgradeMax], 0);
    }

    public void SaveData_Rank_Stage(Delegate_Void_SetInt? _event)
    {
        int score = GetScore_Rank_Stage();
        if (score is < 0 or > HighestScore)
        {
            score = 0;
            Log("Error", "Score_Error");
        }
        ShowOwnScore(score);
        var columns = new Columns { { Rank_Stage_Score, score } };
        for (int place = 0; place < EquipmentColumns.Length; place++)
        {
            (string item, _, string? option, _) = EquipmentColumns[place];
            columns.Add(item, EquippedItem((EnumList.EQUIPWEAPON)place) is { } record ? Info.GetArrayToString(record) : NoItem);
            if (option != null) columns.Add(option, GetSaveStat_ItemOption(place));
        }
        columns.Add(Rank_Key_Stat, StatText());
        columns.Add(Rank_Key_CostumeNum, sc_SaveData.GetBaseInfo(EnumList.BASEINFOTYPE.CostumeNum));
        columns.Add(Rank_Key_CostumeBagNum, sc_SaveData.GetBaseInfo(EnumList.BASEINFOTYPE.CostumeBagNum));
        Ask(Updating(Public_table_Rank_Stage, Indate_Rank_Stage, columns), result =>
        {
            if (result.Success) _event?.Invoke(1);
            else if (CodeOf(result) == NotFound) OnTryActive(NotFound, TRY_TYPE.Rank_Stage_Check);
            // every return to the menu writes the row again
            else if (!IsRefusal(CodeOf(result))) OnTryActive(CodeOf(result), TRY_TYPE.SaveData_Rank_Stage);
        });
    }

    public void SaveData_Rank_Stage(float _delay, Delegate_Void_SetInt? _event) => Run(IE_SaveData_Rank_Stage(_delay, _event));

    IEnumerator<Wait> IE_SaveData_Rank_Stage(float _delay, Delegate_Void_SetInt? _event)
    {
        yield return Wait.Seconds(_delay);
        SaveData_Rank_Stage(_event);
    }

    /// <summary>Items have no options; their columns hold none.</summary>
    public string GetSaveStat_ItemOption(int _type) => "0/0/0/0/0";

    public int[] GetLoadStat_ItemOption(int[] _option)
    {
        var options = new int[OptionCount];
        _option.AsSpan(0, Math.Min(_option.Length, OptionCount)).CopyTo(options);
        return options;
    }

    public void LoadData_UserInfo(int _rankNum, Delegate_Void_SetInt2 _event)
    {
        Rank_UserInfo.bLoad = false;
        ReadRanker(sc_SaveData.Rank_List[_rankNum].Nickname, unknown: () => _event(0, _rankNum), read =>
        {
            Rank_UserInfo = default;
            if (ServerRow.First(read.Body, out ServerRow row)) ReadUserInfo(row);
            _event(read.Success ? 1 : 0, _rankNum);
        });
    }

    public void LoadData_UserCostumeInfo(int _rankNum, Delegate_Void_SetInt3 _event)
    {
        Rank_UserInfo.bLoad = false;
        string nickname = sc_SaveData.Rank_List[_rankNum].Nickname;
        ReadRanker(nickname, unknown: () =>
        {
            Engine.Log.Info("LoadData_UserCostumeInfo Fail : " + nickname);
            _event(-2, 0, 0);
        }, read =>
        {
            Engine.Log.Info("LoadData_UserCostumeInfo Nickname : " + nickname);
            if (!read.Success) _event(-1, 0, 0);
            else if (!ServerRow.First(read.Body, out ServerRow row)) _event(_rankNum, 0, 0);
            else
            {
                Rank_UserInfo.bLoad = true;
                _event(_rankNum, OthersText.Number(row.Text(Rank_Key_CostumeNum)), OthersText.Number(row.Text(Rank_Key_CostumeBagNum)));
            }
        });
    }

    /// <summary>Finds the account of a ranked player, and reads its row.</summary>
    void ReadRanker(string nickname, Action unknown, Action<ServiceResult> answer) => AskSoon(Listing(s => s.FindAccount(nickname)), found =>
    {
        string table = Public_table_Rank_Stage;
        if (ServerRow.First(found.Body, out ServerRow row) && row.Text("inDate") is not "" and var key) Ask(Listing(s => s.ReadPublicRows(table, key)), answer);
        else unknown();
    });

    void ReadUserInfo(ServerRow row)
    {
        ref Rank_UserInfo info = ref Rank_UserInfo;
        info.bLoad = true;
        foreach ((string item, var worn, string? option, var options) in EquipmentColumns)
        {
            ReadItem(row, item, ref worn(ref info));
            if (option != null) ReadOptions(row, option, ref options(ref info));
        }
        if (row.Has(Rank_Key_Stat))
        {
            string[] stat = OthersText.Plain(row.Text(Rank_Key_Stat)).Split('/');
            bool whole = stat.Length == 5;
            info.Stat_Hp = whole ? stat[0] : "";
            info.Stat_GunPower_0 = whole ? $"{PowerText(stat[1])} ~ {PowerText(stat[2])}" : "";
            info.Stat_GunPower_1 = whole ? $"{PowerText(stat[3])} ~ {PowerText(stat[4])}" : "";
        }
        info.CostumeNum = OthersText.Number(row.Text(Rank_Key_CostumeNum));
        info.CostumeBagNum = OthersText.Number(row.Text(Rank_Key_CostumeBagNum));
    }

    /// <summary>What the ranker wears, by equipment place.</summary>
    internal int[][] RankerItems() => [.. EquipmentColumns.Select(column => column.Worn(ref Rank_UserInfo) ?? [])];

    /// <summary>One that no bag could hold counts as none: the game would fail to show it.</summary>
    static void ReadItem(ServerRow row, string column, ref int[] item)
    {
        if (!row.Has(column)) return;
        int[] claimed = Info.GetStringToArray(row.Text(column), '/');
        item = SaveRanges.IsItem(claimed) ? claimed : [-1];
    }

    void ReadOptions(ServerRow row, string column, ref int[] options)
    {
        if (row.Has(column)) options = GetLoadStat_ItemOption(Info.GetStringToArray(row.Text(column), '/'));
    }

    static string PowerText(string saved)
    {
        var power = new Kb_BicInt();
        power.SetStringToValue(saved);
        return power.GetString_WorldUnit(2);
    }

    /// <summary>The record of an equipped item, or none.</summary>
    int[]? EquippedItem(EnumList.EQUIPWEAPON place)
    {
        int slot = sc_SaveData.GetItemEquipInfo(place);
        return slot < 0 ? null : sc_SaveData.GetInventory((int)place / 3, slot);
    }

    /// <summary>Health, then the lowest and highest power of both guns.</summary>
    static string StatText()
    {
        var player = Manager.Instance.sc_Player;
        if (!player) return NoStat;
        string Power(int gun) => $"{player.GetGunPowerMin(gun).GetSaveString()}/{player.GetGunPowerMax(gun).GetSaveString()}";
        return $"{player.Hp}/{Power(0)}/{Power(1)}";
    }

    void ShowOwnScore(int score)
    {
        shownScore = score;
        sc_SaveData.Rank_My.Score = ScoreText(score);
    }

    static string ScoreText(int score) => Num.Grouped(score);
}
