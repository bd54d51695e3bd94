using System.Numerics;

namespace Nightward.Game;

/// <summary>A stage gives three normal stars (flags 0 to 2) and a rare one (flag 3). Records hold them as one star code.</summary>
public static partial class Info
{
    const int NormalStars = 0b0111;

    /// <summary>The star set of each code, one bit a star. The order is part of the save format.</summary>
    static ReadOnlySpan<byte> StarSets =>
    [
        0b0000, 0b0001, 0b0010, 0b0100, 0b1000, 0b0011, 0b0101, 0b1001,
        0b0110, 0b1010, 0b1100, 0b0111, 0b1011, 0b1101, 0b1110, 0b1111
    ];

    public static int GetStar_Int(bool[] _starInfo)
    {
        int set = 0;
        for (int i = 0; i < 4; i++)
            if (_starInfo[i]) set |= 1 << i;
        return StarSets.IndexOf((byte)set);
    }

    public static bool[] GetStar_bool(int _starInfo)
    {
        int set = StarSet(_starInfo);
        return [(set & 1) != 0, (set & 2) != 0, (set & 4) != 0, (set & 8) != 0];
    }

    public static int GetStarNormal_int_Count(int _n) => BitOperations.PopCount((uint)(StarSet(_n) & NormalStars));

    public static int GetStarRare_int_Count(int _n) => StarSet(_n) >> 3;

    static int StarSet(int code) => (uint)code < (uint)StarSets.Length ? StarSets[code] : 0;
}
