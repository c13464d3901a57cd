/*
 * Keeps the chosen day and redraws everything from it: Refresh fills the page, the totals and a
 * cell for each day, and a tap on a cell comes back through Choose. On showing, it starts the
 * countdown, names the weekdays and turns to today. TurnToToday hands itself on as the callback
 * for the next server day.
 */
namespace Petalwheel.Events;

/// <summary>The calendar of riddles: the page of one day, today's at first, and the whole fortnight below it.</summary>
public sealed class UIDailyChallengePanel : StackBaseUI, IEventScreen
{
    const int DaysOfWeek = 7;

    [Bind("Time/Text")] UICountDown countDown = null!;
    [Bind("Help")] Button help = null!;
    [Bind("Page")] UIDCItem page = null!;
    [Bind("Fortnight/Solved")] Text solved = null!;
    [Bind("Fortnight/Bar")] Slider bar = null!;
    [Bind("Fortnight/Weekdays/Name")] SceneObject weekday = null!;
    [Bind("Fortnight/Days/Day")] SceneObject firstDay = null!;

    [NotCopied] int chosen;

    static DailyChallengeInfo Riddles => DataManager.dailyChallengeInfo;
    IActivityLogic IEventScreen.Event => Riddles;
    static List<GMTableDailyChallenge> Days => DailyChallengeInfo.Days;

    public void Refresh()
    {
        page.Show(chosen, this);
        var (done, all) = (Enumerable.Range(0, Days.Count).Sum(Riddles.ProgressOf), Days.Sum(static day => day.LevelNum));
        solved.Value = string.Format(LanguageTool.Get("Riddle_Solved"), done, all);
        // The cast comes before the division, since whole numbers would give 0 until all is
        // solved; 10 of 40 gives 0.25.
        bar.Value = (float)done / all;
        foreach (var (i, day) in firstDay.Repeat(Days.Count).Index())
            day.Get<UIDCDay>()!.Show(i, i == chosen, Choose);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        if (Riddles.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, () => countDown.SetEndText("EventEnded"), isServerTime: true);

        // The columns take their names from the run's first seven days, so a run that begins on a
        // Wednesday starts with Wednesday.
        foreach (var (i, name) in weekday.Repeat(DaysOfWeek).Index())
            name.Get<Text>()!.Value = LanguageTool.Get($"Daily_Short{(int)Riddles.DateOfDay(i).DayOfWeek}");

        TurnToToday();
    }

    /// <summary>And so again when the next day begins.</summary>
    void TurnToToday()
    {
        countDown.SetCloseTime(SystemClock.ServerNextDay, TurnToToday);
        // Today may lie outside the table: with 14 days, -1 becomes 0 and 14 becomes 13.
        Choose(Math.Clamp(Riddles.Today, 0, Days.Count - 1));
    }

    void Choose(int day)
    {
        chosen = day;
        Refresh();
    }

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(Riddles.HelpDesc), help);
}
