// The game itself calls nothing in this folder: it stays for its names. Each summary tells what to use instead.

using System.Globalization;

namespace Petalwheel.Core;

/// <summary>Reckoning with UTC days and seconds. The game's own days are those of the <see cref="SystemClock"/>, and its clocks those of the loop.</summary>
public static partial class Utils
{
    public static DateTime Now() => GameLoop.Current.Clocks.Device.UtcDateTime;
    public static long TotalSeconds() => (long)Math.Round((Now() - DateTime.UnixEpoch).TotalSeconds);
    public static long TotalMilliseconds() => (long)Math.Round((Now() - DateTime.UnixEpoch).TotalMilliseconds);
    public static DateTime ParseTime(long seconds) => DateTime.UnixEpoch.AddSeconds(seconds);
    public static DateTime ParseTimeMilliSecond(long milliseconds) => DateTime.UnixEpoch.AddMilliseconds(milliseconds);
    public static DateTime ParseTimeFromNow(int countdown) => Now().AddSeconds(countdown);
    public static double Countdown(DateTime dt) => (dt - Now()).TotalSeconds;
    public static long Countdown(long seconds) => seconds - TotalSeconds();
    public static double PastTime(DateTime pastTime) => (Now() - pastTime).TotalSeconds;
    public static int GetDayBySeconds(long seconds) => (int)Math.Floor(seconds / (double)SystemClock.secondsOfDay);
    public static int GetDayInterval(long seconds1, long seconds2) => Math.Abs(GetDayBySeconds(seconds1) - GetDayBySeconds(seconds2));
    public static bool IsSameDay(long seconds1, long seconds2) => GetDayInterval(seconds1, seconds2) == 0;

    /// <summary>The last second of the device's present day.</summary>
    public static long GetTomorrowTimestamp()
    {
        var local = GameLoop.Current.Clocks.Device.DateTime;
        return TotalSeconds() + (long)(local.Date.AddSeconds(SystemClock.secondsOfDay - 1) - local).TotalSeconds;
    }

    public static string GetDateString() => GameLoop.Current.Clocks.Device.DateTime.ToString(CultureInfo.CurrentCulture);

    public static string GetTimeStampDateString(long timeStamp, string format) =>
        ParseTimeMilliSecond(timeStamp).Add(GameLoop.Current.Clocks.Device.Offset).ToString(format, CultureInfo.CurrentCulture);

    public static DateTime ConvertTime(string timestring, DateTime defaultTime) =>
        DateTime.TryParse(timestring, out var time) ? time : defaultTime;
}
