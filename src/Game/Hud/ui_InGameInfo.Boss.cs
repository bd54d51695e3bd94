using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The boss's health, the time left to beat him, and the three stars that melt away with it.</summary>
public sealed partial class ui_InGameInfo
{
    const int LastBossSeconds = 20;
    const float BossRowWidth = 440, BesideBoss = 778;

    /// <summary>Below this part of the time a star is lost, by star.</summary>
    static readonly float[] starLimits = [0.2f, 0.4f, 0.6f];

    public SceneObject go_BossHp = null!;
    /// <summary>All that stands on his plate, which belongs to his name and comes and goes with that.</summary>
    public SceneObject tm_BossRow = null!;
    public Sprite img_BossHp = null!;
    public Label Label_BossHpAmount = null!;
    public Sprite img_BossTimer = null!;
    public Label Label_BossSeconds = null!;
    /// <summary>The rows of normal and hell stages.</summary>
    public SceneObject[] go_BossStar_Root = [];
    /// <summary>By star: held, lost, and held in hell.</summary>
    public SceneObject[] go_BossStar_Nor = [], go_BossStar_Siver = [], go_BossStar_Rare = [];
    [NotAuthored] public float BossHpAmount = 1;
    [NotAuthored] public Kb_BicInt BossTotalHp = new();
    [NotAuthored] public bool bBossTimer;
    /// <summary>The part of the time that is left.</summary>
    [NotAuthored] public float BossTimer_Timer;
    [NotAuthored] public float BossTimer_Mul;
    [NotAuthored] public bool[] BossTimer_StarState = [true, true, true];
    [NotAuthored] public int BossStar_Obtain = 3;

    int shownBossSeconds;

    /// <summary>His health, and his name over it, get smaller in a window that is too narrow for all that stands beside them.</summary>
    internal static float BossRowSize => Math.Min((Interface.Width - BesideBoss) / BossRowWidth, 1);

    /// <summary>He comes first then, and what else is shown steps back.</summary>
    internal bool TellsOfBoss => go_BossHp.On;

    /// <summary>The row that goes with the stage, -1 for none.</summary>
    static int StarRow => csKey.GetInt(csKey.PP_STAGEMODE) == csKey.STAGEMODE_CHALLENGE ? -1 : csKey.GetInt(csKey.PP_STAR_MESH) == 1 ? 1 : 0;

    public void OnBossHp_Init(bool _state, Kb_BicInt _totalHp)
    {
        go_BossHp.On = _state;
        if (!_state) return;
        go_BossHp.LocalScale = new(BossRowSize);
        BossTotalHp.Set(_totalHp);
        BossHpAmount = 1f / Math.Max(_totalHp.GetHp(), 1);
        BossHp_Update(_totalHp);
    }

    public void BossHp_Update(Kb_BicInt _currentHp)
    {
        if (_currentHp.GetZero())
        {
            go_BossHp.On = false;
            return;
        }
        img_BossHp.Fill = _currentHp.GetHp() * BossHpAmount;
        Label_BossHpAmount.Text = $"{_currentHp.GetString_WorldUnit(2)} / {BossTotalHp.GetString_WorldUnit(2)}";
    }

    /// <summary>While the gunner lies there or looks into his bag, both are away.</summary>
    void GoWithBossName()
    {
        if (!go_BossHp.On) return;
        float gone = Manager.Instance.sc_BossName is { } name && name.Object.Active ? name.Gone : 0;
        tm_BossRow.LocalPosition = new(0, gone * InSight.RowLeaves / BossRowSize, 0);
    }

    public void OnBossTimer_Init(float _duration)
    {
        ShowOnly(go_BossStar_Root, StarRow);
        Array.Fill(BossTimer_StarState, true);
        Update_BossStar();
        bBossTimer = true;
        BossTimer_Timer = 1;
        BossTimer_Mul = 1 / _duration;
        img_BossTimer.Fill = 1;
    }

    public void OnBossTimer_Stop() => bBossTimer = false;

    /// <summary>Awards the stars that are still held.</summary>
    public void OnBossTimer_Obtain()
    {
        for (int star = 0; star < BossStar_Obtain; star++) Manager.Instance.AddStar(star);
    }

    void run_BossTimer()
    {
        if (!bBossTimer) return;
        BossTimer_Timer -= Clock.Delta * BossTimer_Mul;
        img_BossTimer.Fill = Math.Max(BossTimer_Timer, 0);
        for (int star = starLimits.Length - 1; star >= 0; star--)
        {
            if (!BossTimer_StarState[star] || BossTimer_Timer >= starLimits[star]) continue;
            BossTimer_StarState[star] = false;
            Update_BossStar();
        }
        if (BossTimer_Timer >= 0) return;
        bBossTimer = false;
        Manager.Instance.TimeIsOut();
    }

    /// <summary>Empty until the end is near: then the thin bar alone would warn nobody.</summary>
    void ShowBossSeconds()
    {
        int left = bBossTimer ? (int)MathF.Ceiling(BossTimer_Timer / BossTimer_Mul) : 0;
        if (left == shownBossSeconds) return;
        shownBossSeconds = left;
        bool near = left is > 0 and <= LastBossSeconds;
        Label_BossSeconds.Text = near ? Num.Text(left) : "";
        if (near) Label_BossSeconds.Object.Replay();
    }

    public void Update_BossStar()
    {
        BossStar_Obtain = 0;
        for (int star = 0; star < BossTimer_StarState.Length; star++)
        {
            bool held = BossTimer_StarState[star];
            if (held) BossStar_Obtain++;
            go_BossStar_Nor[star].On = go_BossStar_Rare[star].On = held;
            go_BossStar_Siver[star].On = !held && StarRow >= 0;
        }
    }
}
