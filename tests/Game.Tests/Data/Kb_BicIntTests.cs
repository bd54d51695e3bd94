/*
 * Checks Kb_BicInt, a number held in five limbs of base 10000 with the lowest first, and the pair
 * Kb_BicInt2. Number builds one from a BigInteger and Worth turns it back, checking the limbs on
 * the way, so results can be compared with exact arithmetic. TypeNum is the index of the highest
 * limb in use and decides the unit shown. The remaining tests cover display, saturation, random
 * draws, save texts and allocation.
 */
using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

public class Kb_BicIntTests
{
    static Kb_BicInt Number(BigInteger value)
    {
        var number = new Kb_BicInt();
        // Writes the limbs directly, past the class's own arithmetic, so GetTypeCount has to run
        // afterwards to set TypeNum.
        for (int i = 0; i < Kb_BicInt.TypeCount; i++, value /= 10000) number.Value[i] = (int)(value % 10000);
        number.GetTypeCount();
        return number;
    }

    static BigInteger Worth(Kb_BicInt number)
    {
        BigInteger worth = 0;
        for (int i = Kb_BicInt.TypeCount - 1; i >= 0; i--)
        {
            // Every limb must stay below the base and those above TypeNum must be 0. A wrong carry
            // thus fails here even where the total happens to be right.
            Assert.InRange(number.Value[i], 0, 9999);
            if (i > number.TypeNum) Assert.Equal(0, number.Value[i]);
            worth = worth * 10000 + number.Value[i];
        }
        // From 10000 on, TypeNum has to name a limb above the first that is not 0.
        Assert.Equal(worth >= 10000, number.Value[number.TypeNum] > 0 && number.TypeNum > 0);
        return worth;
    }

    /// <summary>
    /// The second column is the index of the top limb. 120500 splits into 12 and 0500, shown as
    /// 12.05A; 120050 has nothing left at two places, so the point goes too.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "0")]
    [InlineData(9999, 0, "9999")]
    [InlineData(50000, 1, "5A")]
    [InlineData(120050, 1, "12A")]
    [InlineData(120500, 1, "12.05A")]
    [InlineData(125000, 1, "12.50A")]
    [InlineData(129999, 1, "12.100A")]
    [InlineData(int.MaxValue, 2, "21.47B")]
    public void Ints_are_held_and_shown(int value, int top, string shown)
    {
        var number = new Kb_BicInt(value);
        Assert.Equal(value, Worth(number));
        Assert.Equal(value, number.GetInt());
        Assert.Equal(top, number.TypeNum);
        Assert.Equal(value == 0, number.GetZero());
        Assert.Equal(shown, number.GetString_LocaldUnit(2));
    }

    /// <summary>
    /// The second constructor argument is the base of the limbs: 12009 splits at 1000 into 12 and
    /// 9. Zeros in front are kept, giving 12.009, and places that come to nothing are left out with
    /// their point.
    /// </summary>
    [Theory]
    [InlineData(10000, 121099, "12.1", "12.11", "12.109")]
    [InlineData(10000, 120090, "12", "12", "12.009")]
    [InlineData(1000, 12999, "12.10", "12.99", "12.999")]
    [InlineData(1000, 12009, "12", "12", "12.009")]
    public void Places_come_from_the_limb_below(int upValue, int value, string one, string two, string three)
    {
        var number = new Kb_BicInt(value, upValue);
        Assert.Equal([one, two, three], new[] { 1, 2, 3 }.Select(number.GetString));
    }

    [Fact]
    public void Units_past_the_list_are_a_dash()
    {
        var number = new Kb_BicInt(1, 10000, ["K", "M"]);
        Assert.Equal(["", "K", "M", "-"], new[] { 0, 1, 2, 3 }.Select(number.GetTypeString_Local));
    }

