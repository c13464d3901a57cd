using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>A cell of the calendar.</summary>
/// <param name="lessNowtime">The day has begun, and its stars can be seen.</param>
/// <param name="isCurMonth">It belongs to the month that is shown.</param>
public sealed record CDateTime(bool lessNowtime, bool isCurMonth, DateTime dt);

/// <summary>The home of the day's puzzles: today's page, a page for each month of the year, and the furniture that the collected stars bring.</summary>
public sealed class UIDailyPuzzleCalendar : BaseUI
{
    const int Cells = 42;
    const double PlayAfter = 1;
    const string Mask = nameof(UIDailyPuzzleCalendar);

    [Bind("Bg/Month")] SceneObject calendarView = null!;
    [Bind("Bg/Today")] SceneObject curDayView = null!;
    [Bind("Bg/Change/Sign")] SceneObject changeBtnObj = null!;
    [Bind("Bg/Title")] Text monthTxt = null!;
    [Bind("Bg/Month/Days/Day")] SceneObject firstDay = null!;
    [Bind("Bg/Today/Date")] Text dateTxt = null!;
    [Bind("Bg/Today/Day")] Text dayTxt = null!;
    [Bind("Bg/Today/Stars")] UISetCount setCount = null!;
    [Bind("Bg/Today/Play")] Button playBtnObj = null!;
    [Bind("Award")] UIDailyAward dailyAward = null!;

    [NotCopied] int month, year;

    /// <summary>The month's page is open, not today's.</summary>
    [NotCopied] bool pageState;
    [NotCopied] DateTime curTime;

    /// <summary>The days of six weeks from Sunday on, with the whole month in them and at least one day before it.</summary>
    public static List<CDateTime> InitDTDataList(int year, int month, DateTime now)
    {
        var first = new DateTime(year, month, 1);
        var before = first.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)first.DayOfWeek;
        return [.. Enumerable.Range(-before, Cells).Select(offset => first.AddDays(offset))
            .Select(day => new CDateTime(day.Month == month && day <= now, day.Month == month, day))];
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        SetData();
        dailyAward.InitData();
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        dailyAward.OnShowEnd();
    }

    /// <summary>Who looks at it at midnight sees the new day's page.</summary>
    protected override void Update()
    {
        base.Update();
        if (m_CurrentStage == UILifeCircle.ShowEnd && Loop.Clocks.Device.LocalDateTime.Date != curTime.Date)
            SetData();
    }

    void SetData()
    {
        curTime = Loop.Clocks.Device.LocalDateTime;
        (year, month) = (curTime.Year, curTime.Month);
        dateTxt.Value = LanguageTool.Get($"Daily_Weekday{(int)curTime.DayOfWeek}");
        dayTxt.Value = curTime.Day.ToString();
        var isSolved = LevelManager.DailyTodayComplete();
        playBtnObj.Object.Active = !isSolved;
        setCount.Object.Active = isSolved;
        setCount.SetData(StarsOf(curTime));
        SetChangeState();
        UpdateData();
    }

    void UpdateData()
    {
        monthTxt.Value = string.Format(LanguageTool.Get("Daily_Month"), LanguageTool.Get($"Daily_Month{month}"), year);
        InitCalendarView(InitDTDataList(year, month, curTime));
    }

    void InitCalendarView(List<CDateTime> calendar)
    {
        foreach (var (cell, day) in firstDay.Repeat(calendar.Count).Zip(calendar))
            cell.Get<UIDayOfMonth>()!.SetData(day, StarsOf(day.dt), day.dt == curTime.Date);
    }

    void SetChangeState()
    {
        calendarView.Active = pageState;
        curDayView.Active = !pageState;
        changeBtnObj.Place.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, pageState ? 0 : MathF.PI);
    }

    /// <summary>Today's page stands under today's month, however far the player has turned.</summary>
    void ChangePage()
    {
        pageState = !pageState;
        (year, month) = (curTime.Year, curTime.Month);
        SetChangeState();
        UpdateData();
    }

    void TurnMonth(int step)
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_pageturn);
        month = (month + step + 11) % 12 + 1;
        UpdateData();
    }

    void OpenHelp() => DailyPuzzlePlay.ShowHelp();

    void OnPlayClick()
    {
        if (LevelManager.DailyTodayComplete())
            return;

        var screens = UIManager.Instance;
        screens.MaskUI(true, Mask);

        // News of the villa, which is seen for a moment, can wait until the player is back.
        LevelManager.playType = PlayType.DAILY_PUZZLE;
        screens.HideUI(this, immediately: true);
        Loop.Routines.After(PlayAfter, () =>
        {
            screens.MaskUI(false, Mask);
            LevelManager.StartDailyGame();
        }, screens);
    }

    static int StarsOf(DateTime day) => LevelManager.DailyPuzzleEveryDayStar(day.Year, day.Month, day.Day);
}

/// <summary>A day of the month's page, with the stars that it brought.</summary>
public sealed class UIDayOfMonth : Component
{
    [Bind("Text")] Text dayTxt = null!;
    [Bind("Stars")] UISetCount setCount = null!;
    [Bind("Today")] SceneObject highLightImg = null!;

    public void SetData(CDateTime day, int stars, bool isToday)
    {
        dayTxt.Value = day.dt.Day.ToString();
        dayTxt.Color = isToday && day.isCurMonth ? Color.White : Loop.Assets.Theme.Color("ink");
        dayTxt.Alpha = day.isCurMonth ? 1 : 0.4f;
        highLightImg.Active = isToday && day.isCurMonth;
        setCount.Object.Active = day.lessNowtime;
        setCount.SetData(stars);
    }
}
