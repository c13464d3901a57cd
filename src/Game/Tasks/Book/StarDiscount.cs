namespace Petalwheel.Tasks;

/// <summary>Now and then a film takes some stars off the price of a task: so often a day, with a pause and some tasks at the full price between two of them.</summary>
static class StarDiscount
{
    static StorageUserInfo Save => StorageManager.User;
    static TableTaskAdsCondition? Rule => Table.TaskAdsCondition.Get(1);
    static DateTime Now => GameLoop.Current.Clocks.Device.LocalDateTime;

    /// <summary>What the last film was watched for; long ago if there was none.</summary>
    static DateTime Last => new(long.TryParse(Save.TaskAdsTime, out var ticks) ? ticks : 0);

    /// <summary>So many stars less; 0 when there is no film for this task now.</summary>
    public static int Of(TableTask task)
    {
        var row = isTaskAdsAvailable() ? getTaskAds(task) : null;
        return row is null ? 0 : row.DeductCount == -1 ? task.Star : Math.Min(row.DeductCount, task.Star);
    }

    /// <summary>The player sees the offer of a film for this task.</summary>
    public static void TellShown(TableTask task)
    {
        const int besideTask = 6;
        TableBI.Ad_ShowRewardVideoBtn(besideTask);
        AdReports.OfFilm(Describe(AdStep.ShowBtn, task));
    }

    /// <summary>Whoever sees the film to its end begins the task for less.</summary>
    public static void Watch(TableTask task, Action begin) => AdManager.Instance.ShowRewardAd(
        () =>
        {
            (Save.TaskAdsCount, Save.TaskAdsTime) = (LeftToday(Rule!) - 1, Now.Ticks.ToString());
            Save.TaskAdsSpan = Rule!.TaskSpan;
            begin();
        },
        Describe(AdStep.Click, task));

    /// <summary>A task was begun without such an offer.</summary>
    public static void resetAds() => Save.TaskAdsSpan = Math.Max(0, Save.TaskAdsSpan - 1);

    static bool isTaskAdsAvailable() =>
        AdManager.IsOffered && Rule is { } rule && (Now - Last).Duration().TotalSeconds > rule.TimeSpan && Save.TaskAdsSpan < 1 && LeftToday(rule) > 0;

    static TableTaskAds? getTaskAds(TableTask task) => Table.TaskAds.GetAll().Find(row => Holds(row.TaskRange, task.Id) && Holds(row.CosumeRange, task.Star));

    static Dictionary<string, string> Describe(AdStep step, TableTask task) =>
        AdReports.Describe("Task", step, AdScene.Task, v1: $"{task.Id}");

    static int LeftToday(TableTaskAdsCondition rule) => Last.Date == Now.Date ? Save.TaskAdsCount : rule.LimitCountPerDay;

    static bool Holds(int[] range, int value) => range is [var first, ..] && first <= value && value <= range[^1];
}
