using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.MenuTest;

namespace Nightward.Game.Tests;

/// <summary>A proving ground in a real stage: the gunner is dressed, and what he then does to a dummy, or suffers, is measured.
/// Every shot and blow has its own seed, so that two measurements differ by nothing but what was changed between them.</summary>
sealed class Proving
{
    /// <summary>High enough for a percent not to be lost in whole numbers, low enough for armour to be counted in them.</summary>
    public const int ItemLevel = 24;

    const float Place = 10;

    readonly UnitZombie body, head;

    public Proving()
    {
        StageVisit.Enter("Alley");
        GameRun.Until(() => Scenes.Current == "Alley" && Manager.Instance.isGamePlay(), 20, "the play");
        StageVisit.Stand(Place, 0);
        GameRun.Run(1);
        foreach (var zombie in Manager.Instance.ZombieList.ToArray()) zombie.Object.On = false;
        (body, head) = (Range.NewZombie(Place + 1), Range.NewZombie(Place + 1, weakPoint: true));
        head.DamageColl_List[1].Size = new(0.3f, 0.5f, 4);
        body.Object.On = head.Object.On = false;
    }

    public static UnitPlayer Gunner => Manager.Instance.Gunner;

    public static int[] Item(EQUIPWEAPON part, int number, int level = ItemLevel)
    {
        int[] item = Range.Item((int)part, number, level);
        item[Info.ITEMINFO_ItemCount] = 1;
        item.AsSpan(Info.ITEMINFO_UpValue0, 6).Fill(-1);
        return item;
    }

    /// <summary>No skill, bonus or rune.</summary>
    public static void Forget()
    {
        Array.Clear(Data.Skill);
        Array.Clear(Skill_Manager.Instance.Skill_Lv_Item);
        Array.Clear(Data.SkillBonusLv);
        Socket(-1, -1);
    }

    /// <summary>Into both open sockets, which are plain.</summary>
    public static void Socket(int rune, int level)
    {
        int[,] sockets = Rune_Manager.Instance.RuneInfo;
        for (int n = 0; n < 2; n++) (sockets[n, Info.RUNEINFO_Num], sockets[n, Info.RUNEINFO_Lv], sockets[n, Info.RUNEINFO_Grade]) = (rune, level, 0);
    }

    /// <summary>He owns and wears this gun and these things, and begins as at a stage's start.</summary>
    public Proving Wear(int gun, params int[][] things) => Wear([Item(EQUIPWEAPON.Gun_0, gun), .. things]);

    public Proving Wear(int[][] items)
    {
        Data.Inventory_Init();
        Data.equipinfo.AsSpan().Fill(-1);
        int[] next = new int[3];
        foreach (int[] item in items)
        {
            int part = item[Info.ITEMINFO_ItemType], bag = ZItem.GetItemInvenType(part);
            Manager.Instance.SetInventoryItem(bag, next[bag], item);
            Data.equipinfo[part] = next[bag]++;
        }
        Skill_Manager.Instance.EquipSkill_Update();
        Skill_Manager.Instance.OnSkillItem_Update();
        Rune_Manager.Instance.RuneValue_Init();
        Gunner.SetGunStat_Bullet();
        Manager.Instance.PlayerWeaponInfo_Init();
        // every shot is the gun's best
        Gunner.Power_Min[0].Set(Gunner.Power_Max[0]);
        Gunner.PlayerRandomPower_Update();
        Gunner.CurrentHp = Gunner.Hp;
        return this;
    }

    /// <summary>What each hit of one pull of the trigger costs the dummy. Later shots of the same pull are waited for when asked.</summary>
    public List<int> Hits(int seed = 0, bool weakPoint = false, bool later = false, int health = Range.Health, Action<UnitZombie>? look = null)
    {
        var dummy = weakPoint ? head : body;
        dummy.Object.On = true;
        dummy.Init();
        dummy.SetUnitPos(dummy.Object.Position = new(Place + 1, 0, 0));
        dummy.CurrentHp.SetInt(health);
        Gunner.GunRecharge_Init();
        Gunner.SetGunStat_Bullet();
        Gunner.bAttack = false;
        Rng.Seed(seed);
        Gunner.Attack(0, DIR.None);
        List<int> hits = [];
        for (int frame = 0; frame < (later ? 6 : 1); frame++)
        {
            int left = dummy.CurrentHp.GetInt();
            if (left < health) hits.Add(health - left);
            health = left;
            look?.Invoke(dummy);
            Loop.Frame(0.051f);
        }
        dummy.Object.On = false;
        return hits;
    }

    public double Hit => Hits()[0];

    /// <summary>In percent of so many tries.</summary>
    public static double Share(int tries, Func<int, bool> happens) => 100.0 * Enumerable.Range(0, tries).Count(happens) / tries;

    /// <summary>A critical hit is above all that the gun does otherwise.</summary>
    public double Criticals(int tries) => Share(tries, seed => Hits(seed)[0] > Gunner.Power_Max[0].GetInt());

    /// <summary>What he gets back for a hit, or for a kill, on average.</summary>
    public double Healing(bool kills)
    {
        const int times = 20;
        (Gunner.Hp, Gunner.CurrentHp) = (1_000_000, 1);
        for (int n = 0; n < times; n++) Hits(n, health: kills ? 1 : Range.Health);
        return (Gunner.h_CurrentHp - 1.0) / times;
    }

    /// <summary>In percent of a blow.</summary>
    public static double Suffered(int seed = 0)
    {
        Gunner.Hp = Gunner.CurrentHp = 1_000_000;
        Rng.Seed(seed);
        Gunner.Damage(100_000, DIR.Left, false);
        return (1_000_000 - Gunner.h_CurrentHp) / 1000.0;
    }

    public static double Seconds(Func<bool> until, float frame)
    {
        Clock.Scale = 1;
        int frames = 0;
        for (; !until(); frames++)
        {
            Assert.True(frames < 5000);
            Loop.Frame(frame);
        }
        return frames * frame;
    }

    /// <summary>Pulls the trigger at nobody; true when a bullet went.</summary>
    public static bool Fires()
    {
        int gun = Gunner.GunNum[0], before = Gunner.CurrentBulletCount[gun];
        Gunner.Attack(0, DIR.None);
        return Gunner.CurrentBulletCount[gun] < before;
    }

    public static int ShotsUntilEmpty()
    {
        int shots = 0;
        for (Gunner.bAttack = false; Fires(); Gunner.bAttack = false) shots++;
        return shots;
    }

    /// <summary>Uses his first consumable; true when one went.</summary>
    public static bool Uses()
    {
        int before = Left();
        (Gunner.EtcItem, Gunner.bItem, Gunner.Skill_Etc_SpeedMul) = (0, false, false);
        Gunner.OnItem();
        Gunner.Skill_Etc_SpeedMul = false;
        return Left() < before;

        static int Left() => Consumable.All.Sum(item => item.Left(Gunner));
    }

    public static int UsesUntilNone()
    {
        int uses = 0;
        for (; Uses(); uses++) Gunner.EtcItem_Time_List[0] = 0;
        return uses;
    }
}
