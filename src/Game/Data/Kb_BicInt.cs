using System.Globalization;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A non-negative number of up to twenty digits, for health and damage. It is changed in place: whoever keeps one copies with Set.</summary>
public sealed class Kb_BicInt
{
    public const int TypeCount = 5;
    const int DefaultBase = 10000;

    /// <summary>For 10^4, 10^8 and so on: in damage numbers, and in a language that tells no words.</summary>
    internal static readonly string[] Letters = ["A", "B", "C", "D", "E"];

    /// <summary>The base of a limb.</summary>
    public readonly int UpValue;
    public readonly string[] TxtUnit;
    /// <summary>The limbs, lowest first.</summary>
    public readonly int[] Value = new int[TypeCount];

    int h_TypeNum;

    /// <summary>The highest limb above zero.</summary>
    public int TypeNum
    {
        get => h_TypeNum;
        private set
        {
            h_TypeNum = value;
            if (value > TypeNum_MaxHp) TypeNum_MaxHp = value;
        }
    }

    /// <summary>The highest TypeNum that this object ever had: the scale of a health bar.</summary>
    public int TypeNum_MaxHp { get; private set; }

    public Kb_BicInt() : this(0) { }

    public Kb_BicInt(Kb_BicInt other) : this(0) => Set(other);

    public Kb_BicInt(int value, int upValue = DefaultBase) : this(value, upValue, Letters) { }

    public Kb_BicInt(int value, int upValue, string[] txtUnit)
    {
        UpValue = upValue;
        TxtUnit = txtUnit;
        SetInt(value);
    }

    public void Init()
    {
        Array.Clear(Value);
        TypeNum = 0;
    }

    public void Set(Kb_BicInt other)
    {
        other.Value.AsSpan().CopyTo(Value);
        TypeNum = other.h_TypeNum;
    }

    public void SetInt(int value)
    {
        Init();
        Value[0] = value;
        if (value >= UpValue) ValueCheck();
    }

    /// <summary>Sets a limb and the one below it.</summary>
    [Agreed]
    public void SetIntToValue(int typeNum, int value0, int value1)
    {
        Init();
        Value[typeNum] = value0;
        if (typeNum > 0) Value[typeNum - 1] = value1;
        ValueCheck();
    }

    public void AddCount(Kb_BicInt other)
    {
        int[] mine = Value, its = other.Value;
        int carry = 0, top = 0;
        for (int i = 0; i < TypeCount; i++)
        {
            int limb = mine[i] + its[i] + carry;
            carry = 0;
            if (limb >= UpValue)
            {
                carry = 1;
                limb = i < TypeCount - 1 ? limb - UpValue : UpValue - 1;
            }
            mine[i] = limb;
            if (limb > 0) top = i;
        }
        TypeNum = top;
    }

    /// <summary>False, and zero, when the other one is larger.</summary>
    public bool SubCount(Kb_BicInt other)
    {
        if (!GetSub(other))
        {
            Init();
            return false;
        }
        int[] mine = Value, its = other.Value;
        int borrow = 0, top = 0;
        for (int i = 0; i <= h_TypeNum; i++)
        {
            int limb = mine[i] - its[i] - borrow;
            borrow = 0;
            if (limb < 0)
            {
                borrow = 1;
                limb += UpValue;
            }
            mine[i] = limb;
            if (limb > 0) top = i;
        }
        TypeNum = top;
        return true;
    }

    /// <summary>Whether the other one can be taken off.</summary>
    public bool GetSub(Kb_BicInt other)
    {
        if (h_TypeNum != other.h_TypeNum) return h_TypeNum > other.h_TypeNum;
        for (int i = h_TypeNum; i >= 0; i--)
            if (Value[i] != other.Value[i]) return Value[i] > other.Value[i];
        return true;
    }

    public void SetMul(int factor)
    {
        long carry = 0;
        long times = Math.Max(factor, 0);
        for (int i = 0; i < TypeCount; i++) carry = SetLimb(i, Value[i] * times + carry);
        GetTypeCount();
    }

    [Agreed]
    public Kb_BicInt GetMul(int factor)
    {
        var result = new Kb_BicInt(this);
        result.SetMul(factor);
        return result;
    }

    /// <summary>The fraction of a limb goes on in the limb below; below one it is dropped.</summary>
    public void SetMul_float(float factor)
    {
        float times = Math.Clamp(factor, 0, int.MaxValue);
        long carry = 0;
        for (int i = 0; i < TypeCount; i++)
        {
            long limb = (long)(Value[i] * times) + carry;
            if (i < h_TypeNum)
            {
                float above = Value[i + 1] * times;
                limb += (long)(UpValue * (above - MathF.Truncate(above)));
            }
            carry = SetLimb(i, limb);
        }
        GetTypeCount();
    }

    public Kb_BicInt GetMul_float(float factor)
    {
        var result = new Kb_BicInt(this);
        result.SetMul_float(factor);
        return result;
    }

    /// <summary>A number from min up to max, drawn limb by limb.</summary>
    public static Kb_BicInt GetRandom(Kb_BicInt min, Kb_BicInt max)
    {
        var result = new Kb_BicInt(max);
        result.SubCount(min);
        int drawn = Rng.Int(min.h_TypeNum, max.h_TypeNum + 1);
        for (int i = 0; i <= drawn; i++) result.Value[i] = Rng.Int(0, result.Value[i] + 1);
        result.AddCount(min);
        return result;
    }

    public bool GetZero() => h_TypeNum == 0 && Value[0] <= 0;

