using System.Globalization;

namespace Nightward.Engine;

/// <summary>Numbers are written alike on every machine.</summary>
public static class Num
{
    public static string Text(int value) => value.ToString(CultureInfo.InvariantCulture);
    public static string Text(float value) => value.ToString(CultureInfo.InvariantCulture);
    public static string Text(long value, string format) => value.ToString(format, CultureInfo.InvariantCulture);
    public static string Text(double value, string format) => value.ToString(format, CultureInfo.InvariantCulture);

    public static bool Parse(ReadOnlySpan<char> text, out int value) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign | NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite,
            CultureInfo.InvariantCulture, out value);

    public static bool Parse(ReadOnlySpan<char> text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value);
}
