namespace Petalwheel.Core;

/// <summary>Small helpers that many screens and managers share.</summary>
public static partial class CommonUtil
{
    public const int m_DaySeconds = SystemClock.secondsOfDay;
    public const string ATT_KEY = "ATTShowed";

    /// <summary>1 when the first version is newer, -1 when it is older, by the first three parts. A part that is missing or no number counts as 0.</summary>
    public static int CompareVersion(string v1, string v2)
    {
        var (one, other) = (v1.Split('.'), v2.Split('.'));
        for (var i = 0; i < 3; i++)
        {
            var difference = Part(one, i).CompareTo(Part(other, i));
            if (difference != 0)
                return difference;
        }

        return 0;
    }

    public static void ParseBaseResource(string pResStr, out int pResourceID, out int pResourceCount)
    {
        var parts = pResStr.Split(':');
        (pResourceID, pResourceCount) = (Part(parts, 0), Part(parts, 1));
    }

    /// <summary>"05:09", "01:05:09", or whole days.</summary>
    public static string SecondToTimeFormat(int second) => second switch
    {
        > m_DaySeconds => $"{DaysUp(second)} {LanguageTool.Get("Time_Day")}",
        < 1 => "00:00:00",
        >= 3600 => $"{fillFormat(second / 3600)}:{fillFormat(second % 3600 / 60)}:{fillFormat(second % 60)}",
        _ => $"{fillFormat(second / 60)}:{fillFormat(second % 60)}",
    };

    public static string fillFormat(int value) => value > 9 ? $"{value}" : $"0{value}";

    /// <summary>The two largest units: "1d 4h", "3h 20m", "5m 9s", or as the player's language has them.</summary>
    public static string SecondToTimeFormatActivity(int second)
    {
        var (days, hours, minutes) = (second / m_DaySeconds, second / 3600 % 24, second % 3600 / 60);
        return days > 0 ? Units("Time_DayHour", days, hours) : hours > 0 ? Units("Time_HourMinute", hours, minutes) : Units("Time_MinuteSecond", minutes, second % 60);

        static string Units(string key, int large, int small) => string.Format(LanguageTool.Get(key), large, small);
    }

    public static int GetTimeStamp(bool isServerTime) => isServerTime ? SystemClock.ServerTime : SystemClock.Now;

    /// <summary>Leaves the first of equal elements, in their order.</summary>
    public static void trimMultiple<T>(List<T>? pList)
    {
        HashSet<T> seen = [];
        pList?.RemoveAll(item => !seen.Add(item));
    }

    /// <summary>Calls back so many seconds later, never inside this call.</summary>
    public static void DelayCall(float time, Action? callback)
    {
        if (callback is not null)
            CoroutineManager.Instance.StartCoroutine(Later(time, callback));
    }

    static IEnumerator<Wait> Later(float time, Action callback)
    {
        yield return Wait.Seconds(time);
        callback();
    }

    static int DaysUp(int second) => (int)Math.Ceiling((double)second / m_DaySeconds);

    static int Part(string[] parts, int index) =>
        int.TryParse(parts.ElementAtOrDefault(index), out var number) ? number : 0;
}
