using System.Globalization;

namespace Nightward.Game;

/// <summary>Lists of whole numbers as text, and numbers within names.</summary>
public static partial class Info
{
    /// <summary>The number after the "@" of a scene object's name.</summary>
    public static int GetSceneObjectNametoNum(string _name)
    {
        int start = _name.IndexOf('@') + 1;
        int end = _name.IndexOf('@', start);
        var digits = end < 0 ? _name.AsSpan(start) : _name.AsSpan(start, end - start);
        return int.Parse(digits, NumberStyles.Integer, CultureInfo.InvariantCulture);
    }

    /// <summary>A piece that is no whole number reads as 0.</summary>
    public static int[] GetStringToArray(string _data, char _split)
    {
        string[] pieces = _data.Split(_split);
        var values = new int[pieces.Length];
        for (int i = 0; i < values.Length; i++) int.TryParse(pieces[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out values[i]);
        return values;
    }

    public static string GetArrayToString(int[] _data) => GetArrayToString(_data, "/");

    public static string GetArrayToString(int[] _data, string _divideTxt) => string.Join(_divideTxt, _data);
}
