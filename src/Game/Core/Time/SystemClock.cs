namespace Petalwheel.Core;

/// <summary>
/// The game's clock in whole Unix seconds: device time for local features, server time for what the server schedules. A game day is a
/// calendar day of the region's fixed offset, UTC+1 for German packages and UTC-8 for all others.
/// </summary>
public sealed class SystemClock : D_MonoSingleton<SystemClock>
{
    public const int secondsOfDay = 86400;

    const int OldestLikelyTime = 100;

    public static readonly DateTime UTCWest_8_StartTime = new(1969, 12, 31, 16, 0, 0, DateTimeKind.Utc);
    public static readonly DateTime UTCEast_1_StartTime = new(1970, 1, 1, 1, 0, 0, DateTimeKind.Utc);
    public static readonly DateTime UTC_StartTime = DateTime.UnixEpoch;

    static readonly LoopLocal<DateTime> start = new(static () => UTC_StartTime);

    /// <summary>What the region's wall clock shows at Unix time 0.</summary>
    public static DateTime StartTime { get => start.Value; private set => start.Value = value; }

    public static int Now => (int)GameLoop.Current.Clocks.Device.ToUnixTimeSeconds();

    /// <summary>0 until the server has told its time; from then on it runs with the real clock, whatever the device's calendar says.</summary>
    public static int ServerTime => (int)GameLoop.Current.Clocks.Server;

    public static DateTime ServerDateTime => SecondToDateTime(ServerTime);
    public static DateTime LocalDateTime => SecondToDateTime(Now);

    /// <summary>When the present game day began, by the server's time.</summary>
    public static int ServerToday => ServerTime - (int)ServerDateTime.TimeOfDay.TotalSeconds;
    public static int ServerNextDay => ServerToday + secondsOfDay;

    /// <summary>The next midnight of the UTC day, by the device's time.</summary>
    public static int NextDay => Now + secondsOfDay - Now % secondsOfDay;

    public static void Init() => StartTime = StartTimeZone();

    public static void SetServerTime(int serverTime)
    {
        GameLoop.Current.Clocks.TellServerTime(serverTime);
        ServerDataManager.heartBeatInfo.ServerTime = serverTime;
    }

    public static DateTime SecondToDateTime(int second) => StartTime.AddSeconds(second);

    public static bool SameDay(DateTime dt1, DateTime dt2) => dt1.Date == dt2.Date;

    /// <summary>Whether two Unix times fall on the same game day.</summary>
    public bool SameDay(int second1, int second2) => SameDay(SecondToDateTime(second1), SecondToDateTime(second2));

    /// <summary>Whether the server's time is known and the server there.</summary>
    public bool CheckNetworkReachability() => ServerTime > OldestLikelyTime && GameLoop.Current.Device.IsOnline;

    public static string TimeFormate(DateTime dateTime) => $"{dateTime.Year}-{dateTime.Month}-{dateTime.Day}";

    public static string TimeFormate(int time) => TimeFormate(SecondToDateTime(time));

    /// <summary>The package says in which region it is sold.</summary>
    static DateTime StartTimeZone() => ParamConfig.Instance.PackageType == "DE" ? UTCEast_1_StartTime : UTCWest_8_StartTime;
}
