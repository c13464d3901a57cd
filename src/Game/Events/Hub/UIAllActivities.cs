/*
 * Lists the events that run and those to come, with a countdown in each row. Refresh takes a new
 * list from EventNotice.All whenever the screen shows or resumes, and when a countdown ends; the
 * LongList then asks back for the count, the height and the cell of each index. A row's button
 * closes the screen and calls the action that its notice carries.
 */
namespace Petalwheel.Events;

/// <summary>Everything that runs now, with the way there, and what comes in the next days.</summary>
public sealed class UIAllActivities : BaseUI, IListSource
{
    const float RowHeight = 116;

    [Bind("Bg/Rows")] LongList list = null!;
    [Bind("Bg/Empty")] SceneObject empty = null!;

    [NotCopied] List<EventNotice> notices = [];

    protected override void OnAwake() => list.Source = this;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Refresh();
    }

    protected override void OnResume()
    {
        base.OnResume();
        Refresh();
    }

    public int GetNumberOfCells(LongList list) => notices.Count;

    public float GetCellViewSize(LongList list, int dataIndex) => RowHeight;

    public ListCell? GetCellView(LongList list, int dataIndex)
    {
        var row = list.TakeCell<AllActivitiesItem>();
        row.SetData(notices[dataIndex], this);
        return row;
    }

    internal void Refresh()
    {
        // Replaced before Reload, since the cells read it by index.
        notices = EventNotice.All();
        empty.Active = notices.Count == 0;
        list.Reload();
    }
}

/// <summary>An event of the list.</summary>
public sealed class AllActivitiesItem : ListCell
{
    [Bind("Icon")] Picture icon = null!;
    [Bind("Title")] Text title = null!;
    [Bind("Until/When")] Text when = null!;
    [Bind("Until/Time")] UICountDown time = null!;
    [Bind("Go")] SceneObject go = null!;

    [NotCopied] EventNotice notice = null!;
    [NotCopied] UIAllActivities screen = null!;

    internal void SetData(EventNotice about, UIAllActivities within)
    {
        (notice, screen) = (about, within);
        icon.Sprite = Res.LoadResource<Sprite>(PathMapper.getActivityEnterIcon(about.EnterIcon));
        title.Value = LanguageTool.Get(about.Title);
        when.Value = LanguageTool.Get(about.IsRunning ? "Events_Ends" : "Events_Begins");
        // When the time is up the whole list is taken anew, one frame later, so that the rows are
        // not reloaded from within the countdown's own callback.
        time.SetData(about.Moment, () => Loop.Routines.NextFrame(screen.Refresh, screen), about.IsServerTime);
        // Set either way for each notice, so a cell taken again does not keep the button of the
        // event it showed before.
        go.Active = about.Show is not null;
    }

    /// <summary>The event opens in place of the list.</summary>
    void Open()
    {
        screen.Hide(immediately: true);
        notice.Show?.Invoke();
    }
}

/// <summary>An event that runs until a moment, or begins then.</summary>
/// <param name="Show">Leads there, once there is something to see.</param>
public sealed record EventNotice(string Title, string EnterIcon, int Moment, bool IsRunning, bool IsServerTime, Action? Show)
{
    /// <summary>
    /// Only an event that runs and has a page gets an action; one that is still to come gets null,
    /// and its row no button.
    /// </summary>
    EventNotice(ActivityLogic activity, IActivityConfig config, int moment, bool isRunning)
        : this(config.Title, config.EnterIcon, moment, isRunning, !activity.IsLocal, isRunning && activity.HasPage ? activity.Show : null)
    {
    }

    /// <summary>Those that end soonest come first, and after them the next ones.</summary>
    public static List<EventNotice> All()
    {
        var events = ActivityManager.Instance;
        // Events that do not run or are not listed become null here and are dropped by OfType
        // below.
        var running = events.AllEvents
            .Select(static activity => activity.TryGetActivity(out var run) && activity.IsListed ? new EventNotice(activity, activity.Config!, run.activity_end, true) : null);
        // A coming run counts only if its type has logic, its number has a config and the event
        // can begin with it.
        var coming = ServerDataManager.activityInfo.Coming
            .Select(run => events.GetActivityLogic(run.activity_type) is { } activity && GMTable.ActivityConfig.Get(run.activity_id_int) is { } config
                && activity.CanBegin(config) ? new EventNotice(activity, config, run.activity_start, false) : null);
        // False sorts before true, so what runs comes first. Ends at 500 and 900 and a start at
        // 300 give 500, 900, 300.
        return [.. running.Concat(coming).Append(HalloweenActivityLogic.Notice).OfType<EventNotice>().OrderBy(static notice => !notice.IsRunning).ThenBy(static notice => notice.Moment)];
    }
}