    /// <summary>
    /// Korean and Japanese step by 10000 and the other two by 1000, so the same 125000 is 12.50 of
    /// one unit and 125 of the other. Russian also writes a decimal comma.
    /// </summary>
    [Theory]
    [InlineData(Info.LANGUAGE_KOREA, "6369", "1.88만", "12.50만", "123만", "21.47억")]
    [InlineData(Info.LANGUAGE_JAPAN, "6369", "1.88万", "12.50万", "123万", "21.47億")]
    [InlineData(Info.LANGUAGE_ENGLISH, "6369", "18.79K", "125K", "1.23M", "2.14B")]
    [InlineData(Info.LANGUAGE_RUSSIAN, "6369", "18,79 тыс.", "125 тыс.", "1,23 млн", "2,14 млрд")]
    public void Unit_words_are_those_of_the_player(int language, params string[] shown)
    {
        Loop.Reset();
        Manager.Instance.Text_LanguageNum = language;
        Assert.Equal(shown, new[] { 6_369, 18_799, 125_000, 1_230_099, int.MaxValue }.Select(value => new Kb_BicInt(value).GetString_WorldUnit(2)));
    }

    /// <summary>Against true big integers, over all sizes and around the borders of limbs.</summary>
    [Fact]
    public void Arithmetic_is_exact()
    {
        var random = new Random(7);
        // Values stay below 10^19, so that even a sum of two fits into the 20 digits of five limbs
        // and never saturates.
        BigInteger limit = BigInteger.Pow(10, 19);
        var values = new List<BigInteger> { 0, 1, 9999, 10000, 99999999, 100000000, limit - 1 };
        for (int i = 0; i < 60; i++) values.Add(new BigInteger(random.NextDouble() * Math.Pow(10, random.Next(1, 19))));
        foreach (var a in values)
            foreach (var b in values)
            {
                var sum = Number(a);
                sum.AddCount(Number(b));
                Assert.Equal(a + b, Worth(sum));

                var rest = Number(a);
                // GetSub only answers whether enough is there. The subtraction on the next line
                // starts from the same number, so a change made here would show up in the rest.
                Assert.Equal(a >= b, rest.GetSub(Number(b)));
                Assert.Equal(a >= b, rest.SubCount(Number(b)));
                // Taking away too much leaves 0, not a negative number.
                Assert.Equal(a >= b ? a - b : 0, Worth(rest));

                // GetMul takes an int, so larger values are cut to its limit. Products from 10^19
                // up are skipped, as they could reach the top and saturate.
                int factor = (int)BigInteger.Min(b, int.MaxValue);
                if (a * factor < limit) Assert.Equal(a * factor, Worth(Number(a).GetMul(factor)));
            }
    }

    [Fact]
    public void Nothing_wraps_at_the_top()
    {
        var full = Number(BigInteger.Pow(10, 20) - 1);
        // The last entry is the full number itself, so there it is added to itself and must still
        // stay at the top.
        foreach (var number in new[] { full.GetMul(int.MaxValue), full.GetMul_float(float.MaxValue), full })
        {
            number.AddCount(full);
            Assert.Equal(9999, number.Value[4]);
            Assert.Equal(4, number.TypeNum);
            Assert.Equal(int.MaxValue, number.GetInt());
        }
        Assert.True(full.GetMul(-3).GetZero());
    }

    /// <summary>
    /// The fraction of a limb moves down as 10000ths: for 71234 * 0.3 the 7 gives 2.1, so 2 stays
    /// and 1000 joins the 370 from 1234, making 21370. A single float product of the whole could
    /// not hold all digits of 123456789.
    /// </summary>
    [Theory]
    [InlineData(35000, 1.5f, 52500)]
    [InlineData(71234, 0.3f, 21370)]
    [InlineData(9, 0.1f, 0)]
    [InlineData(123456789, 1f, 123456789)]
    [InlineData(100000000, 0.25f, 25000000)]
    public void Fractions_go_on_in_the_limb_below(int value, float factor, int expected) =>
        Assert.Equal(expected, new Kb_BicInt(value).GetMul_float(factor).GetInt());