    [Agreed] public int GetTypeNum() => h_TypeNum;

    public int GetTypeCount()
    {
        int top = TypeCount - 1;
        while (top > 0 && Value[top] <= 0) top--;
        return TypeNum = top;
    }

    /// <summary>The value, or the largest int when it is above that.</summary>
    public int GetInt()
    {
        long value = 0;
        for (int i = h_TypeNum; i >= 0; i--)
        {
            value = value * UpValue + Value[i];
            if (value > int.MaxValue) return int.MaxValue;
        }
        return (int)value;
    }

    /// <summary>The value on the scale of its highest one: two limbs at that height, one below it, and never less than 1 further down.</summary>
    public int GetHp()
    {
        if (h_TypeNum < TypeNum_MaxHp - 1) return 1;
        if (h_TypeNum < TypeNum_MaxHp || h_TypeNum == 0) return Value[h_TypeNum];
        return Value[h_TypeNum] * UpValue + Value[h_TypeNum - 1];
    }

    /// <summary>The highest limb and up to three places of the one below: "12.05".</summary>
    public string GetString(int pointCount)
    {
        int whole = Value[h_TypeNum];
        if (h_TypeNum == 0) return Num.Text(whole);
        int fraction = (int)(Value[h_TypeNum - 1] * Shown(pointCount));
        if (fraction == 0) return Num.Text(whole);
        string point = Num.Shown.NumberDecimalSeparator;
        return pointCount switch
        {
            1 => $"{whole}{point}{fraction}",
            2 => $"{whole}{point}{fraction:00}",
            _ => $"{whole}{point}{fraction:000}"
        };
    }

    public string GetTypeString_Local(int typeNum) => Unit(TxtUnit, typeNum);

    public string GetTypeString_World(int typeNum) => typeNum == 0 ? "" : Unit(Manager.Instance.TxtUnit, typeNum);

    /// <summary>With a letter in every language: "12.50A".</summary>
    public string GetString_LocaldUnit(int pointCount) => GetString(pointCount) + GetTypeString_Local(h_TypeNum);

    /// <summary>As the player's language counts: "12.50만", "125K".</summary>
    public string GetString_WorldUnit(int pointCount) =>
        h_TypeNum > 0 && Languages.Of(Manager.Instance.Text_LanguageNum).Thousands is { Length: > 0 } words
            ? InThousands(pointCount, words)
            : GetString(pointCount) + GetTypeString_World(h_TypeNum);

    string InThousands(int pointCount, string[] words)
    {
        decimal value = 0;
        for (int i = h_TypeNum; i >= 0; i--) value = value * UpValue + Value[i];
        int word = -1;
        for (; value >= 1000 && word < words.Length - 1; word++) value /= 1000;
        decimal shown = Math.Round(value, pointCount, MidpointRounding.ToZero);
        string places = shown == Math.Truncate(shown) ? "" : "." + new string('0', pointCount);
        return shown.ToString("0" + places, Num.Shown) + words[word];
    }

    /// <summary>The three highest limbs after the number of the highest: "2_12_3456_7890".</summary>
    public string GetSaveString() => h_TypeNum switch
    {
        0 => $"0_{Value[0]}",
        1 => $"1_{Value[1]}_{Value[0]}",
        _ => $"{h_TypeNum}_{Value[h_TypeNum]}_{Value[h_TypeNum - 1]}_{Value[h_TypeNum - 2]}"
    };

    /// <summary>A text that holds no number reads as zero: other players' rows bring such texts in.</summary>
    public void SetStringToValue(string text)
    {
        Init();
        Span<int> pieces = stackalloc int[4];
        int count = 0;
        foreach (var range in text.AsSpan().Split('_'))
        {
            if (count == pieces.Length) break;
            if (!int.TryParse(text.AsSpan(range), NumberStyles.None, CultureInfo.InvariantCulture, out pieces[count])) return;
            count++;
        }
        if (count == 1)
        {
            SetInt(pieces[0]);
            return;
        }
        int top = pieces[0], limbs = count - 1;
        if (top >= TypeCount || top < limbs - 1) return;
        for (int i = 0; i < limbs; i++) Value[top - i] = pieces[i + 1];
        ValueCheck();
    }

    void ValueCheck()
    {
        long carry = 0;
        for (int i = 0; i < TypeCount; i++) carry = SetLimb(i, Value[i] + carry);
        GetTypeCount();
    }

    /// <summary>Keeps what fits into the limb and returns the rest; the highest limb stays full.</summary>
    long SetLimb(int i, long value)
    {
        if (value < UpValue)
        {
            Value[i] = (int)value;
            return 0;
        }
        if (i == TypeCount - 1)
        {
            Value[i] = UpValue - 1;
            return 0;
        }
        long rest = value / UpValue;
        Value[i] = (int)(value - rest * UpValue);
        return rest;
    }

    /// <summary>The part of a limb that is shown, a breath more than the round one: 1200 must give 12, never 11.</summary>
    float Shown(int pointCount) => (UpValue, pointCount) switch
    {
        (DefaultBase, 1) => 0.00101f,
        (DefaultBase, 2) => 0.01001f,
        (DefaultBase, 3) => 0.1f,
        (1000, 1) => 0.0101f,
        (1000, 2) => 0.1001f,
        (1000, 3) => 1,
        _ => 0
    };

    static string Unit(string[] units, int typeNum) =>
        typeNum == 0 ? "" : typeNum <= units.Length ? units[typeNum - 1] : "-";
}
