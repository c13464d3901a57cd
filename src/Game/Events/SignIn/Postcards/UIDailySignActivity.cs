/*
 * Shows one run of the postcard event. OnOpen fills the heading and the clock, copies a template
 * card for each day but the last, and gives that one its own card. Refresh then works out the
 * claim button and the tip from Logic, and runs again after a claim, at the next server day and
 * when the run ends.
 */
namespace Petalwheel.Events;

/// <summary>The cards on their line, the last and best one below.</summary>
public sealed class UIDailySignActivity : BaseActivityEntry<DailySignActivityLogic>
{
    const int ShortWeek = 5;

    [Bind("Title/Text")] Text title = null!;
    [Bind("Time/Text")] UICountDown time = null!;
    [Bind("Date/Text")] Text textDate = null!;
    [Bind("Help")] Button help = null!;
    [Bind("Days")] Grid containerTop = null!;
    [Bind("Days/Day")] DailySignActivityItem tmpTopItem = null!;
    [Bind("Last")] DailySignActivityItem last = null!;
    [Bind("Claim")] SceneObject btnClaim = null!;
    [Bind("Tomorrow")] SceneObject textTips = null!;

    /// <summary>Five days need fewer cards in a line, so these are wider.</summary>
    public float cardOfShortWeek = 318;

    [NotCopied] readonly List<DailySignActivityItem> dailySignActivityItemList = [];

    protected override void OnOpen()
    {
        base.OnOpen();
        title.Value = LanguageTool.Get(Logic.Title);
        if (Logic.TryGetActivity(out var run))
            time.SetData(run.activity_end, End, isServerTime: true);

        // Who is here at midnight sees the next card come.
        time.SetCloseTime(SystemClock.ServerNextDay, Refresh);

        var days = GMTable.DailySign.GetAll();
        tmpTopItem.Object.Active = false;
        if (days.Count == ShortWeek)
            (containerTop.Columns, containerTop.Cell) = (2, containerTop.Cell with { X = cardOfShortWeek });

        // Seven days give six copies in the grid and five give four, which fill two lines of two;
        // the last row goes to the fixed card.
        foreach (var day in days.SkipLast(1))
        {
            var card = tmpTopItem.Object.Copy(containerTop.Object);
            card.Active = true;
            Add(card.Get<DailySignActivityItem>()!, day);
        }

        // An empty table has no last row, and days[^1] would throw.
        if (days.Count > 0)
        {
            Add(last, days[^1]);
            textDate.Value = $"{DateOf(days[0])} – {DateOf(days[^1])}";
        }

        Refresh();
    }

    static string DateOf(GMTableDailySign day) => MailDate.Of(SystemClock.SecondToDateTime(day.ServerTime));

    void Add(DailySignActivityItem card, GMTableDailySign day)
    {
        card.SetData(Logic, day);
        dailySignActivityItemList.Add(card);
    }

    void Refresh()
    {
        dailySignActivityItemList.ForEach(static card => card.Refresh());
        var today = DailySignActivityLogic.Today;
        btnClaim.Active = Logic.IsOpen && today is not null && !Logic.IsClaimed(today);
        // Reads the button set just above, so the order matters. The tip shows when nothing can be
        // claimed now but the run is open, except on the last day, when no card follows.
        textTips.Active = !btnClaim.Active && Logic.IsOpen && today != GMTable.DailySign.GetAll().LastOrDefault();
    }

    void End()
    {
        time.SetEndText("EventEnded");
        Refresh();
    }

    void OnBtnClaimClick()
    {
        // An empty list means that nothing was claimed, so the cards stay as they are and no
        // reward window opens.
        var (rewards, replaced) = Logic.Claim();
        if (rewards.Count == 0)
            return;

        Refresh();
        UIGetReward.Open(rewards, replaced: replaced)?.StopQueue();
    }

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(Logic.HelpDesc), help);
}