    [Fact]
    public void A_health_bar_keeps_the_scale_of_the_full_health()
    {
        var full = new Kb_BicInt(100000000);
        var current = new Kb_BicInt();
        // Set fixes the scale by this full health, so the bar counts in units of 10000. Later
        // losses do not change the scale, and anything under one unit still shows 1.
        current.Set(full);
        Assert.Equal(10000, current.GetHp());
        foreach (var (left, shown) in new[] { (99990000, 9999), (50000, 5), (9000, 1), (5, 1) })
        {
            current.SubCount(new Kb_BicInt(current.GetInt() - left));
            Assert.Equal(shown, current.GetHp());
        }
        // Init clears the value but not the scale, so 800 still counts as less than one unit. A
        // copy made by the constructor takes its own scale and shows 800.
        current.Init();
        current.Set(new Kb_BicInt(800));
        Assert.Equal((1, 800), (current.GetHp(), new Kb_BicInt(current).GetHp()));
    }

    [Fact]
    public void Draws_stay_between_their_bounds()
    {
        Rng.Seed(3);
        var min = new Kb_BicInt(9500);
        // The lower limbs of the maximum are smaller than those of the minimum. Drawing each limb
        // between its two bounds would leave the range.
        var max = new Kb_BicInt(100020000);
        for (int i = 0; i < 2000; i++) Assert.InRange(Worth(Kb_BicInt.GetRandom(min, max)), 9500, 100020000);
        Assert.Equal(9500, Worth(Kb_BicInt.GetRandom(min, min)));
        // A draw must not change the bounds it was given.
        Assert.Equal(100020000, Worth(max));
    }

    /// <summary>
    /// The first number is the index of the top limb and the rest are limbs from there down: 1_5_12
    /// is 5 * 10000 + 12. Limbs left out are 0, so 4_12_3456_7890 ends in eight zeros. An index
    /// outside the five limbs, or more limbs than it allows, gives 0.
    /// </summary>
    [Theory]
    [InlineData("0_7", "7")]
    [InlineData("7", "7")]
    [InlineData("1_5_12", "50012")]
    [InlineData("2_12_3456_7890", "1234567890")]
    [InlineData("4_12_3456_7890", "123456789000000000")]
    [InlineData("", "0")]
    [InlineData("abc", "0")]
    [InlineData("9_1", "0")]
    [InlineData("-1_1", "0")]
    [InlineData("1_2_3_4", "0")]
    public void Save_texts_are_read_and_rubbish_is_zero(string text, string worth)
    {
        // Starts at 5, so that a rejected text has to set 0 and cannot merely leave the number
        // untouched.
        var number = new Kb_BicInt(5);
        number.SetStringToValue(text);
        Assert.Equal(BigInteger.Parse(worth), Worth(number));
        if (text.StartsWith("2_") || text.StartsWith("4_")) Assert.Equal(text, number.GetSaveString());
    }

    [Fact]
    public void Hits_allocate_nothing()
    {
        Kb_BicInt hp = new(1000000000), hit = new(70000), power = new();
        long before = 0;
        for (int i = 0; i < 200; i++)
        {
            // The first 100 rounds are a warm-up, in which compiling and one-time setup may
            // allocate; only later rounds count.
            if (i == 100) before = GC.GetAllocatedBytesForCurrentThread();
            power.Set(hit);
            power.SetMul(2);
            power.SetMul_float(1.3f);
            // Each round takes about 182000 and returns 70000, so the health never runs out and
            // the full subtraction is measured throughout.
            hp.SubCount(power);
            hp.AddCount(hit);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void A_pair_keeps_its_halves_apart_and_its_copy_changes_alone()
    {
        var pair = new Kb_BicInt2();
        pair.x.SetInt(9_999);
        pair.y.SetInt(25_000);
        var copy = new Kb_BicInt2(pair);
        // Times 30000 plus the pair once makes 30001 times each half. A carry out of 9999 in x
        // must not reach y.
        copy.SetMul(30_000);
        copy.AddCount(pair);
        Assert.Equal((9_999 * 30_001, 25_000 * 30_001), ((int)Worth(copy.x), (int)Worth(copy.y)));
        copy.SubCount(pair);
        copy.SetMul(0.5f);
        Assert.Equal((9_999 * 15_000, 25_000 * 15_000), ((int)Worth(copy.x), (int)Worth(copy.y)));
        // The pair it was copied from must be unchanged, so the copy may not share its limbs.
        Assert.Equal((9_999, 25_000), ((int)Worth(pair.x), (int)Worth(pair.y)));
    }
}
