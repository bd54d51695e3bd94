using System.Globalization;
using System.Text.RegularExpressions;

namespace Nightward.Service;

/// <summary>Times as the service writes them, in a form that sorts, and the row keys made from them.</summary>
static partial class Stamp
{
    const string Form = "yyyy-MM-dd'T'HH:mm:ss.fff'Z'";

    public static string Text(DateTime utc) => utc.ToString(Form, CultureInfo.InvariantCulture);

    public static DateTime Time(string text) =>
        DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal);

    public static string Key(DateTime utc) => $"{Text(utc)}-{Guid.NewGuid().ToString("N")[..8]}";

    [GeneratedRegex(@"\A[0-9-]{10}T[0-9:.]{12}Z-[0-9a-f]{8}\z")]
    public static partial Regex KeyForm();
}
