using System.Globalization;

namespace Nightward.Engine;

/// <summary>Numbers are written alike on every machine. With a format they are for the player, and go by his language.</summary>
public static class Num
{
    /// <summary>How he groups thousands and marks decimals.</summary>
    public static NumberFormatInfo Shown { get; set; } = NumberFormatInfo.InvariantInfo;

    public static string Text(int value) => value.ToString(CultureInfo.InvariantCulture);
    public static string Text(float value) => value.ToString(CultureInfo.InvariantCulture);
    public static string Text(long value, string format) => value.ToString(format, Shown);
    public static string Text(double value, string format) => value.ToString(format, Shown);

    /// <summary>Whole, as every amount is shown.</summary>
    public static string Grouped(long value) => Text(value, "#,##0");
    public static string Grouped(double value) => Text(value, "#,##0");

    public static bool Parse(ReadOnlySpan<char> text, out int value) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign | NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite,
            CultureInfo.InvariantCulture, out value);

    public static bool Parse(ReadOnlySpan<char> text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value);
}
