using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The fight with a stage's boss and nothing else of it, with full health and what a typical player has when he gets there.</summary>
sealed class BossFight
{
    public enum Player { Sensible, HoldsFire, JumpsAndFires, HoldsEverything, JumpsEachSecond, JumpsNowAndThen, JumpsToAndFro, StandsInHim, KeepsAway }

    const float Frame = 1 / 60f, Longest = 240, Low = 0.5f, Arrival = 12, Lesson = 110;

    readonly UnitZombie boss;
    float free, busy, shown;
    int strikes;
    Info_ShowInfo? running;

    /// <param name="x">In the area that brings him.</param>
    public BossFight(string scene, float x, int floor, int seed, Player player)
    {
        boss = Meet(scene, x, floor, seed);
        Fight(player, x);
    }

    /// <summary>Up to the moment when he is there.</summary>
    public static UnitZombie Meet(string scene, float x, int floor, int seed)
    {
        GameRun.LogIn(false);
        Rng.Seed(seed);
        StageVisit.Enter(scene);
        GameRun.Until(() => Scenes.Current == scene && Manager.Instance.isGamePlay(), 20, scene);
        StageVisit.Stand(x, floor * Info.FloorHeight);
        GameRun.Until(() => Manager.Instance.ZombieList.Exists(zombie => zombie.bBoss), Arrival, "the boss");
        return Manager.Instance.ZombieList.Find(zombie => zombie.bBoss)!;
    }

    /// <summary>All that he can do.</summary>
    public EnemyAttackType[] Repertory => boss.AttackType;
    public bool IsWon => boss.CurrentHp.GetZero();
    /// <summary>Parts of his full health that the gunner lost.</summary>
    public float Lost { get; private set; }
    /// <summary>Stars that the timer leaves.</summary>
    public int Stars { get; private set; }
    /// <summary>How long the timer ran.</summary>
    public float Seconds { get; private set; }
    /// <summary>From when the boss can do something to when he does.</summary>
    public float FirstAttack { get; private set; } = float.MaxValue;
    /// <summary>Seconds between two attacks at most.</summary>
    public float LongestPause { get; private set; }
    /// <summary>In order, with the third in which each began.</summary>
    public List<(int Third, string Name)> Attacks { get; } = [];
    /// <summary>How often each attack hurt him.</summary>
    public Dictionary<string, int> Hits { get; } = [];

    static UnitPlayer Gunner => Manager.Instance.Gunner;

    void Fight(Player player, float middle)
    {
        var bot = player == Player.Sensible ? new Bot(human: true) : null;
        var keys = new BotKeys();
        int health = Gunner.CurrentHp;
        var display = Manager.Instance.Display!;
        for (float time = 0; time < Longest && !IsWon && Manager.Instance.GetMode() == MENU.GamePlay; time += Frame)
        {
            if (bot is not null) bot.Play(Frame);
            else if (player == Player.StandsInHim) Learn(time, MathF.Sign(boss.Tm.Position.X - middle) * 0.05f);
            else if (player == Player.KeepsAway) Learn(time, MathF.Sign(middle - boss.Tm.Position.X) * 1.8f);
            else Hold(keys, player, time);
            Seconds = (1 - display.BossTimer_Timer) / display.BossTimer_Mul;
            Stars = display.BossStar_Obtain;
            Loop.Frame(Frame);
            Lost += MathF.Max(health - Gunner.CurrentHp, 0) / Gunner.Hp;
            health = Gunner.CurrentHp;
            Watch();
        }
        bot?.Rest();
        keys.Use();
    }

    /// <summary>Without a look at the boss: both guns, and a bandage when he needs it.</summary>
    static void Hold(BotKeys keys, Player player, float time)
    {
        const float tap = 0.1f;
        float rhythm = player switch { Player.JumpsEachSecond => 1, Player.JumpsNowAndThen => 1.7f, _ => tap };
        keys.Press(BotKeys.Gun(0));
        keys.Press(BotKeys.Gun(1));
        if (player != Player.HoldsFire && time % rhythm < tap) keys.Tap(BotKeys.Jump);
        if (player == Player.JumpsToAndFro) keys.Press(BotKeys.Toward(time % 2 - 1));
        if (player == Player.HoldsEverything)
        {
            keys.Tap(BotKeys.Item);
            keys.Press(BotKeys.Hammer);
            keys.Press(BotKeys.Companion);
        }
        if (Gunner.CurrentHp < Gunner.Hp * Low) keys.Tap(BotKeys.Item);
        keys.Use();
    }

    /// <summary>Nothing happens to him, and he is always there, so that he meets all that the boss has for this distance while the health of that one runs out.</summary>
    void Learn(float time, float away)
    {
        boss.CurrentHp.Set(boss.Hp.GetMul_float(1 - time / Lesson));
        Gunner.SetResurrection_NoDamage(1);
        Gunner.SetNoDamage(true, 1);
        StageVisit.Stand(boss.Tm.Position.X + away, boss.Tm.Position.Y);
    }

    void Watch()
    {
        if (boss.Strikes > strikes)
        {
            string name = boss.AttackType[boss.AttackType_SelectNum].Name;
            Hits[name] = Hits.GetValueOrDefault(name) + boss.Strikes - strikes;
        }
        strikes = boss.Strikes;
        // his entrance isn't over
        if (free == 0 && boss.MainState is not (UNITACTION.idle or UNITACTION.run)) return;
        free += Frame;
        var play = boss.sc_ShowPlay!;
        var show = boss.bAttack ? play.ShowData : null;
        bool begins = (show != running || play.PlayTime < shown) && Array.Exists(boss.AttackType, attack => attack.Show_Main == show);
        (running, shown) = (show, play.PlayTime);
        LongestPause = MathF.Max(LongestPause, free - busy);
        if (show is not null) busy = free;
        if (!begins) return;
        FirstAttack = MathF.Min(FirstAttack, free);
        Attacks.Add((boss.ActionPage, boss.AttackType[boss.AttackType_SelectNum].Name));
    }

    public override string ToString()
    {
        var thirds = Attacks.GroupBy(attack => attack.Third).Select(third =>
            string.Join(", ", third.CountBy(attack => attack.Name).Select(kind => $"{kind.Value} {Short(kind.Key)}")));
        return $"{(IsWon ? "won" : "lost")} after {Seconds:0} s with {Stars} stars, {Lost * 100:0} % of his health lost; "
            + $"first attack after {FirstAttack:0.0} s, longest pause {LongestPause:0.0} s: {string.Join(" | ", thirds)}; hit by {string.Join(", ", Hits.Select(kind => $"{kind.Value} {Short(kind.Key)}"))}";
    }

    static string Short(string name) => name[(name.LastIndexOf('/') + 1)..];
}
