/*
 * Sets a measured figure against its limit and words both for the table; a figure equal to the
 * limit is kept.
 */
using System.Globalization;

namespace Nightward.Bench;

/// <summary>One line of the table.</summary>
sealed record Budget(string What, string Limit, string Found, bool IsKept)
{
    internal static Budget AtMost(string what, double limit, double found, string unit) => new(what, Text(limit, unit), Text(found, unit), found <= limit);
    internal static Budget AtLeast(string what, double limit, double found, string unit) => new(what, Text(limit, unit), Text(found, unit), found >= limit);

    /// <summary>
    /// Rounds for show only: 0.3004 against at most 0.3 reads as 0.3 but is missed.
    /// </summary>
    static string Text(double value, string unit) => value.ToString("0.###", CultureInfo.InvariantCulture) + " " + unit;
}
