using System.Globalization;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Game time: whole seconds, days, half days, quarter days and hours since the start of 2018.
/// Saves hold such numbers, and the first ones left leap days out. So those count from 2028 on, and no stored number changes its day.</summary>
public static partial class Info
{
    const int FirstYear = 2018, FirstLeapYear = 2028;
    const int HourSeconds = 3600, DaySeconds = 24 * HourSeconds;

    static int DaysBefore(int year, int dayOfYear) => (year - FirstYear) * 365 + Math.Max(year - FirstLeapYear + 3, 0) / 4 + dayOfYear - 1;

    public static int GetTime_DateTimeToSecond(DateTime _time) =>
        DaysBefore(_time.Year, _time.DayOfYear) * DaySeconds + (int)_time.TimeOfDay.TotalSeconds;

    /// <summary>A text that is no date counts as the very start, so that whatever waits for it is due.</summary>
    [Agreed]
    public static int GetTime_StringToSecond(string _time)
    {
        const DateTimeStyles serverClock = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (DateTime.TryParse(_time, CultureInfo.InvariantCulture, serverClock, out DateTime time)) return GetTime_DateTimeToSecond(time);
        Log.Error("a stored time is no date");
        return 0;
    }

    public static int GetTime_IntToSecond(int _year, int _month, int _day) => GetTime_DateTimeToSecond(new DateTime(_year, _month, _day));

    public static int GetTime_TotalNum(int _year, int _dayOfYear, int _hour) =>
        DaysBefore(_year, _dayOfYear) + (_hour < 24 ? 1 : 0);

    public static int GetTimeCheck_Hour(int _hour) => _hour < 24 ? 23 : 0;

    [Agreed]
    public static int GetHalfTime_TotalNum(int _year, int _dayOfYear, int _hour) =>
        DaysBefore(_year, _dayOfYear) * 2 + DaySlot(_hour, 12);

    [Agreed] public static int GetHalfTimeCheck_Hour(int _hour) => LastHour(_hour, 12);

    public static int GetQuarterTime_TotalNum(int _year, int _dayOfYear, int _hour) =>
        DaysBefore(_year, _dayOfYear) * 4 + DaySlot(_hour, 6);

    public static int GetQuarterTimeCheck_Hour(int _hour) => LastHour(_hour, 6);

    [Agreed]
    public static int GetTime_HourNum(int _year, int _dayOfYear, int _hour) =>
        DaysBefore(_year, _dayOfYear) * 24 + _hour;

    /// <summary>"02:05", "01:02:05" with hours, and whole days from two days on.</summary>
    public static string GetTime_SecondToTimeTxt(int _second, bool _hour)
    {
        int left = Math.Max(_second, 0);
        int hours = left / HourSeconds, minutes = left / 60 % 60, seconds = left % 60;
        if (hours >= 48) return hours / 24 + SystemText(109);
        return _hour ? $"{hours:00}:{minutes:00}:{seconds:00}" : $"{minutes:00}:{seconds:00}";
    }

    /// <summary>The slot of a day, from 1; 0 after the last one.</summary>
    static int DaySlot(int hour, int length) => hour < 24 ? Math.Max(hour, 0) / length + 1 : 0;

    static int LastHour(int hour, int length) => hour < 24 ? DaySlot(hour, length) * length - 1 : 0;
}
