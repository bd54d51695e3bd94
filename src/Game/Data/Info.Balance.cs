namespace Nightward.Game;

/// <summary>How zombies, rewards and gun poses follow from level, stage and item number.</summary>
public static partial class Info
{
    const int RewardRow = 493, ZombieRow = 500;
    const int HellSteps = 24;

    /// <summary>The zombie's own level comes in _stage.</summary>
    public static void GetZombieLvPower(int _lv, int _group, int _stage, out int _maxPower, out int _minPower)
    {
        if (_group == 0 && _stage == 0)
        {
            _minPower = 1;
            _maxPower = 5;
            return;
        }
        float min = Zombie(1) * Zombie(3);
        float max = (Zombie(2) + (int)(_stage * Zombie(6))) * Zombie(4);
        for (int step = 0; HellStepReached(step, _stage, out int column, out int row); step++)
        {
            float bonus = Data_Manager.GetDataValue(row + 2, column);
            min += bonus;
            max += bonus;
        }
        min = _stage * min + 5;
        max = _stage * max + 10;
        int times = IsHellGroup(_group) ? 7 : 1;
        _maxPower = (int)(max * times);
        _minPower = (int)(min * times);
    }

    /// <summary>The zombie's own level comes in _stage.</summary>
    public static Kb_BicInt GetZombieLvHp(int _lv, int _group, int _stage)
    {
        int level = _group == 1 ? _stage + 1 : _stage;
        float sum = 0;
        for (int i = 0; i < level; i++) sum += i * Zombie(7);
        var hp = new Kb_BicInt((int)(Zombie(0) + (level + 5) * (level * Zombie(5)) + sum));
        var bonus = new Kb_BicInt();
        for (int step = 0; HellStepReached(step, level, out int column, out int row); step++)
        {
            bonus.SetInt((int)Data_Manager.GetDataValue(row + 3, column));
            bonus.SetMul((int)Data_Manager.GetDataValue(row + 4, column));
            hp.AddCount(bonus);
        }
        if (IsHellGroup(_group)) hp.SetMul(8);
        return hp;
    }

    /// <summary>Where the balance table keeps a hell step: _colum gets the table's row and _row its column.</summary>
    public static void GetHellModeCompleteCheck_DataNum(int _num, out int _row, out int _colum)
    {
        int block = Math.Clamp(_num / 8, 0, 2);
        _colum = 501 + block * 5;
        _row = _num - block * 8;
    }

    [Agreed]
    public static int GetNpcLvDef(int _lv, int _stage) => _lv switch
    {
        0 => _stage,
        1 => _stage * 3,
        2 => _stage * 7,
        3 => _stage * 15,
        _ => 0
    };

    public static int GetMoneyValue(int _stageNum) => (int)(_stageNum * Data_Manager.GetDataValue(RewardRow, 0)) + 1;

    public static int GetStoneRedValue(int _stageNum) => (int)(_stageNum * Data_Manager.GetDataValue(RewardRow, 1)) + 1;

    /// <summary>How many kinds there are of an item type.</summary>
    public static int GetItemType_ItemCount(int _itemType) => _itemType switch
    {
        0 or 1 or 6 => 5,
        2 or 3 or 4 or 5 => 1,
        _ => 4
    };

    [Agreed]
    public static int GetGunAnimationType(int _gunNum) => _gunNum switch
    {
        0 or 2 or 4 => 1,
        1 or 3 or 5 or 6 or 7 => 2,
        _ => 0
    };

    public static int GetGroupBlockCount(int _groupNum) => _groupNum < 4 ? StageBlockCount_Story : 1;

    public static int GetRandom(int _min, int _max, int _level) => _min;

    static bool IsHellGroup(int group) => group is 1 or 3;

    static float Zombie(int column) => Data_Manager.GetDataValue(ZombieRow, column);

    /// <summary>The steps are walked in order: the first one out of reach ends the walk.</summary>
    static bool HellStepReached(int step, int level, out int column, out int row)
    {
        GetHellModeCompleteCheck_DataNum(step, out column, out row);
        return step < HellSteps && Data_Manager.GetDataValue(row, column) <= 2 * level;
    }
}
